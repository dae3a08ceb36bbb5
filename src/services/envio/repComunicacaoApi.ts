import { And, In, MoreThan, Not, Raw, type FindManyOptions, type FindOptionsWhere } from 'typeorm';

import { qtdRegistrosPagina } from '@/base/pesquisa';
import { RepCadBase, type Criterio } from '@/base/repositorios';
import type { ComunicacaoApi } from '@/domain/comunicacaoApi';
import { EnumSituacaoEnvio } from '@/enums';

type Condicao = FindOptionsWhere<ComunicacaoApi>;
type Ordem = FindManyOptions<ComunicacaoApi>['order'];

/** What the user typed, or conditions of which a row must meet one. */
export type FiltroComunicacao = string | Condicao[];

const { Pendente, Enviado, Erro, Ignorado } = EnumSituacaoEnvio;
const TABELA = 'LOG_COMUNICACAO_ENVIO_API';
const PENDENTE: Condicao = { situacao: Pendente };
const EM_ERRO: Condicao = { situacao: Erro };

/** A process shows its failure first. */
const POR_PROCESSO: Ordem = { processo: 'ASC', situacao: 'DESC', id: 'ASC' };

const contem = (texto: string) =>
  Raw(coluna => `CAST(${coluna} AS TEXT) LIKE :texto`, { texto: `%${texto}%` });

/** What was typed may be no number at all. */
const escritoComo = (texto: string) => Raw(coluna => `CAST(${coluna} AS TEXT) = :texto`, { texto });

const semErroNoProcesso = () =>
  Raw(coluna => `${coluna} NOT IN (SELECT PROCESSO FROM ${TABELA} WHERE SITUACAO = ${Erro})`);

export class RepComunicacaoApi extends RepCadBase<ComunicacaoApi> {
  /** The processes, without 0, that wait for the crew to look at a failure. */
  async recuperarProcessosErro(): Promise<number[]> {
    const linhas = await this.recuperar({
      select: { id: true, processo: true },
      where: { ...EM_ERRO, processo: Not(0) },
    });
    return linhas.map(({ processo }) => processo as number);
  }

  existePendentes(menos: number[]): Promise<boolean> {
    return this.existe({ where: { ...PENDENTE, processo: Not(In(menos)) } });
  }

  recuperarProcessar(menos: number[]): Promise<ComunicacaoApi[]> {
    return this.recuperar({ where: { ...PENDENTE, processo: Not(In(menos)) }, order: { id: 'ASC' } });
  }

  existeErros(): Promise<boolean> {
    return this.existe({ where: EM_ERRO });
  }

  recuperarProcessarErro(): Promise<ComunicacaoApi[]> {
    return this.recuperar({ where: EM_ERRO, order: { id: 'ASC' } });
  }

  async qtdePendentes(): Promise<number> {
    await this.pronto();
    return this.rep.countBy(PENDENTE);
  }

  recuperarPorProcesso(processo: number): Promise<ComunicacaoApi[]> {
    return this.recuperar({ where: { processo }, order: { id: 'ASC' } });
  }

  deletarPorProcesso(processo: number): Promise<void> {
    return this.remover({ processo });
  }

  /**
   * The server knows an operation by its number, and the database would give the number of a deleted row to the
   * next one. So the row stays, emptied and in no process, where nothing lists or sends it.
   */
  override remover(criterio: Criterio<ComunicacaoApi>): Promise<void> {
    return this.atualizar(criterio, { situacao: Ignorado, processo: null, dados: null });
  }

  /** Not before an operation of the process that still waits, even if the device's clock was set back. */
  async momentoDeEntrada(processo: number): Promise<Date> {
    const ultima = await this.recuperarUm({
      select: { id: true, dataEntrada: true },
      where: { processo, situacao: Not(Enviado) },
      order: { dataEntrada: 'DESC' },
    });
    return new Date(Math.max(Date.now(), ultima?.dataEntrada.getTime() ?? 0));
  }

  /** All rows or none. One that was deleted meanwhile stays so. */
  atualizarLinhas(linhas: ComunicacaoApi[], valores: Partial<ComunicacaoApi>): Promise<void> {
    return this.atualizar({ id: In(linhas.map(linha => linha.id)), situacao: Not(Ignorado) }, valores);
  }

  recuperarTodosProcessos(pagina: number, filtro: FiltroComunicacao): Promise<ComunicacaoApi[]> {
    if (typeof filtro !== 'string') return this.pagina(pagina, { processo: Not(0) }, filtro);
    return this.pagina(pagina, { processo: And(MoreThan(0), contem(filtro)) });
  }

  recuperarPendentes(pagina: number, filtro: FiltroComunicacao): Promise<ComunicacaoApi[]> {
    if (typeof filtro !== 'string') return this.pagina(pagina, PENDENTE, filtro);
    return this.pagina(pagina, { ...PENDENTE, processo: And(semErroNoProcesso(), contem(filtro)) });
  }

  recuperarEmErro(pagina = 1, filtro: Condicao[] = []): Promise<ComunicacaoApi[]> {
    return this.pagina(pagina, EM_ERRO, filtro);
  }

  recuperarOperacoesEmErro(pagina: number, filtro: FiltroComunicacao): Promise<ComunicacaoApi[]> {
    const ordem: Ordem = { processo: 'ASC', identificacao: 'DESC', id: 'ASC' };
    if (typeof filtro !== 'string') return this.pagina(pagina, EM_ERRO, filtro, ordem);
    return this.pagina(pagina, { ...EM_ERRO, processo: contem(filtro) }, [], ordem);
  }

  /** Operations without a process are looked up by the record they are about. */
  recuperarOperacoesSemProcesso(pagina: number, filtro: FiltroComunicacao): Promise<ComunicacaoApi[]> {
    if (typeof filtro !== 'string') return this.pagina(pagina, { processo: 0 }, filtro);
    return this.pagina(pagina, { processo: 0 }, filtro ? [{ identificacao: escritoComo(filtro) }] : []);
  }

  private async pagina(pagina: number, base: Condicao, alternativas: Condicao[] = [], ordem = POR_PROCESSO) {
    await this.pronto();
    const consulta = this.rep.createQueryBuilder('c').setFindOptions({ order: ordem }).where(base);
    if (alternativas.length) consulta.andWhere(alternativas);
    return consulta
      .skip(qtdRegistrosPagina * (pagina - 1))
      .take(qtdRegistrosPagina)
      .getMany();
  }
}
