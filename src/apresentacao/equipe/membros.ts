import type { Funcionario } from '@/listas/funcionarios';

/** A member as the formation stores it, with its employee's record. The roles go with the member. */
export interface Membro {
  codigoFuncionario: number;
  eletricista: boolean;
  motorista: boolean;
  funcionario: Funcionario;
}

export type Papel = 'eletricista' | 'motorista';

/** An electrician who works alone also drives. */
const comPapeis = (membros: Membro[]): Membro[] =>
  membros.length === 1 && membros[0].funcionario.eletricista
    ? [{ ...membros[0], eletricista: true, motorista: true }]
    : membros;

/** Those who stay keep their roles, unless they are no electricians any more. Those who leave take them along. */
export const trocarMembros = (atuais: Membro[], escolhidos: Funcionario[]): Membro[] =>
  comPapeis(
    escolhidos.map(funcionario => {
      const atual = atuais.find(({ codigoFuncionario }) => codigoFuncionario === funcionario.id);
      return {
        codigoFuncionario: funcionario.id,
        eletricista: funcionario.eletricista && Boolean(atual?.eletricista),
        motorista: Boolean(atual?.motorista),
        funcionario,
      };
    }),
  );

export const removerMembro = (membros: Membro[], saindo: Membro): Membro[] =>
  comPapeis(membros.filter(membro => membro !== saindo));

/** Gives the member the role, which another loses, or takes it back. */
export const alternarPapel = (membros: Membro[], escolhido: Membro, papel: Papel): Membro[] =>
  membros.map(membro => ({ ...membro, [papel]: membro === escolhido && !membro[papel] }));

export const temPapel = (membros: Membro[], papel: Papel): boolean => membros.some(membro => membro[papel]);
