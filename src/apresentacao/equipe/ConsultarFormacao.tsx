/*
 * Reads the open formation and hands it to RevisaoFormacao, where the crew either confirms it,
 * which leads back to where it came from, or closes it. If no formation is open, a short text
 * takes the place of the review.
 */
import { Header } from '@/componentes/Header';
import { LoadingScreen } from '@/componentes/LoadingScreen';
import { TextoInformacao } from '@/componentes/secoes';
import { paleta } from '@/componentes/tema';
import { useConsulta } from '@/componentes/useConsulta';
import { useVoltar } from '@/componentes/useVoltar';
import { ViewBase } from '@/componentes/ViewBase';
import { BackgroundPadrao } from '@/componentes/vistas';
import type { FormacaoEquipe } from '@/domain/formacaoEquipe';
import { getAplicFormacoesEquipe } from '@/services/equipe/formacaoEquipe';

import { RevisaoFormacao } from './RevisaoFormacao';

/** The open formation, from the menu. The crew can close it even if it can't be read. */
export function ConsultarFormacao() {
  const voltar = useVoltar();
  // The result is wrapped in an object so that three cases stay apart: undefined while reading, {
  // formacao: null } when no crew is formed, and {} after a failed read. The last must not look
  // like null, or the crew would be told it has no formation.
  const lida = useConsulta<{ formacao?: FormacaoEquipe | null }>(
    async () => ({ formacao: await getAplicFormacoesEquipe().recuperarFormacaoAberta() }),
    [],
    { senao: {} },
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
