/*
 * Handles the end of a visit: the departure from the site, then either the return to the company
 * or an immediate move to the next service. Both milestones use useMarco forms, and the second is
 * bounded by the stored first. Before saving, a series of checks can stop the crew with a dialog
 * about photographs, switching, the cause or a new meter. Returning takes two steps, sair and then
 * terminar, whereas going on to the next service records both milestones in one action. The
 * saiuAgora ref carries over whether the departure was just recorded for the first time, which
 * decides the time proposed for the arrival.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { avancar } from '@/atendimento/acoesEtapas';
import { SEM_TROCA } from '@/atendimento/aferirMedidor/aferirMedidor';
import { useEtapa, useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { etapaFeita } from '@/atendimento/fluxoEtapas';
import { getAplicManobrasSolicitacaoConclusao, MANOBRAS_EM_ABERTO } from '@/atendimento/manobras/manobras';
import {
  getAplicChegadaLocalAtendimentoEncaminhamento,
  getAplicSaidaLocalAtendimentoEncaminhamento,
} from '@/atendimento/marcos';
import { DateUtils } from '@/base/datas';
import { DefaultButton } from '@/componentes/DefaultButton';
import { Dialogo } from '@/componentes/Dialogo';
import { espacos, paleta } from '@/componentes/tema';
import { useNavegacao } from '@/componentes/useNavegacao';
import { usePosicaoAtual } from '@/componentes/usePosicaoAtual';
import { EnumEtapas } from '@/enums';
import { useAppSelector } from '@/estado/estado';
import { getAplicFotoAtendimentoEncaminhamento } from '@/services/envio/fotosAtendimento';
import { getAplicExecucaoAtendimentoEncaminhamento } from '@/visita/conclusao/execucao';
import { exigeCausa, SEM_CAUSA } from '@/visita/conclusao/formularioConclusao';
import { faltaMedidorNovo } from '@/visita/recusas';

import { getAplicAtendimentoEncaminhamento, SAIDA_ANTES_DA_CHEGADA } from './atendimento';
import { emRegistro, SecaoMarco, useMarco, type TextosDoMarco } from './SecaoMarco';

const { roxo, verde } = paleta.colors.gradient;

/** Who records the leaving later than this is back already, and nobody knows since when. */
const UMA_HORA_MS = 3_600_000;

const SAIDA: TextosDoMarco = {
  data: 'Data da saída',
  hora: 'Hora da saída',
  km: 'Quilometragem inicial',
  diaAnterior: 'Data da saída do local não pode ser menor que a data de chegada ao local',
  diaFuturo: 'Data de saída do local não pode ser maior que a data atual',
  horaAnterior: SAIDA_ANTES_DA_CHEGADA.hora,
  horaFutura: 'Horário de saída não pode ser maior que o horário atual',
  kmAnterior: SAIDA_ANTES_DA_CHEGADA.km,
};

const CHEGADA: TextosDoMarco = {
  data: 'Data da chegada',
  hora: 'Hora da chegada',
  km: 'Quilometragem final',
  diaAnterior: 'Data da chegada não pode ser menor que o data da saída do local',
  diaFuturo: 'Data de chegada do local não pode ser maior que a data atual',
  horaAnterior: 'Horário da chegada não pode ser menor que o horário da saída do local',
  horaFutura: 'Horário de chegada não pode ser maior que o horário atual',
  kmAnterior: 'Km da chegada não pode ser menor que o Km da saída do local',
};

/** The crew leaves the site, and its trip ends: at the company, or at once with its next service. */
export function EtapaSaida() {
  const { encaminhamento, isLoadingBotao, acionar } = useIniciarEncaminhamento();
  const { id, solicitacao } = encaminhamento;
  const ativa = useAppSelector(({ etapas }) => etapas.ActiveStep);
  const saiu = useAppSelector(({ etapas }) => etapaFeita(etapas.RequestSteps, EnumEtapas.PartidaFinal));
  const { voltarPara, abrir } = useNavegacao();
  const posicao = usePosicaoAtual(() => undefined);
  // A ref, because chegada's reader needs the value right after sair sets it, without waiting for
  // a render.
  const saiuAgora = useRef(false);
  // Remembers which of the two buttons was pressed. Both share isLoadingBotao, and this lets only
  // the pressed one show the spinner.
  const [seguindo, setSeguindo] = useState(false);
  const atendimento = getAplicAtendimentoEncaminhamento();

  const lerNoLocal = () => getAplicChegadaLocalAtendimentoEncaminhamento().recuperarAtivo(id);
  const lerSaida = () => getAplicSaidaLocalAtendimentoEncaminhamento().recuperarAtivo(id);

  const saida = useMarco({
    textos: SAIDA,
    step: EnumEtapas.PartidaFinal,
    ler: async () => {
      const noLocal = await lerNoLocal();
      // The departure is measured against the arrival at the site, so without that record there is
      // no limit to build and the reading fails.
      if (!noLocal) throw new Error('A chegada ao local não foi informada!');
      const gravada = await lerSaida();
      const anterior = { dataHora: noLocal.dataHora, km: noLocal.kmChegada };
      // Until a departure is stored, the mileage of the arrival at the site is proposed, as the
      // vehicle has stood there since.
      return { ...emRegistro(gravada?.dataHora, gravada?.kmSaida ?? anterior.km), anterior };
    },
    lerKm: async () => (await lerNoLocal())?.kmChegada,
    gravar: marco =>
      atendimento.saidaLocalAtendimentoEncaminhamento(
        id,
        marco,
        posicao.current ?? { latitude: 0, longitude: 0 },
      ),
  });

  const chegada = useMarco({
    textos: CHEGADA,
    step: EnumEtapas.ChegadaFinal,
    ler: async () => {
      const gravada = await lerSaida();
      // No departure yet means nothing to propose and no limit. sair calls reler once there is
      // one.
      if (!gravada) return {};
      const { dataHora, kmSaida: km } = gravada;
      // If the crew records at 14:00 that it left at 12:30, 5,400,000 ms have passed and 12:30 is
      // proposed for the arrival. At 13:15 it would be 2,700,000 ms, and no time is handed over. A
      // correction, or a wizard opened again later, leaves the ref false and proposes none either.
      const datadaAntes = saiuAgora.current && Date.now() - dataHora.getTime() > UMA_HORA_MS;
      return { ...emRegistro(datadaAntes ? dataHora : undefined, km), anterior: { dataHora, km } };
    },
    lerKm: async () => (await lerSaida())?.kmSaida,
    gravar: marco => atendimento.chegadaAtendimentoEncaminhamento(id, marco),
  });

  // This check and the three after it answer true when something is missing, and by then have
  // opened the dialog that says so. Callers therefore just stop, and join them with || so that at
  // most one dialog opens.
  const faltamFotos = async () => {
    const { servico, codigoSolicitacao } = solicitacao;
    if (!servico?.exigeFotografia) return false;
    if (await getAplicFotoAtendimentoEncaminhamento().possuiFotos(codigoSolicitacao)) return false;
    Dialogo.abrir({ mensagem: 'Este serviço exige a inclusão de fotografia' });
    return true;
  };

  /** All switching must end before the departure, also when it is recorded on the way back. */
  const faltaManobra = async (partida: Date) => {
    // Only a power outage calls for this check.
    if (!solicitacao.quedaEnergia) return false;
    const manobras = getAplicManobrasSolicitacaoConclusao();
    const aberta = await manobras.existeManobraPendente(solicitacao.id);
    const ultima = await manobras.recuperarUltimaManobra(solicitacao.id);
    // An open switching blocks whatever the time. Otherwise, if the last one ended at 10:30, a
    // departure at 10:15 is refused and one at 10:30 is accepted, as only a later end counts.
    if (!aberta && !(ultima?.dataFinal && ultima.dataFinal > partida)) return false;
    Dialogo.abrir({
      mensagem: aberta ? MANOBRAS_EM_ABERTO : 'Horário de saída menor do que a ultima manobra.',
    });
    return true;
  };

  /** The crew may have switched only after its conclusion, which then asked for none. */
  const faltaCausa = async () => {
    if (!(await exigeCausa(solicitacao))) return false;
    const conclusao = await getAplicExecucaoAtendimentoEncaminhamento().recuperarConclusao(id);
    // Without a stored conclusion there is nothing to complete, so the departure isn't held up
    // here.
    if (!conclusao || conclusao.codigoCausa) return false;
    Dialogo.abrir({ mensagem: SEM_CAUSA });
    return true;
  };

  /** So it may have announced the exchange of a meter. Before the departure there is no menu that leads to it. */
  const faltaTroca = async () => {
    if (!(await faltaMedidorNovo(encaminhamento))) return false;
    const acaoPrincipal = { descricao: 'Ok', acao: () => abrir('ModalTrocaMedidor') };
    Dialogo.abrir({ mensagem: SEM_TROCA, acaoPrincipal });
    return true;
  };

  // Saves or corrects the departure and tells whether it was saved. The checks run first, so a
  // refusal leaves the stored milestone as it was.
  const sair = async () => {
    if (!saida.conferirAberta('Informe os dados da saída do local')) return false;
    if (!(await saida.validar())) return false;
    const { data, hora } = saida.estado.atual().valores;
    // The time comes from the form, because the departure being judged isn't stored yet. It has to
    // pass validar before it is converted to a date.
    if (await faltaManobra(DateUtils.converteDataHoraDTO(data, hora))) return false;
    if ((await faltaCausa()) || (await faltaTroca())) return false;
    // Read before salvar, which would make a first departure look like a correction.
    const corrigida = await lerSaida();
    if (!(await saida.salvar())) return false;
    // Has to be set before reler, whose reader uses it to choose the proposed arrival time.
    saiuAgora.current = !corrigida;
    chegada.reler();
    return true;
  };

  const terminar = async () => {
    if (!chegada.conferirAberta('Informe os dados do deslocamento')) return;
    // The checks are repeated here because switching, cause or meter may have changed since the
    // departure. This time the switching is compared with the stored departure, not with the form.
    // Photographs are asked for only now on this path, as sair doesn't look at them.
    const partida = await lerSaida();
    if ((await faltamFotos()) || (partida && (await faltaManobra(partida.dataHora)))) return;
    if ((await faltaCausa()) || (await faltaTroca())) return;
    if (!(await chegada.salvar())) return;
    voltarPara('DashboardScreen');
    await avancar();
  };

  useEtapa({
    validarCategoria: async () => {
      // In any step but the departure, the button closes the trip.
      if (ativa !== EnumEtapas.PartidaFinal) return terminar();
      if (await sair()) await avancar();
    },
    /** On to the next service: the trip ends where and when it began. */
    validarExecutar: async () => {
      // Photographs are checked ahead of sair because this path ends the trip at once and never
      // passes through terminar.
      if ((await faltamFotos()) || !(await sair())) return;
      try {
        // sair returned true, so the departure was saved, and the assertion relies on finding it.
        // It is read back so that the arrival repeats the stored values.
        const { dataHora, kmSaida: km } = (await lerSaida())!;
        // A departure at 14:10 with 52340 km gives an arrival at 14:10 with 52340 km, a return of
        // no time and no distance. If this fails, the screen doesn't change to the dashboard, but
        // the step still advances and the error goes on to the caller.
        await atendimento.chegadaAtendimentoEncaminhamento(id, { dataHora, km });
        voltarPara('DashboardScreen');
      } finally {
        // Without the rest the crew has left all the same.
        await avancar();
      }
    },
  });

  // Both buttons are disabled while either action runs, so the two ways of ending the trip can't
  // be started together.
  const botao = (titulo: string, seguir: boolean) => (
    <DefaultButton
      loading={isLoadingBotao && seguindo === seguir}
      disabled={isLoadingBotao}
      onPress={() => {
        // Set before acionar, so that the spinner belongs to the button just pressed.
        setSeguindo(seguir);
        acionar(seguir ? 'validarExecutar' : 'validarCategoria');
      }}
    >
      {titulo}
    </DefaultButton>
  );

  // The two buttons are offered only while the departure is the active step and not yet done.
  // After that the choice has been made, and the arrival form takes their place.
  return (
    <>
      <SecaoMarco
        titulo="Saída do local"
        cores={roxo}
        form={saida}
        corrigir={() => acionar('validarCategoria')}
      />
      {saiu || ativa !== EnumEtapas.PartidaFinal ? (
        <SecaoMarco titulo="Chegada" cores={verde} form={chegada} />
      ) : (
        <View style={estilos.botoes}>
          {botao('RETORNAR PARA EMPRESA', false)}
          {botao('ATENDER PRÓXIMO SERVIÇO', true)}
        </View>
      )}
    </>
  );
}

const estilos = StyleSheet.create({ botoes: { gap: espacos.pequeno } });
