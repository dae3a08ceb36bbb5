import { EnumEtapas, EnumTipoEtapa } from '@/enums';
import type { Posicao } from '@/platform/posicao';

import { Fatia } from './fatia';

export interface RequestStep {
  step: EnumEtapas;
  completed: boolean;
  /** The label of the wizard's main button while this step is active. */
  buttonText: string;
}

/** One card of the execution wizard. No list holds a group type, or a step, twice. */
export interface RequestStepGroup {
  StepType: EnumTipoEtapa;
  Completed: boolean;
  Steps: RequestStep[];
}

export interface EstadoEtapas {
  ActiveStep: EnumEtapas;
  ActiveTypeStep: EnumTipoEtapa;
  RequestSteps: RequestStepGroup[];
}

const sistema = new Fatia({
  isLoading: true,
  isAutenticado: false,
  isCreatedTables: false,
  isSincronizado: false,
});
export const autenticacaoCarregada = sistema.acao(
  'SISTEMA_CARREGAR_AUTENTICACAO',
  (isAutenticado: boolean, isCreatedTables: boolean) => ({
    isLoading: false,
    isAutenticado,
    isCreatedTables,
  }),
);
/** Set once an import has been processed in this run; the outgoing queue waits for it. */
export const concluirSincronizacao = sistema.acao(
  'SISTEMA_CONCLUIR_SINCRONIZACAO',
  (isSincronizado: boolean) => ({
    isSincronizado,
  }),
);

const usuario = new Fatia({ localizacao: null as Posicao | null });
export const carregarGeolocalizacao = usuario.acao(
  'USUARIO_CARREGAR_GEOLOCALIZACAO',
  ({ latitude, longitude }: Posicao) => ({ localizacao: { latitude, longitude } }),
);

const etapas = new Fatia({
  /** The order whose steps they are. An earlier version kept them without it. */
  codigoEncaminhamento: undefined as number | undefined,
  /** How many of its visits were reversed before this one. */
  estornos: undefined as number | undefined,
  ActiveStep: EnumEtapas.PartidaInicio as EnumEtapas,
  ActiveTypeStep: EnumTipoEtapa.Deslocamento as EnumTipoEtapa,
  RequestSteps: [] as RequestStepGroup[],
  LoadingStep: true,
});
export const etapasMontadas = etapas.acao(
  'ETAPA_ASSEMBLE_STEP',
  (codigoEncaminhamento: number, RequestSteps: RequestStepGroup[], estornos?: number) => ({
    codigoEncaminhamento,
    estornos,
    RequestSteps,
    ActiveStep: EnumEtapas.PartidaInicio,
    ActiveTypeStep: EnumTipoEtapa.Deslocamento,
    LoadingStep: false,
  }),
);
const passo = (novo: EstadoEtapas) => ({ ...novo, LoadingStep: false });
export const etapaAtivada = etapas.acao('ETAPA_ACTIVE_TYPE_STEP', passo);
export const etapaAvancada = etapas.acao('ETAPA_NEXT_STEP', passo);

const sincronismo = new Fatia({ isSync: false });
export const setIsSync = sincronismo.acao('IS_SYNC', (isSync: boolean) => ({ isSync }));

interface Odometro {
  kmGravado: number;
  kmAtual: number;
}

interface Odometros {
  [codigoVeiculo: number]: Odometro | undefined;
}

/** What each vehicle showed when a crew last said so at the end of a drive, beside what its record said then. */
const odometro = new Fatia<Odometros>({});
export const anotarOdometro = odometro.acao(
  'ODOMETRO_ANOTAR',
  ({ id, kmAtual: kmGravado }: { id: number; kmAtual: number }, kmAtual: number) => ({
    [id]: { kmGravado, kmAtual },
  }),
);
export const esquecerOdometros = odometro.acao('ODOMETRO_ESQUECER', (anotados: Odometros) =>
  Object.fromEntries(Object.keys(anotados).map(codigoVeiculo => [codigoVeiculo, undefined])),
);

/** The slices that outlive the process. */
export const mantidas = {
  usuario: usuario.responder,
  etapas: etapas.responder,
  odometro: odometro.responder,
};

/** The slices that start anew with every process: a synchronisation under way ends with it. */
export const passageiras = {
  sistema: sistema.responder,
  sincronismo: sincronismo.responder,
};
