/*
 * Answers what a device asks about itself: its user's record, its unit's sign of life, whether a
 * newer version exists, and the installer in blocks.
 */
import { emBlocos } from './blocos';
import { usuarios } from './dados/usuarios';
import { unidadeDoPedido, type Rotas } from './pedido';

export const rotasAparelho: Rotas = {
  'GET /QovUsuarios/Usuario': pedido =>
    usuarios.find(({ registro }) => registro.codigoUsuario === pedido.sessao?.usuario)?.registro,

  'POST /v1/UnidadesMoveis/AtualizarUmOnline': (pedido, estado) => {
    // A later call replaces the time, so only the latest one of each unit remains.
    estado.unidadesOnline.set(unidadeDoPedido(pedido), new Date());
  },

  'POST /v1/ControleVersao/ValidarVersaoNecessaria': (_, estado) => ({ atualizar: estado.haVersaoNova }),

  ...emBlocos(estado => estado.instalador(), {
    quantos: '/v1/ControleVersao/VerificarTamanhoOffsetArquivo',
    bloco: '/v1/ControleVersao/DownloadInstalador',
    tamanho: '/v1/ControleVersao/RecuperarTamanhoArquivo',
    sequencia: 'arrayOffSet',
  }),
};
