import { texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import { EnumMotivoBoletimAfericaoTipo } from '@/enums';

import { lista, TabelaDeLista } from './lista';

@TabelaDeLista('BOLETIM_AFERICAO_TIPO')
export class TipoBoletimAfericao extends EntidadeBase {
  @texto('NOME', 60, { default: 'VAZIO' }) nome!: string;
  @texto('MOTIVO', 1, { default: EnumMotivoBoletimAfericaoTipo.OutrosMotivos })
  motivo!: EnumMotivoBoletimAfericaoTipo;
}

export const getAplicTiposBoletimAfericao = lista<TipoBoletimAfericao>({
  entidade: TipoBoletimAfericao,
  caminho: 'v1/TiposBoletimAfericao',
  responde: 'recebida',
  busca: { campos: ['nome', 'id'], ordem: ['nome', 'id'], avisaFaltaDeDados: true },
});
