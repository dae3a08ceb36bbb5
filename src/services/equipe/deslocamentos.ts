/*
 * Keeps the drives that a crew makes outside work orders, from start to end or cancellation. A
 * start saves an open row, marked 'N' in `encerrado`, unless one is open already. The end looks
 * that row up again, works out the distance, hands the report to the outgoing operations and marks
 * the row 'S'. Both take the open crew formation first, since it supplies the people and the
 * vehicle and decides whether odometer readings count. Apart from the lookup of a process number,
 * nothing here calls the server directly.
 */
import { AplicCadBase } from '@/base/aplicacoes';
import { ClienteApiZelto } from '@/base/clienteApi';
import { DateUtils } from '@/base/datas';
import { RepCadBase } from '@/base/repositorios';
import { unico } from '@/base/unico';
import { DeslocamentoAvulso } from '@/domain/deslocamentoAvulso';
import type { FormacaoEquipe } from '@/domain/formacaoEquipe';
import { EnumOperacaoEnvio, type EnumTipoProcesso } from '@/enums';
import { getAplicComunicacaoApi } from '@/services/envio/comunicacaoApi';

import { ehTerceirizada, getAplicFormacoesEquipe, responsaveisDe } from './formacaoEquipe';
import { guardarOdometro } from './odometro';

type Descricao = Pick<DeslocamentoAvulso, 'codigoCentroCusto' | 'codigoTipoServico' | 'observacao'>;

type Inicio = Descricao &
  Pick<DeslocamentoAvulso, 'codigoProcesso' | 'codigoTipoProcesso' | 'dataInicial' | 'kmInicial'>;

interface Fim extends Descricao {
  dataFinal: Date;
  kmFinal: number;
}

/** What an outsourced crew reports in place of the odometer that it doesn't keep. */
const SEM_ODOMETRO = 1;

/**
 * The report mixes two moments: `codigoFuncionario` was stored when the drive began, while
 * `funcionarios` lists the crew as it is at the end.
 */
const paraEncerrar = (deslocamento: DeslocamentoAvulso, { funcionarioFormacao }: FormacaoEquipe) => ({
  codigoCentroCusto: deslocamento.codigoCentroCusto,
  codigoEmpresa: deslocamento.codigoEmpresa,
  codigoFuncionario: deslocamento.codigoFuncionario,
  codigoTipoServico: deslocamento.codigoTipoServico,
  dataInicial: DateUtils.formatDateTime(deslocamento.dataInicial),
  codigoVeiculo: deslocamento.codigoVeiculo,
  dataFinal: DateUtils.formatDateTime(deslocamento.dataFinal),
  kmInicial: deslocamento.kmInicial,
  kmFinal: deslocamento.kmFinal,
  kmRodados: deslocamento.kmRodados,
  encerrado: deslocamento.encerrado,
  observacao: deslocamento.observacao,
  codigoTipoProcesso: deslocamento.codigoTipoProcesso,
  codigoProcesso: deslocamento.codigoProcesso,
  funcionarios: funcionarioFormacao.map(({ funcionario }) => ({
    codigoEquipe: funcionario.idEquipe,
    codigoFuncionario: funcionario.id,
  })),
});

export class RepDeslocamentos extends RepCadBase<DeslocamentoAvulso> {
  recuperarAvulsoEmAndamento(): Promise<DeslocamentoAvulso | null> {
    return this.recuperarUm({ where: { encerrado: 'N' } });
  }
}

class CliApiDeslocamentos extends ClienteApiZelto {
  /**
   * The answer is a list, so an unknown number gives an empty one and `undefined` here. With one
   * attempt and a short time limit, the caller soon learns that the line is down.
   */
  async consultaProcesso(numeroProcesso: number): Promise<{ tipoProcesso: EnumTipoProcesso } | undefined> {
    const processos = await this.get<{ tipoProcesso: EnumTipoProcesso }[]>('/v1/Processos/ValidarProcesso', {
      params: { numeroProcesso },
      umaVez: true,
      timeout: 10_000,
    });
    return processos[0];
  }
}

const getCliApiDeslocamentos = unico(() => new CliApiDeslocamentos());

/** The crew's drives that belong to no work order. The server hears of one when it has ended. */
export class AplicDeslocamentos extends AplicCadBase<DeslocamentoAvulso, RepDeslocamentos> {
  recuperarAvulsoEmAndamento(): Promise<DeslocamentoAvulso | null> {
    return this.rep.recuperarAvulsoEmAndamento();
  }

  /** How often a drive has begun or ended. */
  async contarMarcos(): Promise<number> {
    const deslocamentos = await this.recuperar({ select: { id: true, encerrado: true } });
    // An open drive counts once and a closed one twice: three drives, one of them still open, give
    // 3 + 2 = 5. So the number grows with each start and each end.
    return deslocamentos.length + deslocamentos.filter(({ encerrado }) => encerrado === 'S').length;
  }

  /** The process with this number, if the server has one. */
  consultaProcesso(numero: number) {
    return getCliApiDeslocamentos().consultaProcesso(numero);
  }

  /** A drive that is open already, as after a second press while the screen goes, is the crew's drive. */
  async enviarDeslocamentoAvulso(inicio: Inicio): Promise<void> {
    const formacao = await this.com(getAplicFormacoesEquipe).exigirFormacaoAberta();
    const terceirizada = ehTerceirizada(formacao);
    await this.unidade(async eu => {
      // Looked up in the same unit as the save: a second call that had looked before the first one
      // saved would open another drive.
      if (await eu.recuperarAvulsoEmAndamento()) return;
      // What follows `...inicio` wins over it, so an outsourced crew's `kmInicial` is replaced
      // whatever was typed. Vehicle 0 stands for none.
      await eu.salvar({
        ...inicio,
        codigoEmpresa: 0,
        codigoFuncionario: responsaveisDe(formacao).eletricista,
        codigoVeiculo: (!terceirizada && formacao.codigoVeiculo) || 0,
        kmInicial: terceirizada ? SEM_ODOMETRO : inicio.kmInicial,
        encerrado: 'N',
      });
    });
  }

  /** Reported and closed as one. The record keeps what was said of the drive at its start; the server gets the end's. */
  async encerrarDeslocamentoAvulso(id: number, { dataFinal, kmFinal, ...descricao }: Fim): Promise<void> {
    const formacao = await this.com(getAplicFormacoesEquipe).exigirFormacaoAberta();
    const terceirizada = ehTerceirizada(formacao);
    await this.unidade(async eu => {
      // Asking for 'N' as well as the id makes a repeated end fail here, before a second report is
      // queued.
      const aberto = await eu.recuperarUm({ where: { id, encerrado: 'N' } });
      if (!aberto) throw new Error('O deslocamento já foi encerrado.');
      // A drive from 1200 to 1250 km gives 50 in `kmRodados`. For an outsourced crew start, end
      // and distance are all 1, not a difference of 0.
      const fim = {
        dataFinal,
        kmFinal: terceirizada ? SEM_ODOMETRO : kmFinal,
        kmRodados: terceirizada ? SEM_ODOMETRO : kmFinal - aberto.kmInicial,
        encerrado: 'S',
      };
      // The order of the spreads matters: the end's description covers the stored one, and `fim`
      // comes last so that 'S' replaces the row's 'N'. Only `fim` is written to the row below.
      const dados = paraEncerrar({ ...aberto, ...descricao, ...fim }, formacao);
      // Process 0 means none: such a report isn't held up by another operation's failure, and is
      // told apart by the drive's id.
      await eu
        .com(getAplicComunicacaoApi)
        .adicionarNovo(
          id,
          EnumOperacaoEnvio.DeslocamentoAvulso,
          aberto.codigoProcesso ?? 0,
          JSON.stringify(dados),
        );
      await eu.rep.atualizar(id, fim);
      const { veiculo } = formacao;
      if (veiculo && !terceirizada) await guardarOdometro(veiculo, kmFinal);
    });
  }

  /** The server never hears of it. */
  cancelarDeslocamentoAvulso(id: number): Promise<void> {
    // Meant for a drive that is still open, as its report is queued only at the end.
    return this.remover(id);
  }
}

export const getAplicDeslocamentos = unico(
  () => new AplicDeslocamentos(new RepDeslocamentos(DeslocamentoAvulso)),
);
