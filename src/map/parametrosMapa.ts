import { casoTrueSimString } from '@/base/conversoes';
import { unico } from '@/base/unico';
import { EnumTipoMapa } from '@/enums';

import { getDatabaseMapa } from './databaseMapa';

/** The layers of the map, and the columns of their switches. */
const CAMADAS = {
  exibirPoste: 'exibir_poste',
  exibirConsumidor: 'exibir_consumidor',
  exibirRedePrimaria: 'exibir_rede_primaria',
  exibirRedeSecundaria: 'exibir_rede_secundaria',
  exibirTransformador: 'exibir_transformador',
  exibirSeccionador: 'exibir_seccionador',
  exibirCapacitor: 'exibir_capacitor',
  exibirRegulador: 'exibir_regulador',
};
type Camada = keyof typeof CAMADAS;

/** Without settings every layer shows. */
export const TODAS_AS_CAMADAS = Object.fromEntries(
  Object.keys(CAMADAS).map(camada => [camada, true]),
) as Record<Camada, boolean>;

/** How the crew wants to see the map. */
export interface ParametrosMapa extends Record<Camada, boolean> {
  tipoMapa: EnumTipoMapa;
  zoomAberturaMapa: number;
  /** How late the primary network shows, from 0 to 100. */
  zoomRedePrimaria: number;
}

const camadas = Object.entries(CAMADAS) as [Camada, string][];

/** Where the file says nothing of it. */
const ZOOM_DE_ABERTURA = 18;

/** Columns that the file insists on and the app has no use for. */
const SEM_USO = ['exibir_botao_posicao_atual', 'exibir_topografia', 'exibir_mapa_web', 'exibir_servicos'];

/** The settings lie in the file of the map, and go with it when it is replaced. */
export class AplicParametrosMapa {
  async recuperarUltimaLinha(): Promise<ParametrosMapa | null> {
    const lidas = camadas.map(([campo, coluna]) => `${coluna} AS ${campo}`);
    const [linha] = await getDatabaseMapa().consultar<Omit<ParametrosMapa, Camada> & Record<Camada, string>>(
      `SELECT tipo_mapa AS tipoMapa, ifnull(zoom_abertura_mapa, ${ZOOM_DE_ABERTURA}) AS zoomAberturaMapa,
        zoom_rede_primaria AS zoomRedePrimaria, ${lidas.join(', ')} FROM parametros_mapa ORDER BY id DESC LIMIT 1`,
    );
    if (!linha) return null;
    const ligadas = Object.fromEntries(camadas.map(([campo]) => [campo, linha[campo] === 'S']));
    return { ...linha, ...(ligadas as Record<Camada, boolean>) };
  }

  /** Adds a row, which is the one that counts from now on. */
  async salvar(parametros: ParametrosMapa): Promise<void> {
    const agora = new Date().toISOString();
    const valores = {
      tipo_mapa: parametros.tipoMapa,
      zoom_abertura_mapa: parametros.zoomAberturaMapa,
      zoom_rede_primaria: parametros.zoomRedePrimaria,
      data_ultima_sincronizacao: agora,
      data_ultima_sincronizacaot: agora,
      ...Object.fromEntries(SEM_USO.map(coluna => [coluna, 'S'])),
      ...Object.fromEntries(camadas.map(([campo, coluna]) => [coluna, casoTrueSimString(parametros[campo])])),
    };
    const colunas = Object.keys(valores);
    await getDatabaseMapa().consultar(
      `INSERT INTO parametros_mapa (id, idparam, ${colunas})
        SELECT ifnull(max(id), 0) + 1, ifnull(max(idparam), 0) + 1, ${colunas.map(() => '?')} FROM parametros_mapa`,
      Object.values(valores),
    );
  }
}

export const getAplicParametrosMapa = unico(() => new AplicParametrosMapa());
