/*
 * Lets the crew add, close, reverse and delete the operations of a request. CartaoManobras reads
 * and lists them; this step hands it the buttons of each line and the one for adding. Reversing
 * and deleting happen right here, while adding and closing open a window.
 */
import { ActivityIndicator } from 'react-native';

import { avancar } from '@/atendimento/acoesEtapas';
import { useEtapa, useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { BotaoBase } from '@/componentes/BotaoBase';
import { BotaoIcone } from '@/componentes/Icone';
import { paleta } from '@/componentes/tema';
import { useNavegacao } from '@/componentes/useNavegacao';
import { useOcupado } from '@/componentes/useOcupado';
import type { ManobrasSolicitacaoConclusao } from '@/domain/manobrasConclusao';
import { EnumInserirManobraEvento, EnumSimNaoString, EnumSolicitacoesOrigem } from '@/enums';
import { registrarErro } from '@/platform/relatorioErros';

import { CartaoManobras } from './CartaoManobras';
import { getAplicManobrasSolicitacaoConclusao } from './manobras';

interface Props {
  manobra: ManobrasSolicitacaoConclusao;
  descricao: string;
  aoEncerrar: () => void;
}

function AcoesDaManobra({ manobra: { id, encerrado }, descricao, aoEncerrar }: Props) {
  const [ocupada, executar] = useOcupado();
  const encerrada = encerrado === EnumSimNaoString.sim;
  // The work has already begun when it is handed over; executar follows it to its end. The real
  // failure goes to the error report, and a new error carries the message meant for the crew.
  const mudar = (trabalho: Promise<void>, mensagem: string) =>
    executar(() =>
      trabalho.catch(falha => {
        registrarErro(falha);
        throw new Error(mensagem);
      }),
    );
  const estornar = () =>
    mudar(getAplicManobrasSolicitacaoConclusao().estornarManobra(id), 'Não foi possivel estornar a manobra.');
  const excluir = () =>
    mudar(getAplicManobrasSolicitacaoConclusao().excluirManobra(id), 'Não foi possivel excluir a manobra.');

  // The buttons are gone while the work runs, so the same operation can't be reversed or deleted
  // twice.
  if (ocupada) return <ActivityIndicator color={paleta.colors.primary} />;
  // A closed operation is reversed at once. An open one is closed through aoEncerrar, since that
  // takes a window of its own.
  return (
    <>
      <BotaoIcone
        familia="community"
        name={encerrada ? 'replay' : 'file-check-outline'}
        rotulo={`${encerrada ? 'Estornar' : 'Encerrar'} ${descricao}`}
        onPress={encerrada ? estornar : aoEncerrar}
      />
      <BotaoIcone name="close" rotulo={`Excluir ${descricao}`} onPress={excluir} />
    </>
  );
}

/** What the crew switches on the network, once it is known where the outage began. */
export function EtapaLancarManobras() {
  const { encaminhamento } = useIniciarEncaminhamento();
  const { id, origem } = encaminhamento.solicitacao;
  const { abrir } = useNavegacao();
  const [abrindo, executar] = useOcupado();
  // Moving on checks nothing: the step may be left without any operation.
  useEtapa({ validarCategoria: () => avancar() });

  // Only a programmed outage can have operations waiting. With two of them pending their list
  // opens; with none, or for another origin, the window for a new operation does.
  const adicionar = async () => {
    const programado = origem === EnumSolicitacoesOrigem.DesligamentoProgramado;
    const pendentes = programado
      ? await getAplicManobrasSolicitacaoConclusao().recuperarProgramadasPendentes(id)
      : [];
    if (pendentes.length) abrir('ModalManobrasProgramadas');
    else abrir('ModalInserirManobra', { evento: EnumInserirManobraEvento.Nova });
  };
  // Passes just the id of the operation, along with the event that tells this use of the window
  // from adding.
  const encerrar = (manobraSelecionada: number) =>
    abrir('ModalInserirManobra', { evento: EnumInserirManobraEvento.Encerrar, manobraSelecionada });

  // The button is a child of the card, so it stays hidden until the PDF is there.
  return (
    <CartaoManobras
      encaminhamento={encaminhamento}
      acoes={(manobra, descricao) => (
        <AcoesDaManobra manobra={manobra} descricao={descricao} aoEncerrar={() => encerrar(manobra.id)} />
      )}
    >
      <BotaoBase
        conteudo={{ label: 'Adicionar manobras' }}
        loading={abrindo}
        onPress={() => void executar(adicionar)}
      />
    </CartaoManobras>
  );
}
