import {
  getAplicBoletimAfericaoResultSolicitacao,
  getAplicTrocaMedidor,
  getAplicTrocaMedidorSolicitacaoExecucao,
} from '@/atendimento/aferirMedidor/aferirMedidor';
import { RegistroUnico, registroUnico } from '@/atendimento/registro';
import { dataInformada } from '@/base/datas';
import { unico } from '@/base/unico';
import {
  VistoriaAlteracaoCargaSolicitacao,
  VistoriaImpedimentoAcessoSolicitacao,
  VistoriaMicrogeracaoSolicitacao,
  VistoriaSuspensaoSolicitacao,
} from '@/domain/vistoriaUc';
import { EnumSimNaoString } from '@/enums';

/** What the crew finds, a record for each reason of an inspection. */
export const getAplicVistoriaSuspensaoSolicitacao = registroUnico(VistoriaSuspensaoSolicitacao, {
  falha: 'Erro ao recuperar vistoria suspensao no banco',
});

export const getAplicVistoriaImpedimentoAcessoSolicitacao = registroUnico(
  VistoriaImpedimentoAcessoSolicitacao,
  { falha: 'Erro ao recuperar vistoria impedimento acesso no banco' },
);

export const getAplicVistoriaMicrogeracaoSolicitacao = registroUnico(VistoriaMicrogeracaoSolicitacao, {
  falha: 'Erro ao recuperar vistoria microgeracao no banco',
});

type TrocaDaCarga = Pick<VistoriaAlteracaoCargaSolicitacao, 'gerarTrocaMedidor' | 'medidorTrocaNaVistoria'>;

/** Whether the crew has swapped the meter during the inspection. Then it must record the swap, too. */
export const trocouMedidor = (carga: TrocaDaCarga | null) =>
  carga?.gerarTrocaMedidor === EnumSimNaoString.sim && carga.medidorTrocaNaVistoria === EnumSimNaoString.sim;

/** Whether something of that record is still missing: the bulletin, or the new meter. */
export async function faltaTroca(codigo: number, carga: TrocaDaCarga | null): Promise<boolean> {
  if (!trocouMedidor(carga)) return false;
  const troca = await getAplicTrocaMedidorSolicitacaoExecucao().ler(codigo);
  const medidores = await getAplicBoletimAfericaoResultSolicitacao().ler(codigo);
  return troca?.medidorTrocado !== EnumSimNaoString.sim || !dataInformada(medidores?.dataColocado);
}

/**
 * When a load change no longer names a swap, the swap's record is removed. A swap that was recorded without it stays.
 */
export class AplicVistoriaAlteracaoCargaSolicitacao extends RegistroUnico<VistoriaAlteracaoCargaSolicitacao> {
  override gravar(codigo: number, carga: Partial<VistoriaAlteracaoCargaSolicitacao>): Promise<number> {
    return this.unidade(async eu => {
      const antes = await eu.ler(codigo);
      const id = await super.gravar.call(eu, codigo, carga);
      const depois = await eu.ler(codigo);
      const trocas = eu.com(getAplicTrocaMedidorSolicitacaoExecucao);
      if (!trocouMedidor(depois)) {
        if (trocouMedidor(antes)) await eu.com(getAplicTrocaMedidor).desfazer(codigo);
      } else if (await trocas.ler(codigo)) {
        await trocas.gravar(codigo, { codigoTipoBoletim: depois?.codigoTipoBoletim });
      }
      return id;
    });
  }

  override apagar(codigo: number): Promise<void> {
    return this.unidade(async eu => {
      if (trocouMedidor(await eu.ler(codigo))) await eu.com(getAplicTrocaMedidor).desfazer(codigo);
      await super.apagar.call(eu, codigo);
    });
  }
}

export const getAplicVistoriaAlteracaoCargaSolicitacao = unico(
  () =>
    new AplicVistoriaAlteracaoCargaSolicitacao(VistoriaAlteracaoCargaSolicitacao, {
      falha: 'Erro ao recuperar vistoria alteracao carga no banco',
    }),
);
