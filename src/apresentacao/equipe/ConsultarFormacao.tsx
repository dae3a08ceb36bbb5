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

/** The open formation, from the menu. One that can't be read isn't none: it can still be closed. */
export function ConsultarFormacao() {
  const voltar = useVoltar();
  const { recuperarFormacaoAberta } = useAplicFormacoesEquipe();
  const lida = useLeitura<{ formacao?: FormacaoEquipe | null }>(
    async () => ({ formacao: await recuperarFormacaoAberta() }),
    {},
  );

  if (!lida) return <LoadingScreen />;
  return (
    <BackgroundPadrao>
      <Header canGoBack titulo="Consultar formação de equipe" corFundo={paleta.colors.gradient.verde} />
      {lida.formacao === null ? (
        <ViewBase>
          <TextoInformacao texto="Não há equipe formada no momento." />
        </ViewBase>
      ) : (
        <RevisaoFormacao formacao={lida.formacao} aoConfirmar={voltar} />
      )}
    </BackgroundPadrao>
  );
}
