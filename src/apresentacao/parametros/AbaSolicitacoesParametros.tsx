import { useLeitura } from '@/apresentacao/useLeitura';
import { EnumFormaAprDescricao } from '@/domain/enums';
import { useAplicParametrosFormacaoEquipes } from '@/services/reference/parametrosFormacaoEquipes';
import { useAplicParametrosFotos } from '@/services/reference/parametrosFotos';
import { useAplicParametrosMensagens } from '@/services/reference/parametrosMensagens';
import { useAplicParametrosSolicitacoes } from '@/services/reference/parametrosSolicitacoes';

import { Chave, Pagina, Secao, Valor } from './campos';

export function AbaSolicitacoesParametros() {
  const formacao = useLeitura(useAplicParametrosFormacaoEquipes().recuperar, null);
  const fotos = useLeitura(useAplicParametrosFotos().recuperar, null);
  const mensagens = useLeitura(useAplicParametrosMensagens().recuperar, null);
  const solicitacoes = useLeitura(useAplicParametrosSolicitacoes().recuperar, null);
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
      <Valor rotulo="Forma APR" valor={solicitacoes && EnumFormaAprDescricao[solicitacoes.formaApr]} />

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
