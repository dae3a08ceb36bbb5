import { getClienteConexao } from '@/base/clienteConexao';
import { falhaDePedido, faltaEm } from '@/base/falhaDePedido';
import { ehDoAparelho, mensagemDe } from '@/base/falhas';
import type { Pausas } from '@/base/pausas';
import { ComunicacaoApi } from '@/domain/comunicacaoApi';

import { getCliApiEncaminhamentos } from './clienteEncaminhamentos';
import type { Desfechos } from './desfechos';
import { getAplicFotoAtendimentoEncaminhamento } from './fotosAtendimento';
import type { RepComunicacaoApi } from './repComunicacaoApi';
import { separar } from './separar';
import { temCulpa, tentarTodos } from './tentarTodos';

/** What leaves the device together, and what is noted down of it. */
export class Remessas {
  constructor(
    private readonly rep: RepComunicacaoApi,
    private readonly desfechos: Desfechos,
    private readonly pausas: Pausas,
  ) {}

  /**
   * Sends the rows of one process, its photos first. Those that were tried in vain get one attempt a run. Where the rows
   * belong to no process, one that can't get through keeps no other back.
   */
  async sincronizarOperacao(processo: number, linhas: ComunicacaoApi[], aposFalha: boolean): Promise<void> {
    await this.desfechos.gravar();
    if (!(await getClienteConexao().temRede())) {
      throw falhaDePedido('Problema de conexão', { falta: 'servidor' });
    }
    const tentadas = linhas.some(({ tentada }) => tentada);
    const umaVez = aposFalha || tentadas;
    const dados = linhas.map(({ id, operacao, dados: texto }) => ({ id, operacao, dados: texto }));
    const aoChegar = () => {
      if (tentadas) this.pausas.terminar(processo);
    };
    try {
      await getAplicFotoAtendimentoEncaminhamento().uploadDoProcesso(processo, umaVez, aoChegar);
      await getCliApiEncaminhamentos().enfileirarSincronismo({ processo, dados }, umaVez);
      aoChegar();
    } catch (falha) {
      if (ehDoAparelho(falha)) throw falha;
      const tentativaDe = (parte: ComunicacaoApi[]) => Math.max(...parte.map(({ tentativa }) => tentativa));
      const partes = separar(linhas).sort((uma, outra) => tentativaDe(uma) - tentativaDe(outra));
      if (partes.length > 1 && (await temCulpa(falha))) {
        const falhas = await tentarTodos(partes, parte => this.sincronizarOperacao(processo, parte, true));
        // The crew must hear of what waits for it.
        if (falhas.length) throw falhas.find(outra => !faltaEm(outra)) ?? falhas.at(-1);
        return;
      }
      const motivo = mensagemDe(falha);
      await this.anotar(linhas, linha =>
        faltaEm(falha) ? linha.adiado(motivo) : linha.enviadoComErro(motivo),
      );
      throw falha;
    }
    await this.anotar(linhas, linha => linha.enviadoComSucesso());
  }

  private async anotar(linhas: ComunicacaoApi[], mudar: (linha: ComunicacaoApi) => void): Promise<void> {
    const mudanca = new ComunicacaoApi();
    mudar(mudanca);
    await this.desfechos.anotar(() => this.rep.atualizarLinhas(linhas, mudanca));
  }
}
