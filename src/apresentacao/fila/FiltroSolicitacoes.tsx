/*
 * Edits the queue's filter, which is a process number with its year and a list of services. The
 * stored filter and the draft are separate states: typing and choosing change only the draft, and
 * the parent stores it by calling aplicar through the ref. Removing the filter skips that step and
 * clears the store and the draft together.
 */
import { useImperativeHandle, useState, type Ref } from 'react';
import { StyleSheet, View } from 'react-native';

import { CardComChip } from '@/componentes/CardComChip';
import { TextoInput } from '@/componentes/formulario/TextoInput';
import { SelecaoMultipla } from '@/componentes/SelecaoMultipla';
import { espacos, medidas } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';
import { EnumControleSincronismo } from '@/enums';
import { getAplicServicosSolicitados } from '@/listas/servicosSolicitados';
import { filtraFila, SolicitacoesHelper, type FiltroFila } from '@/services/preferenciasFila';

import { LinhaAdicionar, PainelConfiguracao, type Aplicavel } from './PainelConfiguracao';

const SERVICOS = 'Serviços solicitados';

/**
 * The last two digits of the year, so 2026 gives '26'.
 */
const anoAtual = () => String(new Date().getFullYear()).slice(-2);
/**
 * '7' becomes '07', and an empty year becomes the current one. The number and the year are joined
 * without a separator, so the year must take exactly two digits.
 */
const formataAnoProcesso = (ano: string) => (ano ? ano.padStart(2, '0') : anoAtual());
const somenteDigitos = (texto: string) => texto.replace(/\D/g, '');

/** The process number and its year are stored as one number: 509 is process 5 of the year 09. */
function lerProcesso({ processo }: FiltroFila) {
  // A process that is null, undefined or 0 becomes an empty text, which leaves the number empty
  // and proposes the current year.
  const digitos = String(processo || '');
  return { numero: digitos.slice(0, -2), ano: digitos.slice(-2) || anoAtual() };
}

/** Which orders the queue shows. */
export function FiltroSolicitacoes({ ref }: { ref: Ref<Aplicavel> }) {
  // A copy of what is stored, kept as state so that the remove action appears and disappears with
  // the stored filter and not with the draft. The getter is passed as the initialiser, so it runs
  // only for the first render.
  const [guardado, setGuardado] = useState(SolicitacoesHelper.getSolicitacoesFiltro);
  const [processo, setProcesso] = useState(() => lerProcesso(guardado));
  const [servicos, setServicos] = useState(guardado.servicos ?? []);
  const [escolhendo, setEscolhendo] = useState(false);

  // Store and copy are written together, or the panel would go on offering to remove a filter that
  // is gone.
  const guardar = (filtro: FiltroFila) => {
    SolicitacoesHelper.setSolicitacoesFiltro(filtro);
    setGuardado(filtro);
  };
  const montaFiltroAplicado = (): FiltroFila => {
    const { numero, ano } = processo;
    // Number '5' and year '7' give '507', stored as 507. The year is padded here too, since its
    // field may not have lost the focus yet. Without a number the process is null, whatever the
    // year says.
    return { processo: numero ? Number(numero + formataAnoProcesso(ano)) : null, servicos };
  };
  // Without a dependency list the handle is made anew on each render, so aplicar stores the latest
  // draft.
  useImperativeHandle(ref, () => ({ aplicar: () => guardar(montaFiltroAplicado()) }));

  // The draft is cleared as well, otherwise a later "Aplicar" would store the removed filter
  // again.
  const removeFiltro = () => {
    guardar({});
    setProcesso(lerProcesso({}));
    setServicos([]);
  };

  return (
    <PainelConfiguracao
      titulo="Filtros"
      assunto="filtro"
      guardada={filtraFila(guardado)}
      remover={removeFiltro}
    >
      <View style={estilos.processo}>
        <View style={estilos.numero}>
          <TextoInput
            label="Processo"
            keyboardType="numeric"
            value={processo.numero}
            onChangeText={texto => setProcesso({ ...processo, numero: somenteDigitos(texto) })}
          />
        </View>
        <Texto styleExtra={estilos.barra}>/</Texto>
        <View style={estilos.ano}>
          <TextoInput
            label="Ano"
            keyboardType="numeric"
            maxLength={2}
            value={processo.ano}
            onChangeText={texto => setProcesso({ ...processo, ano: somenteDigitos(texto) })}
            onBlur={() => setProcesso({ ...processo, ano: formataAnoProcesso(processo.ano) })}
          />
        </View>
      </View>
      <LinhaAdicionar texto={SERVICOS} aoAdicionar={() => setEscolhendo(true)} />
      {servicos.map(({ id, nome }) => (
        <CardComChip
          key={id}
          descricao={nome}
          onPressRemover={() => setServicos(servicos.filter(servico => servico.id !== id))}
        />
      ))}
      <SelecaoMultipla
        titulo={SERVICOS}
        visivel={escolhendo}
        aoFechar={() => setEscolhendo(false)}
        syncId={EnumControleSincronismo.ServicosSolicitados}
        recuperar={() => getAplicServicosSolicitados().recuperarAtivos()}
        linha={({ id, nome }) => ({ titulo: `${id} ${nome}` })}
        textos={({ id, nome }) => [id, nome]}
        isSelecionado={({ id }) => servicos.some(servico => servico.id === id)}
        aoEscolher={escolhidos => setServicos(escolhidos.map(({ id, nome }) => ({ id, nome })))}
      />
    </PainelConfiguracao>
  );
}

const estilos = StyleSheet.create({
  processo: { flexDirection: 'row', alignItems: 'flex-end', gap: espacos.pequeno },
  numero: { flex: 5 },
  ano: { flex: 1, minWidth: medidas.botao },
  barra: { paddingBottom: espacos.texto },
});
