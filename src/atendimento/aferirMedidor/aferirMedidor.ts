/*
 * Keeps the record of a meter swap for one service request and assembles what is sent about it at
 * conclusion. The data sits in separate records found by the request's code: the announced swap,
 * the bulletin, one result that holds both the removed and the placed meter, and two lists of
 * seals. A removal writes the bulletin and then the result, an installation completes that same
 * result, and sealing replaces both lists. Writes that touch several records are grouped in
 * `unidade`, whose callback works through the `eu` it is handed instead of `this`.
 */
import { decisaoExecucao } from '@/atendimento/decisao/decisao';
import { listaDaSolicitacao, RegistroUnico, registroUnico } from '@/atendimento/registro';
import { Servico } from '@/base/aplicacoes';
import { dataInformada, DateUtils, SEM_DATA } from '@/base/datas';
import { RepCadBase } from '@/base/repositorios';
import { unico } from '@/base/unico';
import {
  BoletimAfericaoConclusaoSolicitacao,
  BoletimAfericaoLacreDeixadoSolicitacao,
  BoletimAfericaoLacreEncontradoSolicitacao,
  BoletimAfericaoResultSolicitacao,
} from '@/domain/boletimAfericao';
import { TrocaMedidorSolicitacao } from '@/domain/decisoesExecucao';
import type { Solicitacao } from '@/domain/solicitacao';
import { TrocaMedidorSolicitacaoExecucaoConclusaoSolicitacao } from '@/domain/trocaMedidor';
import type { UcSolicitacao } from '@/domain/ucSolicitacao';
import { VistoriaAlteracaoCargaSolicitacao } from '@/domain/vistoriaUc';
import { EnumMedidoresRetirados, EnumSimNaoString, EnumTipoMedQh } from '@/enums';

export const SEM_TROCA = 'Informe a troca de medidor';

/**
 * The flags are compared with these values and not by truthiness. A check such as `!== sim`
 * therefore also treats a missing flag as a no.
 */
const { sim, nao } = EnumSimNaoString;

type Resultado = BoletimAfericaoResultSolicitacao;

/**
 * One shape serves both the seals found and the seals left, which lets `lacrar` and
 * `paraConclusao` handle the two lists alike.
 */
export type Lacre = Pick<BoletimAfericaoLacreDeixadoSolicitacao, 'codigoLocal' | 'codigoUc' | 'lacre'>;

export const getAplicBoletimAfericaoLacreDeixadoSolicitacao = listaDaSolicitacao(
  BoletimAfericaoLacreDeixadoSolicitacao,
  { falha: 'Erro ao recuperar boletim afericao lacre deixado no banco' },
);

export const getAplicBoletimAfericaoLacreEncontradoSolicitacao = listaDaSolicitacao(
  BoletimAfericaoLacreEncontradoSolicitacao,
  { falha: 'Erro ao recuperar boletim afericao lacre encontrado no banco' },
);

const getAplicBoletimAfericaoConclusaoSolicitacao = registroUnico(BoletimAfericaoConclusaoSolicitacao, {
  falha: 'Erro ao recuperar boletim afericao no banco',
});

/** The meters that were removed and placed. */
export class AplicBoletimAfericaoResultSolicitacao extends RegistroUnico<Resultado> {
  /** The bulletin then tells of no meter, and keeps its number. */
  override apagar(codigo: number): Promise<void> {
    // The inherited deletion is called on `eu` so that it belongs to the same unit as the update
    // after it. Calling `eu.apagar` instead would enter this override again.
    return this.unidade(async eu => {
      await super.apagar.call(eu, codigo);
      await eu
        .com(() => new RepCadBase(BoletimAfericaoConclusaoSolicitacao))
        .atualizar(
          { codigoZtSolicitacao: codigo },
          { medidorRetiradoVistoria: nao, medidorInstaladoRetirada: nao },
        );
    });
  }
}

export const getAplicBoletimAfericaoResultSolicitacao = unico(
  () =>
    new AplicBoletimAfericaoResultSolicitacao(BoletimAfericaoResultSolicitacao, {
      falha: 'Erro ao recuperar boletim afericao resultado no banco',
    }),
);

/** What the server is told of the swap as a whole. */
export class AplicTrocaMedidorSolicitacaoExecucao extends RegistroUnico<TrocaMedidorSolicitacaoExecucaoConclusaoSolicitacao> {
  /** The day of its issue stays, however often it is corrected. */
  override gravar(
    codigo: number,
    troca: Partial<TrocaMedidorSolicitacaoExecucaoConclusaoSolicitacao>,
  ): Promise<number> {
    return this.unidade(async eu => {
      // The stored date wins over the incoming one, which counts only for the first record. A swap
      // issued on Monday and corrected on Wednesday with Wednesday's date keeps Monday. The date
      // has to be read before the record is written.
      const dataEmissao = (await eu.ler(codigo))?.dataEmissao ?? troca.dataEmissao;
      // `dataEmissao` comes after the spread, otherwise the date inside `troca` would replace the
      // one just chosen.
      return super.gravar.call(eu, codigo, { ...troca, dataEmissao });
    });
  }

  /**
   * Hands on three fields and leaves out `medidorTrocado`. When nothing was stored, the empty
   * result of `ler` is returned as it is.
   */
  async paraConclusao(codigo: number) {
    const troca = await this.ler(codigo);
    return (
      troca && {
        codigoTipoBoletim: troca.codigoTipoBoletim,
        dataEmissao: troca.dataEmissao,
        observacao: troca.observacao,
      }
    );
  }
}

export const getAplicTrocaMedidorSolicitacaoExecucao = unico(
  () =>
    new AplicTrocaMedidorSolicitacaoExecucao(TrocaMedidorSolicitacaoExecucaoConclusaoSolicitacao, {
      falha: 'Erro ao recuperar troca medidor solicitacao no banco',
    }),
);

/** No micro-generation meter was placed. */
const SEM_MICROGERACAO = {
  numeroMedidorMgColocado: 0,
  codigoMarcaMedidorMgColocado: '',
  leituraMgKwhColocado: 0,
};

/** No consumption meter was placed. */
const SEM_CONSUMO = {
  numeroMedidorColocado: 0,
  codigoMarcaMedidorColocado: '0',
  leituraColocado: 0,
};

/** No meter was placed: the unit stays connected as it is. */
const semMedidorNovo = (uc: UcSolicitacao | null): Partial<Resultado> => ({
  dataColocado: SEM_DATA,
  numeroMedidorColocado: 0,
  codigoMarcaMedidorColocado: '',
  constanteMedidorKwhInsta: 0,
  leituraColocado: 0,
  leituraColocadoFp: 0,
  leituraColocadoInt: 0,
  leituraColocadoNp: 0,
  leituraIrrigColocado: 0,
  leituraMgIrrigColocado: 0,
  constanteMedidorMgColocado: 0,
  digitosMedidorMgColocado: 3,
  novaFase: uc?.fase,
  neutroColocado: '',
  codigoEntradaServicoColocado: 0,
  codigoCondicaoAcessoColocado: uc?.codigoCondicaoAcesso,
  tensaoNominalColocado: 0,
  disjuntorColocado: 0,
  subestagaoColocado: 0,
  tipoMedidorQhColocado: EnumTipoMedQh.SemMedidorReativaEmBt,
  numeroMedidorQhColocado: 0,
  codigoMarcaMedidorQhColocado: '',
  constanteMedQhInsta: 0,
  leituraQhColocado: 0,
  cobrarQhColocado: nao,
  lkwhFpRecolocado: 0,
  constanteKwhFpColocado: 0,
  lkwNpReColocado: 0,
  usaTpTcConst: '',
  tp1: 0,
  tp2: 0,
  tc1: 0,
  tc2: 0,
  situacaoLaudoLaboratorio: 0,
});

/**
 * The three required fields decide which branch a removal takes. The other readings and numbers
 * may be left out.
 */
type Retirada = Pick<Resultado, 'medidorRetirado' | 'novoMedidorInstaladoRetirada' | 'medidoresRetirados'> &
  Partial<Resultado>;

/** What a removal changes of the new meter: one that was recorded before stays. */
function medidorColocado(
  gravado: Resultado | null,
  { novoMedidorInstaladoRetirada, medidoresRetirados }: Retirada,
  uc: UcSolicitacao | null,
): Partial<Resultado> {
  // A first removal starts with a blank new meter even when one is announced, because `instalar`
  // fills it in later. The blank also resets `dataColocado`, the field that `faltaMedidorNovo`
  // looks at first.
  if (!gravado || novoMedidorInstaladoRetirada !== sim) return semMedidorNovo(uc);
  // Here a new meter is still expected and a record exists, so an empty object leaves its fields
  // out of the overwrite. If only the consumption meter was removed, the three micro-generation
  // fields are cleared, since no such meter can have been replaced.
  return medidoresRetirados === EnumMedidoresRetirados.MedidorConsumo ? SEM_MICROGERACAO : {};
}

/** A meter is removed, another one placed, and both are sealed. */
class AplicTrocaMedidor extends Servico {
  /**
   * A swap that isn't made takes its meters along, but for those that a bulletin's own steps have recorded. A load
   * change that has told of the swap tells the same of it.
   */
  async lancar(
    codigo: number,
    troca: Partial<TrocaMedidorSolicitacaoExecucaoConclusaoSolicitacao>,
  ): Promise<void> {
    await this.unidade(async eu => {
      // The announcement is stored whatever the answer is, so a swap that isn't made also leaves a
      // record with its `medidorTrocado`.
      await eu.com(getAplicTrocaMedidorSolicitacaoExecucao).gravar(codigo, troca);
      // The filter matches only a load change whose flag is already `sim`. One that never told of
      // a swap is left untouched.
      await eu
        .com(() => new RepCadBase(VistoriaAlteracaoCargaSolicitacao))
        .atualizar(
          { codigoZtSolicitacao: codigo, medidorTrocaNaVistoria: sim },
          { codigoTipoBoletim: troca.codigoTipoBoletim, medidorTrocaNaVistoria: troca.medidorTrocado },
        );
      // `troca` is partial, so a missing `medidorTrocado` erases the meters just as a no does. The
      // lookup of the decision is skipped when the swap is made.
      if (troca.medidorTrocado !== sim && !(await eu.ehDoBoletim(codigo))) await eu.apagarMedidores(codigo);
    });
  }

  /** Whether the swap is what was ordered: then the crew has decided on it, and the steps after that record its meters. */
  async ehDoBoletim(codigo: number): Promise<boolean> {
    // Only the existence of the decision record counts, not what was decided in it.
    return (await this.com(getAplicTrocaMedidorSolicitacao).ler(codigo)) !== null;
  }

  /** The removal comes first: the new meter goes into its record. */
  retirar({ id, uc, boletimAfericao }: Solicitacao, retirada: Retirada): Promise<void> {
    return this.unidade(async eu => {
      // The bulletin must be written before the meters are erased, because erasing the result sets
      // both flags to `nao`. With `medidorRetirado` as `nao` and `novoMedidorInstaladoRetirada` as
      // `sim`, both flags end up as `nao`; in the reverse order the second would stay `sim`. A
      // request without a bulletin of its own gets number 0.
      await eu.com(getAplicBoletimAfericaoConclusaoSolicitacao).gravar(id, {
        medidorRetiradoVistoria: retirada.medidorRetirado,
        medidorInstaladoRetirada: retirada.novoMedidorInstaladoRetirada,
        numeroAfericao: boletimAfericao?.numeroAfericao ?? 0,
      });
      // Without a removal nothing of `retirada` goes into the result, and an earlier result and
      // its seals are dropped.
      if (retirada.medidorRetirado !== sim) return eu.apagarMedidores(id);
      // Seals go with a new meter, so they are cleared when none is placed, while the removal
      // itself is still stored below.
      if (retirada.novoMedidorInstaladoRetirada !== sim) await eu.lacrar(id, [], []);
      const resultados = eu.com(getAplicBoletimAfericaoResultSolicitacao);
      // The earlier result has to be read before the write below, since its absence is what marks
      // a first removal.
      const colocado = medidorColocado(await resultados.ler(id), retirada, uc);
      // `colocado` is spread last, so its blanks win over new-meter values that came along in
      // `retirada`.
      await resultados.gravar(id, { ...retirada, ...colocado });
    });
  }

  /**
   * Completes the result that `retirar` has stored, and can be repeated to correct it. Each call
   * sets `dataColocado` to the current moment, whatever date the caller passes.
   */
  async instalar(codigo: number, medidor: Partial<Resultado>): Promise<void> {
    await this.unidade(async eu => {
      const resultados = eu.com(getAplicBoletimAfericaoResultSolicitacao);
      const retirada = await resultados.ler(codigo);
      // A missing result fails this check as well as one without a new meter. The error is thrown
      // before anything is written.
      if (retirada?.novoMedidorInstaladoRetirada !== sim) {
        throw new Error('Informe os dados da retirada do medidor.');
      }
      // Which meters were removed is taken from the stored removal, not from the `medidor` passed
      // in.
      const { medidoresRetirados } = retirada;
      // Later spreads win over the caller's values, and a condition that is false spreads nothing.
      // If only the generation meter was removed, a passed `numeroMedidorColocado` of 123 is
      // stored as 0 and its brand as '0'. For other values of `medidoresRetirados` both sets of
      // fields stay as given.
      await resultados.gravar(codigo, {
        ...medidor,
        ...(medidoresRetirados === EnumMedidoresRetirados.MedidorConsumo && SEM_MICROGERACAO),
        ...(medidoresRetirados === EnumMedidoresRetirados.MedidorGeracao && SEM_CONSUMO),
        dataColocado: new Date(),
        situacaoLaudoLaboratorio: 0,
      });
    });
  }

  /**
   * Whether a swap was announced, or a removal stored, without the new meter that belongs to it. A bulletin's own steps
   * say whether there is a new one, whatever was announced beside them.
   */
  async faltaMedidorNovo(codigo: number): Promise<boolean> {
    const anunciada = await this.com(getAplicTrocaMedidorSolicitacaoExecucao).ler(codigo);
    const troca = await this.com(getAplicBoletimAfericaoResultSolicitacao).ler(codigo);
    // A placement date settles the question before any flag is looked at.
    if (dataInformada(troca?.dataColocado)) return false;
    if (troca?.novoMedidorInstaladoRetirada === sim) return true;
    // Reached when no stored removal calls for a new meter. An announced swap then counts as
    // incomplete, for example when no result exists yet, unless a decision record is there, in
    // which case the answer is false.
    return anunciada?.medidorTrocado === sim && !(await this.ehDoBoletim(codigo));
  }

  /**
   * Both lists are replaced on each call, so a caller that changes one must pass the other again.
   * Two empty lists are how the other methods clear the seals.
   */
  lacrar(codigo: number, encontrados: Lacre[], deixados: Lacre[]): Promise<void> {
    return this.unidade(async eu => {
      await eu.com(getAplicBoletimAfericaoLacreEncontradoSolicitacao).substituir(codigo, encontrados);
      await eu.com(getAplicBoletimAfericaoLacreDeixadoSolicitacao).substituir(codigo, deixados);
    });
  }

  async possuiLacres(codigo: number): Promise<boolean> {
    const encontrados = await this.com(getAplicBoletimAfericaoLacreEncontradoSolicitacao).ler(codigo);
    const deixados = await this.com(getAplicBoletimAfericaoLacreDeixadoSolicitacao).ler(codigo);
    return encontrados.length + deixados.length > 0;
  }

  /** A swap that wasn't made after all. */
  desfazer(codigoZtSolicitacao: number): Promise<void> {
    return this.unidade(async eu => {
      await eu.com(getAplicTrocaMedidorSolicitacaoExecucao).apagar(codigoZtSolicitacao);
      // With the decision gone, `ehDoBoletim` no longer holds for this request. The bulletin
      // itself is not removed; erasing the meters below only sets its two flags to `nao`.
      await eu.com(() => new RepCadBase(TrocaMedidorSolicitacao)).remover({ codigoZtSolicitacao });
      await eu.apagarMedidores(codigoZtSolicitacao);
    });
  }

  /** The bulletin, with the meters and seals if any were touched. */
  async paraConclusao(codigo: number) {
    const boletim = await this.com(getAplicBoletimAfericaoConclusaoSolicitacao).ler(codigo);
    // The result is read only if there is a bulletin. Without one, neither meters nor seals are
    // sent.
    const troca = boletim && (await this.com(getAplicBoletimAfericaoResultSolicitacao).ler(codigo));
    // Null means that there is neither a bulletin nor an announced swap. With an announcement
    // alone, an object still goes out: number null, both flags `nao`, empty seal lists and a null
    // `resultado`.
    if (!boletim && !(await this.com(getAplicTrocaMedidorSolicitacaoExecucao).ler(codigo))) return null;
    // Seals depend on the result, so stored ones are left out when it is missing. Only the three
    // named fields of each seal are copied.
    const lacres = async (getLacres: typeof getAplicBoletimAfericaoLacreDeixadoSolicitacao) =>
      troca
        ? (await this.com(getLacres).ler(codigo)).map(({ codigoLocal, codigoUc, lacre }) => ({
            codigoLocal,
            codigoUc,
            lacre,
          }))
        : [];
    // Names in `resultado` don't always match those of the record. With `leituraColocadoConsumoFp`
    // at 120 and `leituraColocadoFp` at 45, the sent `leituraColocadoFp` is 120, while 45 goes out
    // as `leituraMgFpColocado` and `lkwhFpReColocado`.
    return {
      numeroAfer: boletim?.numeroAfericao ?? null,
      medidorRetiradoNaVistoria: boletim?.medidorRetiradoVistoria ?? nao,
      medidorInstaladoNaRetirada: boletim?.medidorInstaladoRetirada ?? nao,
      lacresDeixados: await lacres(getAplicBoletimAfericaoLacreDeixadoSolicitacao),
      lacresEncontrados: await lacres(getAplicBoletimAfericaoLacreEncontradoSolicitacao),
      resultado: troca && resultadoParaConclusao(troca),
    };
  }

  /**
   * Clears the result and both seal lists together, so that no seals remain for meters that are
   * gone. Through the result's own `apagar`, the bulletin's flags are reset too.
   */
  private apagarMedidores(codigo: number): Promise<void> {
    return this.unidade(async eu => {
      await eu.com(getAplicBoletimAfericaoResultSolicitacao).apagar(codigo);
      await eu.lacrar(codigo, [], []);
    });
  }
}

export const getAplicTrocaMedidor = unico(() => new AplicTrocaMedidor());

/** Some readings are sent under two names. The record's own `lkwhFpRecolocado` and `lkwNpReColocado` aren't sent. */
const resultadoParaConclusao = (troca: Resultado) => ({
  cobrarQhColocado: troca.cobrarQhColocado,
  codigoCondicaoAcessoColocado: troca.codigoCondicaoAcessoColocado,
  codigoEntradaServicoColocado: troca.codigoEntradaServicoColocado,
  codigoMarcaMedColocado: troca.codigoMarcaMedidorColocado,
  codigoMarcaMedMgColocado: troca.codigoMarcaMedidorMgColocado,
  codigoMarcaMedMgRetirado: troca.codigoMarcaMedidorMgRetirado,
  codigoMarcaMedQhColocado: troca.codigoMarcaMedidorQhColocado,
  codigoMarcaMedRetirado: troca.codigoMarcaMedidorRetirado,
  codigoMotivoRetirada: troca.codigoMotivoRetirada,
  constanteKwhFpColocado: troca.constanteKwhFpColocado,
  constanteMedKwhInsta: troca.constanteMedidorKwhInsta,
  dataColocado: DateUtils.converteDataHoraUTCDTO(troca.dataColocado),
  dataRetirado: DateUtils.converteDateHoraSincronizacao(troca.dataRetirado),
  digitosMedMgColocado: troca.digitosMedidorMgColocado,
  disjuntorColocado: troca.disjuntorColocado,
  leituraColocado: troca.leituraColocado,
  leituraColocadoFp: troca.leituraColocadoConsumoFp,
  leituraColocadoInt: troca.leituraColocadoInt,
  leituraColocadoNp: troca.leituraColocadoNp,
  leituraIrrigColocado: troca.leituraIrrigColocado,
  leituraIrrigRetirado: troca.leituraIrrigRetirado,
  leituraMgFpColocado: troca.leituraColocadoFp,
  leituraMgFpRetirado: troca.leituraRetiradoFp,
  leituraMgIntColocado: troca.leituraMgColocadoInt,
  leituraMgIntRetirado: troca.leituraMgRetiradoInt,
  leituraMgIrrigColocado: troca.leituraIrrigColocado,
  leituraMgIrrigRetirado: troca.leituraIrrigRetirado,
  leituraMgKwhColocado: troca.leituraMgKwhColocado,
  leituraMgKwhRetirado: troca.leituraMgKwhRetirado,
  leituraMgNpColocado: troca.leituraMgColocadoNp,
  leituraMgNpRetirado: troca.leituraMgRetiradoNp,
  leituraQhColocado: troca.leituraQhColocado,
  leituraRetirado: troca.leituraRetirado,
  leituraRetiradoFp: troca.leituraRetiradoConsumoFp,
  leituraRetiradoInt: troca.leituraRetiradoInt,
  leituraRetiradoNp: troca.leituraRetiradoNp,
  lkwhFpReColocado: troca.leituraColocadoFp,
  lkwNpReColocado: troca.leituraColocadoNp,
  medidoresRetirados: troca.medidoresRetirados,
  mesFaturamentoTroca: DateUtils.converteDateHoraSincronizacao(troca.mesFaturamento),
  neutroColocado: troca.neutroColocado,
  novaFase: troca.novaFase,
  novoDigitosMedidor: troca.novoDigitosMedidor,
  nrMedidorQhColocado: troca.numeroMedidorQhColocado,
  nroMedColocado: troca.numeroMedidorColocado,
  nroMedMgColocado: troca.numeroMedidorMgColocado,
  nroMedMgRetirado: troca.numeroMedidorMgRetirado,
  nroMedRetirado: troca.numeroMedidorRetirado,
  observacao: troca.observacao,
  constanteMedMgColocado: troca.constanteMedidorMgColocado,
  constanteMedQhInsta: troca.constanteMedQhInsta,
  situacaoLaudoLaboratorio: troca.situacaoLaudoLaboratorio,
  subestacaoColocado: troca.subestagaoColocado,
  tc1: troca.tc1,
  tc2: troca.tc2,
  tensaoNominalColocado: troca.tensaoNominalColocado,
  tipoMedQhColocado: troca.tipoMedidorQhColocado,
  tp1: troca.tp1,
  tp2: troca.tp2,
  usaTpTcConst: troca.usaTpTcConst,
  consumoAteTrocaMgFp: 0,
  consumoAteTrocaMgInt: 0,
  consumoAteTrocaMgNp: 0,
  consumoDiasSemMedMgFp: 0,
  consumoDiasSemMedMgInt: 0,
  consumoDiasSemMedMgNp: 0,
});

/**
 * `ehDoBoletim` refers to this constant although it is declared after the class. That works
 * because the method reads it when called, after the module has loaded; a call during loading
 * would throw.
 */
export const getAplicTrocaMedidorSolicitacao = decisaoExecucao(TrocaMedidorSolicitacao, [
  getAplicBoletimAfericaoResultSolicitacao,
]);
