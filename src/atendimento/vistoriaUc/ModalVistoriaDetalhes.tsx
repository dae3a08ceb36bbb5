/*
 * Holds the tabs of an inspection and saves them together. The reason picks the layout: checklist
 * and result where RESULTADOS has an entry, general data and checklist otherwise. Saving checks
 * all sections, stores them and then takes one of three ways out: to the swap window after a load
 * change with a swapped meter, through an offer to print when there is no result tab, or straight
 * to the closing message.
 */
import { useState, type ReactElement } from 'react';

import { useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { SecoesEmAbas } from '@/atendimento/assistente/SecoesEmAbas';
import { imprimir } from '@/atendimento/impressao';
import { useSecoes } from '@/atendimento/secoes';
import { Dialogo } from '@/componentes/Dialogo';
import { FolhaModal } from '@/componentes/formulario/FolhaModal';
import { perguntar } from '@/componentes/perguntar';
import { useNavegacao } from '@/componentes/useNavegacao';
import { useOcupado } from '@/componentes/useOcupado';
import { EnumRazaoVistoriaUC as Razao, EnumTipoDialogo } from '@/enums';
import { mostrarToast } from '@/platform/toastSistema';

import { AbaAlteracaoCarga } from './AbaAlteracaoCarga';
import { AbaDados } from './AbaDados';
import { AbaMicrogeracao } from './AbaMicrogeracao';
import { AbaDeficienciaTecnica, AbaImpedimentoAcesso } from './AbasDoPrazo';
import { AbaSuspensaoFornecimento } from './AbaSuspensaoFornecimento';
import { AbaVistoria } from './AbaVistoria';
import { reciboVistoriaUc } from './recibo';
import { getAplicVistoriaAlteracaoCargaSolicitacao, trocouMedidor } from './resultados';

const ITENS = { nome: 'vistoria', titulo: 'Vistoria', conteudo: <AbaVistoria /> };
const DADOS = { nome: 'dados', titulo: 'Dados', conteudo: <AbaDados /> };

/** The tab in which the result of an inspection for this reason is recorded. */
const RESULTADOS: { [razao in Razao]?: { titulo: string; conteudo: ReactElement } } = {
  [Razao.SuspensaoDeFornecimento]: {
    titulo: 'Suspensão de fornecimento',
    conteudo: <AbaSuspensaoFornecimento />,
  },
  [Razao.ImpedimentoAcesso]: { titulo: 'Impedimento de acesso', conteudo: <AbaImpedimentoAcesso /> },
  [Razao.DeficienciaTecnica]: { titulo: 'Deficiencia técnica', conteudo: <AbaDeficienciaTecnica /> },
  [Razao.LigacaoDeMicrogeracao]: { titulo: 'Microgeração', conteudo: <AbaMicrogeracao /> },
  [Razao.AlteracaoCarga]: { titulo: 'Alteração de carga', conteudo: <AbaAlteracaoCarga /> },
};

/** The inspection of a consumer unit. */
export function ModalVistoriaDetalhes() {
  const { encaminhamento } = useIniciarEncaminhamento();
  const { id, solicitacao } = encaminhamento;
  const { voltar, trocarPor } = useNavegacao();
  const [ocupado, executar] = useOcupado();
  const secoes = useSecoes();
  const [indice, setIndice] = useState(0);

  // An inspection without a reason is treated as Avulsa, which has no entry in RESULTADOS and so
  // gets the layout with general data.
  const razao = solicitacao.vistoriaUc?.razao ?? Razao.Avulsa;
  const resultado = RESULTADOS[razao];
  // The name 'resultado' is the one under which AbasDoPrazo registers its forms. A tab and its
  // section must agree on it, or the check and the save would not reach the form.
  const abas = resultado ? [ITENS, { nome: 'resultado', ...resultado }] : [DADOS, ITENS];

  const encerrar = () =>
    Dialogo.abrir({
      tipo: EnumTipoDialogo.Dialogo,
      titulo: 'Vistoria',
      mensagem: 'Dados da vistoria salvos com sucesso!',
      aoFechar: voltar,
    });

  const salvar = async () => {
    const nomes = abas.map(({ nome }) => nome);
    const errada = await secoes.recusada(nomes);
    if (errada >= 0) {
      setIndice(errada);
      return Dialogo.abrir({ mensagem: 'Preencha corretamente os campos.' });
    }
    // The window stays open after a failed save, so that the crew can correct the entries and save
    // again.
    if (!(await secoes.salvar(nomes))) return;
    // Read back after the save, so that the decision rests on what is now stored. Other reasons
    // give false without a read.
    const carga =
      razao === Razao.AlteracaoCarga &&
      (await getAplicVistoriaAlteracaoCargaSolicitacao().ler(solicitacao.id));
    // The swap has still to be recorded, so this way out skips the success message.
    if (carga && trocouMedidor(carga)) {
      trocarPor('ModalTrocaMedidorExecucao', { isAlteracaoCarga: true });
      mostrarToast('Informe os dados da troca do medidor', true);
      return;
    }
    const imprimirBoletim =
      !resultado && (await perguntar('Deseja imprimir o boletim de inspeção?', { titulo: 'Vistoria' }));
    // Without printing the window ends at once. With it, the end waits for imprimir to succeed;
    // otherwise the window stays open, though the data is already saved.
    if (!imprimirBoletim || (await imprimir(reciboVistoriaUc, id))) encerrar();
  };

  return (
    <FolhaModal
      titulo="Detalhes da vistoria"
      inteira
      icone="sticker-text-outline"
      salvando={ocupado}
      aoSalvar={() => executar(salvar)}
    >
      <SecoesEmAbas secoes={secoes} abas={abas} indice={indice} aoMudar={setIndice} />
    </FolhaModal>
  );
}
