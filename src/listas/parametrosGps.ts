/*
 * Stores the GPS parameters and sends the maps key that comes in the same reply to the credential
 * store. The override first lets the base class save the table through campos, then handles the
 * key by itself.
 */
import { Entity } from 'typeorm';

import { inteiro, logico, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import { RepParametrosBase } from '@/base/repositorios';
import { simNaoDe, type CamposDaResposta, type Linha } from '@/base/resposta';
import { unico } from '@/base/unico';
import { gravarSegredo } from '@/platform/cofre';

import { AplicParametrosServidor } from './parametrosServidor';

@Entity({ name: 'PARAMETROS_GPS' })
export class ParametrosGps extends EntidadeBase {
  @logico('UTILIZA_GPS', { default: 0 }) utilizaGPS!: boolean;
  @inteiro('DISTANCIA_COLETA_COORDENADAS', { default: 1 }) distanciaColetaCoordenadas!: number;
  @inteiro('TEMPO_ATUALIZACAO_COORDENADAS', { default: 1 }) tempoAtualizacaoCoordenadas!: number;
  @inteiro('ZONA_DATUM', { default: 0 }) zonaDatum!: number;
  @texto('KEY_GOOGLE_API', undefined, { default: '' }) keyGoogleApi!: string;
}

/** Entry of the protected credential store with the key of the maps web services. */
export const CHAVE_MAPAS = 'googleApiKey';

/**
 * keyGoogleApi has no entry here; adding one would write the key to the table.
 */
const campos: CamposDaResposta<ParametrosGps> = {
  utilizaGPS: simNaoDe('utilizaGps'),
  distanciaColetaCoordenadas: 'distanciaColetaCoordenadas',
  tempoAtualizacaoCoordenadas: 'tempoAtualizacaoCoordenadas',
  zonaDatum: 'zonaDatum',
};

export class AplicParametrosGps extends AplicParametrosServidor<ParametrosGps> {
  /** The maps key is a credential: the table doesn't hold it. */
  override async sincronizar(parametros: Linha): Promise<void> {
    // Saved first: if this fails, the error leaves the method and the stored key stays unchanged.
    await super.sincronizar(parametros);
    // A missing or null key keeps the entry already stored. The property read here is the reply's
    // name, independent of CHAVE_MAPAS, though both are spelled alike today.
    if (typeof parametros.googleApiKey === 'string') {
      await gravarSegredo(CHAVE_MAPAS, parametros.googleApiKey);
    }
  }
}

export const getAplicParametrosGps = unico(
  () => new AplicParametrosGps(new RepParametrosBase(ParametrosGps), campos),
);
