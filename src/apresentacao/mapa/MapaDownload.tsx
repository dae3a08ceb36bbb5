/*
 * Runs the map synchronisation on a download page that shows its progress and offers a retry on
 * failure. When it succeeds, the shared map state is reloaded and a dialog offers the same way out
 * as the page itself.
 */
import type { StaticScreenProps } from '@react-navigation/native';

import { Dialogo } from '@/componentes/Dialogo';
import { PaginaDownload } from '@/componentes/PaginaDownload';
import { useNavegacao } from '@/componentes/useNavegacao';
import { EnumTipoDialogo } from '@/enums';
import { getAplicMapa } from '@/map/mapa';

import { useMapa } from './MapaContext';

/** `voltarPara` names the screen that asked for the map, in words; without it the way leads to the map. */
type Props = StaticScreenProps<{ voltarPara?: string } | undefined>;

/** Fetches the network map. */
export function MapaDownload({ route: { params } }: Props) {
  const voltarPara = params?.voltarPara;
  const navegacao = useNavegacao();
  const { carregarParametrosMapa } = useMapa();

  // The parameter voltarPara is just text for the label. Its presence means one step back; the
  // method of the same name goes to the screen 'Mapa'.
  const sair = () => (voltarPara ? navegacao.voltar() : navegacao.voltarPara('Mapa'));
  const concluir = () => {
    // Not awaited, so the dialog opens at once. The reload yields a new settings object, which
    // makes useCamadas read the network again.
    void carregarParametrosMapa();
    Dialogo.abrir({
      tipo: EnumTipoDialogo.Dialogo,
      titulo: 'Sucesso',
      mensagem: 'Banco atualizado com sucesso!',
      acaoPrincipal: { descricao: voltarPara ? `Voltar para ${voltarPara}` : 'Ir para o mapa', acao: sair },
    });
  };

  return (
    <PaginaDownload
      baixar={progresso => getAplicMapa().sincronizar(progresso)}
      aoConcluir={concluir}
      saida={{ descricao: voltarPara ? `Voltar para ${voltarPara}` : 'IR PARA O MAPA', acao: sair }}
      aoFalhar={repetir => ({ descricao: 'TENTAR NOVAMENTE', acao: repetir })}
    />
  );
}
