/*
 * Edits the device's server and unit together with the user's alert preferences in one form. `ler`
 * merges both sources into the form's values, and saving passes the server part to `configurar`
 * with the preferences as a callback. The two sound switches are kept opposite both on reading and
 * on each change. A successful save leaves the screen.
 */
import { StyleSheet, View } from 'react-native';

import { SearchFieldUM } from '@/componentes/campos/listas';
import { DefaultButton } from '@/componentes/DefaultButton';
import { busca, chave, oculto, opcao } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { Formulario } from '@/componentes/formulario/Formulario';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import { Rolagem } from '@/componentes/Rolagem';
import { espacos } from '@/componentes/tema';
import { useNavegacao } from '@/componentes/useNavegacao';
import type { UsuarioConfigs } from '@/domain/usuarios';
import { EnumDestaqueSolicitacao, EnumFrequenciaSom } from '@/enums';
import { AlarmModule } from '@/platform/notificacoes';
import { getAplicConfigCentralSolicitacoes } from '@/services/acesso/configCentral';
import { getAplicUsuarioConfigs } from '@/services/acesso/usuarioConfigs';
import { SolicitacoesHelper } from '@/services/preferenciasFila';

import { administrador, erro, INTERVALO_SINCRONIZACAO, lerServidor, urlApi, type Servidor } from './servidor';

interface Gerais extends Servidor {
  idUsuario: number;
  manterConectado: boolean;
  /** One of the two sounds is always on. */
  emitirSom: boolean;
  emitirSomEmergencial: boolean;
  frequenciaSom: EnumFrequenciaSom | null;
  destaque: EnumDestaqueSolicitacao | null;
}

/** The frequency can't be emptied. */
type Registro = Gerais & Pick<UsuarioConfigs, 'frequenciaSom'>;

/**
 * The unit can be edited only while `administrador` is set. `idUsuario` and `manterConectado` have
 * no visible control; they are carried through the form because saving the preferences needs them.
 */
const campos: Campos<Gerais> = {
  urlApi,
  idUnidadeMovel: busca(SearchFieldUM, { erro, editavel: valores => valores.administrador }),
  administrador,
  idUsuario: oculto(0),
  manterConectado: oculto(true),
  emitirSom: chave('Emitir som ao identificar nova solicitação', {
    secao: 'Alertas sonoros',
    // Returns the change for the other switch: turning this one on turns the emergency one off,
    // and turning it off turns that one on.
    aoMudar: ligado => ({ emitirSomEmergencial: !ligado }),
  }),
  emitirSomEmergencial: chave('Emitir som para solicitações emergenciais', {
    aoMudar: ligado => ({ emitirSom: !ligado }),
  }),
  frequenciaSom: opcao(
    'Frequência do som',
    EnumFrequenciaSom,
    { editavel: ({ emitirSomEmergencial }) => !emitirSomEmergencial },
    { required: true },
  ),
  destaque: opcao(
    'Informação de destaque',
    EnumDestaqueSolicitacao,
    { secao: 'Destaque solicitação' },
    { required: true },
  ),
};

async function ler() {
  const { usuario, ...servidor } = await lerServidor();
  const { emitirSom, emitirSomEmergencial, frequenciaSom, manterConectado } =
    usuario?.configs ?? ({} as Partial<UsuarioConfigs>);
  // Equal flags, both missing or both set, say nothing about the choice, and the form then starts
  // with the general sound on and the emergency one off. With only the emergency flag set,
  // `indefinido` is false and the stored pair is kept. A missing frequency becomes one minute.
  const indefinido = Boolean(emitirSom) === Boolean(emitirSomEmergencial);
  return {
    ...servidor,
    idUsuario: usuario?.id,
    manterConectado,
    emitirSom: indefinido || emitirSom,
    emitirSomEmergencial: !indefinido && emitirSomEmergencial,
    frequenciaSom: (frequenciaSom || EnumFrequenciaSom.CadaUmMinuto) as EnumFrequenciaSom,
    destaque: SolicitacoesHelper.getSolicitacoesInformacaoDestaque() || null,
  };
}

/**
 * The order counts: if storing the configuration fails, the highlight and the alarm are left as
 * they were. An empty highlight is skipped, so the earlier one stays.
 */
async function salvarPreferencias({ idUsuario: id, destaque, ...valores }: Registro): Promise<void> {
  const { emitirSom, emitirSomEmergencial, frequenciaSom, manterConectado } = valores;
  const configs = { id, emitirSom, emitirSomEmergencial, frequenciaSom, manterConectado };
  await getAplicUsuarioConfigs().salvarConfiguracoes(configs);
  if (destaque) SolicitacoesHelper.setSolicitacoesInformacaoDestaque(destaque);
  AlarmModule.cancelAlarm();
}

/** The server and the unit of this device, and how it calls the crew. */
export function ConfiguracoesGerais() {
  const { voltar } = useNavegacao();
  // The preferences go in as a callback, so `configurar` decides when they are written, not this
  // screen.
  const form = useFormulario(campos, ler, (valores: Registro) =>
    getAplicConfigCentralSolicitacoes().configurar(
      valores.urlApi,
      valores.idUnidadeMovel,
      INTERVALO_SINCRONIZACAO,
      () => salvarPreferencias(valores),
    ),
  );
  const salvar = async () => {
    // A save that doesn't succeed keeps the screen open with what was typed.
    if (await form.salvar()) voltar();
  };
  return (
    <Rolagem contentContainerStyle={estilos.conteudo}>
      <Formulario {...form} />
      <View style={estilos.botao}>
        <DefaultButton loading={form.fase === 'salvando'} disabled={form.fase !== 'pronto'} onPress={salvar}>
          SALVAR
        </DefaultButton>
      </View>
    </Rolagem>
  );
}

/**
 * The button sits at the right, below the fields and inside the same scroll.
 */
const estilos = StyleSheet.create({
  conteudo: { padding: espacos.pagina },
  botao: { alignItems: 'flex-end', marginTop: espacos.grande },
});
