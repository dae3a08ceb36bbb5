/*
 * Stores the commercial parameters that the server sends and links three of them to rows of other
 * lists. The table campos tells how each field is read from the reply, and AplicParametrosServidor
 * applies it and saves the result. The ids are what gets written; the relations over the same
 * columns give access to the rows behind them.
 */
import { Entity, JoinColumn, ManyToOne } from 'typeorm';

import { CARREGADA, inteiro, logico, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import { RepParametrosBase } from '@/base/repositorios';
import { simNao, simNaoDe, type CamposDaResposta } from '@/base/resposta';
import { unico } from '@/base/unico';
import type { EnumAcaoZelCorteIndevido, EnumExigeLeituraMedidorDisjuntor } from '@/enums';

import { Conjunto } from './conjuntos';
import { LocalLacre } from './localLacre';
import { AplicParametrosServidor, codigoDe, VERIFIQUE_LISTAS } from './parametrosServidor';
import { TensaoFornecimento } from './tensaoFornecimento';

@Entity({ name: 'PARAMETROS_COMERCIAIS' })
export class ParametrosComerciais extends EntidadeBase {
  /**
   * The defaults hold for a row inserted without the value: alertaRetiradaMedidorSuspensao and
   * utilizaDadosPadroesVistLiga start on, the other flags off.
   */
  @logico('LANCAR_RESULTADO_BOLETINS', { default: 0 }) lancarResultadoBoletim!: boolean;
  @logico('REPROVAR_BOLETINS_ZEL', { default: 0 }) reprovarBoletimZel!: boolean;
  @logico('ALERTA_RET_MED_SUSP', { default: 1 }) alertaRetiradaMedidorSuspensao!: boolean;
  @logico('ATUALIZAR_LACRE_COMERCIAL', { default: 0 }) atualizaLacreComercial!: boolean;
  @logico('USA_SISTEMA_LACRES', { default: 0 }) usaSistemaLacres!: boolean;
  @logico('USA_CONTROLE_LACRES', { default: 0 }) usaControleLacre!: boolean;
  @logico('USA_FASE_NEUTRO', { default: 0 }) usaFaseNeutro!: boolean;
  @logico('USA_RAMAL_CHAVE', { default: 0 }) usaRamalChave!: boolean;
  @logico('INFORMAR_UC_PEDIDO_LIGA', { default: 0 }) informaUcPedidoLigacao!: boolean;
  @logico('SETAR_DADOS_VISTORIA', { default: 1 }) utilizaDadosPadroesVistLiga!: boolean;
  @texto('MASCARA_LACRE', 15, { default: '' }) mascaraLacre!: string;
  @texto('INSCRICAO_EMPRESA', 255, { default: '' }) inscricaoEmpresa!: string;
  /**
   * The enum is imported as a type only and doesn't exist at run time, hence the plain 0 as
   * default.
   */
  @inteiro('ACAO_ZEL_CORTE_INDEVIDO', { default: 0 }) acaoZelCorteIndevido!: EnumAcaoZelCorteIndevido;
  @inteiro('PRAZO_IMPEDIMENTO_LEITURA', { default: 0 }) prazoImpedimentoAcesso!: number;
  @inteiro('PRAZO_DEFICIENCIA_TECNICA', { default: 0 }) prazoDeficienciaTecnica!: number;
  @inteiro('EXIGE_LEITURA_MED_DISJ', { default: 0 }) exigeLeituraMedDisj!: EnumExigeLeituraMedidorDisjuntor;
  /**
   * Null means that no row is chosen. This id and the two after it each share their column with a
   * relation below.
   */
  @inteiro('IDCONJUNTO', { nullable: true }) idConjunto!: number | null;
  @inteiro('IDLOCAL_LACRE', { nullable: true }) idLocalLacre!: number | null;
  @inteiro('IDTENSAO_FORNECIMENTO', { nullable: true }) idTensaoFornecimento!: number | null;

  /**
   * Uses the column of idConjunto, so the column name in both places has to stay the same. The two
   * relations below are paired with their ids in the same way.
   */
  @ManyToOne(() => Conjunto, CARREGADA)
  @JoinColumn({ name: 'IDCONJUNTO' })
  conjunto!: Conjunto | null;

  @ManyToOne(() => LocalLacre, CARREGADA)
  @JoinColumn({ name: 'IDLOCAL_LACRE' })
  localLacre!: LocalLacre | null;

  @ManyToOne(() => TensaoFornecimento, CARREGADA)
  @JoinColumn({ name: 'IDTENSAO_FORNECIMENTO' })
  tensaoFornecimento!: TensaoFornecimento | null;
}

/**
 * Each key is a field of the entity, each value the way to read it. Plain simNao serves where the
 * reply uses the field's own name, simNaoDe where it uses another. The reply's names must stand
 * exactly as the server writes them, 'prencherDadosPadroes' included. For the ids, codigoDe turns
 * a codigoConjunto of 0 into null, so the row refers to no conjunto instead of one with id 0.
 */
const campos: CamposDaResposta<ParametrosComerciais> = {
  lancarResultadoBoletim: simNaoDe('lancarResultadoBoletins'),
  reprovarBoletimZel: simNaoDe('reprovarBoletinsZel'),
  alertaRetiradaMedidorSuspensao: simNaoDe('alertarRetMedSusp'),
  atualizaLacreComercial: simNaoDe('atualizarLacres'),
  usaSistemaLacres: simNao,
  usaControleLacre: simNaoDe('usaControleLacres'),
  usaFaseNeutro: simNao,
  usaRamalChave: simNao,
  informaUcPedidoLigacao: simNaoDe('informarUcPedidoLigacao'),
  utilizaDadosPadroesVistLiga: simNaoDe('prencherDadosPadroes'),
  mascaraLacre: 'mascaraLacre',
  inscricaoEmpresa: 'inscricaoEmpresa',
  acaoZelCorteIndevido: 'acaoZelCorteIndevido',
  prazoImpedimentoAcesso: 'prazoImpedimentoAcesso',
  prazoDeficienciaTecnica: 'prazoDeficienciaTecnica',
  exigeLeituraMedDisj: 'exigeLeituraMedDisj',
  idConjunto: codigoDe('codigoConjunto'),
  idLocalLacre: codigoDe('codigoLocalLacre'),
  idTensaoFornecimento: codigoDe('codigoTensaoFornecimento'),
};

/**
 * With this advice, a failed save is reported as a new error that tells the user to check the
 * lists, as the three ids depend on them.
 */
export const getAplicParametrosComerciais = unico(
  () => new AplicParametrosServidor(new RepParametrosBase(ParametrosComerciais), campos, VERIFIQUE_LISTAS),
);
