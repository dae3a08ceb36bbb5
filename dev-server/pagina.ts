import { format } from 'date-fns';

import { EnumOperacaoEnvio } from '@/enums';

import type { Estado } from './estado';
import type { Operacao } from './fila';
import { Resposta, type Rotas } from './pedido';

const ESCAPES: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' };

const texto = (valor: unknown) => String(valor).replace(/[&<>"]/g, letra => ESCAPES[letra]);

const hora = (momento: Date) => format(momento, 'HH:mm:ss');

const legivel = (dados: string) => (dados ? JSON.stringify(JSON.parse(dados), null, 2) : '');

const linha = (celulas: unknown[]) => `<tr>${celulas.map(celula => `<td>${celula}</td>`).join('')}</tr>`;

const tabela = (titulo: string, colunas: string[], linhas: string[]) => `
<h2>${titulo} (${linhas.length})</h2>
<table><tr>${colunas.map(coluna => `<th>${coluna}</th>`).join('')}</tr>${linhas.join('')}</table>`;

const linhaOperacao = ({ recebida, unidade, processo, id, operacao, vezes, dados }: Operacao) =>
  linha([
    hora(recebida),
    unidade,
    processo || '',
    id,
    `<details><summary>${texto(EnumOperacaoEnvio.descricao[operacao])}</summary><pre>${texto(legivel(dados))}</pre></details>`,
    vezes > 1 ? `${vezes} vezes` : '',
  ]);

const pagina = ({ fila, fotos, unidadesOnline }: Estado) => `<!doctype html>
<html lang="pt-BR">
<meta charset="utf-8">
<title>Central de operação</title>
<style>
  body { font: 15px system-ui; margin: 2em auto; max-width: 60em; padding: 0 1em }
  table { border-collapse: collapse; width: 100% }
  th, td { border-bottom: 1px solid #ccc; padding: .3em .6em; text-align: left; vertical-align: top }
  pre { overflow-x: auto; white-space: pre-wrap }
</style>
<h1>Central de operação</h1>
${tabela(
  'Operações recebidas',
  ['Hora', 'Unidade', 'Processo', 'Id', 'Operação', ''],
  [...fila.values()].reverse().map(linhaOperacao),
)}
${tabela(
  'Fotos',
  ['Solicitação', 'Nº', 'Arquivo', 'Bytes'],
  fotos.map(foto =>
    linha([foto.codigoSolicitacao, foto.codigoSequencial, texto(foto.nomeArquivo), foto.bytes]),
  ),
)}
${tabela(
  'Unidades móveis',
  ['Unidade', 'Vista às'],
  [...unidadesOnline].map(([unidade, momento]) => linha([unidade, hora(momento)])),
)}
<script>setInterval(() => document.querySelector('[open]') || location.reload(), 5000)</script>
</html>`;

/** What the crews have sent, for whoever watches in a browser. */
export const rotaPagina: Rotas = {
  'GET /': (_, estado) => new Resposta(200, 'text/html', pagina(estado)),
};
