/*
 * Draws a settings page with one button that copies the device's databases and error logs out for
 * support. A press asks first, and only a yes starts the copy. The button shows its loading state
 * while the copy runs, and a toast follows once it has finished.
 */
import { StyleSheet } from 'react-native';

import { DefaultButton } from '@/componentes/DefaultButton';
import { perguntar } from '@/componentes/perguntar';
import { Rolavel } from '@/componentes/Rolavel';
import { espacos } from '@/componentes/tema';
import { useOcupado } from '@/componentes/useOcupado';
import { mostrarToast } from '@/platform/toastSistema';
import { copiarParaSuporte } from '@/services/copiaParaSuporte';

const PERGUNTA = `Essa ação exporta os bancos de dados/logs de erros para a pasta Downloads do dispositivo.

Deseja continuar?`;

/** What the crew can hand to the support. */
export function Recursos() {
  const [copiando, executar] = useOcupado();
  const exportar = async () => {
    if (!(await perguntar(PERGUNTA))) return;
    // The toast comes after the awaited copy, so a copy that throws doesn't announce success.
    await executar(async () => {
      await copiarParaSuporte();
      mostrarToast('Copia dos arquivos concluidas');
    });
  };
  return (
    <Rolavel contentContainerStyle={estilos.conteudo}>
      <DefaultButton loading={copiando} onPress={exportar}>
        Exportar banco de dados
      </DefaultButton>
    </Rolavel>
  );
}

const estilos = StyleSheet.create({ conteudo: { padding: espacos.pagina } });
