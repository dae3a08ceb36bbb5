/*
 * Asks how the unit was connected. `SecaoLigacao` first reads the commercial parameters, since
 * they settle whether the number of the unit is asked for, and then mounts `Formulacao`. That
 * fills the form from the stored record or, without one, from the request and the inspection, and
 * registers checking and saving as the section 'ligacao'. Saving adds the region of the
 * transformer, some fixed flags and the dates to what was typed.
 */
import { useIniciarEncaminhamento, useRascunho } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { useSecao } from '@/atendimento/secoes';
import { dataInformada, DateUtils } from '@/base/datas';
import {
  SearchFieldCondicaoAcesso,
  SearchFieldEntradaServico,
  SearchFieldTensaoNominal,
} from '@/componentes/campos/listas';
import { Dialogo } from '@/componentes/Dialogo';
import { busca, numero, opcao } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { Formulario } from '@/componentes/formulario/Formulario';
import { Leitura, useLeitura } from '@/componentes/formulario/Leitura';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import type { PedidoLigacaoConclusaoSolicitacao } from '@/domain/pedidoLigacaoConclusao';
import type { Solicitacao } from '@/domain/solicitacao';
import { EnumEtapas, EnumFase, EnumSimNaoString, EnumTipoDialogo } from '@/enums';
import { getAplicParametrosComerciais } from '@/listas/parametrosComerciais';

import { getAplicPedidoLigacaoConclusaoSolicitacao } from './pedidoLigacao';
import { lerRegiao } from './ramal';
import { getAplicVistoriaPedidoLigacaoConclusaoSolicitacao } from './vistoriaLigacao';

/**
 * Typed numbers stay text while they are edited; what is picked from a list is a number, or null
 * without a choice.
 */
interface Ligacao {
  fase: EnumFase | null;
  tensaoNominal: number | null;
  ramal: string;
  chave: string;
  kvaDisponivel: string;
  disjuntor: string;
  entradaServico: number | null;
  codigoITransfor: string;
  condicaoAcesso: number | null;
  codigoUc: string;
}

const SEM_TRANSFORMADOR =
  'É necessario informar o número do transformador ou do ponto de derivação na aba de ramal.';

/**
 * Starts at '0', so the crew can leave it alone and 0 is stored; the message is for a field that
 * was emptied.
 */
const zero = (rotulo: string, erro: string) => numero<Ligacao>(rotulo, { inicial: '0', erro });

const camposDe = ({ dadosSolicitacao }: Solicitacao, comUc: boolean): Campos<Ligacao> => ({
  fase: opcao('Fase', EnumFase, {
    inicial: EnumFase.Empty,
    // `EnumFase.Empty` is a value of its own and the one the field starts with, so it has to be
    // refused as well as null.
    regra: fase => !fase || fase === EnumFase.Empty,
    erro: 'Informe a fase',
  }),
  tensaoNominal: busca(SearchFieldTensaoNominal, { erro: 'Informe a tensão nominal' }),
  ramal: zero('Ramal', 'Informe o ramal'),
  chave: zero('Chave', 'Informe a chave'),
  kvaDisponivel: zero('kW Instalado', 'Informe o kW instalado'),
  disjuntor: zero('Disjuntor', 'Informe o disjuntor'),
  entradaServico: busca(SearchFieldEntradaServico, { erro: 'Informe a entrada de serviço' }),
  codigoITransfor: numero('Nº Transformador'),
  condicaoAcesso: busca(SearchFieldCondicaoAcesso, { erro: 'Informe as condições de acesso' }),
  codigoUc: numero('Número da UC', {
    erro: 'Informe o número da UC',
    // With the parameter off, the field is hidden and '0' takes the place of its value.
    visivel: () => comUc,
    escondido: '0',
    // Locked when the request both speaks of an existing unit and gives its number. With 123 the
    // number stands; with 0 or null the crew has to type it.
    editavel: () => !(dadosSolicitacao?.ligacaoUcExistente && dadosSolicitacao.codigoUcExistente),
  }),
});

/** Until the crew has recorded the connection, the request and its inspection tell of it. */
async function ler({ id, uc, dadosSolicitacao }: Solicitacao) {
  // A stored record is taken whole. Nothing of the request is mixed into it, so what the crew has
  // recorded isn't covered by older data.
  const gravada = await getAplicPedidoLigacaoConclusaoSolicitacao().ler(id);
  if (gravada) return gravada;
  const vistoria = await getAplicVistoriaPedidoLigacaoConclusaoSolicitacao().ler(id);
  // Only some fields are given. A 0 becomes undefined through `||`, so a missing number isn't
  // offered as if it were one. The installed kW come along only if there is an inspection,
  // although they are read from the unit.
  return {
    codigoITransfor: uc?.codigoItransfor || undefined,
    codigoUc: dadosSolicitacao?.codigoUcExistente || undefined,
    ...(vistoria && {
      disjuntor: vistoria.protGerDisjuntor.trim(),
      kvaDisponivel: uc?.faturamentoUc?.kvaDisponivel,
    }),
  };
}

function Formulacao({ comUc }: { comUc: boolean }) {
  const { encaminhamento } = useIniciarEncaminhamento();
  const { solicitacao } = encaminhamento;
  const aplic = getAplicPedidoLigacaoConclusaoSolicitacao();
  const form = useFormulario<Ligacao, PedidoLigacaoConclusaoSolicitacao>(
    camposDe(solicitacao, comUc),
    () => ler(solicitacao) as Promise<object>,
    async ligacao => {
      // Read once more on saving: the record supplies the date of the connection, if it has one,
      // and is handed to `lerRegiao` with the transformer.
      const gravada = await aplic.ler(solicitacao.id);
      await aplic.gravar(solicitacao.id, {
        ...ligacao,
        codigoRegiaoITransfor: await lerRegiao(ligacao.codigoITransfor, gravada),
        avisoDeslProgramado: EnumSimNaoString.nao,
        ligado: EnumSimNaoString.sim,
        medidoEmBaixa: EnumSimNaoString.sim,
        // A form that is corrected later doesn't move the connection.
        dataLigacao: dataInformada(gravada?.dataLigacao) ?? DateUtils.converteDataHoraUTCDTO(new Date()),
        dataMedicao: null,
        dataRamal: null,
      });
    },
    useRascunho(EnumEtapas.Ligacao),
  );

  // The missing transformer is a warning, not a refusal: `salvo` is returned unchanged, and the
  // number can still come from the map in the section of the branch. Both '' and '0' give 0 and
  // bring the warning; '12' doesn't.
  const salvar = async () => {
    const salvo = await form.salvar();
    if (salvo && !Number(form.estado.atual().valores.codigoITransfor)) {
      Dialogo.abrir({ tipo: EnumTipoDialogo.Atencao, titulo: 'Atenção', mensagem: SEM_TRANSFORMADOR });
    }
    return salvo;
  };
  // It has to be this `salvar` and not the one of the form, or the warning would be lost.
  useSecao('ligacao', { validar: form.validar, salvar });
  return (
    <Formulario {...form} aoRecusar={() => Dialogo.abrir({ mensagem: 'Informe os campos destacados.' })} />
  );
}

/** How the unit was connected. */
export function SecaoLigacao() {
  // `Boolean` also covers parameters that aren't there: the number of the unit is then not asked
  // for.
  const { valor, ...leitura } = useLeitura(async () => {
    const parametros = await getAplicParametrosComerciais().recuperar();
    return { comUc: Boolean(parametros?.informaUcPedidoLigacao) };
  });
  // The form is mounted once the value is known, so its fields are built with the right `comUc`
  // from the start.
  return <Leitura {...leitura}>{valor && <Formulacao {...valor} />}</Leitura>;
}
