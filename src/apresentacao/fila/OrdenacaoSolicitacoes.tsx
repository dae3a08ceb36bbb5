/*
 * Edits the fields by which the queue is sorted, along with their directions. The stored ordering
 * arrives asynchronously and is shown until the crew's first change, which copies the list into a
 * draft that takes over from then on. The position in the list is the priority, and it is stored
 * as the key order of a plain object. Only a draft is written when the parent calls aplicar, while
 * removal writes at once.
 */
import { useImperativeHandle, useState, type Ref } from 'react';

import { CardComChip } from '@/componentes/CardComChip';
import { SelecaoMultipla } from '@/componentes/SelecaoMultipla';
import { useConsulta } from '@/componentes/useConsulta';
import { EnumOrderBy } from '@/enums';
import {
  OrdenacaoParametrosDTO,
  SolicitacoesHelper,
  type OrdenadoresFila,
} from '@/services/preferenciasFila';

import { LinhaAdicionar, PainelConfiguracao, type Aplicavel } from './PainelConfiguracao';

const { ASC, DESC } = EnumOrderBy;

/**
 * One row of the panel. The campo is the key in the stored object and the titulo is only for
 * display, so it is dropped on storing.
 */
interface Ordenador {
  campo: string;
  titulo: string;
  ordem: EnumOrderBy;
}

const titulos = OrdenacaoParametrosDTO.mapperParaOrdenacaoSolicitacaoDTO();

/**
 * The id is just the position within titulos. A field taken from this list starts out ascending.
 */
const recuperarListaSimples = async () =>
  Object.entries(titulos).map(([campo, titulo], id) => ({ id, campo, titulo, ordem: ASC }));

/**
 * The key order of the stored object gives the order of the rows: { bairro: DESC, dataLimite: ASC
 * } puts bairro first.
 */
async function lastOrderByApplied(): Promise<Ordenador[]> {
  const guardados = await SolicitacoesHelper.getSolicitacoesOrdenadores();
  return Object.entries(guardados).map(([campo, ordem]) => ({ campo, titulo: titulos[campo], ordem }));
}

/**
 * Keys keep the order in which they are inserted, and this carries the priority. It holds for
 * names like 'bairro', but JavaScript would move keys that look like whole numbers to the front.
 */
const montaOrdenacaoAplicada = (ordenadores: Ordenador[]): OrdenadoresFila =>
  Object.fromEntries(ordenadores.map(({ campo, ordem }) => [campo, ordem]));

/** In which order the queue shows its orders, the most important field first. */
export function OrdenacaoSolicitacoes({ ref }: { ref: Ref<Aplicavel> }) {
  const guardados = useConsulta(lastOrderByApplied);
  // Hides the remove action right after a removal, when guardados may still hold the old ordering.
  const [removidos, setRemovidos] = useState(false);
  // Undefined means that nothing was touched, while an empty list means that all was taken out.
  // The two must stay apart: only the latter is stored by aplicar, as {}.
  const [mudados, setMudados] = useState<Ordenador[]>();
  const [escolhendo, setEscolhendo] = useState(false);
  const ordenadores = mudados ?? guardados ?? [];

  const aplicarOrdenadores = () => {
    // What the crew has left alone stays stored as it is, even if it hasn't arrived here yet.
    if (mudados) void SolicitacoesHelper.setSolicitacoesOrdenadores(montaOrdenacaoAplicada(mudados));
  };
  useImperativeHandle(ref, () => ({ aplicar: aplicarOrdenadores }));
  // The empty draft also covers the old rows, which would otherwise come back from guardados.
  const removeOrdenadores = () => {
    void SolicitacoesHelper.setSolicitacoesOrdenadores({});
    setRemovidos(true);
    setMudados([]);
  };

  const trocar = (posicao: number, novo: Ordenador) =>
    setMudados(ordenadores.map((atual, indice) => (indice === posicao ? novo : atual)));
  // Works on a copy, because the list may be the query's result or the current state. From [a, b,
  // c], position 1 with 'U' gives [b, a, c] and with 'D' gives [a, c, b]. It expects no 'U' for
  // position 0, since splice counts a negative index from the end.
  const mover = (posicao: number, sentido: 'U' | 'D') => {
    const novos = [...ordenadores];
    const [movido] = novos.splice(posicao, 1);
    novos.splice(sentido === 'U' ? posicao - 1 : posicao + 1, 0, movido);
    setMudados(novos);
  };

  return (
    <PainelConfiguracao
      titulo="Ordenação"
      assunto="ordenação"
      guardada={!removidos && Boolean(guardados?.length)}
      remover={removeOrdenadores}
    >
      <LinhaAdicionar texto="Configuração de ordem" aoAdicionar={() => setEscolhendo(true)} />
      {ordenadores.map((ordenador, posicao) => {
        const { campo, titulo, ordem } = ordenador;
        const crescente = ordem === ASC;
        const inverter = () => trocar(posicao, { ...ordenador, ordem: crescente ? DESC : ASC });
        return (
          <CardComChip
            key={campo}
            descricao={titulo}
            chips={[
              { titulo: ordem, icon: crescente ? 'arrow-upward' : 'arrow-downward', onPress: inverter },
            ]}
            moverList={ordenadores}
            moverPosition={posicao}
            onPressMover={sentido => mover(posicao, sentido)}
            onPressRemover={() => setMudados(ordenadores.filter(outro => outro !== ordenador))}
          />
        );
      })}
      <SelecaoMultipla
        titulo="Ordenadores"
        visivel={escolhendo}
        aoFechar={() => setEscolhendo(false)}
        recuperar={recuperarListaSimples}
        linha={({ titulo }) => ({ titulo })}
        textos={({ campo }) => [campo]}
        isSelecionado={({ campo }) => ordenadores.some(ordenador => ordenador.campo === campo)}
        aoEscolher={setMudados}
      />
    </PainelConfiguracao>
  );
}
