/*
 * Shows one voltage reading in a sheet, in one of two modes chosen by whether medicao is given.
 * Without it the fields can be edited and are kept in the caller's draft; saving joins day and
 * hour into one dataMedicao and hands the reading to aoAdicionar. With it the same fields are
 * locked, the stored moment is split back into day and hour, and there is neither draft nor save
 * action.
 */
import { agora, DateUtils, hoje } from '@/base/datas';
import { dia, hora, numero, opcao, opcaoPorLetra } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { Folha } from '@/componentes/formulario/FolhaModal';
import { Formulario } from '@/componentes/formulario/Formulario';
import { doMomento } from '@/componentes/formulario/momento';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import { Janela } from '@/componentes/Janela';
import { perguntarSeSai } from '@/componentes/useSaidaSemSalvar';
import { EnumSimNaoString, EnumTipoMedicao } from '@/enums';
import type { Rascunho } from '@/estado/rascunhos';

import type { Medicao } from './medicaoTensao';

type Fase = 'faseA' | 'faseB' | 'faseC' | 'faseAB' | 'faseAC' | 'faseBC';

/**
 * Day and hour are two fields here but a single dataMedicao in the reading, so both directions of
 * the form have to convert them.
 */
interface Digitada extends Record<Fase, string> {
  tipoMedicao: EnumTipoMedicao | null;
  carga: EnumSimNaoString | null;
  data: string;
  hora: string;
}

/**
 * A phase starts at 0.00 and its text is selected on focus, so the first key typed replaces the
 * zeros instead of being added to them.
 */
const fase = (rotulo: string, aoLado?: true) =>
  numero<Digitada>(rotulo, { inicial: '0.00', erro: '', aoLado }, { selectTextOnFocus: true });

const campos: Campos<Digitada> = {
  tipoMedicao: opcaoPorLetra(
    'Tipo medição',
    EnumTipoMedicao,
    { inicial: EnumTipoMedicao.Inspecao, erro: 'Informe o tipo de medição' },
    { isRemoveFirst: false },
  ),
  carga: opcao('Carga', EnumSimNaoString, {
    inicial: EnumSimNaoString.sim,
    erro: 'Informe a carga',
    aoLado: true,
  }),
  faseA: fase('Fase AN'),
  faseB: fase('Fase BN', true),
  faseC: fase('Fase CN'),
  faseAB: fase('Fase AB', true),
  faseAC: fase('Fase AC'),
  faseBC: fase('Fase BC', true),
  data: dia('Data', {
    inicial: hoje,
    // True means an error. Empty text is caught before the format check is asked.
    regra: texto => !texto || !DateUtils.validaFormatoData(texto),
    erro: 'Informe corretamente a data',
  }),
  hora: hora('Hora', {
    inicial: agora,
    erro: 'Informe corretamente a hora',
    aoLado: true,
  }),
};

/**
 * Wraps each field with an editavel that answers false and leaves the rest as it is.
 * Object.fromEntries loses the key names, hence the cast.
 */
const travados = Object.fromEntries(
  Object.entries(campos).map(([chave, campo]) => [chave, { ...campo, editavel: () => false }]),
) as unknown as Campos<Digitada>;

interface Props {
  /** One that has been taken: it can only be looked at. */
  medicao?: Medicao;
  /** Where a new one is kept until it is added. */
  rascunho: Rascunho;
  /**
   * The sequence number is left out because it depends on the other readings, which only the
   * caller knows.
   */
  aoAdicionar: (medicao: Omit<Medicao, 'codigoSequencial'>) => void;
  aoFechar: () => void;
}

/** One voltage reading. */
export function FolhaMedicao({ medicao, rascunho, aoAdicionar, aoFechar }: Props) {
  const form = useFormulario<Digitada, Omit<Medicao, 'codigoSequencial'> & { data: Date; hora: string }>(
    medicao ? travados : campos,
    async () => medicao && { ...medicao, ...doMomento(medicao.dataMedicao) },
    async ({ data, hora: horario, ...digitada }) =>
      aoAdicionar({ ...digitada, dataMedicao: DateUtils.comHora(data, horario) }),
    medicao ? undefined : rascunho,
  );
  // Asks for confirmation only if something was changed, so an untouched sheet closes at once.
  const sair = async () => {
    if (!form.estado.mudou() || (await perguntarSeSai())) aoFechar();
  };
  // If form.salvar doesn't succeed, the sheet stays open with what was typed.
  const adicionar = async () => {
    if (await form.salvar()) aoFechar();
  };
  return (
    <Janela visivel posicao="fundo" aoFechar={sair} rotulo="Medição">
      <Folha
        titulo="Medição"
        icone="sticker-text-outline"
        aoVoltar={aoFechar}
        rotuloSalvar="Adicionar"
        aoSalvar={medicao ? undefined : adicionar}
      >
        <Formulario {...form} />
      </Folha>
    </Janela>
  );
}
