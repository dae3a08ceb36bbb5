import { AplicDecisaoComReprovacao } from '@/atendimento/decisao/decisao';
import { RegistroUnico } from '@/atendimento/registro';
import { DateUtils, SEM_DATA } from '@/base/datas';
import { unico } from '@/base/unico';
import { ExecucaoVistoriaPedidoLigacaoSolicitacao } from '@/domain/decisoesExecucao';
import { PedidoLigacaoConclusaoSolicitacao } from '@/domain/pedidoLigacaoConclusao';
import { EnumFase, EnumSimNaoString } from '@/enums';

import { lerRegiao } from './ramal';

/** The first values of a new row, where they aren't those of an empty one. */
const NOVA: Partial<PedidoLigacaoConclusaoSolicitacao> = {
  entradaServico: 0,
  condicaoAcesso: 0,
  fase: '',
  codigoMarcaMedidorKwh: '',
  codigoMarcaMedidorQh: '',
  tipoLeituraKwh: ' ',
  disposicao: ' ',
  dataLigacao: null,
  dataMedicao: null,
  dataRamal: null,
  medidoEmBaixa: EnumSimNaoString.sim,
};

export const SITUACAO_LIGACAO_REPROVADA = 1;

const LIGACAO_REPROVADA: Partial<PedidoLigacaoConclusaoSolicitacao> = {
  fase: EnumFase.A,
  dataLigacao: SEM_DATA,
  dataMedicao: SEM_DATA,
  dataRamal: SEM_DATA,
  situacaoLigacao: SITUACAO_LIGACAO_REPROVADA,
};

const ouEmBranco = (texto: string) => texto || ' ';

/** The connection made. Each of its forms writes its own part of the row and leaves the rest. */
export class AplicPedidoLigacaoConclusaoSolicitacao extends RegistroUnico<PedidoLigacaoConclusaoSolicitacao> {
  override gravar(codigo: number, ligacao: Partial<PedidoLigacaoConclusaoSolicitacao>): Promise<number> {
    return this.unidade(async eu => {
      const gravada = await eu.ler(codigo);
      return super.gravar.call(eu, codigo, gravada ? ligacao : { ...NOVA, ...ligacao });
    });
  }

  /** The map knows better which transformer feeds the unit. */
  async trocarTransformador(codigo: number, codigoITransfor: number): Promise<void> {
    const gravada = await this.ler(codigo);
    if (!gravada) return;
    const codigoRegiaoITransfor =
      (await lerRegiao(codigoITransfor, gravada)) || gravada.codigoRegiaoITransfor;
    await this.gravar(codigo, { codigoITransfor, codigoRegiaoITransfor });
  }

  async paraConclusao(codigo: number) {
    const ligacao = await this.ler(codigo);
    return (
      ligacao && {
        avisoDesligamentoProgramado: ligacao.avisoDeslProgramado,
        chave: ligacao.chave,
        cobrarQH: ligacao.cobrarQh,
        codigoBitolaFase: ouEmBranco(ligacao.codigoBitolaFase),
        codigoBitolaNeutro: ouEmBranco(ligacao.codigoBitolaNeutro),
        codigoCondicaoAcesso: ligacao.condicaoAcesso,
        codigoEntradaServico: ligacao.entradaServico,
        codigoFormacaoCabo: ouEmBranco(ligacao.codigoFormacaoCabo),
        codigoIsolacaoFase: ligacao.isolacaoFase,
        codigoIsolacaoNeutro: ligacao.isolacaoNeutro,
        codigoItransfor: ligacao.codigoITransfor,
        codigoMarcaMedidorkWh: ligacao.codigoMarcaMedidorKwh,
        codigoMaterialFase: ouEmBranco(ligacao.codigoMaterialCaboFase),
        codigoMaterialNeutro: ouEmBranco(ligacao.codigoMaterialNeutro),
        codigoMotivoDesligamentoUc: ligacao.codigoMotivoDesligUc,
        codigoPontosc: ligacao.codigoPontosc,
        codigoRegiaoItransfor: ligacao.codigoRegiaoITransfor,
        codigoTensaoNominal: ligacao.tensaoNominal,
        codigoTipoCondutor: ligacao.codigoTipoCondutor,
        codigoUc: ligacao.codigoUc,
        constantekWh: ligacao.constanteKwh,
        constanteQH: ligacao.constanteQh,
        coordenadaX: ligacao.coordenadaX,
        coordenadaXLigacao: ligacao.coordenadaXLigacao,
        coordenadaY: ligacao.coordenadaY,
        coordenadaYLigacao: ligacao.coordenadaYLigacao,
        dataLigacaokWh: ligacao.dataLigacao,
        dataReprovacao: DateUtils.converteDataHoraUTCDTO(ligacao.dataReprovacao),
        digitosMedidor: ligacao.digitosMedidor,
        disjuntor: ligacao.disjuntor,
        distancia: ligacao.distancia,
        distRamalUc: ligacao.distanciaRamalUc,
        enviarParaSpool: ligacao.enviarSpool,
        fase: ligacao.fase,
        faseRamal: ligacao.faseRamal,
        kvaDisponivel: ligacao.kvaDisponivel,
        leituraAnteriorkWh: ligacao.leituraAnteriorKwh,
        leituraAnteriorQH: ligacao.leituraAnteriorQh,
        leituraAtualkWh: ligacao.leituraAtualKwh,
        leituraAtualQH: ligacao.leituraAtualQh,
        ligado: ligacao.ligado,
        marcaMedidorkVArh: ligacao.codigoMarcaMedidorQh,
        medidoEmBaixa: EnumSimNaoString.sim,
        numeroMedidorkWh: ligacao.nrMedidorKwh,
        numeroMedidorQH: ligacao.nrMedidorQh,
        observacao: ligacao.observacao,
        ramal: ligacao.ramal,
        situacaoLigacao: ligacao.situacaoLigacao,
        tipoLeituraKwh: ligacao.tipoLeituraKwh,
        tipoMedQh: ligacao.tipoMedQh,
        codigoFaixa: ligacao.codigoFaixa,
        codigoDisposicaoCabo: ligacao.disposicao,
        codigoProprietario: ligacao.codigoProprietario,
        lacres: [],
        posicao: ligacao.posicao,
      }
    );
  }
}

export const getAplicPedidoLigacaoConclusaoSolicitacao = unico(
  () =>
    new AplicPedidoLigacaoConclusaoSolicitacao(PedidoLigacaoConclusaoSolicitacao, {
      falha: 'Erro ao recuperar pedido ligacao conclusao no banco',
    }),
);

/** Shares its table with the decision on an inspection. */
export const getAplicExecucaoPedidoLigacaoSolicitacao = unico(
  () =>
    new AplicDecisaoComReprovacao(
      ExecucaoVistoriaPedidoLigacaoSolicitacao,
      getAplicPedidoLigacaoConclusaoSolicitacao,
      LIGACAO_REPROVADA,
    ),
);
