import { format } from 'date-fns';

import { EnumOperacaoEnvio } from '@/enums';

import type { Despacho } from './encaminhamentos';
import type { Estado } from './estado';
import type { Operacao } from './fila';
import { Recusa, Resposta, type Rotas } from './pedido';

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

const documento = (titulo: string, corpo: string) => `<!doctype html>
<html lang="pt-BR">
<meta charset="utf-8">
<title>${titulo}</title>
<style>
  body { font: 15px system-ui; margin: 2em auto; max-width: 60em; padding: 0 1em }
  table { border-collapse: collapse; width: 100% }
  th, td { border-bottom: 1px solid #ccc; padding: .3em .6em; text-align: left; vertical-align: top }
  pre { overflow-x: auto; white-space: pre-wrap }
  figure { display: inline-block; margin: 0 1em 1em 0 }
  img { display: block; max-height: 20em; max-width: 100% }
</style>
<h1>${titulo}</h1>
${corpo}
<script>setInterval(() => document.querySelector('[open]') || location.reload(), 5000)</script>
</html>`;

const COLUNAS = ['Hora', 'Unidade', 'Processo', 'Id', 'Operação', ''];

const codigoDe = ({ encaminhamento }: Despacho) => encaminhamento.codigoEncaminhamento;

const central = ({ fila, fotos, unidadesOnline, despachos }: Estado) =>
  documento(
    'Central de operação',
    [
      tabela('Operações recebidas', COLUNAS, [...fila.values()].reverse().map(linhaOperacao)),
      tabela(
        'Ordens',
        ['Ordem', 'Processo', 'Serviço'],
        despachos.map(despacho =>
          linha([
            `<a href="/ordem?codigo=${codigoDe(despacho)}">${codigoDe(despacho)}</a>`,
            texto(despacho.solicitacao?.codigoProcessoVisual ?? ''),
            texto(despacho.solicitacao?.descricao ?? ''),
          ]),
        ),
      ),
      tabela(
        'Fotos',
        ['Solicitação', 'Nº', 'Arquivo', 'Bytes'],
        fotos.map(foto =>
          linha([foto.codigoSolicitacao, foto.codigoSequencial, texto(foto.nomeArquivo), foto.bytes]),
        ),
      ),
      tabela(
        'Unidades móveis',
        ['Unidade', 'Vista às'],
        [...unidadesOnline].map(([unidade, momento]) => linha([unidade, hora(momento)])),
      ),
    ].join(''),
  );

/** "kmPartida" as "Km partida". */
const legenda = (chave: string) => {
  const palavras = chave.replace(/([a-z])([A-Z])/g, '$1 $2').toLowerCase();
  return palavras[0].toUpperCase() + palavras.slice(1);
};

/** Any value of a report, lists and parts of it as tables of their own. */
function valorLegivel(valor: unknown): string {
  if (Array.isArray(valor)) return valor.map(valorLegivel).join('') || '–';
  if (typeof valor !== 'object' || valor === null) return texto(valor ?? '–');
  const linhas = Object.entries(valor).map(([chave, v]) => linha([legenda(chave), valorLegivel(v)]));
  return `<table>${linhas.join('')}</table>`;
}

const CONCLUSOES: EnumOperacaoEnvio[] = [
  EnumOperacaoEnvio.ConclusaoSolicitacao,
  EnumOperacaoEnvio.SolicitacaoEquipeAuxiliar,
];

const CODIGO_DA_ORDEM = /"codigoEncaminhamento(?:Um)?":(\d+)/i;

/** What arrived of one order, step by step, and its report in the end. */
function ordem({ fila, fotos, despachos }: Estado, codigo: number) {
  const solicitacao = despachos.find(despacho => codigoDe(despacho) === codigo)?.solicitacao;
  if (!solicitacao) throw new Recusa('Ordem desconhecida.', 404);
  const operacoes = [...fila.values()]
    .filter(({ processo, dados }) => {
      const outra = CODIGO_DA_ORDEM.exec(dados)?.[1];
      return processo === solicitacao.codigoProcesso && (!outra || Number(outra) === codigo);
    })
    .sort((a, b) => a.id - b.id);
  const conclusao = operacoes.findLast(({ operacao }) => CONCLUSOES.includes(operacao));
  const imagens = fotos
    .filter(({ codigoSolicitacao }) => codigoSolicitacao === solicitacao.codigoSolicitacao)
    .map(({ nomeArquivo, conteudo }) => {
      const dados = Buffer.from(conteudo, 'latin1').toString('base64');
      return `<figure><img alt="" src="data:image/jpeg;base64,${dados}"><figcaption>${texto(nomeArquivo)}</figcaption></figure>`;
    });
  return documento(
    `Ordem ${codigo}, processo ${texto(solicitacao.codigoProcessoVisual)}`,
    [
      tabela('Recebido', COLUNAS, operacoes.map(linhaOperacao)),
      `<h2>Conclusão</h2>${conclusao ? valorLegivel(JSON.parse(conclusao.dados)) : 'Ainda não chegou.'}`,
      `<h2>Fotos (${imagens.length})</h2>${imagens.join('')}`,
    ].join(''),
  );
}

/** What the crews have sent, for whoever watches in a browser. */
export const rotaPagina: Rotas = {
  'GET /': (_, estado) => new Resposta(200, 'text/html', central(estado)),
  'GET /ordem': ({ consulta }, estado) =>
    new Resposta(200, 'text/html', ordem(estado, Number(consulta.get('codigo')))),
};
