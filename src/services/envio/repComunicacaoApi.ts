import { And, In, MoreThan, Not, Raw, type FindManyOptions, type FindOptionsWhere } from 'typeorm';

import { contem, qtdRegistrosPagina } from '@/base/pesquisa';
import { RepCadBase, type Criterio } from '@/base/repositorios';
import type { ComunicacaoApi } from '@/domain/comunicacaoApi';
import { EnumSituacaoEnvio } from '@/enums';

type Condicao = FindOptionsWhere<ComunicacaoApi>;
type Ordem = FindManyOptions<ComunicacaoApi>['order'];

/** What the user typed, or conditions of which a row must meet one. */
export type FiltroComunicacao = string | Condicao[];

const { Pendente, Erro, Ignorado } = EnumSituacaoEnvio;
const TABELA = 'LOG_COMUNICACAO_ENVIO_API';
const PENDENTE: Condicao = { situacao: Pendente };
const EM_ERRO: Condicao = { situacao: Erro };

/** A process shows its failure first. */
const POR_PROCESSO: Ordem = { processo: 'ASC', situacao: 'DESC', id: 'ASC' };

/** The database reads the text as a number. What was typed may be none at all. */
const igualAoNumero = (texto: string) => Raw(coluna => `${coluna} = :texto`, { texto });

const semErroNoProcesso = () =>
  Raw(coluna => `${coluna} NOT IN (SELECT PROCESSO FROM ${TABELA} WHERE SITUACAO = ${Erro})`);

export class RepComunicacaoApi extends RepCadBase<ComunicacaoApi> {
  /**
   * The processes that have something to send again or, with `pendentes`, for the first time: a failure holds up the
   * later operations of its process, but not those that belong to none. In the order of their first operations.
   */
  async recuperarProcessos(pendentes: boolean): Promise<number[]> {
    const livres = [0, semErroNoProcesso()].map(processo => ({ ...PENDENTE, processo }));
    const linhas = await this.recuperar({
      select: { id: true, processo: true },
      where: pendentes ? livres : EM_ERRO,
      order: { id: 'ASC' },
    });
    return [...new Set(linhas.map(({ processo }) => processo ?? 0))];
  }

  /** In the order of entry, whatever the device's clock has done meanwhile. */
  recuperarNaoEnviadas(processo: number): Promise<ComunicacaoApi[]> {
    return this.recuperar({ where: { processo, situacao: In([Pendente, Erro]) }, order: { id: 'ASC' } });
  }

  recuperarPorProcesso(processo: number): Promise<ComunicacaoApi[]> {
    return this.recuperar({ where: { processo }, order: { id: 'ASC' } });
  }

  /**
   * The server knows an operation by its number, and the database would give the number of a deleted row to the
   * next one. So the row stays, emptied and in no process, where nothing lists or sends it.
   */
  override remover(criterio: Criterio<ComunicacaoApi>): Promise<void> {
    return this.atualizar(criterio, { situacao: Ignorado, processo: null, dados: null });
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

  recuperarOperacoesEmErro(pagina: number, filtro: FiltroComunicacao): Promise<ComunicacaoApi[]> {
    const ordem: Ordem = { processo: 'ASC', identificacao: 'DESC', id: 'ASC' };
    if (typeof filtro !== 'string') return this.pagina(pagina, EM_ERRO, filtro, ordem);
    return this.pagina(pagina, { ...EM_ERRO, processo: contem(filtro) }, [], ordem);
  }

  /** Operations without a process are looked up by the record they are about. */
  recuperarOperacoesSemProcesso(pagina: number, filtro: FiltroComunicacao): Promise<ComunicacaoApi[]> {
    if (typeof filtro !== 'string') return this.pagina(pagina, { processo: 0 }, filtro);
    return this.pagina(pagina, { processo: 0 }, filtro ? [{ identificacao: igualAoNumero(filtro) }] : []);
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
