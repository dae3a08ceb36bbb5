/*
 * Signs users in and checks the token of later requests. The token route opens a session in
 * estado.sessoes under a random access token, and autorizar finds it there again by the Bearer
 * header. Failed sign-ins return a 400 answer, while autorizar throws a Recusa with 401.
 */
import { randomBytes } from 'node:crypto';

import { usuarios } from './dados/usuarios';
import type { Estado, Sessao } from './estado';
import { Recusa, Resposta, unidadeDoPedido, type Pedido, type Rotas } from './pedido';

/** Seconds that an access token lives. */
const VALIDADE = 3600;

const recusarToken = (descricao: string) =>
  new Resposta(
    400,
    'application/json',
    JSON.stringify({ error: 'invalid_grant', error_description: descricao }),
  );

/**
 * A renewal passes the old session in, so its user and other fields carry over and only expira is
 * set anew. The map holds milliseconds, the answer seconds.
 */
function abrirSessao(sessao: Omit<Sessao, 'expira'>, estado: Estado) {
  const accessToken = randomBytes(32).toString('hex');
  estado.sessoes.set(accessToken, { ...sessao, expira: Date.now() + VALIDADE * 1000 });
  return { accessToken, expiresIn: VALIDADE, refreshToken: randomBytes(32).toString('hex') };
}

interface Credenciais {
  GrantType: string;
  Usuario: string;
  Senha: string;
  RefreshToken: string;
  StringConexao: string;
}

function entrar({ Usuario, Senha }: Credenciais, estado: Estado) {
  const conhecido = usuarios.find(({ usuario, senha }) => usuario === Usuario && senha === Senha);
  if (!conhecido) return recusarToken('Usuário ou senha inválidos.');
  return abrirSessao({ usuario: conhecido.registro.codigoUsuario }, estado);
}

/** The app renews with its access token, which may have expired meanwhile. */
function renovar({ RefreshToken }: Credenciais, estado: Estado) {
  // Expired sessions are still found, because autorizar refuses them without deleting them.
  const sessao = estado.sessoes.get(RefreshToken);
  return sessao ? abrirSessao(sessao, estado) : recusarToken('Sessão inválida. Entre novamente.');
}

/** Answers with the session, or refuses the request as the back office does. */
export function autorizar(pedido: Pedido, estado: Estado): Sessao {
  // A missing header, or one of another form, ends in the same 401 as an unknown token.
  const token = /^Bearer (.+)$/.exec(pedido.cabecalhos.authorization ?? '')?.[1];
  const sessao = estado.sessoes.get(token ?? '');
  if (!sessao) throw new Recusa('A autorização foi negada para esta solicitação.', 401);
  if (sessao.expira <= Date.now()) throw new Recusa('A sessão expirou.', 401);
  // A device is told its unit before it asks for any order.
  if (!unidadeDoPedido(pedido)) sessao.vazio = true;
  return sessao;
}

export const rotasAbertas: Rotas = {
  'GET /v1/QovSistemas/RecuperarConfiguracoesSistema': (_, { stringsConexao }) => ({
    connectionString: stringsConexao[0],
  }),

  'POST /Autenticacao/Token': ({ corpo }, estado) => {
    const credenciais = corpo as Credenciais;
    // Checked before the credentials: the app must send back a connection string that this server
    // knows, such as the one from RecuperarConfiguracoesSistema.
    if (!estado.stringsConexao.includes(credenciais.StringConexao)) {
      return recusarToken('Sistema não configurado.');
    }
    if (credenciais.GrantType === 'password') return entrar(credenciais, estado);
    if (credenciais.GrantType === 'refresh_token') return renovar(credenciais, estado);
    return recusarToken('Tipo de autenticação não suportado.');
  },
};
