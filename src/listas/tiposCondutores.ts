import { JoinColumn, ManyToOne } from 'typeorm';

import { CARREGADA, inteiro, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import { EnumQuantidadeFases } from '@/enums';

import { FaixaTensao } from './faixasTensao';
import { FormacaoCabo } from './formacoesCabo';
import { lista, TabelaDeLista } from './lista';

@TabelaDeLista('TIPOCONDUTOR')
export class TipoCondutor extends EntidadeBase {
  @inteiro('QTDEFASES', { default: EnumQuantidadeFases.SemFases }) qtdeFases!: EnumQuantidadeFases;
  @texto('IDMATERIALCABO_NEUTRO', 3, { nullable: true }) codigoMaterialCaboNeutro!: string | null;
  @texto('IDBITOLA_NEUTRO', 6, { nullable: true }) codigoBitolaNeutro!: string | null;
  @inteiro('IDISOLACAO_NEUTRO', { nullable: true }) codigoIsolacaoNeutro!: number | null;
  @inteiro('IDFAIXA', { nullable: true }) codigoFaixa!: number | null;
  @texto('IDBITOLA_FASE', 6, { nullable: true }) codigoBitolaFase!: string | null;
  @texto('IDMATERIALCABO_FASE', 3, { nullable: true }) codigoMaterialCaboFase!: string | null;
  @inteiro('IDISOLACAO_FASE', { nullable: true }) codigoIsolacaoFase!: number | null;
  @texto('IDFORMACAOCABO', 1, { nullable: true }) codigoFormacaoCabo!: string | null;
  @texto('DISPOSICAO', 1, { nullable: true }) disposicao!: string | null;
  @texto('DESCRICAO', 100, { default: 'VAZIO' }) descricao!: string;

  @ManyToOne(() => FaixaTensao, CARREGADA)
  @JoinColumn({ name: 'IDFAIXA' })
  faixaTensao!: FaixaTensao | null;

  @ManyToOne(() => FormacaoCabo, CARREGADA)
  @JoinColumn({ name: 'IDFORMACAOCABO' })
  formacaoCabo!: FormacaoCabo | null;
}

export const getAplicTiposCondutores = lista<TipoCondutor>({
  entidade: TipoCondutor,
  caminho: 'v1/TipoCondutor',
  responde: 'recebida',
  busca: { campos: ['id', 'descricao'], ordem: ['id', 'descricao'] },
});
