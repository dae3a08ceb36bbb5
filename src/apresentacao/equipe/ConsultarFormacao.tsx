import { Header } from '@/apresentacao/componentes/Header';
import { LoadingScreen } from '@/apresentacao/componentes/LoadingScreen';
import { TextoInformacao } from '@/apresentacao/componentes/secoes';
import { ViewBase } from '@/apresentacao/componentes/ViewBase';
import { BackgroundPadrao } from '@/apresentacao/componentes/vistas';
import { paleta } from '@/apresentacao/tema';
import { useLeitura } from '@/apresentacao/useLeitura';
import { useVoltar } from '@/apresentacao/useVoltar';
import type { FormacaoEquipe } from '@/domain/entities/formacaoEquipe';
import { useAplicFormacoesEquipe } from '@/services/dispatch/formacaoEquipe';

import { RevisaoFormacao } from './RevisaoFormacao';

/** The open formation, from the menu. */
export function ConsultarFormacao() {
  const voltar = useVoltar();
  const { recuperarFormacaoAberta } = useAplicFormacoesEquipe();
  // Unreadable isn't the same as none: then the page keeps waiting, and the menu leads away.
  const formacao = useLeitura<FormacaoEquipe | null | undefined>(recuperarFormacaoAberta, undefined);

  if (formacao === undefined) return <LoadingScreen />;
  return (
    <BackgroundPadrao>
      <Header canGoBack titulo="Consultar formação de equipe" corFundo={paleta.colors.gradient.verde} />
      {formacao ? (
        <RevisaoFormacao formacao={formacao} aoConfirmar={voltar} />
      ) : (
        <ViewBase>
          <TextoInformacao texto="Não há equipe formada no momento." />
        </ViewBase>
      )}
    </BackgroundPadrao>
  );
}
