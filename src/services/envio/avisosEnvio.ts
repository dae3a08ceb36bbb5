import { subWeeks } from 'date-fns';
import { MoreThan } from 'typeorm';

import { avisarUmaVez, type Aviso } from '@/base/avisos';
import { mensagemDe } from '@/base/falhas';
import { EnumSituacaoEnvio, EnumTipoDialogo } from '@/enums';
import { armazenamento } from '@/platform/armazenamento';
import { registrarErro } from '@/platform/relatorioErros';

import type { RepComunicacaoApi } from './repComunicacaoApi';

/** When the crew last confirmed that it had read what was refused. */
const CHAVE = 'envio/recusasLidas';
const GRUPO = 'envio/recusas';
const O_QUE_FAZER = 'Reenvie em "Logs Comunicação", aba "Erro".';

const comProblema = (mensagem: string): Aviso => ({
  tipo: EnumTipoDialogo.Atencao,
  titulo: 'Envio com problema',
  mensagem,
});

const descrever = (processo: number | null, motivo: string | null) =>
  `${processo ? `Processo ${processo}` : 'Operações sem processo'}: ${motivo}`;

/** For a report that the server has failed at again and again. */
export const avisarDemora = (processo: number, falha: unknown): void =>
  avisarUmaVez(mensagemDe(falha), comProblema(descrever(processo, mensagemDe(falha))));

/** For runs that nobody has asked for: each of them would tell the same within seconds. */
export const avisarFalhaDoAparelho = (falha: unknown): void =>
  avisarUmaVez(mensagemDe(falha), comProblema(mensagemDe(falha)));

const confirmarLeitura = () => armazenamento.setItem(CHAVE, String(Date.now())).catch(registrarErro);

/** What the crew had known of for a week may be refused for good. After a clock was set back nobody knows. */
async function ultimaConhecida(): Promise<Date> {
  const lidas = Number(await armazenamento.getItem(CHAVE));
  return subWeeks(lidas > Date.now() ? 0 : lidas, 1);
}

/** All that the office has refused and that waits for the crew, in one notice. */
export async function recuperarRecusas(rep: RepComunicacaoApi): Promise<Aviso | undefined> {
  const linhas = await rep.recuperar({
    select: { id: true, processo: true, erro: true },
    where: { situacao: EnumSituacaoEnvio.Erro, dataUltimaTentativa: MoreThan(await ultimaConhecida()) },
    order: { id: 'ASC' },
  });
  if (!linhas.length) return undefined;
  const motivos = new Set(linhas.map(({ processo, erro }) => descrever(processo, erro)));
  return {
    ...comProblema([...motivos, O_QUE_FAZER].join('\n')),
    grupo: GRUPO,
    acaoPrincipal: { descricao: 'Ok', acao: confirmarLeitura },
  };
}
