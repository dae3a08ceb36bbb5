/*
 * Keeps the voltage readings of a request in a form with two hidden fields: the list, and the
 * reading still being typed in the sheet. The sheet has no draft of its own in storage; its draft
 * reads and writes the second field, so this form's draft covers both. Adding or removing a
 * reading changes the form, while salvar replaces the stored list as a whole. The section
 * registers validar and salvar under 'medicoes' for the surrounding step.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useIniciarEncaminhamento, useRascunho } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { etapaFeita } from '@/atendimento/fluxoEtapas';
import { sequencialLivre } from '@/atendimento/registro';
import { useSecao } from '@/atendimento/secoes';
import { DateUtils } from '@/base/datas';
import { DefaultButton } from '@/componentes/DefaultButton';
import { Dialogo } from '@/componentes/Dialogo';
import { oculto } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { Leitura } from '@/componentes/formulario/Leitura';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import { linhasDe } from '@/componentes/formulario/useLinhas';
import { avisarQueNaoFoiSalvo } from '@/componentes/formulario/useRascunhoDe';
import { ItemAdicionado } from '@/componentes/ItemAdicionado';
import { TextoInformacao } from '@/componentes/secoes';
import { espacos } from '@/componentes/tema';
import { EnumEtapas, EnumSimNaoString, EnumTipoDialogo, EnumTipoMedicao } from '@/enums';
import { useAppSelector } from '@/estado/estado';
import type { Rascunho } from '@/estado/rascunhos';

import { FolhaMedicao } from './FolhaMedicao';
import {
  getAplicVistoriaMedicaoTensaoMedicaoSolicitacao,
  isValidoTempoEntreMedicaoInseridas,
  MINUTOS_ENTRE_MEDICOES,
  type Medicao,
} from './medicaoTensao';

const INTERVALO_CURTO = `O intervalo de tempo deve ser superior a ${MINUTOS_ENTRE_MEDICOES} minutos para as medições de inspeção com carga.`;

/**
 * Compares with undefined rather than testing for truth, so a type whose value is 0 would still
 * get its description. An unknown letter gives an empty text.
 */
const tipoDe = ({ tipoMedicao }: Medicao) => {
  const tipo = EnumTipoMedicao.daLetra[tipoMedicao];
  return tipo === undefined ? '' : EnumTipoMedicao.descricao[tipo];
};

interface Medicoes {
  linhas: Medicao[];
  /** What is typed into the sheet and not added: one write takes it from there into the list. */
  digitada: object | null;
}

/**
 * Neither value is drawn as an input: the list appears as items, and the typed reading appears in
 * the sheet.
 */
const campos: Campos<Medicoes> = { linhas: oculto<Medicao[]>([]), digitada: oculto<object | null>(null) };

/** The readings, which the crew takes over half an hour: each is safe once it has been added. */
export function SecaoMedicoes() {
  const { encaminhamento } = useIniciarEncaminhamento();
  const { id } = encaminhamento.solicitacao;
  // Decides only whether resuming a draft shows the notice. The value of the first render is the
  // one that counts, because the draft object below is built once.
  const jaFeita = useAppSelector(({ etapas }) => etapaFeita(etapas.RequestSteps, EnumEtapas.Medicoes));
  // Holds 'nova' for a reading to be typed, a stored reading to look at, or undefined while the
  // sheet is closed.
  const [aberta, setAberta] = useState<Medicao | 'nova'>();
  const form = useFormulario<Medicoes, Medicoes>(
    campos,
    async () => ({ linhas: await getAplicVistoriaMedicaoTensaoMedicaoSolicitacao().ler(id) }),
    ({ linhas }) => getAplicVistoriaMedicaoTensaoMedicaoSolicitacao().substituir(id, linhas),
    useRascunho(EnumEtapas.Medicoes),
  );
  const { linhas, remover } = linhasDe<Medicao, Medicoes>(form);
  const { fase, valores, mudar, estado } = form;
  // Built once, so the sheet gets the same object on every render. That is why ler goes through
  // estado.atual(): valores would stay frozen at the first render. A null there becomes undefined,
  // which stands for no draft.
  const [rascunhoDaNova] = useState<Rascunho>(() => ({
    ler: async () => estado.atual().valores.digitada ?? undefined,
    gravar: async digitada => mudar({ digitada }),
    apagar: async () => mudar({ digitada: null }),
    // A finished card has said so of all that it holds.
    aoRetomar: jaFeita ? undefined : avisarQueNaoFoiSalvo,
  }));
  // The app or the session has ended over the sheet.
  if (valores.digitada && !aberta) setAberta('nova');

  // Returns the outcome as well as showing it, since the surrounding step calls this through
  // useSecao, too.
  const salvar = async () => {
    const salvo = await form.salvar();
    if (salvo) {
      Dialogo.abrir({ tipo: EnumTipoDialogo.Dialogo, titulo: 'Sucesso', mensagem: 'Salvo com sucesso!' });
    }
    return salvo;
  };
  // The form's own rules come first, then the demand for at least one reading. The list is read
  // from estado.atual() because linhas belongs to the render that created this function and may be
  // out of date after the await.
  const validar = async () => {
    if (!(await form.validar())) return false;
    const vazia = !estado.atual().valores.linhas.length;
    if (vazia) Dialogo.abrir({ mensagem: 'Informe as medições' });
    return !vazia;
  };
  useSecao('medicoes', { validar, salvar });

  // The number is taken from the current list before the interval check, which compares the new
  // reading with those already there. On success a single mudar extends the list and clears the
  // typed reading; with two, a draft kept in between could hold the reading twice or not at all.
  // If the interval is too short, the list stays as it was.
  const adicionar = (digitada: Omit<Medicao, 'codigoSequencial'>) => {
    const medicao = { ...digitada, codigoSequencial: sequencialLivre(linhas) };
    if (isValidoTempoEntreMedicaoInseridas(linhas, medicao)) {
      mudar({ linhas: [...linhas, medicao], digitada: null });
    } else {
      Dialogo.abrir({ mensagem: INTERVALO_CURTO });
    }
  };

  return (
    <Leitura {...form}>
      {linhas.map((medicao, posicao) => (
        <ItemAdicionado
          key={medicao.codigoSequencial}
          descricao={tipoDe(medicao)}
          outrasColunas={[
            { descricao: 'Carga: ', valor: EnumSimNaoString.descricao[medicao.carga] },
            { descricao: 'Data/hora: ', valor: DateUtils.formatDateTime(medicao.dataMedicao) },
          ]}
          onPress={() => setAberta(medicao)}
          aoRemover={() => remover(posicao)}
        />
      ))}
      <View style={estilos.botoes}>
        {linhas.length === 0 && <TextoInformacao texto="Informe as medições" />}
        <DefaultButton onPress={() => setAberta('nova')}>Adicionar medições</DefaultButton>
        <DefaultButton loading={fase === 'salvando'} onPress={salvar}>
          Salvar
        </DefaultButton>
      </View>
      {aberta && (
        <FolhaMedicao
          medicao={aberta === 'nova' ? undefined : aberta}
          rascunho={rascunhoDaNova}
          aoAdicionar={adicionar}
          aoFechar={() => {
            // Must be cleared along with closing: the render above opens the sheet whenever
            // digitada is set and none is open, so leaving it would bring the sheet straight back.
            mudar({ digitada: null });
            setAberta(undefined);
          }}
        />
      )}
    </Leitura>
  );
}

const estilos = StyleSheet.create({ botoes: { gap: espacos.pequeno } });
