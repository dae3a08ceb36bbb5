/*
 * Starts the app by setting up error reports, composition, the background task and the root
 * component in turn, unless mostrarImpressoes returns true.
 */
import 'reflect-metadata';
import { registerRootComponent } from 'expo';

import { App } from '@/app/App';
import { compor } from '@/app/composicao';
import { BackgroundFetchService } from '@/app/tarefaSincronismo';
import { mostrarImpressoes } from '@/platform/impressoes';
import { iniciarRelatorioErros } from '@/platform/relatorioErros';

if (!mostrarImpressoes()) {
  iniciarRelatorioErros();
  compor();
  BackgroundFetchService.registrarSemTela();
  registerRootComponent(App);
}
