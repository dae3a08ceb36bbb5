/*
 * Shows the newest of the request's inspection analyses as a column of labelled boxes, with the
 * request taken from the wizard's context and not from props.
 */
import { useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { DateUtils } from '@/base/datas';
import { paleta } from '@/componentes/tema';
import { TextoContainer } from '@/componentes/TextoContainer';

import { Linha, Pagina } from './Pagina';

/** Why the back office has refused the last inspection of a new connection. */
export function AbaReprovacaoVistoria() {
  const { solicitacao } = useIniciarEncaminhamento().encaminhamento;
  // The last element counts as the current one, so the order of the list matters: with two
  // analyses, the second is shown. On an empty list at(-1) gives undefined, and the tab renders
  // nothing.
  const analise = solicitacao.analiseVistoriaPedidoLigacao.at(-1);
  if (!analise) return null;
  return (
    <Pagina>
      <Linha>
        <TextoContainer
          titulo="Processo"
          descricao={analise.codigoProcesso}
          corFundo={paleta.colors.gradient.azul}
        />
        <TextoContainer titulo="Boletim" descricao={analise.codigoBoletim} />
      </Linha>
      <TextoContainer titulo="Data cadastro" descricao={DateUtils.formatDateTime(analise.dataCadastro)} />
      <TextoContainer titulo="Observação" descricao={analise.observacao} />
      <TextoContainer titulo="Motivo" descricao={analise.descricaoMotivo} />
      <TextoContainer titulo="Análise" descricao={analise.observacaoAnalise} />
      <TextoContainer titulo="Data reprovação" descricao={DateUtils.formatDateTime(analise.dataReprovacao)} />
    </Pagina>
  );
}
