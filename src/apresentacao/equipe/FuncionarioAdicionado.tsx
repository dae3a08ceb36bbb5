import { peloNome } from '@/componentes/campos/aparencias';
import { CardComChip } from '@/componentes/CardComChip';

import type { Membro, Papel } from './membros';

interface Props {
  membro: Membro;
  /** Without it the card only shows. */
  aoAlternar?: (papel: Papel) => void;
  aoRemover?: () => void;
}

/** A member of the crew with its roles. Only an electrician can be the crew's electrician. */
export function FuncionarioAdicionado({ membro, aoAlternar, aoRemover }: Props) {
  const { funcionario, eletricista, motorista } = membro;
  return (
    <CardComChip
      descricao={peloNome.texto(funcionario)}
      onPressRemover={aoRemover}
      chips={[
        {
          titulo: 'Eletricista',
          icon: 'bolt',
          selecionado: eletricista,
          disabled: !funcionario.eletricista,
          onPress: () => aoAlternar?.('eletricista'),
        },
        {
          titulo: 'Motorista',
          icon: 'drive-eta',
          selecionado: motorista,
          onPress: () => aoAlternar?.('motorista'),
        },
      ]}
    />
  );
}
