import { startOfMinute } from 'date-fns';
import { useState } from 'react';

import { CategoriaExpandida } from '@/atendimento/assistente/CategoriaExpandida';
import { useIniciarEncaminhamento, useRascunho } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { etapaFeita } from '@/atendimento/fluxoEtapas';
import { DateUtils, lerDia } from '@/base/datas';
import { Dialogo } from '@/componentes/Dialogo';
import { dia, hora, oculto, quilometragem } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { Formulario } from '@/componentes/formulario/Formulario';
import { doMomento } from '@/componentes/formulario/momento';
import { useFormulario, type Form } from '@/componentes/formulario/useFormulario';
import { BotaoIcone } from '@/componentes/Icone';
import type { Par } from '@/componentes/tema';
import { useRelogio } from '@/componentes/useRelogio';
import { EnumTipoDialogo, type EnumEtapas } from '@/enums';
import { useAppSelector } from '@/estado/estado';

import type { Marco } from './atendimento';

interface Valores {
  data: string;
  hora: string;
  km: string;
  /** What this moment comes after. */
  anterior: Marco;
  /** Date and time go with the clock. */
  corre: boolean;
}

/** How the record is read into the form. */
interface Registro {
  data: Date;
  hora: string;
  km: number;
  anterior: Marco;
  corre: boolean;
}

/** What the fields are called, and what they say when they are refused. */
export interface TextosDoMarco {
  data: string;
  hora: string;
  km: string;
  horaIlegivel?: string;
  diaFuturo: string;
  diaAnterior: string;
  horaFutura: string;
  horaAnterior: string;
  kmAnterior?: string;
}

const OBRIGATORIO = 'Campo obrigatório';
const ILEGIVEL = 'Formato inválido';

const textosDe = (momento: Date): [string, string] => [
  DateUtils.formatDate(momento),
  DateUtils.formatShortHourTime(momento),
];

const marcoDe = ({ data, hora: horario, km }: Valores): Marco => ({
  dataHora: DateUtils.converteDataHoraDTO(data, horario),
  km: Number(km),
});

/** A record as the form reads it. A moment that is still to come is now, and goes with the clock. */
export const emRegistro = (gravada: Date | undefined, km?: number): Partial<Registro> => {
  const dataHora = gravada ?? new Date();
  return { ...doMomento(dataHora), km, corre: !gravada };
};

/** A day to come is refused, unless the moment before lies on it, too: then the device's clock is wrong. */
function recusaDaData({ data, anterior }: Valores, textos: TextosDoMarco): string | false {
  if (!data) return OBRIGATORIO;
  const escolhido = lerDia(data);
  if (!escolhido || !DateUtils.validaFormatoData(data)) return ILEGIVEL;
  const primeiro = DateUtils.setarPrimeiraHoraDia(anterior.dataHora);
  if (escolhido < primeiro) return textos.diaAnterior;
  return escolhido > primeiro && escolhido > new Date() && textos.diaFuturo;
}

/** So is an hour to come, unless the moment before is one, too: a fast clock has been set back since. */
function recusaDaHora(valores: Valores, textos: TextosDoMarco): string | false {
  if (recusaDaData(valores, textos)) return false;
  if (!valores.hora) return textos.horaIlegivel ?? OBRIGATORIO;
  const { dataHora } = marcoDe(valores);
  const { dataHora: anterior } = valores.anterior;
  const agora = new Date();
  if (DateUtils.isHoje(dataHora) && dataHora > agora && anterior <= agora) return textos.horaFutura;
  return dataHora < startOfMinute(anterior) && textos.horaAnterior;
}

function camposDe(textos: TextosDoMarco, semKm: boolean, lerKm: () => Promise<number | undefined>) {
  const campos: Campos<Valores> = {
    data: dia(textos.data, { regra: (_, valores) => recusaDaData(valores, textos) }),
    hora: hora(textos.hora, {
      aoLado: true,
      erro: textos.horaIlegivel,
      regra: (_, valores) => recusaDaHora(valores, textos),
    }),
    km: quilometragem(textos.km, {
      visivel: () => !semKm,
      escondido: '1',
      regra: (km, { anterior }) => {
        if (!km) return OBRIGATORIO;
        return Number(km) < anterior.km && (textos.kmAnterior ?? false);
      },
      buscar: async () => {
        const km = await lerKm();
        return km === undefined ? {} : { km: String(km) };
      },
    }),
    anterior: oculto<Marco>({ dataHora: new Date(0), km: 0 }),
    corre: oculto(false),
  };
  return campos;
}

interface Opcoes {
  textos: TextosDoMarco;
  step: EnumEtapas;
  ler: () => Promise<Partial<Registro>>;
  gravar: (marco: Marco) => Promise<void>;
  /** What the odometer's icon fills in. */
  lerKm: () => Promise<number | undefined>;
}

interface FormDoMarco extends Form<Valores> {
  step: EnumEtapas;
  /** Whether its section is open: the crew must see what it records, and is asked for it otherwise. */
  conferirAberta: (pedido: string) => boolean;
  aberta: boolean;
  setAberta: (aberta: boolean) => void;
}

/** The form of one moment of the crew's way. An outsourced crew keeps no odometer: it counts as 1. */
export function useMarco({ textos, step, ler, gravar, lerKm }: Opcoes): FormDoMarco {
  const { isEquipeTercerizada } = useIniciarEncaminhamento();
  const [aberta, setAberta] = useState(false);
  const form = useFormulario<Valores, Registro>(
    camposDe(textos, isEquipeTercerizada, lerKm),
    ler,
    ({ data, hora: horario, km }) =>
      gravar({ dataHora: DateUtils.converteDataHoraDTO(DateUtils.formatDate(data), horario), km }),
    useRascunho(step),
  );

  /** The crew presses at the moment itself, long after the form has opened. */
  const seguirRelogio = () => {
    const { estado } = form;
    const { corre, anterior } = estado.atual().valores;
    const agora = new Date();
    if (!corre || agora < anterior.dataHora) return;
    const [data, horario] = textosDe(agora);
    estado.acompanhar({ data, hora: horario });
  };
  useRelogio(seguirRelogio);

  const salvar = async () => {
    seguirRelogio();
    const salvou = await form.salvar();
    if (salvou) form.estado.acompanhar({ corre: false });
    return salvou;
  };
  const conferirAberta = (mensagem: string) => {
    if (!aberta) Dialogo.abrir({ tipo: EnumTipoDialogo.Atencao, mensagem });
    return aberta;
  };
  return { ...form, step, salvar, conferirAberta, aberta, setAberta };
}

interface Props {
  titulo: string;
  cores: Par;
  form: FormDoMarco;
  /** Saves the correction of what has been recorded. */
  corrigir?: () => void;
}

export function SecaoMarco({ titulo, cores, form, corrigir }: Props) {
  const { step, aberta, setAberta, estado } = form;
  const stepActive = useAppSelector(({ etapas }) => etapas.ActiveStep === step);
  const completed = useAppSelector(({ etapas }) => etapaFeita(etapas.RequestSteps, step));
  const usarAgora = () => {
    const [data, horario] = textosDe(new Date());
    form.mudar({ data, hora: horario });
  };
  /** The form stays when its section closes: the two moments are checked against each other. */
  const mudarAberta = (agora: boolean) => {
    if (aberta && !agora && completed) estado.descartar();
    setAberta(agora);
  };
  return (
    <CategoriaExpandida
      titulo={titulo}
      cores={cores}
      step={step}
      stepActive={stepActive}
      completed={completed}
      showRightIcon={Boolean(corrigir) && stepActive && completed}
      rightIcon={<BotaoIcone name="save" rotulo={`Salvar ${titulo}`} onPress={corrigir} />}
      syncIcon={<BotaoIcone name="sync" rotulo={`Usar data e hora atuais, ${titulo}`} onPress={usarAgora} />}
      setAbaAberta={mudarAberta}
    >
      <Formulario {...form} />
    </CategoriaExpandida>
  );
}
