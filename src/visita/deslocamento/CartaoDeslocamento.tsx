/*
 * Builds two read-only cards from the milestones recorded for an assignment, one for the way out
 * and one for the way back. A reader function fetches the milestones and reduces them to a pair of
 * departure and arrival. The cartao factory then renders its sections and picks each one's
 * milestone by position. Where the pair has no entry, the section stays but its form gets no
 * values.
 */
import { CategoriaExpandida } from '@/atendimento/assistente/CategoriaExpandida';
import {
  getAplicChegadaAtendimentoEncaminhamento,
  getAplicChegadaLocalAtendimentoEncaminhamento,
  getAplicInicioAtendimentoEncaminhamento,
  getAplicSaidaLocalAtendimentoEncaminhamento,
} from '@/atendimento/marcos';
import { dia, hora, quilometragem } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { FormularioLido } from '@/componentes/formulario/FormularioLido';
import { Leitura, useLeitura } from '@/componentes/formulario/Leitura';
import { paleta, type Par } from '@/componentes/tema';
import type { Encaminhamento } from '@/domain/encaminhamento';
import { EnumStatusInicioAtendimento } from '@/enums';

import type { Marco } from './atendimento';
import { emRegistro } from './SecaoMarco';

interface Valores {
  data: string;
  hora: string;
  km: string;
}

interface Secao {
  titulo: string;
  cores: Par;
  campos: Campos<Valores>;
}

const { roxo, verde } = paleta.colors.gradient;

/**
 * The two words only complete the labels: 'saída' and 'inicial' give "Data da saída" and
 * "Quilometragem inicial".
 */
const camposDe = (momento: string, km: string): Campos<Valores> => ({
  data: dia(`Data da ${momento}`),
  hora: hora(`Hora da ${momento}`, { aoLado: true }),
  km: quilometragem(`Quilometragem ${km}`),
});
const saida = { cores: roxo, campos: camposDe('saída', 'inicial') };
const chegada = { cores: verde, campos: camposDe('chegada', 'final') };

/**
 * Departure and arrival records name their mileage differently, kmSaida and kmChegada. Both are
 * brought to the one shape a section reads.
 */
const daSaida = ({ dataHora, kmSaida: km }: { dataHora: Date; kmSaida: number }): Marco => ({ dataHora, km });
const daChegada = ({ dataHora, kmChegada: km }: { dataHora: Date; kmChegada: number }): Marco => ({
  dataHora,
  km,
});

/**
 * The order matters: index 0 belongs to a card's first section and index 1 to its second. Both may
 * be absent.
 */
type Trecho = [partida?: Marco, chegada?: Marco];

/** Nothing of a way that was reversed. Until the crew has arrived, the arrival repeats the departure. */
async function lerIda(codigo: number): Promise<Trecho> {
  const inicio = await getAplicInicioAtendimentoEncaminhamento().recuperarUltimo(codigo);
  const local = await getAplicChegadaLocalAtendimentoEncaminhamento().recuperarUltimo(codigo);
  // One reversed milestone is enough to empty the whole way, even if the other still stands.
  const estornado = [inicio, local].some(marco => marco?.status === EnumStatusInicioAtendimento.Estornado);
  if (!inicio || estornado) return [];
  // With a departure at 08:00 and 100 km and no arrival yet, both sections show 08:00 and 100 km.
  return [daSaida(inicio), local ? daChegada(local) : daSaida(inicio)];
}

/**
 * Before the crew leaves the site, its arrival there stands in for the departure. Arrived at 09:40
 * with 120 km, the first section shows these values and the second none. Once it has left, a
 * missing final arrival repeats the departure.
 */
async function lerVolta(codigo: number): Promise<Trecho> {
  const partida = await getAplicSaidaLocalAtendimentoEncaminhamento().recuperarUltimo(codigo);
  if (!partida) {
    const local = await getAplicChegadaLocalAtendimentoEncaminhamento().recuperarUltimo(codigo);
    return local ? [daChegada(local)] : [];
  }
  const fim = await getAplicChegadaAtendimentoEncaminhamento().recuperarUltimo(codigo);
  return [daSaida(partida), fim ? daChegada(fim) : daSaida(partida)];
}

/**
 * Called once per card at module level, so each card is a component with a stable identity. The
 * sections must be listed in the order of the pair that ler returns.
 */
const cartao = (ler: (codigo: number) => Promise<Trecho>, secoes: Secao[]) =>
  function Cartao({ encaminhamento }: { encaminhamento: Encaminhamento }) {
    const { valor: trecho, ...leitura } = useLeitura(() => ler(encaminhamento.id));
    return (
      <Leitura {...leitura}>
        {secoes.map(({ titulo, cores, campos }, posicao) => {
          // trecho is undefined as long as no reading has been delivered, hence the optional
          // access.
          const marco = trecho?.[posicao];
          return (
            <CategoriaExpandida key={titulo} titulo={titulo} cores={cores} stepActive completed>
              <FormularioLido
                campos={campos}
                ler={async () => marco && emRegistro(marco.dataHora, marco.km)}
              />
            </CategoriaExpandida>
          );
        })}
      </Leitura>
    );
  };

/** The crew's way to the site, and back. */
export const CartaoDeslocamento = cartao(lerIda, [
  { titulo: 'Partida', ...saida },
  { titulo: 'Chegada ao local', ...chegada },
]);
export const CartaoSaida = cartao(lerVolta, [
  { titulo: 'Saída do local', ...saida },
  { titulo: 'Chegada', ...chegada },
]);
