/*
 * Asks for a closing reason and ends the open formation, after which the crew forms a new one or
 * is logged off. Pressing the button first reads what stands in the way, then validates the form,
 * then asks about giving up the work orders, and only then saves. The answers travel through the
 * form state: hidden fields carry those which the crew does not type in, and encerrar reads them
 * from the values it is given. Up to the saving, each step can stop the closing and leave the
 * formation open.
 */
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';

import { DateUtils } from '@/base/datas';
import { SearchFieldMotivoEncerramento } from '@/componentes/campos/formacao';
import { DefaultButton } from '@/componentes/DefaultButton';
import { Dialogo } from '@/componentes/Dialogo';
import { DivisorDegradePequeno } from '@/componentes/Divisores';
import { busca, chave, oculto } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { Formulario } from '@/componentes/formulario/Formulario';
import { TextoInput } from '@/componentes/formulario/TextoInput';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import { Janela } from '@/componentes/Janela';
import { ModalFooter } from '@/componentes/ModalFooter';
import { mostrarFalha } from '@/componentes/mostrarFalha';
import { perguntar } from '@/componentes/perguntar';
import { Rolagem } from '@/componentes/Rolagem';
import { espacos, paleta } from '@/componentes/tema';
import { mostrarSucesso } from '@/componentes/Toast';
import { useConsulta } from '@/componentes/useConsulta';
import { useNavegacao } from '@/componentes/useNavegacao';
import { FormacaoEquipe } from '@/domain/formacaoEquipe';
import {
  getAplicMotivoEncerramentoFormacaoEquipes,
  MotivoEncerramentoFormacaoEquipes,
} from '@/listas/motivoEncerramentoFormacaoEquipes';
import { getAplicParametrosFormacaoEquipes } from '@/listas/parametrosFormacaoEquipes';
import { getAplicUsuarios } from '@/services/acesso/usuarios';
import { getAplicEncaminhamentos, PROCESSO_NAO_FINALIZADO } from '@/services/encaminhamentos/encaminhamentos';
import { getAplicDeslocamentos } from '@/services/equipe/deslocamentos';
import { getAplicFormacoesEquipe } from '@/services/equipe/formacaoEquipe';

interface Props {
  isVisible: boolean;
  /**
   * Closes the window only; the formation is not touched.
   */
  esconderModal: () => void;
  /** The crew is leaving: no new formation follows. */
  isLogoff: boolean;
}

interface Encerramento {
  /**
   * Stays null when there is no reason to choose from.
   */
  codigoMotivo: number | null;
  /** Not every reason for which a crew is formed has closing reasons. */
  semMotivos: boolean;
  /**
   * Decides what follows the closing: the forming screen if true, the logoff if false.
   */
  formarNova: boolean;
  /**
   * The answer to the question about the work orders, put here just before saving.
   */
  desistir: boolean;
}

const TITULO = 'Encerrar Formação de Equipe';

const camposPara = (isLogoff: boolean): Campos<Encerramento> => ({
  codigoMotivo: busca(SearchFieldMotivoEncerramento, {
    erro: 'Campo obrigatório',
    // Hidden, the field counts as null and is not required. Otherwise a crew without closing
    // reasons could not get past the validation.
    visivel: ({ semMotivos }) => !semMotivos,
    escondido: null,
  }),
  semMotivos: oculto(false),
  formarNova: chave('Formar nova equipe', { visivel: () => !isLogoff }),
  desistir: oculto(false),
});

function DataDoEncerramento() {
  // The initialiser runs once per mount, so the time shown does not move with each render. It is
  // for display and is not handed to encerrarFormacao.
  const [agora] = useState(() => new Date());
  return <TextoInput label="Data do Encerramento" value={DateUtils.formatShortDataTime(agora)} disabled />;
}

/** The formation is closed whether or not the work orders could be given up. */
async function desistirServicos(nomeEquipe: string): Promise<void> {
  try {
    await getAplicEncaminhamentos().desistirEncerrarFormacaoEquipe(nomeEquipe);
    mostrarSucesso('Desistência dos serviços efetuada com sucesso.');
  } catch (falha) {
    mostrarFalha(falha);
  }
}

/** What the crew must finish before it ends. The next crew would report it with other people and another vehicle. */
async function oQueFalta(): Promise<string | undefined> {
  // Checked before the drive, so with both under way the crew reads about the process first.
  if (await getAplicEncaminhamentos().recuperarEmAndamento()) {
    return PROCESSO_NAO_FINALIZADO;
  }
  if (await getAplicDeslocamentos().recuperarAvulsoEmAndamento()) {
    return 'Não é possível encerrar a formação, já existe deslocamento aberto.';
  }
  // Nothing is left to finish.
  return undefined;
}

/** What the answer depends on. A failed read stops the closing before it has begun. */
async function lerSituacao() {
  try {
    const parametros = await getAplicParametrosFormacaoEquipes().recuperar();
    // Missing parameters count as not giving up the orders. An undefined falta means the way is
    // free, whereas undefined for the whole result, as returned below, means the read failed.
    return { desisteServicos: !!parametros?.desistirServicosEncerraFormacao, falta: await oQueFalta() };
  } catch (falha) {
    mostrarFalha(falha);
    return undefined;
  }
}

/** Closes the open formation. Then the crew forms a new one or is logged off. */
export function ModalEncerramentoFormacao({ isVisible, esconderModal, isLogoff }: Props) {
  const { trocarPor } = useNavegacao();

  const encerrar = async ({ codigoMotivo, formarNova, desistir }: Encerramento) => {
    const formacoes = getAplicFormacoesEquipe();
    // Read again at the moment of closing, as the modal is not given the formation.
    const formacao = await formacoes.recuperarFormacaoAberta();
    // Done while the formation is still open. It catches its own failure, so the closing below
    // runs in either case.
    if (desistir) await desistirServicos(formacao?.equipe?.nome ?? '');
    // Despite its name, codigoFormacao takes the code of the reason for forming, not the id of the
    // formation. Closing reasons belong to such a reason: with 3, reason 9 is the one listed under
    // 3.
    await formacoes.encerrarFormacao({
      id: codigoMotivo,
      codigoFormacao: formacao?.codigoMotivoFormacao ?? 0,
    });
    if (formarNova) trocarPor('FormacaoEquipe');
    else await getAplicUsuarios().fazerLogoff();
  };
  // There is nothing to read beforehand, hence the null.
  const form = useFormulario(camposPara(isLogoff), async () => null, encerrar);
  const { mudar } = form;
  const oferecidos = useConsulta(
    () => getAplicMotivoEncerramentoFormacaoEquipes().recuperarSearchField(),
    [FormacaoEquipe, MotivoEncerramentoFormacaoEquipes],
  );
  // Before the read ends oferecidos is undefined, and undefined === 0 is false, so the reason
  // stays visible and required until a count of 0 is known.
  useEffect(() => mudar({ semMotivos: oferecidos?.qtdRegistros === 0 }), [mudar, oferecidos]);

  const onPressEncerrarFormacao = async () => {
    const situacao = await lerSituacao();
    if (!situacao) return;
    // Comes before the validation, so the crew is not made to choose a reason for a closing that
    // cannot happen. Ok also closes the modal.
    if (situacao.falta) {
      Dialogo.abrir({
        mensagem: situacao.falta,
        acaoPrincipal: { descricao: 'Ok', acao: esconderModal },
      });
      return;
    }
    if (!(await form.validar())) return;
    // Three outcomes: true gives the orders up, false keeps them, undefined is a question
    // dismissed without an answer. If the parameter is off, desistir is false and no question
    // appears.
    const desistir = situacao.desisteServicos && (await perguntar('Deseja desistir de todos os serviços?'));
    // Compared with undefined on purpose: "Não" is false and must go on to the closing.
    if (desistir === undefined) return;
    // Has to come before salvar, because encerrar takes desistir from the form values.
    mudar({ desistir });
    await form.salvar();
  };

  const encerrando = form.fase === 'salvando';
  return (
    <Janela visivel={isVisible} aoFechar={esconderModal} rotulo={TITULO} posicao="fundo">
      <ModalFooter titulo={TITULO} goBack={esconderModal}>
        <DivisorDegradePequeno cores={paleta.colors.gradient.vermelho} />
        <Rolagem style={estilos.corpo} contentContainerStyle={estilos.conteudo}>
          <DataDoEncerramento />
          <Formulario {...form} />
          <DefaultButton
            corFundo={paleta.colors.error}
            loading={encerrando}
            disabled={encerrando}
            onPress={onPressEncerrarFormacao}
          >
            Encerrar
          </DefaultButton>
        </Rolagem>
      </ModalFooter>
    </Janela>
  );
}

const estilos = StyleSheet.create({
  corpo: { flexGrow: 0 },
  conteudo: { gap: espacos.pequeno, paddingTop: espacos.pagina },
});
