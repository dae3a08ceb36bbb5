import { useNavegacao } from '@/componentes/useNavegacao';
import type { Encaminhamento } from '@/domain/encaminhamento';

/** Opens a screen of the home stack. Undefined while the stack has no such screen: then nothing may offer it. */
export function useRota(rota: string): ((parametros?: object) => void) | undefined {
  const { existe, abrir } = useNavegacao();
  return existe(rota) ? parametros => abrir(rota, parametros) : undefined;
}

/** Opens the given screen of a work order's own stack. */
export function useAbrirSolicitacao(
  screen: 'DetalhesSolicitacao' | 'IniciarSolicitacao',
): ((encaminhamento: Pick<Encaminhamento, 'id'>) => void) | undefined {
  const abrir = useRota('DetalhesSolicitacaoStack');
  return abrir && (({ id }) => abrir({ screen, codigoEncaminhamento: id }));
}
