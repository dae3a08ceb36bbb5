/*
 * Lets the crew choose its reason, team, vehicle and members and opens a formation from them. The
 * form starts from the last formation, less what is no longer offered, unless one is open already,
 * in which case the screen gives way to AppNavigator. Members live in the same form state as the
 * other fields, so the member cards, the picker and the saving all work on one list. Pressing the
 * button checks the roles first, then validates and saves, then starts presence and leaves.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { sair } from '@/apresentacao/acesso/sair';
import { DateUtils } from '@/base/datas';
import { AcoesFlutuantes } from '@/componentes/AcoesFlutuantes';
import { peloNome } from '@/componentes/campos/aparencias';
import {
  SearchFieldEquipe,
  SearchFieldMotivoFormacao,
  SearchFieldVeiculo,
} from '@/componentes/campos/formacao';
import { Dialogo } from '@/componentes/Dialogo';
import { busca, oculto, texto } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { Formulario } from '@/componentes/formulario/Formulario';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import { mostrarFalha } from '@/componentes/mostrarFalha';
import { Rolagem } from '@/componentes/Rolagem';
import { SelecaoMultipla } from '@/componentes/SelecaoMultipla';
import { SurfaceContainer } from '@/componentes/SurfaceContainer';
import { espacos, paleta } from '@/componentes/tema';
import { useNavegacao } from '@/componentes/useNavegacao';
import { ViewBase } from '@/componentes/ViewBase';
import { FooterView } from '@/componentes/vistas';
import { EnumControleSincronismo, EnumEnfaseBotao, EnumOrientacao } from '@/enums';
import { getAplicEquipes, type Equipes } from '@/listas/equipes';
import { getAplicFuncionarios, type Funcionario } from '@/listas/funcionarios';
import { getAplicMotivosFormacaoEquipe } from '@/listas/motivosFormacaoEquipe';
import { getAplicVeiculos } from '@/listas/veiculos';
import { iniciarPresenca } from '@/services/acesso/presenca';
import { ehTerceirizada, getAplicFormacoesEquipe } from '@/services/equipe/formacaoEquipe';

import { FuncionarioAdicionado } from './FuncionarioAdicionado';
import { alternarPapel, removerMembro, temPapel, trocarMembros, type Membro } from './membros';

interface Formacao {
  /**
   * Only shown: formarEquipe does not pass it on.
   */
  dataFormacao: string;
  /**
   * Null for an outsourced crew, or as long as nothing is chosen.
   */
  codigoVeiculo: number | null;
  codigoMotivoFormacao: number | null;
  codigoEquipe: number | null;
  /**
   * Hidden in the form. It follows from the chosen crew and decides whether a vehicle is asked
   * for.
   */
  terceirizada: boolean;
  /**
   * Hidden as a field too, and edited through the cards and the picker below the form.
   */
  funcionarioFormacao: Membro[];
}

const erro = 'Campo obrigatório.';
const FUNCIONARIOS = 'Funcionários';

/** An outsourced crew brings its own vehicle. */
const daEquipe = (equipe: Equipes | null): Partial<Formacao> =>
  ehTerceirizada({ equipe }) ? { terceirizada: true, codigoVeiculo: null } : { terceirizada: false };

const campos: Campos<Formacao> = {
  dataFormacao: texto(
    'Data da formação',
    { inicial: () => DateUtils.formatShortDataTime(new Date()), editavel: () => false },
    { multiline: true },
  ),
  codigoVeiculo: busca(SearchFieldVeiculo, {
    aoLado: true,
    erro,
    // True means the error shows. No vehicle and terceirizada false gives true; with terceirizada
    // true the result is false, so an outsourced crew passes without a vehicle.
    regra: (veiculo, { terceirizada }) => !veiculo && !terceirizada,
    editavel: ({ terceirizada }) => !terceirizada,
  }),
  codigoMotivoFormacao: busca(SearchFieldMotivoFormacao, { erro }),
  codigoEquipe: busca(SearchFieldEquipe, {
    erro,
    // What this returns changes along with the crew. Choosing an outsourced one sets terceirizada
    // and empties the vehicle in the same step, so a vehicle picked earlier does not linger in a
    // field that can no longer be edited.
    aoMudar: async id => (id ? daEquipe(await getAplicEquipes().recuperarPorId(id)) : {}),
  }),
  terceirizada: oculto(false),
  funcionarioFormacao: oculto<Membro[]>([]),
};

/** Most days start like the one before, but for what the back office has withdrawn since. */
async function lerUltimaFormacao(): Promise<Partial<Formacao>> {
  // Without an earlier formation there is nothing to propose.
  const ultima = await getAplicFormacoesEquipe().recuperarUltimaFormacao();
  if (!ultima) return {};
  const codigoEquipe = await getAplicEquipes().seOferecido(ultima.codigoEquipe);
  const funcionarios: Funcionario[] = [];
  // Each member is looked up again among the active employees. One who has left gives an empty
  // list and so drops out, and the others come with their present data rather than that of the
  // last formation.
  for (const { funcionario } of ultima.funcionarioFormacao) {
    funcionarios.push(...(await getAplicFuncionarios().recuperarAtivos({ id: funcionario.id })));
  }
  // The order counts: daEquipe is spread last, so that for an outsourced crew its codigoVeiculo:
  // null replaces the vehicle proposed above. trocarMembros gets the old members for their roles
  // and the fresh employees for what they may still do: someone who was electrician and driver but
  // is no electrician now comes back as driver only.
  return {
    codigoEquipe,
    codigoVeiculo: await getAplicVeiculos().seOferecido(ultima.codigoVeiculo),
    codigoMotivoFormacao: await getAplicMotivosFormacaoEquipe().seOferecido(ultima.codigoMotivoFormacao),
    funcionarioFormacao: trocarMembros(ultima.funcionarioFormacao, funcionarios),
    ...daEquipe(codigoEquipe ? ultima.equipe : null),
  };
}

/** A formation that is open already, as after a second press while this screen goes, is the crew's formation. */
async function formarEquipe({ terceirizada, codigoVeiculo, ...formacao }: Formacao): Promise<void> {
  const aplic = getAplicFormacoesEquipe();
  // Returning without an error counts as saved, so the caller goes on to the main screen as if it
  // had formed the crew itself.
  if (await aplic.existeFormacaoAberta()) return;
  // The vehicle is dropped once more for an outsourced crew, whatever the form still holds.
  await aplic.formarEquipe({
    codigoEquipe: formacao.codigoEquipe ?? 0,
    codigoMotivoFormacao: formacao.codigoMotivoFormacao ?? 0,
    codigoVeiculo: terceirizada ? null : codigoVeiculo,
    funcionarioFormacao: formacao.funcionarioFormacao,
  });
}

/** The crew forms itself at the start of its work. */
export function FormacaoEquipe() {
  const navegacao = useNavigation();
  const { trocarPor } = useNavegacao();
  const { top } = useSafeAreaInsets();
  const [escolhendo, setEscolhendo] = useState(false);
  const abrirPrincipal = () => trocarPor('AppNavigator');

  // Gives the form its first values. Null leaves it without a proposal, so the crew can still fill
  // it in by hand after a failed read.
  const ler = async () => {
    try {
      // The await before lerUltimaFormacao is needed: without it a rejection would pass by the
      // catch below.
      if (!(await getAplicFormacoesEquipe().existeFormacaoAberta())) return await lerUltimaFormacao();
    } catch (falha) {
      // A failure that arrives after the crew has moved on is not shown over another screen.
      if (navegacao.isFocused()) mostrarFalha(falha);
      return null;
    }
    // Outside the try, since it belongs only to the case of an open formation. The promise
    // returned next does not settle, which keeps the form in its reading phase and the screen
    // loading until it is replaced.
    abrirPrincipal();
    // This screen is going: it stays as it is.
    return new Promise<null>(() => undefined);
  };
  const form = useFormulario(campos, ler, formarEquipe);
  const membros = form.valores.funcionarioFormacao;
  // Replaces the whole list; the helpers from membros work out the new one.
  const setMembros = (funcionarioFormacao: Membro[]) => form.mudar({ funcionarioFormacao });

  const formar = async () => {
    // Both roles must be taken, by two people or by one. Beto as electrician alone is not enough;
    // Beto as electrician with Caio as driver is, and so is Ana as both.
    if (!temPapel(membros, 'eletricista') || !temPapel(membros, 'motorista')) {
      // Run only to mark the other missing fields, which the message refers to. Its result does
      // not matter, as the crew is incomplete anyway.
      await form.validar();
      Dialogo.abrir({
        mensagem: 'Você precisa definir um Eletricista, um Motorista e demais campos destacados',
      });
      return;
    }
    // False means nothing was saved, so the screen stays for another try and presence does not
    // start.
    if (!(await form.salvar())) return;
    iniciarPresenca();
    abrirPrincipal();
  };

  return (
    <ViewBase loading={form.fase === 'lendo'}>
      <Rolagem
        showsVerticalScrollIndicator={false}
        style={{ marginTop: top }}
        contentContainerStyle={estilos.conteudo}
      >
        <SurfaceContainer title="Formação">
          <Formulario {...form} />
        </SurfaceContainer>
        <SurfaceContainer
          title={FUNCIONARIOS}
          actions={[
            {
              descricao: 'Adicionar funcionários',
              icone: { tipo: 'person-add' },
              acao: () => setEscolhendo(!escolhendo),
            },
          ]}
        >
          {membros.map(membro => (
            <FuncionarioAdicionado
              key={membro.codigoFuncionario}
              membro={membro}
              aoAlternar={papel => setMembros(alternarPapel(membros, membro, papel))}
              aoRemover={() => setMembros(removerMembro(membros, membro))}
            />
          ))}
        </SurfaceContainer>
        <FooterView />
      </Rolagem>
      <AcoesFlutuantes
        acoes={[
          { conteudo: { label: 'Formar' }, loading: form.fase === 'salvando', onPress: formar },
          {
            conteudo: { label: 'Sair' },
            enfase: EnumEnfaseBotao.Media,
            color: paleta.colors.background,
            orientation: EnumOrientacao.Esquerda,
            onPress: sair,
          },
        ]}
      />
      <SelecaoMultipla
        titulo={FUNCIONARIOS}
        visivel={escolhendo}
        aoFechar={() => setEscolhendo(false)}
        syncId={EnumControleSincronismo.Funcionarios}
        recuperar={() => getAplicFuncionarios().recuperarAtivos()}
        linha={funcionario => ({
          titulo: peloNome.texto(funcionario),
          subLinhas: funcionario.eletricista ? ['Eletricista'] : [],
        })}
        textos={({ id, nome }) => [id, nome]}
        isSelecionado={({ id }) => membros.some(({ codigoFuncionario }) => codigoFuncionario === id)}
        aoEscolher={funcionarios => setMembros(trocarMembros(membros, funcionarios))}
      />
    </ViewBase>
  );
}

const estilos = StyleSheet.create({ conteudo: { paddingTop: espacos.pequeno } });
