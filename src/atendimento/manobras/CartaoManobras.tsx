import { getAplicPdfSolicitacao } from '@/atendimento/pdf/pdf';
import { Leitura, useLeitura } from '@/componentes/formulario/Leitura';
import { TextoInformacao } from '@/componentes/secoes';
import { paleta } from '@/componentes/tema';
import type { Encaminhamento } from '@/domain/encaminhamento';
import { EnumSimNaoString } from '@/enums';
import { EQUIPAMENTOS, type EnumManobravel } from '@/map/equipamentos';

import { LinhaManobra, nomearEquipamento } from './LinhaManobra';
import { getAplicManobrasSolicitacaoConclusao } from './manobras';

const { verde, vermelho } = paleta.colors.padroes;

/** What the crew switched on the network. Without a confirmed outage there is nothing to it. */
export function CartaoManobras({ encaminhamento: { solicitacao } }: { encaminhamento: Encaminhamento }) {
  const { valor: manobras, ...leitura } = useLeitura(
    async () =>
      (await getAplicPdfSolicitacao().ler(solicitacao.id)) &&
      getAplicManobrasSolicitacaoConclusao().recuperarManobrasSolicitacao(solicitacao.id),
  );
  return (
    <Leitura {...leitura}>
      {manobras?.map(manobra => (
        <LinhaManobra
          key={manobra.id}
          descricao={nomearEquipamento(
            manobra.tipoEquipto,
            manobra,
            EQUIPAMENTOS[manobra.tipoEquipto as EnumManobravel]?.manobra,
          )}
          inicio={manobra.dataInicial}
          fim={manobra.dataFinal}
          corDoFim={manobra.encerrado === EnumSimNaoString.sim ? verde : vermelho}
        />
      ))}
      {!manobras && <TextoInformacao texto="PDF não confirmado." />}
    </Leitura>
  );
}
