/*
 * Lists the reasons for ending a crew formation, limited to those tied to the reason of the
 * formation last recorded. The repository reads that reason from FORMACAO_EQUIPE and narrows the
 * active rows with it. The service takes the same value to decide what its search field shows, so
 * both need a recorded formation.
 */
import type { FindManyOptions } from 'typeorm';

import { chaveInteira, logico, texto } from '@/base/colunas';
import { unico } from '@/base/unico';

import { pesquisar } from './busca';
import { AplicLista, RepLista, type Lista, TabelaDeLista } from './lista';

@TabelaDeLista('MOTIVO_LOGOFF_EQUIPES')
export class MotivoEncerramentoFormacaoEquipes {
  /**
   * Half of a composite key: the same ID may occur again under another IDFORMACAO.
   */
  @chaveInteira('ID') id!: number;
  @texto('DESCRICAO', 60, { default: 'VAZIO' }) descricao!: string;
  @chaveInteira('IDFORMACAO') codigoFormacao!: number;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
}

const motivoEncerramentoFormacaoEquipes: Lista<MotivoEncerramentoFormacaoEquipes> = {
  entidade: MotivoEncerramentoFormacaoEquipes,
  caminho: 'v1/MotivoEncerramentoEquipes',
  alteracao: 'dataUltimaModificacao',
  responde: 'recebida',
  ativos: { ativo: true },
  busca: { campos: ['descricao', 'id'], ordem: ['id', 'codigoFormacao', 'descricao'] },
};

class RepMotivosEncerramento extends RepLista<MotivoEncerramentoFormacaoEquipes> {
  override async recuperarAtivos(): Promise<MotivoEncerramentoFormacaoEquipes[]> {
    return super.recuperarAtivos({ codigoFormacao: await this.motivoDaFormacao() });
  }

  async motivoDaFormacao(): Promise<number> {
    await this.pronto();
    // The highest ID stands for the latest formation, and the alias motivo is the property
    // returned below.
    const [formacao] = await this.rep.query(
      'SELECT IDMOTIVO_FORMACAO AS motivo FROM FORMACAO_EQUIPE ORDER BY ID DESC LIMIT 1',
    );
    if (!formacao) throw new Error('Não há formação de equipe registrada.');
    return formacao.motivo;
  }
}

/**
 * Offers the reasons that the last crew formation's own reason allows. Where none is left, it offers those that the back
 * office has withdrawn: the crew must be able to end its shift.
 */
class AplicMotivosEncerramento extends AplicLista<MotivoEncerramentoFormacaoEquipes, RepMotivosEncerramento> {
  override async recuperarSearchField(skip?: number | null, texto?: string | null) {
    const codigoFormacao = await this.rep.motivoDaFormacao();
    // This test ignores the typed text, so a text that matches no active reason doesn't bring up
    // the withdrawn ones.
    if ((await this.recuperarAtivos()).length) {
      return this.pesquisar(skip, texto, undefined, { ativo: true, codigoFormacao });
    }
    const ler = (opcoes: FindManyOptions<MotivoEncerramentoFormacaoEquipes>) => this.recuperar(opcoes);
    // Here somente leaves out ativo but still holds the rows to the formation's reason.
    return pesquisar(ler, { ...this.rep.busca, somente: { codigoFormacao } }, skip, texto);
  }
}

export const getAplicMotivoEncerramentoFormacaoEquipes = unico(
  () => new AplicMotivosEncerramento(new RepMotivosEncerramento(motivoEncerramentoFormacaoEquipes)),
);
