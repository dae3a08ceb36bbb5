/*
 * Lets the crew state the outcome of the visit and the services done, and checks both before they
 * are stored and the assistant moves on. The questions and the list of services share one form
 * state, which switches, removals and picks all change. Confirming the step runs the callback
 * given to useEtapa: it refreshes and validates the form, then goes through refusals and questions
 * in a fixed order. The first one that stops it leaves the conclusion unsaved.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { avancar, reabrir } from '@/atendimento/acoesEtapas';
import { SEM_TROCA } from '@/atendimento/aferirMedidor/aferirMedidor';
import { CategoriaExpandida } from '@/atendimento/assistente/CategoriaExpandida';
import {
  useEtapa,
  useIniciarEncaminhamento,
  useRascunho,
} from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { getAplicManobrasSolicitacaoConclusao, MANOBRAS_EM_ABERTO } from '@/atendimento/manobras/manobras';
import { seguirSemNota } from '@/atendimento/notaServico/ModalNotaServico';
import { peloNome } from '@/componentes/campos/aparencias';
import { DefaultButton } from '@/componentes/DefaultButton';
import { Dialogo } from '@/componentes/Dialogo';
import { Formulario } from '@/componentes/formulario/Formulario';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import { BotaoIcone } from '@/componentes/Icone';
import { perguntar } from '@/componentes/perguntar';
import { Rolavel } from '@/componentes/Rolavel';
import { SelecaoMultipla } from '@/componentes/SelecaoMultipla';
import { espacos, paleta } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';
import { useNavegacao } from '@/componentes/useNavegacao';
import { EnumControleSincronismo, EnumEtapas, EnumTipoDialogo, EnumTipoEtapa } from '@/enums';
import { useAppSelector } from '@/estado/estado';
import { getAplicServicosEfetuados, type ServicoEfetuado } from '@/listas/servicosEfetuados';
import { faltaMedidorNovo, recusaSemExecucao } from '@/visita/recusas';

import {
  camposDaConclusao,
  comRespostas,
  exigeCausa,
  gravarConclusao,
  lerConclusao,
  recusaDaConclusao,
  SEM_CAUSA,
  type Conclusao,
  type Registro,
  type Servico,
} from './formularioConclusao';

const CANCELAR =
  'Deseja realmente cancelar a solicitação? Está operação irá cancelar definitivo a solicitação.';

/**
 * The name scrolls sideways by itself, so a long one can be read beside its button. The button's
 * label includes the name, which tells the remove buttons of several services apart.
 */
function ServicoDaLista({ servico, aoRemover }: { servico: Servico; aoRemover: () => void }) {
  const nome = peloNome.texto(servico);
  return (
    <View style={estilos.servico}>
      <Rolavel horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={estilos.nome}>
        <Texto>{nome}</Texto>
      </Rolavel>
      <BotaoIcone
        name="close"
        rotulo={`Remover ${nome}`}
        color={paleta.colors.padroes.vermelho}
        onPress={aoRemover}
      />
    </View>
  );
}

/** What the crew did on site. */
export function EtapaConclusao() {
  const { encaminhamento } = useIniciarEncaminhamento();
  const { auxilio, solicitacao } = encaminhamento;
  const { abrir } = useNavegacao();
  const ativa = useAppSelector(({ etapas }) => etapas.ActiveStep === EnumEtapas.Conclusao);
  const [escolhendo, setEscolhendo] = useState(false);
  // Fields, reading and saving are all bound to this order. The draft belongs to this step and
  // keeps unsaved answers when the card is closed and opened again.
  const form = useFormulario<Conclusao, Registro>(
    camposDaConclusao(encaminhamento),
    () => lerConclusao(encaminhamento),
    registro => gravarConclusao(encaminhamento.id, registro),
    useRascunho(EnumEtapas.Conclusao),
  );
  const { servicos, cancelamentoDefinitivo } = form.valores;

  useEtapa({
    validarCategoria: async () => {
      // Looked up before the check: the window that says what is refused opens with it.
      const emAberto = await getAplicManobrasSolicitacaoConclusao().existeManobraPendente(solicitacao.id);
      // Must be set before validating, so that the form is judged by whether a cause is required
      // now and not when it was read.
      form.mudar({ exigeCausa: await exigeCausa(solicitacao) });
      await form.validar();
      // The office may have waived the charge after the crew has chosen it, also while the card is open.
      if (!solicitacao.complementoSolicitacao?.cobrarVisitaTecnica)
        form.mudar({ cobrarVisitaTecnica: false });
      // Read afresh because form.valores belongs to the render that created this callback and
      // would miss the changes just made by mudar and validar.
      const { marcas, valores, fase } = form.estado.atual();
      // A missing weather condition ends the attempt without a window. Marks on the cause and on
      // the reading don't stop it here; they get their own windows further down, after the other
      // refusals.
      if (fase !== 'pronto' || marcas.has('condicaoClimatica')) return;
      const jaInformado = valores.executado ? undefined : await recusaSemExecucao(encaminhamento);
      if (jaInformado) {
        // The bulletin can't be cancelled while the order counts as concluded.
        await reabrir(EnumTipoEtapa.Conclusao);
        return Dialogo.abrir({ mensagem: jaInformado });
      }
      // Judges the answers before the crew is asked to confirm a definitive cancellation, so an
      // answer refused here never leads to that question. The checks below it come only after a
      // Yes.
      const recusa = recusaDaConclusao(solicitacao, valores);
      if (recusa) return Dialogo.abrir({ mensagem: recusa });
      if (
        valores.cancelamentoDefinitivo &&
        !(await perguntar(CANCELAR, { tipo: EnumTipoDialogo.Erro, titulo: 'Cancelar solicitação' }))
      ) {
        return;
      }
      // Uses the lookup made at the start. With open switching and a missing cause together, the
      // switching is reported first.
      if (emAberto) return Dialogo.abrir({ mensagem: MANOBRAS_EM_ABERTO });
      if (await faltaMedidorNovo(encaminhamento)) return Dialogo.abrir({ mensagem: SEM_TROCA });
      if (marcas.has('codigoCausa')) return Dialogo.abrir({ mensagem: SEM_CAUSA });
      const semLeitura = marcas.get('leitura');
      if (semLeitura) return Dialogo.abrir({ mensagem: semLeitura });
      // A crew that is only helping skips the service note. For the others this is the last chance
      // to stop before saving.
      if (!auxilio && !(await seguirSemNota(solicitacao.id, abrir))) return;
      // The assistant advances only when saving succeeded; otherwise the crew stays on this step.
      if (await form.salvar()) await avancar();
    },
  });

  // The choice on offer depends on the origin of the request, and changes to the cancellation
  // services once the cancellation is marked as definitive.
  const recuperar = () => {
    const oferecidos = getAplicServicosEfetuados();
    return cancelamentoDefinitivo
      ? oferecidos.recuperarPorOrigemCancelamento(solicitacao.origem)
      : oferecidos.recuperarPorOrigem(solicitacao.origem);
  };

  // The list is held back while the form is being read or can't be read, so nothing is added to or
  // removed from values that aren't loaded. Picks go through comRespostas together with the
  // current answers, so services brought along by a switch aren't lost: with both switches on,
  // picking 40 and 41 leaves 52 and 51 in the list.
  return (
    <>
      <Formulario {...form} />
      {form.fase !== 'lendo' && form.fase !== 'ilegivel' && (
        <CategoriaExpandida
          titulo="Serviços efetuados"
          cores={paleta.colors.gradient.roxo}
          stepActive={ativa}
          completed={false}
        >
          {servicos.map(servico => (
            <ServicoDaLista
              key={servico.id}
              servico={servico}
              aoRemover={() => form.mudar({ servicos: servicos.filter(({ id }) => id !== servico.id) })}
            />
          ))}
          <DefaultButton onPress={() => setEscolhendo(true)}>Adicionar</DefaultButton>
        </CategoriaExpandida>
      )}
      <SelecaoMultipla<ServicoEfetuado>
        titulo="Selecionar serviços efetuados"
        syncId={EnumControleSincronismo.ServicoEfetuado}
        visivel={escolhendo}
        aoFechar={() => setEscolhendo(false)}
        recuperar={recuperar}
        isSelecionado={({ id }) => servicos.some(servico => servico.id === id)}
        linha={({ id, nome, classificacao }) => ({
          titulo: `${id} - ${nome}`,
          subLinhas: [`Classificação: ${classificacao.nome}`],
        })}
        textos={({ id, nome }) => [id, nome]}
        aoEscolher={escolhidos => form.mudar({ servicos: comRespostas(escolhidos, form.valores) })}
      />
    </>
  );
}

const estilos = StyleSheet.create({
  servico: { flexDirection: 'row', alignItems: 'center', gap: espacos.pequeno },
  nome: { alignItems: 'center' },
});
