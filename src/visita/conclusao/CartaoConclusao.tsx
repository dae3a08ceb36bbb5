/*
 * Shows a stored conclusion for reading only: the answers, and below them the services that were
 * done. Both are fetched together by ler, and useLeitura hands the result to the card and the
 * remaining loading state to the wrapper around it. Nothing here writes to storage.
 */
import { CategoriaExpandida } from '@/atendimento/assistente/CategoriaExpandida';
import { peloNome } from '@/componentes/campos/aparencias';
import { chave, opcao, texto } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { FormularioLido } from '@/componentes/formulario/FormularioLido';
import { Leitura, useLeitura } from '@/componentes/formulario/Leitura';
import { ItemAdicionado } from '@/componentes/ItemAdicionado';
import { paleta } from '@/componentes/tema';
import type { Encaminhamento } from '@/domain/encaminhamento';
import { EnumCondicaoClimatica } from '@/enums';

import { getAplicExecucaoAtendimentoEncaminhamento, servicosDe } from './execucao';

/**
 * What the card displays, not the stored record: executado has no column of its own here and is
 * worked out in ler.
 */
interface Execucao {
  executado: boolean;
  cancelamentoDefinitivo: boolean;
  continuidadeObra: boolean;
  cobrarVisitaTecnica: boolean;
  condicaoClimatica: EnumCondicaoClimatica | null;
  observacao: string;
}

const campos: Campos<Execucao> = {
  executado: chave('Conseguiu executar o serviço ?', { inicial: true }),
  cancelamentoDefinitivo: chave('Cancelamento definitivo ?'),
  continuidadeObra: chave('Continuidade de obra'),
  cobrarVisitaTecnica: chave('Cobrar visita técnica ?'),
  condicaoClimatica: opcao('Condição climática', EnumCondicaoClimatica, {
    inicial: EnumCondicaoClimatica.Normal,
  }),
  observacao: texto('Observação', {}, { multiline: true }),
};

async function ler(codigo: number) {
  const execucao = await getAplicExecucaoAtendimentoEncaminhamento().recuperarConclusao(codigo);
  // The record says whether the service was cancelled, while the card asks whether it was
  // executed, so the value is inverted: servicoCancelado true gives executado false. Without a
  // stored conclusion the answers stay empty and the list is [], with no lookup of services.
  return {
    execucao: execucao && { ...execucao, executado: !execucao.servicoCancelado },
    servicos: execucao ? await servicosDe(execucao) : [],
  };
}

/** How the crew concluded the order. */
export function CartaoConclusao({ encaminhamento }: { encaminhamento: Encaminhamento }) {
  // The value is split off and the rest goes to Leitura as it is. It can be undefined, hence the
  // optional access below.
  const { valor: lido, ...leitura } = useLeitura(() => ler(encaminhamento.id));
  return (
    <Leitura {...leitura}>
      <FormularioLido campos={campos} ler={async () => lido?.execucao} />
      <CategoriaExpandida
        titulo="Serviços efetuados"
        cores={paleta.colors.gradient.azul}
        stepActive
        completed
      >
        {lido?.servicos.map(servico => (
          <ItemAdicionado key={servico.id} descricao={peloNome.texto(servico)} />
        ))}
      </CategoriaExpandida>
    </Leitura>
  );
}
