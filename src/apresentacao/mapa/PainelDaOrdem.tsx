/*
 * Shows a footer panel for one order, read by its id, with buttons to centre the map on it or draw
 * the route there. The panel moves nothing itself: both actions and the closing come from the
 * parent as callbacks. Pressing the card leads to the details of the order.
 */
import { StyleSheet, View } from 'react-native';

import { CORES_DO_PRAZO } from '@/apresentacao/fila/CartaoEncaminhamento';
import { textoInformado } from '@/base/textos';
import { CardBase } from '@/componentes/CardBase';
import { BotaoIcone } from '@/componentes/Icone';
import { ModalFooter } from '@/componentes/ModalFooter';
import { espacos, tamanhos } from '@/componentes/tema';
import { useConsulta } from '@/componentes/useConsulta';
import { useNavegacao } from '@/componentes/useNavegacao';
import { DivisorTituloModalFooter } from '@/componentes/vistas';
import { Encaminhamento } from '@/domain/encaminhamento';
import { statusValidade } from '@/domain/solicitacao';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';

interface Props {
  id: number;
  localizar: () => void;
  tracarRota: () => void;
  aoFechar: () => void;
}

/** The order whose marker was pressed. */
export function PainelDaOrdem({ id, localizar, tracarRota, aoFechar }: Props) {
  const { abrir } = useNavegacao();
  // The reading function closes over id, so the id is also passed as chave to tell one order's
  // query from another's.
  const ordem = useConsulta(() => getAplicEncaminhamentos().recuperarPorId(id), [Encaminhamento], {
    chave: id,
  });
  // Draws nothing until the order has been read, or if it has no solicitacao. The hooks stay above
  // this return, since React needs them in the same order on each render.
  if (!ordem?.solicitacao) return null;
  const { solicitacao } = ordem;
  // The deadline status picks the card's colours. Service and address may be missing and are then
  // passed on as undefined. The details screen is opened with the id of the encaminhamento, not
  // with one of the solicitacao.
  return (
    <ModalFooter titulo=" " goBack={aoFechar}>
      <View style={estilos.acoes}>
        <BotaoIcone
          name="crosshairs-gps"
          familia="community"
          size={tamanhos.icone.linha}
          rotulo="Centralizar"
          onPress={localizar}
        />
        <BotaoIcone
          name="arrow-decision-outline"
          familia="community"
          size={tamanhos.icone.linha}
          rotulo="Rota"
          onPress={tracarRota}
        />
      </View>
      <DivisorTituloModalFooter />
      <CardBase
        status={statusValidade(solicitacao)}
        estilosPorStatus={CORES_DO_PRAZO}
        descricao={solicitacao.servico?.nome}
        outrasColunas={[
          { descricao: '', valor: solicitacao.uc?.nomeRua },
          { descricao: '', valor: textoInformado(solicitacao.descricao) },
        ]}
        onPress={() =>
          abrir('DetalhesSolicitacaoStack', { screen: 'DetalhesSolicitacao', codigoEncaminhamento: id })
        }
      />
    </ModalFooter>
  );
}

const estilos = StyleSheet.create({ acoes: { flexDirection: 'row', gap: espacos.pequeno } });
