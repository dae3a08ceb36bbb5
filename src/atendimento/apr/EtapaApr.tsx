/*
 * Holds the wizard's step for the risk analysis, in two forms: a number typed on the card, or an
 * analysis made in a window that the card opens. Both hand useEtapa a validarCategoria, which runs
 * when the crew wants to go on and calls avancar only once the analysis is stored or may be left
 * out. Whether it may be left out depends on informarAPR of the request. A request without an
 * analysis doesn't hold up the digital step.
 */
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';

import { avancar } from '@/atendimento/acoesEtapas';
import {
  useEtapa,
  useIniciarEncaminhamento,
  useRascunho,
} from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { isEmptyOrSpaces } from '@/base/textos';
import { BotaoBase } from '@/componentes/BotaoBase';
import { DefaultButton } from '@/componentes/DefaultButton';
import { Dialogo } from '@/componentes/Dialogo';
import { texto } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { Formulario } from '@/componentes/formulario/Formulario';
import { Leitura, useLeitura } from '@/componentes/formulario/Leitura';
import { useFormulario, useReleitura } from '@/componentes/formulario/useFormulario';
import { perguntar } from '@/componentes/perguntar';
import { TextoInformacao } from '@/componentes/secoes';
import { espacos } from '@/componentes/tema';
import { useNavegacao } from '@/componentes/useNavegacao';
import { useOcupado } from '@/componentes/useOcupado';
import { usePosicaoAtual } from '@/componentes/usePosicaoAtual';
import { Apr } from '@/domain/apr';
import type { Solicitacao } from '@/domain/solicitacao';
import { EnumEtapas, EnumInformarAPR, EnumTipoDialogo } from '@/enums';

import { getAplicApr } from './apr';
import { imprimirApr } from './imprimirApr';
import { faltaNaApr } from './marcas';

/**
 * Without complementoSolicitacao this is undefined, which counts as not optional: a number is
 * required, but the digital step doesn't open its window by itself.
 */
const exigencia = ({ complementoSolicitacao }: Solicitacao) => complementoSolicitacao?.informarAPR;

const seguirSemApr = ({ codigoProcessoVisual }: Solicitacao) =>
  perguntar(
    `Não foi informada uma APR para a solicitação ${codigoProcessoVisual}. Deseja continuar mesmo assim?`,
    { tipo: EnumTipoDialogo.Erro },
  );

interface Vinculo {
  numeroAprVinculada: string;
}

/**
 * Gives the refusal as a text, or false for a good number. ' 123 ' passes, since Number ignores
 * the spaces around it; '12a' becomes NaN and is refused.
 */
const recusaDoNumero = (numero: string) => {
  if (isEmptyOrSpaces(numero)) return 'Campo obrigatório';
  return !Number.isSafeInteger(Number(numero)) && 'Valor inválido';
};

const camposDoVinculo = (opcional: boolean): Campos<Vinculo> => ({
  numeroAprVinculada: {
    ...texto('Nº APR', { regra: numero => !opcional && recusaDoNumero(numero) }, { inputMode: 'numeric' }),
    // A blank number becomes null, and the save below takes null as the order to unlink.
    gravar: numero => (isEmptyOrSpaces(numero) ? null : Number(numero)),
  },
});

/** The number of an analysis that the crew has made on paper. */
export function EtapaAprNumeroVinculado() {
  const { encaminhamento } = useIniciarEncaminhamento();
  const { solicitacao } = encaminhamento;
  const opcional = exigencia(solicitacao) === EnumInformarAPR.Opcional;
  const posicao = usePosicaoAtual();
  const form = useFormulario<Vinculo, Pick<Apr, 'numeroAprVinculada'>>(
    camposDoVinculo(opcional),
    () => getAplicApr().ler(solicitacao.id),
    vinculo =>
      vinculo.numeroAprVinculada === null
        ? getAplicApr().desvincular(solicitacao.id)
        : getAplicApr().confirmar(solicitacao.id, posicao.current, vinculo),
    useRascunho(EnumEtapas.Apr),
  );
  // The window can link a number while this card is open; the card then reads the record again.
  useReleitura(form, Apr);

  useEtapa({
    validarCategoria: async () => {
      if (!(await form.validar())) return;
      // An optional number passes form.validar whatever was typed, so the refusal is tested here
      // once more. Blank and '12a' both lead to the question whether to go on without an analysis.
      if (opcional && recusaDoNumero(form.estado.atual().valores.numeroAprVinculada)) {
        if (!(await seguirSemApr(solicitacao))) return;
        // Emptied before the save, so that '12a' is stored as null and not as the NaN that Number
        // makes of it.
        form.mudar({ numeroAprVinculada: '' });
      }
      if (await form.salvar()) await avancar();
    },
  });

  return <Formulario {...form} />;
}

function Analise({ apr }: { apr: Apr }) {
  const { encaminhamento } = useIniciarEncaminhamento();
  const { solicitacao } = encaminhamento;
  const { abrir } = useNavegacao();
  const [imprimindo, executar] = useOcupado();
  const posicao = usePosicaoAtual();
  // The date alone isn't enough: a print can date an analysis that still lacks, say, its
  // equipment.
  const foiFeita = apr.dataApr !== null && !faltaNaApr(apr);

  const lancar = () => abrir('ModalSolicitacaoApr', { daEtapa: true });
  // An effect event sees the current props without being a dependency. The effect runs once per
  // mount, so the window doesn't open again by itself each time the analysis is read anew.
  const lancarSeFalta = useEffectEvent(() => {
    if (exigencia(solicitacao) === EnumInformarAPR.Obrigatorio && !apr.dataApr) lancar();
  });
  useEffect(() => lancarSeFalta(), []);

  /** A print stores the analysis as it stands: it doesn't make it complete. */
  const podeSeguirSemApr = () => {
    if (exigencia(solicitacao) === EnumInformarAPR.Opcional) return seguirSemApr(solicitacao);
    const vazia = `Não foram preenchidos os dados da apr para a solicitação ${solicitacao.codigoProcessoVisual}.`;
    // A dated analysis gets the message of what it lacks, such as 'Não foi informado nenhum
    // EPI/EPC na APR'. One without a date gets the general message.
    Dialogo.abrir({ mensagem: (apr.dataApr && faltaNaApr(apr)?.mensagem) || vazia });
    return false;
  };

  useEtapa({
    validarCategoria: async () => {
      // No answers go along, only the position: the window has stored them before.
      if (foiFeita) await getAplicApr().confirmar(solicitacao.id, posicao.current);
      else if (!(await podeSeguirSemApr())) return;
      await avancar();
    },
  });

  return (
    <View style={estilos.botoes}>
      <DefaultButton style={estilos.lancar} onPress={lancar}>
        {foiFeita ? 'EDITAR APR' : 'LANÇAR APR'}
      </DefaultButton>
      {foiFeita && (
        <BotaoBase
          conteudo={{ iconName: 'print' }}
          loading={imprimindo}
          onPress={() => executar(() => imprimirApr(encaminhamento, posicao.current))}
        />
      )}
    </View>
  );
}

/**
 * The step still has to register, so that going on works where there is nothing to fill in.
 */
function SemAnalise() {
  useEtapa({ validarCategoria: () => avancar() });
  return <TextoInformacao texto="Não há apr para informar." />;
}

/** The analysis that the crew makes in its own window. */
export function EtapaAprDigital() {
  const { id } = useIniciarEncaminhamento().encaminhamento.solicitacao;
  // Naming Apr has the card read again after a save in the window, which turns LANÇAR APR into
  // EDITAR APR.
  const { valor: apr, ...leitura } = useLeitura(() => getAplicApr().ler(id), [Apr]);
  return <Leitura {...leitura}>{apr ? <Analise apr={apr} /> : <SemAnalise />}</Leitura>;
}

const estilos = StyleSheet.create({
  botoes: { flexDirection: 'row', gap: espacos.pequeno },
  lancar: { flex: 1 },
});
