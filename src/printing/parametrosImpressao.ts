/*
 * Sends pages to the stored printer: either a receipt made for a work order, or a fixed test page.
 * Both ways first ask for the printer, then have the page written out as one program and hand it
 * to the printer module with the address. Only a receipt is logged, and only after the module has
 * finished without an error.
 */
import { AplicParametrosBase } from '@/base/aplicacoes';
import { RepParametrosBase } from '@/base/repositorios';
import { unico } from '@/base/unico';
import type { Encaminhamento } from '@/domain/encaminhamento';
import { ParametrosImpressao } from '@/domain/impressao';
import { ZebraModule } from '@/platform/impressora';
import { registrarErro } from '@/platform/relatorioErros';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';

import { barras, textos } from './comandos';
import { getAplicLogsImpressao } from './logsImpressao';
import { escreverPrograma, type Pagina, type Recibo } from './programa';

/** Makes a receipt of what is stored now. Fails when something that it can't do without is missing. */
export type MontarRecibo = (
  encaminhamento: Encaminhamento,
  impressora: ParametrosImpressao,
) => Promise<Recibo>;

/**
 * Font 0 is written with size 2, so these lines begin with "T 0 2" and "TEXT 0 2".
 */
const T = textos('T', '0');
const TEXT = textos('TEXT', '0');

/**
 * The bar code ends lowest, at 315 + 102 = 417, so the page keeps its height of 1000.
 */
const TESTE: Pagina = {
  altura: 1000,
  preambulo: 'test-label',
  corpo: [
    ...T(123, [174, 'CONSUMIDOR TESTE']),
    ...TEXT(155, [18, 'UC '], [174, '000001 ']),
    ...TEXT(187, [18, 'Nota fiscal '], [174, 'item.NumeroFiscal ']),
    ...TEXT(219, [18, 'Vencimento '], [174, 'formatarValor(item.Vencimento)']),
    ...TEXT(251, [18, 'Total a pagar '], [174, 'formatarValor(item.ValorTotal)']),
    ...TEXT(283, [18, 'N codigo de barras '], [174, 'item.LinhaDigitavel']),
    barras(315, '9394949294924'),
  ],
};

/** The printer in use, and all that is sent to it. */
export class AplicParametrosImpressao extends AplicParametrosBase<ParametrosImpressao> {
  /**
   * Rejects if the printer or the order is missing, or if making or sending the receipt fails;
   * nothing is logged then. The printer comes first because the receipt is made for it.
   */
  async imprimir(montar: MontarRecibo, codigoEncaminhamento: number): Promise<void> {
    const impressora = await this.escolhida();
    const encaminhamento = await getAplicEncaminhamentos().recuperarPorId(codigoEncaminhamento);
    if (!encaminhamento) throw new Error('Solicitação não encontrada');
    const recibo = await montar(encaminhamento, impressora);
    // Must be awaited before the log is written, or a failed print would be recorded as done.
    await ZebraModule.imprimir(impressora.endereco, escreverPrograma(recibo, impressora));
    const { codigoProcessoVisual } = encaminhamento.solicitacao;
    // The customer has the paper: a log that can't be written must not have the crew print it again.
    await getAplicLogsImpressao()
      .adicionarNovo(codigoProcessoVisual, codigoEncaminhamento, recibo.tipo)
      .catch(registrarErro);
  }

  /**
   * Needs no work order, so a printer can be tried as soon as it is stored.
   */
  async impressaoTeste(): Promise<void> {
    const impressora = await this.escolhida();
    await ZebraModule.imprimir(impressora.endereco, escreverPrograma(TESTE, impressora));
  }

  /**
   * Turns a missing record into an error for the caller, before anything reads its address.
   */
  private async escolhida(): Promise<ParametrosImpressao> {
    const impressora = await this.recuperar();
    if (!impressora) throw new Error('Nenhuma impressora selecionada.');
    return impressora;
  }
}

export const getAplicParametrosImpressao = unico(
  () => new AplicParametrosImpressao(new RepParametrosBase(ParametrosImpressao)),
);
