/*
 * Turns what the crew reports from the field into a registration that is queued for the server.
 * The report is first completed with the open crew formation, the configuration and the network
 * elements read from the map; only then does one unit of work write the queue entry and, if the
 * crew takes the request, the local record. A consumer unit or an element that the map doesn't
 * hold throws before that unit begins, so nothing is written. The count of requests comes from the
 * queue, not from the local records.
 */
import { AplicCadBase } from '@/base/aplicacoes';
import { casoTrueSimString } from '@/base/conversoes';
import { DateUtils } from '@/base/datas';
import { RepCadBase } from '@/base/repositorios';
import { unico } from '@/base/unico';
import { NovaSolicitacao } from '@/domain/novaSolicitacao';
import { EnumOperacaoEnvio, EnumTipoEquipto as Tipo, type EnumFase } from '@/enums';
import { copiarDe, EQUIPAMENTOS, lerEquipamento, type EnumNivel } from '@/map/equipamentos';
import { getAplicConsumidor } from '@/map/familias';
import { getAplicConfigCentralSolicitacoes } from '@/services/acesso/configCentral';
import { getAplicComunicacaoApi } from '@/services/envio/comunicacaoApi';
import { getAplicFormacoesEquipe } from '@/services/equipe/formacaoEquipe';

type Nova = Omit<Partial<NovaSolicitacao>, 'id'>;

/** What the crew says of a request that it finds in the field. */
export interface Achado extends Pick<
  NovaSolicitacao,
  'requerente' | 'descricao' | 'codigoRegiao' | 'codigoBairro' | 'endereco' | 'codigoServico'
> {
  /**
   * Null and 0 both mean that no consumer unit is known; null is sent as 0.
   */
  codigoUc: number | null;
  quedaEnergia: boolean;
  tipoEquipto: EnumNivel | null;
  /**
   * Numbered within `tipoEquipto`, and ignored when that is null.
   */
  equipamento: number | null;
  fase: EnumFase | null;
  tensao: number;
  /** The crew takes the request for itself. */
  autoEncaminhar: boolean;
}

const SIMBOLOS = '0123456789abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVXZ';

/**
 * `Math.random()` stays below 1, so the index never passes the last symbol.
 */
const guidGenerator = () =>
  Array.from({ length: 32 }, () => SIMBOLOS[Math.floor(Math.random() * SIMBOLOS.length)]).join('');

/** In the server's order. What has no value is left out. */
const paraCadastro = (nova: Nova) => ({
  guid: nova.guid,
  codigoUnidadeMovel: nova.codigoUnidadeMovel,
  codigoUc: nova.codigoUc,
  requerente: nova.requerente,
  descricao: nova.descricao,
  codigoRegiao: nova.codigoRegiao,
  codigoBairro: nova.codigoBairro,
  endereco: nova.endereco,
  codigoServico: nova.codigoServico,
  dataSolicitacao: DateUtils.formatDateTime(nova.dataSolicitacao),
  codigoEquipe: nova.codigoEquipe,
  quedaEnergia: nova.quedaEnergia,
  tipoEquipto: nova.tipoEquipto,
  codigoRegiaoSc: nova.codigoRegiaoSc,
  codigoSeccionador: nova.codigoSeccionador,
  codigoTipoSeccionador: nova.codigoTipoSeccionador,
  codigoRegiaoIt: nova.codigoRegiaoIt,
  codigoItransfor: nova.codigoItransfor,
  codigoAlimentador: nova.codigoAlimentador,
  codigoBarramento: nova.codigoBarramento,
  codigoSubestacao: nova.codigoSubestacao,
  fases: nova.fases,
  tensaoNominalPdf: nova.tensaoNominalPdf,
  autoEncaminhar: nova.autoEncaminhar,
});

/** The element that the crew named, and above it those that feed the consumer unit. */
async function lugarNaRede({ codigoUc, tipoEquipto, equipamento, fase, tensao }: Achado): Promise<Nova> {
  // Without an element the map isn't read at all: `equipamento`, `fase` and `tensao` are dropped,
  // and `codigoUc` goes on unchecked.
  if (!tipoEquipto) return { tipoEquipto: Tipo.Consumidor };
  const unidade = codigoUc ? await getAplicConsumidor().recuperarPorId(codigoUc) : null;
  if (codigoUc && !unidade) throw new Error('UC não encontrada no mapa');

  const lugar: Nova = { tipoEquipto, tensaoNominalPdf: tensao };
  // The computed key has to come last, so that the crew's element replaces the unit's own. If the
  // crew names Seccionador 7 and the unit hangs on Seccionador 3, the result is 7, while
  // Transformador and Alimentador still come from the unit.
  const codigos = {
    [Tipo.Transformador]: unidade?.idItransfor,
    [Tipo.Seccionador]: unidade?.idSeccionador,
    [Tipo.Alimentador]: unidade?.idAlimentador,
    [tipoEquipto]: equipamento,
  };
  for (const tipo of [Tipo.Transformador, Tipo.Seccionador, Tipo.Alimentador] as const) {
    // Skips null, undefined and 0 alike, since `Number` makes them 0 or NaN.
    if (!Number(codigos[tipo])) continue;
    const lido = await lerEquipamento(tipo, codigos[tipo]);
    if (!lido) throw new Error(`${Tipo.descricao[tipo]} ${codigos[tipo]} não encontrado no mapa`);
    // Where two elements fill the same field, the later one in the loop wins.
    Object.assign(lugar, copiarDe(lido, EQUIPAMENTOS[tipo].nova));
  }
  // The substation isn't looked up in the map; without a unit `Number(undefined)` gives NaN, and
  // the field stays out.
  const subestacao = tipoEquipto === Tipo.Subestacao ? equipamento : Number(unidade?.idSubestacao);
  if (subestacao) lugar.codigoSubestacao = String(subestacao);
  // A phase given with any other type of element is dropped.
  if (fase && (tipoEquipto === Tipo.Transformador || tipoEquipto === Tipo.Seccionador)) lugar.fases = fase;
  return lugar;
}

/** Requests that the crew finds in the field. The server makes them, and dispatches them in its own time. */
export class AplicNovaSolicitacao extends AplicCadBase<NovaSolicitacao> {
  /** Queued, and kept here as well when the crew takes the request for itself: both or neither. */
  async criaNovaSolicitacao(achado: Achado): Promise<void> {
    // Built once, so that the queued text and the local record carry the same guid and the same
    // date.
    const nova = await this.montar(achado);
    await this.unidade(async eu => {
      // `JSON.stringify` drops undefined keys, but a null would be sent.
      const dados = JSON.stringify(paraCadastro(nova));
      // Reached through `eu`, so that the entry belongs to the same unit as the save below.
      await eu
        .com(getAplicComunicacaoApi)
        .adicionarNovo(0, EnumOperacaoEnvio.CadastroSolicitacao, undefined, dados);
      if (achado.autoEncaminhar) await eu.salvar(nova);
    });
  }

  /**
   * Counts the queue's entries for this operation, whether or not the crew took the request for
   * itself.
   */
  async quantas(): Promise<number> {
    const operacao = EnumOperacaoEnvio.CadastroSolicitacao;
    const linhas = await this.com(getAplicComunicacaoApi).recuperar({
      select: { id: true },
      where: { operacao },
    });
    return linhas.length;
  }

  private async montar(achado: Achado): Promise<Nova> {
    const formacao = await getAplicFormacoesEquipe().exigirFormacaoAberta();
    const configuracoes = await getAplicConfigCentralSolicitacoes().recuperarConfiguracoes();
    const { requerente, descricao, codigoRegiao, codigoBairro, endereco, codigoServico } = achado;
    return {
      guid: guidGenerator(),
      codigoUnidadeMovel: configuracoes?.idUnidadeMovel ?? 0,
      codigoUc: achado.codigoUc ?? 0,
      requerente,
      descricao,
      codigoRegiao,
      codigoBairro,
      endereco,
      codigoServico,
      dataSolicitacao: new Date(),
      codigoEquipe: formacao.codigoEquipe,
      quedaEnergia: casoTrueSimString(achado.quedaEnergia),
      ...(await lugarNaRede(achado)),
      autoEncaminhar: casoTrueSimString(achado.autoEncaminhar),
    };
  }
}

export const getAplicNovaSolicitacao = unico(() => new AplicNovaSolicitacao(new RepCadBase(NovaSolicitacao)));
