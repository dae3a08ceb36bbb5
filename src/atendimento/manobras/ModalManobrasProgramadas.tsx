/*
 * Lists the scheduled operations of the request that are still pending and lets the crew pick one.
 * The rows come from a reading whose progress Leitura shows, and a press hands the operation's key
 * to ModalInserirManobra with the event for a scheduled start. Nothing is written here.
 */
import { useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { FolhaModal } from '@/componentes/formulario/FolhaModal';
import { Leitura, useLeitura } from '@/componentes/formulario/Leitura';
import { Icone } from '@/componentes/Icone';
import { useNavegacao } from '@/componentes/useNavegacao';
import { EnumInserirManobraEvento } from '@/enums';
import { EQUIPAMENTOS, type EnumManobravel } from '@/map/equipamentos';

import { LinhaManobra, nomearEquipamento } from './LinhaManobra';
import { getAplicManobrasSolicitacaoConclusao } from './manobras';

/** What the back office has scheduled and the crew not begun. A press begins it. */
export function ModalManobrasProgramadas() {
  const { id } = useIniciarEncaminhamento().encaminhamento.solicitacao;
  const { trocarPor } = useNavegacao();
  // Until the reading has a value the list is empty, so the map below can run. The remaining
  // results of the hook go to Leitura as they are.
  const { valor: pendentes = [], ...leitura } = useLeitura(() =>
    getAplicManobrasSolicitacaoConclusao().recuperarProgramadasPendentes(id),
  );
  // A kind that EQUIPAMENTOS doesn't hold has no field names; its row then shows the kind without
  // a code instead of failing.
  return (
    <FolhaModal titulo="Manobras programadas" icone="sticker-text-outline">
      <Leitura {...leitura}>
        {pendentes.map(manobra => (
          <LinhaManobra
            key={manobra.id}
            descricao={nomearEquipamento(
              manobra.tipoEquipamento,
              manobra,
              EQUIPAMENTOS[manobra.tipoEquipamento as EnumManobravel]?.programada,
            )}
            inicio={manobra.dataInicial}
            fim={manobra.dataFinal}
            onPress={() =>
              trocarPor('ModalInserirManobra', {
                evento: EnumInserirManobraEvento.NovaProgramada,
                manobraSelecionada: manobra.id,
              })
            }
          >
            <Icone familia="community" name="file-check-outline" />
          </LinhaManobra>
        ))}
      </Leitura>
    </FolhaModal>
  );
}
