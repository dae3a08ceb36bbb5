/*
 * Runs the wizard's two outbound steps, the departure for the site and the arrival there. Each has
 * its own form state from useMarco, which gets functions to read, prefill and store the milestone.
 * The arrival takes its lower limit and default mileage from the stored departure, so it is read
 * again after the departure is saved. The wizard's button saves the active step and advances,
 * while each section's own correction action saves without advancing.
 */
import { min } from 'date-fns';

import { avancar, onAssembleStep } from '@/atendimento/acoesEtapas';
import { useEtapa, useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import {
  getAplicChegadaLocalAtendimentoEncaminhamento,
  getAplicInicioAtendimentoEncaminhamento,
} from '@/atendimento/marcos';
import { perguntar } from '@/componentes/perguntar';
import { paleta } from '@/componentes/tema';
import { mostrarSucesso } from '@/componentes/Toast';
import { useOcupado } from '@/componentes/useOcupado';
import { EnumEtapas } from '@/enums';
import { getEstado, useAppSelector } from '@/estado/estado';
import { mostrarToast } from '@/platform/toastSistema';
import { odometroDe } from '@/services/equipe/odometro';
import { useOrdemAberta } from '@/visita/assistente/useOrdemAberta';

import { getAplicAtendimentoEncaminhamento } from './atendimento';
import { emRegistro, SecaoMarco, useMarco, type TextosDoMarco } from './SecaoMarco';

const { roxo, verde } = paleta.colors.gradient;

const PARTIDA: TextosDoMarco = {
  data: 'Data da saída',
  hora: 'Hora da saída',
  km: 'Quilometragem inicial',
  horaIlegivel: 'Horário de partida inválido, por favor verifique o horário do dispositivo e da solicitação.',
  diaAnterior: 'Data de partida não pode ser menor que a data da solicitação.',
  diaFuturo: 'Data de partida não pode ser maior que a data do dispositivo',
  horaAnterior: 'Horario de partida não pode ser menor que o horário da solicitação',
  horaFutura: 'Horario de partida não pode ser maior que o horário do dispositivo',
};

const CHEGADA: TextosDoMarco = {
  data: 'Data da chegada',
  hora: 'Hora da chegada',
  km: 'Quilometragem final',
  diaAnterior: 'Data da chegada ao local, não pode ser menor que data da partida',
  diaFuturo: 'Data da chegada ao local não pode ser maior que a data atual',
  horaAnterior: 'Horário da chegada ao local, não pode ser menor que o horário da partida',
  horaFutura: 'Horário da chegada ao local não pode ser maior que o horário atual',
  kmAnterior: 'Km da chegada ao local não pode ser menor que o Km da partida',
};

const PEDIR_PARTIDA = 'Informe os dados da partida';

const KM_MENOR =
  'Km de partida está menor que o último Km informado no veículo da formação de equipe.\n\nDeseja continuar?';

/** The crew leaves for the site, and arrives there. */
export function EtapaDeslocamento() {
  const { encaminhamento, formacao, isEquipeTercerizada } = useIniciarEncaminhamento();
  const { id, solicitacao } = encaminhamento;
  const ativa = useAppSelector(({ etapas }) => etapas.ActiveStep);
  const lerAberta = useOrdemAberta();
  const [, corrigir] = useOcupado();
  // Stays undefined without a crew formation. The form then has no mileage to propose, and the
  // comparison in conferirPartida uses 0.
  const kmDoVeiculo = formacao ? odometroDe(formacao) : undefined;

  // Both readers query on each call instead of keeping a copy, so checks made after a save see the
  // stored milestone.
  const lerPartida = () => getAplicInicioAtendimentoEncaminhamento().recuperarAtivo(id);
  const lerChegada = () => getAplicChegadaLocalAtendimentoEncaminhamento().recuperarAtivo(id);

  const partida = useMarco({
    textos: PARTIDA,
    step: EnumEtapas.PartidaInicio,
    ler: async () => {
      const inicio = await lerPartida();
      // By a clock that is behind the office's the request is still to come. Then the crew leaves now at the earliest.
      const limite = min([solicitacao.dataSolicitacao, inicio?.dataHora ?? new Date()]);
      // If the request is dated 10:00 and the device says 09:50, the limit is 09:50. A departure
      // already stored at 09:50 keeps that limit when it is corrected later. The km of 0 sets no
      // real floor, because a low reading is a matter for the question in conferirPartida, not an
      // error.
      const anterior = { dataHora: limite, km: 0 };
      return { ...emRegistro(inicio?.dataHora, inicio?.kmSaida ?? kmDoVeiculo), anterior };
    },
    // The recorded departure wins over the vehicle's odometer, so a correction starts from what
    // the crew had entered.
    lerKm: async () => (await lerPartida())?.kmSaida ?? kmDoVeiculo,
    gravar: marco => getAplicAtendimentoEncaminhamento().iniciarAtendimentoEncaminhamento(id, marco),
  });

  const chegada = useMarco({
    textos: CHEGADA,
    step: EnumEtapas.ChegadaInicio,
    ler: async () => {
      const inicio = await lerPartida();
      // Without an active departure the arrival isn't looked up at all, and the form gets neither
      // values nor a previous milestone to compare with.
      const gravada = inicio && (await lerChegada());
      return {
        ...emRegistro(gravada?.dataHora, gravada?.kmChegada ?? inicio?.kmSaida),
        anterior: inicio ? { dataHora: inicio.dataHora, km: inicio.kmSaida } : undefined,
      };
    },
    lerKm: async () => (await lerChegada())?.kmChegada ?? (await lerPartida())?.kmSaida,
    gravar: marco => getAplicAtendimentoEncaminhamento().chegadaLocalAtendimentoEncaminhamento(id, marco),
  });

  /** Whether the crew still has the order, and stands by what it says of its departure. */
  const conferirPartida = async () => {
    // The order is checked first, so a crew that no longer has it isn't asked about its mileage.
    if (!(await lerAberta())) return false;
    if (!(await partida.validar())) {
      partida.conferirAberta(PEDIR_PARTIDA);
      return false;
    }
    const { km } = partida.estado.atual().valores;
    // An outsourced crew is never asked. For others, with an odometer of 52300, an entry of 52300
    // passes silently and 52250 passes only if the crew confirms. The comparison needs a number,
    // so it comes after validar.
    return isEquipeTercerizada || Number(km) >= (kmDoVeiculo ?? 0) || Boolean(await perguntar(KM_MENOR));
  };

  /** The office may have sent the order again since the wizard was opened: as help for another crew, or as this one's own. */
  const remontarEtapas = async () => {
    // The order is read anew because the steps must be assembled from its present state, not from
    // the one the wizard was opened with. If it is no longer open, the steps stay as they are.
    const atual = await lerAberta();
    if (atual) getEstado().dispatch(await onAssembleStep(atual));
  };

  const gravarPartida = async () => {
    if (!partida.conferirAberta(PEDIR_PARTIDA)) return false;
    // Must be read before salvar, since afterwards a departure exists in either case. It tells a
    // correction, which only gets a message, from a first departure, after which the steps are
    // assembled again.
    const corrigida = await lerPartida();
    if (!(await conferirPartida()) || !(await partida.salvar())) return false;
    if (corrigida) mostrarToast('Partida atualizada com sucesso.', true);
    else await remontarEtapas();
    // The arrival's limit and proposed mileage come from the departure just saved and would
    // otherwise still reflect the old one.
    chegada.reler();
    return true;
  };

  const gravarChegada = async () => chegada.conferirAberta('Informe os dados da chegada') && chegada.salvar();

  const corrigirChegada = async () => {
    // The departure is checked again before an arrival is corrected, so declining its mileage
    // question also leaves the arrival unsaved.
    if (!(await conferirPartida()) || !(await gravarChegada())) return;
    const descricao = 'Chegada atualizada com sucesso.';
    mostrarSucesso(descricao);
    mostrarToast(descricao, true);
  };

  useEtapa({
    validarCategoria: async () => {
      // Any active step other than the departure is treated as the arrival. A false result keeps
      // the wizard where it is.
      const gravar = ativa === EnumEtapas.PartidaInicio ? gravarPartida : gravarChegada;
      if (await gravar()) await avancar();
    },
  });

  return (
    <>
      <SecaoMarco
        titulo="Partida"
        cores={roxo}
        form={partida}
        corrigir={() => void corrigir(gravarPartida)}
      />
      <SecaoMarco
        titulo="Chegada ao local"
        cores={verde}
        form={chegada}
        corrigir={() => void corrigir(corrigirChegada)}
      />
    </>
  );
}
