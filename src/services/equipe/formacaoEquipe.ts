/*
 * Forms and closes crews, and queues a message for the back office about each step. A new
 * formation is validated first; then the formation, its members and the message are written in one
 * unit of work. Closing saves the formation and its message in the same way, so a failure undoes
 * the whole step. Inside a unit the calls go through the object it hands over, not through `this`,
 * to take part in it. The repository treats the highest id as the newest formation.
 */
import { AplicCadBase } from '@/base/aplicacoes';
import { casoTrueSimString } from '@/base/conversoes';
import { DateUtils } from '@/base/datas';
import { QTD_REG_BLOCO_INSERT_UPDATE, RepCadBase } from '@/base/repositorios';
import { unico } from '@/base/unico';
import { FormacaoEquipe, FuncionarioFormacaoEquipe } from '@/domain/formacaoEquipe';
import { EnumOperacaoEnvio, EnumTipoEquipeServico } from '@/enums';
import { getAplicEquipes, type Equipes } from '@/listas/equipes';
import type { MotivoEncerramentoFormacaoEquipes } from '@/listas/motivoEncerramentoFormacaoEquipes';
import { AlarmModule } from '@/platform/notificacoes';
import { getAplicConfigCentralSolicitacoes } from '@/services/acesso/configCentral';
import { getAplicComunicacaoApi } from '@/services/envio/comunicacaoApi';

type Membro = Pick<FuncionarioFormacaoEquipe, 'codigoFuncionario' | 'motorista' | 'eletricista'>;

/** What the crew chooses; the rest is set when the formation is stored. */
type NovaFormacao = Pick<FormacaoEquipe, 'codigoEquipe' | 'codigoMotivoFormacao'> &
  Partial<Pick<FormacaoEquipe, 'codigoVeiculo' | 'equipe'>> & { funcionarioFormacao: Membro[] };

/**
 * Needs a formation with its members loaded. The electrician is reported as the one responsible:
 * an electrician who doesn't drive becomes motorista 'N' and responsavel 'S'.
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
 * The closing date is converted here because the record holds the real instant, while dataFormacao
 * was converted before it was stored and is passed on as it is. A closing without a reason is sent
 * as 0.
 */
const paraEncerrar = (formacao: FormacaoEquipe) => ({
  codigoEquipe: formacao.codigoEquipe,
  codigoFormacaoMobile: formacao.id,
  codigoMotivoEncerramento: formacao.codigoMotivoEncerramento ?? 0,
  codigoMotivoFormacao: formacao.codigoMotivoFormacao,
  codigoVeiculo: formacao.codigoVeiculo,
  dataEncerramento: DateUtils.converteDataHoraUTCDTO(formacao.dataEncerramento),
  dataFormacao: formacao.dataFormacao,
});

/** A contractor's crew records no odometer. */
export const ehTerceirizada = ({ equipe }: { equipe: Equipes | null }) =>
  equipe?.tipo === EnumTipoEquipeServico.Tercerizado;

/** Who drives, and the electrician in charge: nothing is reported without them. */
export function responsaveisDe({ funcionarioFormacao: membros }: FormacaoEquipe) {
  // Takes the first match. Validation leaves a crew of our own with exactly one of each, possibly
  // the same person, but an outsourced crew can be stored without members and then ends in the
  // error below.
  const motorista = membros.find(membro => membro.motorista);
  const eletricista = membros.find(membro => membro.eletricista);
  if (!motorista) throw new Error('Motorista não definido!');
  if (!eletricista) throw new Error('Eletricista não definido!');
  return { motorista: motorista.codigoFuncionario, eletricista: eletricista.codigoFuncionario };
}

/** In the order of forming, whatever the device's clock said: the newest one is the crew that reports. */
export class RepFormacoesEquipe extends RepCadBase<FormacaoEquipe> {
  recuperarFormacoesAberta(): Promise<FormacaoEquipe[]> {
    return this.recuperar({ where: { encerrada: false }, order: { id: 'DESC' } });
  }

  async recuperarFormacaoAberta(): Promise<FormacaoEquipe | null> {
    return (await this.recuperarFormacoesAberta())[0] ?? null;
  }

  recuperarUltimaFormacao(): Promise<FormacaoEquipe | null> {
    return this.recuperarUm({ order: { id: 'DESC' } });
  }

  existeFormacaoAberta(): Promise<boolean> {
    return this.existe({ where: { encerrada: false } });
  }
}

/** Who works with the mobile unit during a shift. */
export class AplicFormacoesEquipe extends AplicCadBase<FormacaoEquipe, RepFormacoesEquipe> {
  async formarEquipe(formacao: NovaFormacao): Promise<void> {
    const { codigoEquipe, codigoVeiculo, codigoMotivoFormacao, funcionarioFormacao } = formacao;
    await this.validarFormacao(formacao, funcionarioFormacao);
    const unidadeMovel = await this.unidadeMovel();
    const dataFormacao = DateUtils.converteDataHoraUTCDTO(new Date());

    await this.unidade(async eu => {
      // The formation goes first because the member rows and the message both refer to its id.
      const id = await eu.salvar({ dataFormacao, codigoEquipe, codigoVeiculo, codigoMotivoFormacao });
      const membros = funcionarioFormacao.map(({ codigoFuncionario, motorista, eletricista }) => ({
        codigoFuncionario,
        motorista,
        eletricista,
        codigoFormcacao: id,
      }));
      await eu.com(getRepFuncionariosFormacaoEquipe).salvarBloco(membros, QTD_REG_BLOCO_INSERT_UPDATE);
      // Read back so that the message carries the stored form, members included. A vehicle that
      // was left out is then sent as null, whereas undefined would vanish from the JSON.
      const formada = (await eu.recuperarPorId(id)) as FormacaoEquipe;
      await eu.enfileirar(EnumOperacaoEnvio.FormacaoEquipes, id, paraFormar(formada, unidadeMovel));
    });
  }

  /**
   * Closes the open formation that was formed for the reason to which the closing reason belongs. Where there is none to
   * choose, its `id` is null.
   */
  async encerrarFormacao(
    motivo: Pick<MotivoEncerramentoFormacaoEquipes, 'codigoFormacao'> & { id: number | null },
  ): Promise<void> {
    AlarmModule.cancelAlarm();
    await this.unidade(async eu => {
      const abertas = await eu.rep.recuperarFormacoesAberta();
      // A closing reason with codigoFormacao 4 leaves a formation made for reason 3 open. Without
      // a match nothing is written and no error is thrown.
      for (const formacao of abertas.filter(f => f.codigoMotivoFormacao === motivo.codigoFormacao)) {
        // Has to come before the next two calls, since the saved row and the message both take the
        // closing reason and date from this object.
        formacao.encerrar(motivo);
        await eu.salvar(formacao);
        await eu.enfileirar(EnumOperacaoEnvio.EncerrarFormacaoEquipes, formacao.id, paraEncerrar(formacao));
      }
    });
  }

  recuperarFormacaoAberta(): Promise<FormacaoEquipe | null> {
    return this.rep.recuperarFormacaoAberta();
  }

  /** Without a crew nothing can be done or reported. */
  async exigirFormacaoAberta(): Promise<FormacaoEquipe> {
    const formacao = await this.recuperarFormacaoAberta();
    if (!formacao) throw new Error('Formação de equipe não informada!');
    return formacao;
  }

  async recuperarUltimaFormacao(): Promise<FormacaoEquipe | null> {
    try {
      // The await keeps a rejection inside the try; returning the bare promise would let the
      // original error get past the catch.
      return await this.rep.recuperarUltimaFormacao();
    } catch {
      throw new Error('Erro ao recuperar ultima formação no banco');
    }
  }

  existeFormacaoAberta(): Promise<boolean> {
    return this.rep.existeFormacaoAberta();
  }

  async validarFormacao(
    formacao: Omit<NovaFormacao, 'funcionarioFormacao'>,
    funcionarios: Membro[] = [],
  ): Promise<void> {
    // The order of the checks decides which message appears when several things are missing. A
    // code of 0 counts as missing.
    if (!formacao.codigoMotivoFormacao) throw new Error('Motivo de formação de equipe não informado!');
    if (!formacao.codigoEquipe) throw new Error('Equipe não informado!');
    // A crew that is handed in saves the lookup. One that isn't found is null, doesn't count as
    // outsourced and so still needs a vehicle and members.
    const equipe = formacao.equipe ?? (await getAplicEquipes().recuperarPorId(formacao.codigoEquipe));
    if (ehTerceirizada({ equipe })) return;
    if (!formacao.codigoVeiculo) throw new Error('Veiculo não informado!');
    this.validarFuncionariosFormacao(funcionarios);
  }

  validarFuncionariosFormacao(funcionarios: Membro[]): void {
    if (!funcionarios.length) throw new Error('Não foi alocado um funcionário.');
    // Counts instead of searching, so that none and two both fail. One member who holds both roles
    // passes both checks.
    const umSo = (papel: 'eletricista' | 'motorista') => funcionarios.filter(f => f[papel]).length === 1;
    if (!umSo('eletricista')) throw new Error('Eletricista não definido!');
    if (!umSo('motorista')) throw new Error('Motorista não definido!');
  }

  /**
   * Null both where there is no configuration and where it names no unit; the formation is
   * reported all the same.
   */
  private async unidadeMovel(): Promise<number | null> {
    return (await getAplicConfigCentralSolicitacoes().recuperarConfiguracoes())?.idUnidadeMovel ?? null;
  }

  /**
   * Called on the unit's object, so that the message is queued in the same unit as the data it
   * reports, and neither is kept without the other.
   */
  private enfileirar(operacao: EnumOperacaoEnvio, id: number, dados: object): Promise<void> {
    return this.com(getAplicComunicacaoApi).adicionarNovo(id, operacao, undefined, JSON.stringify(dados));
  }
}

/**
 * Declared below the class that uses it, which works because it is read only when a crew is
 * formed, after the module has loaded.
 */
const getRepFuncionariosFormacaoEquipe = unico(() => new RepCadBase(FuncionarioFormacaoEquipe));

export const getAplicFormacoesEquipe = unico(
  () => new AplicFormacoesEquipe(new RepFormacoesEquipe(FormacaoEquipe)),
);
