/*
 * Shows the photos of a work order and lets the crew add, delete and save them. Stored photos come
 * from the database and new ones from the gallery or the camera; a photo without an id is one that
 * isn't saved yet. The files of such photos belong to this window, which deletes them if it closes
 * without saving. Saving stores the list, starts the upload without waiting for it and completes
 * the photo step if the service asks for photos. Two refs tell the closing code and late photos
 * whether the list was saved and whether the window is gone.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import { Image, StyleSheet, View } from 'react-native';

import { concluir, setLastStep } from '@/atendimento/acoesEtapas';
import { useIniciarEncaminhamento, useRascunho } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { DefaultButton } from '@/componentes/DefaultButton';
import { FolhaModal } from '@/componentes/formulario/FolhaModal';
import { Leitura } from '@/componentes/formulario/Leitura';
import { useLinhas } from '@/componentes/formulario/useLinhas';
import { useMostrar } from '@/componentes/Rolagem';
import { SeparadorSessao, TextoInformacao } from '@/componentes/secoes';
import { espacos, medidas, paleta, raios } from '@/componentes/tema';
import { useConsulta } from '@/componentes/useConsulta';
import { useFechamento } from '@/componentes/useFechamento';
import { useNavegacao } from '@/componentes/useNavegacao';
import { useOcupado } from '@/componentes/useOcupado';
import { useSaidaSemSalvar } from '@/componentes/useSaidaSemSalvar';
import type { FotoAtendimentoEncaminhamento } from '@/domain/fotoAtendimento';
import { EnumTipoEtapa as Tipo } from '@/enums';
import { getEstado } from '@/estado/estado';
import type { Rascunho } from '@/estado/rascunhos';
import { apagar, enderecoDaImagem } from '@/platform/arquivos';
import { escolherFotos, tirarFoto, type Fotografia } from '@/platform/fotos';
import { registrarErro } from '@/platform/relatorioErros';
import { getAplicFotoAtendimentoEncaminhamento } from '@/services/envio/fotosAtendimento';

/** One that has no key yet isn't stored. */
type Foto = Omit<FotoAtendimentoEncaminhamento, 'id' | 'visitaAnterior'> & { id?: number };

interface MiniaturaProps {
  caminho: string;
  /** Comes into sight as it is added. */
  nova: boolean;
  aoExcluir: () => void;
}

/**
 * Each photo is keyed by its path, so adding another doesn't mount this one again, and the effect
 * below runs once for each photo.
 */
function Miniatura({ caminho, nova, aoExcluir }: MiniaturaProps) {
  const uri = useConsulta(() => enderecoDaImagem(caminho), [], { chave: caminho });
  const lugar = useRef<View>(null);
  const mostrar = useMostrar();
  // Photos that are stored already have an id and leave the scroll position alone.
  const aparecer = useEffectEvent(() => {
    if (nova && lugar.current) mostrar(lugar.current);
  });
  useEffect(() => aparecer(), []);
  return (
    <View ref={lugar} collapsable={false} style={estilos.foto}>
      <Image accessibilityLabel="Foto" source={{ uri }} resizeMode="cover" style={estilos.imagem} />
      <DefaultButton corFundo={paleta.colors.error} onPress={aoExcluir}>
        Excluir
      </DefaultButton>
    </View>
  );
}

/**
 * Nobody waits for this, since it also runs while the window closes; a failure is reported instead
 * of being thrown.
 */
const descartar = (caminho: string): void => void apagar(caminho).catch(registrarErro);

/** The files of photos that were picked and not saved go with their draft. */
function useDescarte(fotos: () => Foto[]) {
  // Refs rather than state: the callbacks need the current value even if no render has happened
  // since it changed.
  const guardadas = useRef(false);
  const fechada = useRef(false);
  // The photos are asked for through a function, so that the list is read as it stands at closing
  // and not as it was at some earlier render.
  useFechamento(() => {
    fechada.current = true;
    if (guardadas.current) return;
    // A photo with an id is in the database, and its file is still needed there.
    for (const { id, caminhoCompleto } of fotos()) if (!id) descartar(caminhoCompleto);
  });
  return { guardadas, fechada };
}

/**
 * If the app ended right after it stored the photos, their draft is still there. It would store them again, or take
 * their files away.
 */
async function largarGuardadas(rascunho: Rascunho, guardadas: Foto[]): Promise<void> {
  // There may be no draft, or one without lines; both count as an empty list.
  const { linhas = [] } = ((await rascunho.ler()) ?? {}) as { linhas?: Foto[] };
  const caminhos = new Set(guardadas.map(({ caminhoCompleto }) => caminhoCompleto));
  // A line without an id whose path is already among the stored photos shows that the draft is
  // older than the save. One such line is enough to drop the whole draft.
  if (linhas.some(({ id, caminhoCompleto }) => !id && caminhos.has(caminhoCompleto))) await rascunho.apagar();
}

/** The photos of the work. */
export function ModalSolicitacaoFotos() {
  const { codigoSolicitacao, servico } = useIniciarEncaminhamento().encaminhamento.solicitacao;
  const rascunho = useRascunho();
  const { voltar } = useNavegacao();
  const [ocupado, executar] = useOcupado();
  const servicoDeFotos = getAplicFotoAtendimentoEncaminhamento();
  // The draft can only be checked against photos that were read, so the check comes second; it is
  // awaited before the photos are handed on.
  const ler = async () => {
    const fotos = await servicoDeFotos.recuperarFotosAtendimentoEncaminhamento(codigoSolicitacao);
    await largarGuardadas(rascunho, fotos);
    return fotos;
  };
  const lista = useLinhas<Foto>(
    ler,
    fotos => servicoDeFotos.salvarFotos(codigoSolicitacao, fotos),
    undefined,
    rascunho,
  );
  const { guardadas, fechada } = useDescarte(() => lista.estado.atual().valores.linhas);
  // A photo takes a moment until it is in the draft.
  useSaidaSemSalvar(() => ocupado && !guardadas.current);

  // Only the photo step itself is led on: another one that is open keeps what was typed into it.
  useEffect(
    () => () => {
      // Runs when the window goes away, saved or not, and reads the store at that moment, since
      // the active step may have changed while the window was open.
      const estado = getEstado();
      if (estado.getState().etapas.ActiveTypeStep === Tipo.Fotos) estado.dispatch(setLastStep());
    },
    [],
  );

  // Gallery and camera report their photos through the same callback, so one function serves both
  // buttons.
  const juntar = (obter: typeof tirarFoto) =>
    executar(async () => {
      // Numbers the photos of one pick: three of them get 0, 1 and 2.
      let codigoSequencial = 0;
      await obter(({ nome, tipo, bytes, caminho }: Fotografia) => {
        // A photo can arrive after the window has closed. The clean-up at closing has already run
        // then, so its file has to be deleted here or it would stay behind.
        if (fechada.current) return descartar(caminho);
        lista.adicionar({
          codigoSequencial: codigoSequencial++,
          codigoSolicitacao,
          nomeArquivo: nome,
          nomeTemp: nome,
          extensao: tipo,
          tamanhoKb: bytes,
          caminhoCompleto: caminho,
          sincronismo: false,
        });
      });
    });

  // A stored photo is deleted through the service by its id, an unsaved one by removing its file.
  // The draft is dropped when no unsaved photo remains, which includes an empty list.
  const excluir = (foto: Foto, posicao: number) =>
    executar(async () => {
      await (foto.id ? servicoDeFotos.excluirFoto(foto.id) : apagar(foto.caminhoCompleto));
      // Comes after the deletion, so a photo that couldn't be deleted stays in the list.
      lista.remover(posicao);
      // With nothing left to save, Android's Back needn't ask.
      if (lista.estado.atual().valores.linhas.every(({ id }) => id)) await rascunho.apagar();
    });

  const salvar = () =>
    executar(async () => {
      // Set before saving starts: if the window closes in the meantime, the clean-up must not
      // delete files that are just being stored. It also keeps the question about unsaved photos
      // from coming up during the save.
      guardadas.current = true;
      if (!(await lista.salvar())) {
        // Nothing was stored, so the files belong to the window again and go with it if it is
        // closed.
        guardadas.current = false;
        return;
      }
      // The photos wait in the database: the crew doesn't wait for the network.
      servicoDeFotos.uploadFotos(codigoSolicitacao).catch(registrarErro);
      // assembleSteps adds a photo group only under this same condition; otherwise there is no
      // step to complete.
      if (servico?.exigeFotografia) await concluir(Tipo.Fotos);
      // Closes the window only once the step is completed, so the clean-up on leaving finds the
      // steps up to date.
      voltar();
    });

  // Narrower than ocupado, which is also set while photos are picked or deleted: the sheet shows
  // that it is saving only during a save, but its save button is blocked in all these cases.
  const salvando = lista.fase === 'salvando';
  return (
    <FolhaModal
      titulo="Fotos"
      icone="image-multiple-outline"
      salvando={salvando}
      podeSalvar={!ocupado && lista.fase === 'pronto' && lista.linhas.length > 0}
      aoSalvar={salvar}
    >
      <Leitura {...lista}>
        <View style={estilos.botoes}>
          <DefaultButton style={estilos.botao} disabled={ocupado} onPress={() => void juntar(escolherFotos)}>
            Galeria
          </DefaultButton>
          <DefaultButton style={estilos.botao} disabled={ocupado} onPress={() => void juntar(tirarFoto)}>
            Camera
          </DefaultButton>
        </View>
        <SeparadorSessao title="Adicionados" />
        {lista.linhas.length === 0 && <TextoInformacao texto="Nenhuma foto adicionada." />}
        {lista.linhas.map((foto, posicao) => (
          <Miniatura
            key={foto.caminhoCompleto}
            caminho={foto.caminhoCompleto}
            nova={!foto.id}
            aoExcluir={() => void excluir(foto, posicao)}
          />
        ))}
      </Leitura>
    </FolhaModal>
  );
}

const estilos = StyleSheet.create({
  botoes: { flexDirection: 'row', gap: espacos.pequeno },
  botao: { flex: 1 },
  foto: { gap: espacos.pequeno, marginBottom: espacos.grande },
  imagem: { width: '100%', height: medidas.foto, borderRadius: raios.campo },
});
