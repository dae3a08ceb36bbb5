/*
 * Forms and closes service crews, stores the result and tells the server about it. Forming and
 * closing take the same path: the change is saved and its payload is queued within one unit of
 * work, so that one isn't kept without the other. The payloads come from paraFormar and
 * paraEncerrar, which comunicarApi also uses when it posts a stored formation directly through
 * CliApiFormacoesEquipe. What counts as open is decided by the encerrada flag. The getters at the
 * end wire the objects together.
 */
import { AplicCadBase } from '@/app/aplicacoes';
import { ClienteApiZelto } from '@/app/clienteApi';
import { getAplicConfigCentralSolicitacoes, type AplicConfigCentralSolicitacoes } from '@/app/configCentral';
import { casoTrueSimString } from '@/app/conversoes';
import { DateUtils } from '@/app/datas';
import { QTD_REG_BLOCO_INSERT_UPDATE, RepCadBase } from '@/app/repositorios';
import { unico } from '@/app/unico';
import { FormacaoEquipe, FuncionarioFormacaoEquipe } from '@/domain/entities/formacaoEquipe';
import { EnumOperacaoEnvio, EnumTipoEquipeServico } from '@/domain/enums';
import { AlarmModule } from '@/platform/notificacoes';
import { getAplicEquipes, type AplicEquipes } from '@/services/reference/equipes';
import type { MotivoEncerramentoFormacaoEquipes } from '@/services/reference/motivoEncerramentoFormacaoEquipes';

import { getAplicComunicacaoApi, type AplicComunicacaoApi } from './comunicacaoApi';

type Membro = Pick<FuncionarioFormacaoEquipe, 'codigoFuncionario' | 'motorista' | 'eletricista'>;

/** What the crew chooses; the rest is set when the formation is stored. */
type NovaFormacao = Pick<FormacaoEquipe, 'codigoEquipe' | 'codigoMotivoFormacao'> &
  Partial<Pick<FormacaoEquipe, 'codigoVeiculo' | 'equipe'>> & { funcionarioFormacao: Membro[] };

/**
 * Builds the body for a new formation. The local id goes out as codigoFormacaoMobile, a member's
 * eletricista mark goes out as responsavel, and both marks are turned from booleans into text.
 * dataFormacao passes unchanged because formarEquipe has converted it before storing it.
 */
const paraFormar = (formacao: FormacaoEquipe, codigoUnidadeMovel: number | null) => ({
  codigoEquipe: formacao.codigoEquipe,
  codigoFormacaoMobile: formacao.id,
  codigoMotivoFormacao: formacao.codigoMotivoFormacao,
  codigoUnidadeMovel,
  codigoVeiculo: formacao.codigoVeiculo,
  dataFormacao: formacao.dataFormacao,
  eletricistaTerceirizado: 'N',
  funcionarios: formacao.funcionarioFormacao.map(({ codigoFuncionario, motorista, eletricista }) => ({
    codigoFuncionario,
    motorista: casoTrueSimString(motorista),
    responsavel: casoTrueSimString(eletricista),
  })),
});

/**
 * The closing date is converted here, unlike dataFormacao, which was stored in converted form. The
 * body has no mobile unit: when a closing is posted directly, the unit travels in the header
 * alone.
 */
const paraEncerrar = (formacao: FormacaoEquipe) => ({
  codigoEquipe: formacao.codigoEquipe,
  codigoFormacaoMobile: formacao.id,
  codigoMotivoEncerramento: formacao.codigoMotivoEncerramento,
  codigoMotivoFormacao: formacao.codigoMotivoFormacao,
  codigoVeiculo: formacao.codigoVeiculo,
  dataEncerramento: DateUtils.converteDataHoraUTCDTO(formacao.dataEncerramento),
  dataFormacao: formacao.dataFormacao,
});

/**
 * Both body types are derived from the builders above, so a field added there reaches the client's
 * signatures without a second edit.
 */
type SincronismoFormacaoEquipesDTO = ReturnType<typeof paraFormar>;
type EncerrarFormacaoEquipesDTO = ReturnType<typeof paraEncerrar>;

export class RepFormacoesEquipe extends RepCadBase<FormacaoEquipe> {
  /**
   * Newest first: recuperarFormacaoAberta relies on this order when it takes the first row as the
   * current formation.
   */
  recuperarFormacoesAberta(): Promise<FormacaoEquipe[]> {
    return this.recuperar({ where: { encerrada: false }, order: { dataFormacao: 'DESC' } });
  }

  async recuperarFormacaoAberta(): Promise<FormacaoEquipe | null> {
    return (await this.recuperarFormacoesAberta())[0] ?? null;
  }

  /**
   * Answers undefined when nothing is open, where recuperarFormacaoAberta answers null.
   */
  async recuperarIdFormacaoAberta(): Promise<number | undefined> {
    return (await this.recuperarFormacaoAberta())?.id;
  }

  /**
   * Looks at open and closed formations alike; between two with the same dataFormacao the closing
   * date decides.
   */
  recuperarUltimaFormacao(): Promise<FormacaoEquipe | null> {
    return this.recuperarUm({ order: { dataFormacao: 'DESC', dataEncerramento: 'DESC' } });
  }

  existeFormacaoAberta(): Promise<boolean> {
    return this.existe({ where: { encerrada: false } });
  }
}

export class RepFuncionariosFormacaoEquipe extends RepCadBase<FuncionarioFormacaoEquipe> {}
export class AplicFuncionariosFormacaoEquipe extends AplicCadBase<FuncionarioFormacaoEquipe> {}

export class CliApiFormacoesEquipe extends ClienteApiZelto {
  enviarformacao(formacao: SincronismoFormacaoEquipesDTO, unidadeMovel: number | null): Promise<void> {
    return this.enviarPelaUnidade('InserirFormacaoEquipes', formacao, unidadeMovel);
  }

  encerrarFormacao(formacao: EncerrarFormacaoEquipesDTO, unidadeMovel: number | null): Promise<void> {
    return this.enviarPelaUnidade('EncerrarFormacaoEquipes', formacao, unidadeMovel);
  }

  /**
   * The two operations differ in the last part of the path and share the header that names the
   * unit.
   */
  private enviarPelaUnidade(acao: string, formacao: object, unidadeMovel: number | null): Promise<void> {
    const headers = { 'QovAuth-UnidadeMovel': String(unidadeMovel) };
    return this.post(`v1/Formacaoequipes/${acao}`, formacao, { headers });
  }
}

/** Who works with the mobile unit during a shift. */
export class AplicFormacoesEquipe extends AplicCadBase<FormacaoEquipe, RepFormacoesEquipe> {
  constructor(
    private readonly repositorio: RepFormacoesEquipe,
    private readonly clienteApi: CliApiFormacoesEquipe,
    private readonly aplicFuncionarios: AplicFuncionariosFormacaoEquipe,
    private readonly aplicComunicacaoApi: AplicComunicacaoApi,
    private readonly aplicConfigCentral: AplicConfigCentralSolicitacoes,
    private readonly aplicEquipes: AplicEquipes,
  ) {
    super(repositorio);
  }

  /**
   * Checks first, then reads the unit, and opens the unit of work last, so a refused formation
   * leaves nothing stored or queued. Inside, the calls go through eu, the instance handed to the
   * callback, so that they belong to the same unit of work.
   */
  async formarEquipe(formacao: NovaFormacao): Promise<void> {
    const { codigoEquipe, codigoVeiculo, codigoMotivoFormacao, funcionarioFormacao } = formacao;
    await this.validarFormacao(formacao, funcionarioFormacao);
    const unidadeMovel = await this.unidadeMovel();
    const dataFormacao = DateUtils.converteDataHoraUTCDTO(new Date());

    await this.unidade(async eu => {
      // The members carry this id as codigoFormcacao, so the formation has to be saved before
      // them.
      const id = await eu.salvar({ dataFormacao, codigoEquipe, codigoVeiculo, codigoMotivoFormacao });
      const membros = funcionarioFormacao.map(({ codigoFuncionario, motorista, eletricista }) => ({
        codigoFuncionario,
        motorista,
        eletricista,
        codigoFormcacao: id,
      }));
      await eu.aplicFuncionarios.salvarBloco(membros, QTD_REG_BLOCO_INSERT_UPDATE);
      // Read back because paraFormar needs the id and the member list, and the object just saved
      // had neither.
      const formada = (await eu.recuperarPorId(id)) as FormacaoEquipe;
      await eu.enfileirar(EnumOperacaoEnvio.FormacaoEquipes, id, paraFormar(formada, unidadeMovel));
    });
  }

  /** Closes the open formation that was formed for the reason to which the closing reason belongs. */
  async encerrarFormacao(
    motivo: Pick<MotivoEncerramentoFormacaoEquipes, 'id' | 'codigoFormacao'>,
  ): Promise<void> {
    // Comes before the database is touched, so the alarm is cancelled even if no formation matches
    // the reason.
    AlarmModule.cancelAlarm();
    await this.unidade(async eu => {
      const abertas = await eu.repositorio.recuperarFormacoesAberta();
      // With open formations for reasons 3 and 5, a motivo whose codigoFormacao is 3 closes the
      // first and leaves the second open. Without a match nothing is saved or queued.
      for (const formacao of abertas.filter(f => f.codigoMotivoFormacao === motivo.codigoFormacao)) {
        // Has to precede both following steps: the row and the payload take the closing data from
        // this object.
        formacao.encerrar(motivo);
        await eu.salvar(formacao);
        await eu.enfileirar(EnumOperacaoEnvio.EncerrarFormacaoEquipes, formacao.id, paraEncerrar(formacao));
      }
    });
  }

  recuperarFormacaoAberta(): Promise<FormacaoEquipe | null> {
    return this.repositorio.recuperarFormacaoAberta();
  }

  async recuperarUltimaFormacao(): Promise<FormacaoEquipe | null> {
    try {
      // The await keeps a rejection inside the try; returning the bare promise would let the
      // original error pass by the catch.
      return await this.repositorio.recuperarUltimaFormacao();
    } catch {
      throw new Error('Erro ao recuperar ultima formação no banco');
    }
  }

  existeFormacaoAberta(): Promise<boolean> {
    return this.repositorio.existeFormacaoAberta();
  }

  recuperarIdFormacaoAberta(): Promise<number | undefined> {
    return this.repositorio.recuperarIdFormacaoAberta();
  }

  async validarFormacao(
    formacao: Omit<NovaFormacao, 'funcionarioFormacao'>,
    funcionarios: Membro[] = [],
  ): Promise<void> {
    // Codes are tested for truth, so 0 counts as missing just as null does.
    if (!formacao.codigoMotivoFormacao) throw new Error('Motivo de formação de equipe não informado!');
    if (!formacao.codigoEquipe) throw new Error('Equipe não informado!');
    // A caller that has the team at hand saves the lookup. A team that isn't found has no tipo, so
    // it goes through the stricter checks below.
    const equipe = formacao.equipe ?? (await this.aplicEquipes.recuperarPorId(formacao.codigoEquipe));
    // An outsourced crew needs neither vehicle nor members, so formarEquipe may go on with an
    // empty list.
    if (equipe?.tipo === EnumTipoEquipeServico.Tercerizado) return;
    if (!formacao.codigoVeiculo) throw new Error('Veiculo não informado!');
    this.validarFuncionariosFormacao(funcionarios);
  }

  /**
   * Requires exactly one eletricista and exactly one motorista, who may be the same person. Two
   * members of whom one has both marks pass; with one eletricista but two drivers the count is 2,
   * and the driver's error is thrown.
   */
  validarFuncionariosFormacao(funcionarios: Membro[]): void {
    if (!funcionarios.length) throw new Error('Não foi alocado um funcionário.');
    const umSo = (papel: 'eletricista' | 'motorista') => funcionarios.filter(f => f[papel]).length === 1;
    if (!umSo('eletricista')) throw new Error('Eletricista não definido!');
    if (!umSo('motorista')) throw new Error('Motorista não definido!');
  }

  /** Straight to the server, past the queue. */
  async comunicarApi(id: number): Promise<void> {
    const formacao = await this.recuperarPorId(id);
    if (!formacao) return;
    const unidadeMovel = await this.unidadeMovel();
    // The stored state picks the call: a formation that is already closed sends its closing body
    // here, not the forming one.
    if (formacao.encerrada) return this.clienteApi.encerrarFormacao(paraEncerrar(formacao), unidadeMovel);
    return this.clienteApi.enviarformacao(paraFormar(formacao, unidadeMovel), unidadeMovel);
  }

  private async unidadeMovel(): Promise<number | null> {
    return (await this.aplicConfigCentral.recuperarConfiguracoes())?.idUnidadeMovel ?? null;
  }

  /**
   * The body is frozen as text at this moment, so a later change to the formation doesn't alter
   * what was queued. adicionarNovo takes the id before the operation, the reverse of this method.
   */
  private enfileirar(operacao: EnumOperacaoEnvio, id: number, dados: object): Promise<void> {
    return this.aplicComunicacaoApi.adicionarNovo(id, operacao, undefined, JSON.stringify(dados));
  }
}

export const getRepFormacoesEquipe = unico(() => new RepFormacoesEquipe(FormacaoEquipe));
export const getRepFuncionariosFormacaoEquipe = unico(
  () => new RepFuncionariosFormacaoEquipe(FuncionarioFormacaoEquipe),
);
export const getAplicFuncionariosFormacaoEquipe = unico(
  () => new AplicFuncionariosFormacaoEquipe(getRepFuncionariosFormacaoEquipe()),
);
export const getCliApiFormacoesEquipe = unico(() => new CliApiFormacoesEquipe());
export const getAplicFormacoesEquipe = unico(
  () =>
    new AplicFormacoesEquipe(
      getRepFormacoesEquipe(),
      getCliApiFormacoesEquipe(),
      getAplicFuncionariosFormacaoEquipe(),
      getAplicComunicacaoApi(),
      getAplicConfigCentralSolicitacoes(),
      getAplicEquipes(),
    ),
);
export const useAplicFormacoesEquipe = getAplicFormacoesEquipe;
