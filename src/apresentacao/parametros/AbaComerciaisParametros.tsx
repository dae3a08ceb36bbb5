/*
 * Shows the commercial parameters read-only, from one stored record that is read when the tab is
 * built. The record passes through three states: undefined while it is read, null if the read
 * failed, and then the record itself. The page shows a loading screen for the first and empty
 * fields for the second.
 */
import { useConsulta } from '@/componentes/useConsulta';
import { EnumAcaoZelCorteIndevido, EnumExigeLeituraMedidorDisjuntor } from '@/enums';
import { getAplicParametrosComerciais } from '@/listas/parametrosComerciais';

import { Chave, Pagina, Valor } from './campos';

/**
 * The fields are written so that they also work without a record: a switch without a value is off,
 * and a text without one is empty. For the two enum codes, `comerciais &&` stops before the
 * description table is looked up, since the code can't be read from null or undefined.
 */
export function AbaComerciaisParametros() {
  // The fallback has to be null. With undefined a failed read would look like one still running,
  // and the loading screen would stay.
  const comerciais = useConsulta(() => getAplicParametrosComerciais().recuperar(), [], { senao: null });
  return (
    <Pagina lendo={comerciais === undefined}>
      <Chave rotulo="Lançar resultado dos boletins" ligada={comerciais?.lancarResultadoBoletim} />
      <Chave rotulo="Reprovar boletins no ZEL" ligada={comerciais?.reprovarBoletimZel} />
      <Chave
        rotulo="Confirmar retirada do medidor na suspensão"
        ligada={comerciais?.alertaRetiradaMedidorSuspensao}
      />
      <Chave rotulo="Atualizar lacre no Comercial" ligada={comerciais?.atualizaLacreComercial} />
      <Chave rotulo="Usa sistema de lacres" ligada={comerciais?.usaSistemaLacres} />
      <Chave rotulo="Usa controle de lacres" ligada={comerciais?.usaControleLacre} />
      <Chave rotulo="Usa fase/neutro" ligada={comerciais?.usaFaseNeutro} />
      <Chave rotulo="Usa ramal/chave" ligada={comerciais?.usaRamalChave} />
      <Chave rotulo="Informar UC no pedido de ligação" ligada={comerciais?.informaUcPedidoLigacao} />
      <Chave
        rotulo="Utilizar dados padrões na vistoria de ligação"
        ligada={comerciais?.utilizaDadosPadroesVistLiga}
      />
      <Valor rotulo="Conjunto" valor={comerciais?.conjunto?.nome} />
      <Valor rotulo="Local do lacre" valor={comerciais?.localLacre?.nome} />
      <Valor rotulo="Mascara do lacre" valor={comerciais?.mascaraLacre} />
      <Valor rotulo="Tensão de fornecimento" valor={comerciais?.tensaoFornecimento?.descricao} />
      <Valor
        rotulo="Ação atendimento corte indevido"
        valor={comerciais && EnumAcaoZelCorteIndevido.descricao[comerciais.acaoZelCorteIndevido]}
      />
      <Valor rotulo="Prazo impedimento leitura" valor={comerciais?.prazoImpedimentoAcesso} />
      <Valor
        rotulo="Exige leitura (corte) medidor/disjuntor"
        valor={comerciais && EnumExigeLeituraMedidorDisjuntor.descricao[comerciais.exigeLeituraMedDisj]}
      />
    </Pagina>
  );
}
