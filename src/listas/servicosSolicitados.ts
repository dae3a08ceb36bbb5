import { logico, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import { simNao } from '@/base/resposta';

import { lista, TabelaDeLista } from './lista';

@TabelaDeLista('SERVICOS_SOLICITADOS')
export class ServicosSolicitados extends EntidadeBase {
  @texto('NOME', 40, { default: 'NC' }) nome!: string;
  @logico('EXIGE_FOTO', { default: 0 }) exigeFotografia!: boolean;
  @logico('INTERRUPCAO', { default: 0 }) interrupcao!: boolean;
  @logico('SERV_CONFIG_COMERCIAL', { default: 0 }) servicoConfigComercial!: boolean;
  @logico('DISPONIVEL_ZT', { default: 0 }) disponivelZelto!: boolean;
  @logico('DISPONIVEL_GESTAO_ZT', { default: 0 }) disponivelGestaoZelto!: boolean;
  @logico('ATIVO') ativo!: boolean;
}

export const getAplicServicosSolicitados = lista<ServicosSolicitados>({
  entidade: ServicosSolicitados,
  caminho: 'v1/ServicoSolicitado',
  campos: { ativo: simNao, interrupcao: simNao, exigeFotografia: simNao },
  alteracao: 'dataUltimaAlteracao',
  responde: 'nenhuma',
  ativos: { ativo: true },
  busca: {
    campos: ['nome', 'id'],
    ordem: ['nome', 'id'],
    somente: { ativo: true, disponivelZelto: true, disponivelGestaoZelto: true },
    filtro: 'primeiroCampo',
  },
});
