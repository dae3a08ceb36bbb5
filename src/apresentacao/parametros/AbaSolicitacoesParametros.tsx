/*
 * Shows the parameters for requests, crews, photos and messages read-only on one page. They come
 * from four records, each with its own read, so one that fails leaves its own fields empty and the
 * others filled. A record is undefined while it is read and null after a failure, and the fields
 * accept both.
 */
import { useConsulta } from '@/componentes/useConsulta';
import { EnumFormaApr } from '@/enums';
import { getAplicParametrosFormacaoEquipes } from '@/listas/parametrosFormacaoEquipes';
import { getAplicParametrosFotos } from '@/listas/parametrosFotos';
import { getAplicParametrosMensagens } from '@/listas/parametrosMensagens';
import { getAplicParametrosSolicitacoes } from '@/listas/parametrosSolicitacoes';

import { Chave, Pagina, Secao, Valor } from './campos';

/**
 * The page waits for solicitacoes alone; the sections of the other three fill in as their reads
 * end. The reason for giving up services is the one field that is left out when it has no value,
 * where the others stay as empty fields. Under Mensagens two labels occur twice, first with the
 * limits for the alert and then with those for the block, so their order after each switch tells
 * them apart.
 */
export function AbaSolicitacoesParametros() {
  // Null, not undefined, stands for a failed read, here and in the three reads below. Optional
  // chaining treats both alike, but the loading check on solicitacoes tells them apart: with
  // undefined as the fallback, the page would never get past loading after a failure.
  const formacao = useConsulta(() => getAplicParametrosFormacaoEquipes().recuperar(), [], { senao: null });
  const fotos = useConsulta(() => getAplicParametrosFotos().recuperar(), [], { senao: null });
  const mensagens = useConsulta(() => getAplicParametrosMensagens().recuperar(), [], { senao: null });
  const solicitacoes = useConsulta(() => getAplicParametrosSolicitacoes().recuperar(), [], { senao: null });
  return (
    <Pagina lendo={solicitacoes === undefined}>
      <Chave rotulo="Gerar deslocamentos no ZEL" ligada={solicitacoes?.gerarDeslocamentoZel} />
      <Chave
        rotulo="Lançar materiais na conclusão da solicitação"
        ligada={solicitacoes?.lancarMateriaisConclusao}
      />
      <Chave
        rotulo="Lançar notas de serviço na conclusão da solicitação"
        ligada={solicitacoes?.lancarNotaServicoConclusao}
      />
      <Chave
        rotulo="Alterar data/hora encaminhamento da solicitação"
        ligada={solicitacoes?.alterarDataHoraEncaminhamento}
      />
      <Chave
        rotulo="Confirmar condição climática na conclusão"
        ligada={solicitacoes?.informarCondicaoClimatica}
      />
      <Valor rotulo="Forma APR" valor={solicitacoes && EnumFormaApr.descricao[solicitacoes.formaApr]} />

      <Secao>Serviços efetuados</Secao>
      <Valor rotulo="Serviço cancelamento" valor={solicitacoes?.servEfetCancelamento?.nome} />
      <Valor rotulo="Serviço de cobrança de visita técnica" valor={solicitacoes?.servEfetCobraVisita?.nome} />
      <Valor rotulo="Serviço de continuidade de obra" valor={solicitacoes?.servEfetContinuidadeObra?.nome} />

      <Secao>Formação de equipes</Secao>
      <Valor rotulo="Motivo de formação" valor={formacao?.motivoFormacao?.descricao} />
      <Valor rotulo="Motivo de encerramento" valor={formacao?.motivoEncerramento?.descricao} />
      <Chave
        rotulo="Desistir dos serviços ao encerrar a formação"
        ligada={formacao?.desistirServicosEncerraFormacao}
      />
      {formacao?.motivoDesistencia && (
        <Valor rotulo="Motivo de desistência" valor={formacao.motivoDesistencia.descricao} />
      )}

      <Secao>Fotos</Secao>
      <Chave rotulo="Limitar tamanho da foto" ligada={fotos?.limitarTamanho} />
      <Valor rotulo="Tamanho (mb)" valor={fotos?.tamanhoLimiteFoto} />

      <Secao>Mensagens</Secao>
      <Chave rotulo="Alertar ao encaminhar solicitação" ligada={mensagens?.alertaEncaminharSolicitacao} />
      <Valor rotulo="Com tempo superior a (min)" valor={mensagens?.alertaTempoSuperior} />
      <Valor rotulo="Com deslocamento superior a (km)" valor={mensagens?.alertaKmSuperiror} />
      <Chave rotulo="Bloqueio ao encaminhar solicitação" ligada={mensagens?.bloqueioEncaminharSolicitacao} />
      <Valor rotulo="Com tempo superior a (min)" valor={mensagens?.bloqueioTempoSuperior} />
      <Valor rotulo="Com deslocamento superior a (km)" valor={mensagens?.bloqueioKmSuperiror} />
    </Pagina>
  );
}
