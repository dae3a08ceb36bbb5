import { ActivityIndicator } from 'react-native';

import { avancar } from '@/atendimento/acoesEtapas';
import { useEtapa, useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { getAplicPdfSolicitacao } from '@/atendimento/pdf/pdf';
import { BotaoBase } from '@/componentes/BotaoBase';
import { Leitura, useLeitura } from '@/componentes/formulario/Leitura';
import { BotaoIcone } from '@/componentes/Icone';
import { TextoInformacao } from '@/componentes/secoes';
import { paleta } from '@/componentes/tema';
import { useNavegacao } from '@/componentes/useNavegacao';
import { useOcupado } from '@/componentes/useOcupado';
import { ManobrasSolicitacaoConclusao } from '@/domain/manobrasConclusao';
import { PdfSolicitacao } from '@/domain/pdfSolicitacao';
import { EnumInserirManobraEvento, EnumSimNaoString, EnumSolicitacoesOrigem } from '@/enums';
import { EQUIPAMENTOS, type EnumManobravel } from '@/map/equipamentos';
import { registrarErro } from '@/platform/relatorioErros';

import { LinhaManobra, nomearEquipamento } from './LinhaManobra';
import { getAplicManobrasSolicitacaoConclusao } from './manobras';

const { verde, vermelho } = paleta.colors.padroes;

interface Props {
  manobra: ManobrasSolicitacaoConclusao;
  aoEncerrar: () => void;
}

function ManobraLancada({ manobra, aoEncerrar }: Props) {
  const { id, tipoEquipto, dataInicial, dataFinal, encerrado } = manobra;
  const [ocupada, executar] = useOcupado();
  const encerrada = encerrado === EnumSimNaoString.sim;
  const descricao = nomearEquipamento(
    tipoEquipto,
    manobra,
    EQUIPAMENTOS[tipoEquipto as EnumManobravel]?.manobra,
  );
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

  return (
    <LinhaManobra
      descricao={descricao}
      inicio={dataInicial}
      fim={dataFinal}
      corDoFim={encerrada ? verde : vermelho}
    >
      {ocupada ? (
        <ActivityIndicator color={paleta.colors.primary} />
      ) : (
        <>
          <BotaoIcone
            familia="community"
            name={encerrada ? 'replay' : 'file-check-outline'}
            rotulo={`${encerrada ? 'Estornar' : 'Encerrar'} ${descricao}`}
            onPress={encerrada ? estornar : aoEncerrar}
          />
          <BotaoIcone name="close" rotulo={`Excluir ${descricao}`} onPress={excluir} />
        </>
      )}
    </LinhaManobra>
  );
}

async function ler(codigo: number) {
  const confirmado = (await getAplicPdfSolicitacao().ler(codigo)) !== null;
  const manobras = await getAplicManobrasSolicitacaoConclusao().recuperarManobrasSolicitacao(codigo);
  return { confirmado, manobras };
}

/** What the crew switches on the network, once it is known where the outage began. */
export function EtapaLancarManobras() {
  const { id, origem } = useIniciarEncaminhamento().encaminhamento.solicitacao;
  const { abrir } = useNavegacao();
  const [abrindo, executar] = useOcupado();
  const { valor, ...leitura } = useLeitura(() => ler(id), [PdfSolicitacao, ManobrasSolicitacaoConclusao]);
  useEtapa({ validarCategoria: () => avancar() });

  const adicionar = async () => {
    const programado = origem === EnumSolicitacoesOrigem.DesligamentoProgramado;
    const pendentes = programado
      ? await getAplicManobrasSolicitacaoConclusao().recuperarProgramadasPendentes(id)
      : [];
    if (pendentes.length) abrir('ModalManobrasProgramadas');
    else abrir('ModalInserirManobra', { evento: EnumInserirManobraEvento.Nova });
  };

  return (
    <Leitura {...leitura}>
      {valor?.confirmado ? (
        <>
          {valor.manobras.map(manobra => (
            <ManobraLancada
              key={manobra.id}
              manobra={manobra}
              aoEncerrar={() =>
                abrir('ModalInserirManobra', {
                  evento: EnumInserirManobraEvento.Encerrar,
                  manobraSelecionada: manobra.id,
                })
              }
            />
          ))}
          <BotaoBase
            conteudo={{ label: 'Adicionar manobras' }}
            loading={abrindo}
            onPress={() => void executar(adicionar)}
          />
        </>
      ) : (
        <TextoInformacao texto="PDF não confirmado." />
      )}
    </Leitura>
  );
}
