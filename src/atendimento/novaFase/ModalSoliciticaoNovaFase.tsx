import { StyleSheet, View } from 'react-native';

import { useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { itensDe, lista } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { FolhaModal } from '@/componentes/formulario/FolhaModal';
import { Formulario } from '@/componentes/formulario/Formulario';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import { espacos, paleta, raios, tamanhos } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';
import { useNavegacao } from '@/componentes/useNavegacao';
import { EnumFase, EnumQuantidadeFases } from '@/enums';
import { fasesPossiveis } from '@/map/equipamentos';

import { getAplicNovaFaseSolictacao } from './novaFase';

interface NovaFase {
  novaFase: EnumFase | null;
}

const { Monofasico, Bifasico, Trifasico } = EnumQuantidadeFases;
const QUANTIDADES = [undefined, Monofasico, Bifasico, Trifasico] as const;

const camposDe = (atual: string): Campos<NovaFase> => ({
  novaFase: lista(
    'Nova fase',
    {
      items: itensDe(fasesPossiveis(atual).filter(fase => fase.length === atual.length)),
      placeholder: 'Selecione a nova fase',
    },
    { erro: '' },
  ),
});

/** The phases of the consumer unit, after the crew has changed them. Their number stays. */
export function ModalSoliciticaoNovaFase() {
  const { id, uc } = useIniciarEncaminhamento().encaminhamento.solicitacao;
  const { voltar } = useNavegacao();
  const atual = uc?.fase ?? '';
  const quantidade = QUANTIDADES[atual.length];
  const form = useFormulario<NovaFase, { novaFase: EnumFase }>(
    camposDe(atual),
    () => getAplicNovaFaseSolictacao().ler(id),
    novaFase => getAplicNovaFaseSolictacao().gravar(id, novaFase),
  );
  const salvar = async () => {
    if (await form.salvar()) voltar();
  };
  return (
    <FolhaModal
      titulo="Informar Nova Fase"
      icone="lightning-bolt-circle"
      salvando={form.fase === 'salvando'}
      podeSalvar={Boolean(form.valores.novaFase)}
      aoSalvar={salvar}
    >
      <View style={estilos.atual}>
        <View style={estilos.textos}>
          <Texto>Fase atual</Texto>
          {quantidade !== undefined && <Texto>{EnumQuantidadeFases.descricao[quantidade]}</Texto>}
        </View>
        <Texto tamanhoFonte={tamanhos.fonte.titulo}>{atual}</Texto>
      </View>
      <Formulario {...form} />
    </FolhaModal>
  );
}

const estilos = StyleSheet.create({
  atual: {
    flexDirection: 'row',
    alignItems: 'center',
    marginBottom: espacos.medio,
    padding: espacos.medio,
    borderRadius: raios.campo,
    backgroundColor: paleta.colors.onSurface,
  },
  textos: { flex: 1 },
});
