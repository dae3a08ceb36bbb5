/*
 * Chooses the first screen from the state of the system and starts the background work behind it.
 * The database is opened once on mounting, and its failure is reported and shown in a dialog.
 * Synchronising is scheduled when loading has ended, the user is signed in and the tables exist.
 */
import { useEffect } from 'react';

import { Dialogo } from '@/apresentacao/componentes/Dialogo';
import { mensagemDe } from '@/apresentacao/componentes/mostrarFalha';
import { ConfiguracaoNavigator } from '@/apresentacao/configuracao/ConfiguracaoNavigator';
import { LoadingInicial } from '@/apresentacao/inicio/LoadingInicial';
import { LoginNavigator } from '@/apresentacao/inicio/LoginNavigator';
import { Splash } from '@/apresentacao/inicio/Splash';
import { registrarErro } from '@/platform/relatorioErros';

import { useAppSelector } from './estado/estado';
import { iniciarNucleo } from './inicio';
import { BackgroundFetchService, TAREFA_SINCRONISMO } from './tarefaSincronismo';

const INTERVALO_SINCRONISMO_MS = 10_000;

async function agendarSincronismo(): Promise<void> {
  await BackgroundFetchService.start();
  await BackgroundFetchService.scheduleTask(TAREFA_SINCRONISMO, INTERVALO_SINCRONISMO_MS, true);
}

export function Navigator() {
  const { isLoading, isAutenticado, isCreatedTables } = useAppSelector(estado => estado.sistema);

  useEffect(() => {
    iniciarNucleo().catch(falha => {
      registrarErro(falha);
      Dialogo.abrir({ titulo: 'Falha ao iniciar banco de dados!', mensagem: mensagemDe(falha) });
    });
  }, []);

  useEffect(() => {
    // The flags settle one by one, so the effect runs at each change and acts when all three
    // agree.
    if (!isLoading && isAutenticado && isCreatedTables) agendarSincronismo().catch(registrarErro);
  }, [isLoading, isAutenticado, isCreatedTables]);

  // Loading is asked first: until it ends, the other two flags don't decide the screen.
  if (isLoading) return <Splash />;
  if (!isAutenticado) return <LoginNavigator />;
  return isCreatedTables ? <ConfiguracaoNavigator /> : <LoadingInicial />;
}
