/*
 * Turns an address into a position and two positions into routes by asking external maps services.
 * Both questions go through one private method, which adds the key and the language and, once a
 * reply is there, sends off a report of the use. Callers see one fixed message for each kind of
 * failure, whatever its cause. A failed report is only logged and never changes the answer.
 */
import { ClienteApiBase } from '@/base/clienteApi';
import { pedirExterno } from '@/base/clienteExterno';
import { unico } from '@/base/unico';
import { getAplicEmpresa } from '@/listas/empresa';
import { CHAVE_MAPAS } from '@/listas/parametrosGps';
import { lerSegredo } from '@/platform/cofre';
import { configuracao } from '@/platform/configuracao';
import type { Posicao } from '@/platform/posicao';
import { registrarErro } from '@/platform/relatorioErros';

type Servico = 'GEOCODING' | 'DIRECTIONS';

/** What the routes of a reply are drawn from. */
export interface Rotas {
  routes: {
    legs: {
      distance: { value: number; text: string };
      duration: { value: number; text: string };
      steps: { polyline: { points: string } }[];
    }[];
  }[];
}

interface Enderecos {
  results: { geometry: { location: { lat: number; lng: number } } }[];
}

class CliApiAcessoGoogle extends ClienteApiBase {
  acessoGoogleApi(Nome: string, Cnpj: string, LinkApi: Servico): Promise<unknown> {
    const data = { Nome, Cnpj, LinkApi };
    const baseURL = configuracao.usoMapas;
    // Goes to an address of its own and without the session, which is not meant for this receiver.
    return this.request({ metodo: 'POST', baseURL, url: '/api/SolicitacaoMapa', data, semSessao: true });
  }
}

/**
 * Latitude first: -23.5 and -46.6 become "-23.5,-46.6".
 */
const doisPontos = ({ latitude, longitude }: Posicao) => `${latitude},${longitude}`;

/** The maps web services, each use of which is reported to whoever pays for it. */
class AplicServicosMapas {
  private readonly uso = new CliApiAcessoGoogle();

  async carregarLocalizacaoPorEndereco(endereco: string): Promise<Posicao> {
    try {
      const { data } = await this.pedir<Enderecos>('GEOCODING', '/maps/api/geocode/json', {
        address: endereco,
        sensor: 'false',
      });
      // An address that is not found gives an empty list; reading its first entry then throws and
      // ends in the message below.
      const { lat, lng } = data.results[0].geometry.location;
      return { latitude: lat, longitude: lng };
    } catch {
      throw new Error('Não foi possivel carregar a localização através do endereço.');
    }
  }

  /** Answers the service's whole reply. */
  async tracarRotaMapsDirections(origem: Posicao, destino: Posicao) {
    try {
      // The await keeps a rejection inside this try; returning the bare promise would let it past
      // the catch.
      return await this.pedir<Rotas>('DIRECTIONS', '/maps/api/directions/json', {
        origin: doisPontos(origem),
        destination: doisPontos(destino),
        sensor: 'false',
        alternatives: 'true',
      });
    } catch {
      throw new Error('Erro ao traçar rotas, por favor contate um administrador.');
    }
  }

  private async pedir<T>(servico: Servico, caminho: string, params: Record<string, string>) {
    if (!configuracao.servicosMapas) throw new Error('No address of the maps services in this build.');
    // Read anew for each request, so a key stored later counts without a restart.
    const key = await lerSegredo(CHAVE_MAPAS);
    const resposta = await pedirExterno<T>(configuracao.servicosMapas, caminho, {
      ...params,
      language: 'pt-BR',
      key,
    });
    // Not awaited, so a slow report holds nobody up. A request that failed never gets here and is
    // not reported.
    this.informarUso(servico).catch(registrarErro);
    return resposta;
  }

  /** The answer counts, whatever becomes of the report. */
  private async informarUso(servico: Servico): Promise<void> {
    const empresa = await getAplicEmpresa().recuperar();
    // Without a company or an address for reports, the use goes unreported and no error arises.
    if (!empresa || !configuracao.usoMapas) return;
    await this.uso.acessoGoogleApi(empresa.nome, empresa.inscricao, servico);
  }
}

export const getAplicServicosMapas = unico(() => new AplicServicosMapas());
