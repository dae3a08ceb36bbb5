import { useEffect, useState } from 'react';

import { requestStoragePermision } from '@/base/arquivos';
import { getClienteConexao } from '@/base/clienteConexao';
import { mensagemDe } from '@/base/falhas';
import { AuthHelper, SistemaHelper } from '@/base/sessao';
import { mostrarFalha } from '@/componentes/mostrarFalha';
import { configuracao, VERSAO_API } from '@/platform/configuracao';
import { ouvirRede } from '@/platform/rede';
import { identificarAparelho } from '@/platform/relatorioErros';
import { getAplicControleVersao, paraValidarVersao } from '@/services/acesso/controleVersao';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';

/** The same on every device: what tells them apart are the attributes. */
const USUARIO_DOS_RELATORIOS = '20260101';
const ESPERA_PERMISSAO_MS = 2500;
const INTERVALO_MS = 15_000;

const ignorar = () => undefined;
const texto = (valor: unknown) => String(valor ?? '');

async function haVersaoNova(): Promise<boolean> {
  if (!configuracao.certificadoInstalador || !(await getClienteConexao().conectado())) return false;
  const resposta = await getAplicControleVersao().validarVersao(paraValidarVersao(VERSAO_API));
  return resposta?.atualizar === true;
}

async function identificarRelatorios(): Promise<void> {
  try {
    identificarAparelho(USUARIO_DOS_RELATORIOS, {
      email: texto(await AuthHelper.getUltimoUsuario()),
      codigoEmpresa: texto(await AuthHelper.getCodigoEmpresa()),
      codigoFilial: texto(await AuthHelper.getCodigoFilial()),
      apiZel: texto(await SistemaHelper.getApiZelto()),
    });
  } catch (falha) {
    throw new Error(`Inicializar crashlytics. ${mensagemDe(falha)}`);
  }
}

/** What runs when the home screen opens. Answers whether the server asks for a newer version. */
export function usePreparativos(): boolean {
  const [versaoNova, setVersaoNova] = useState(false);

  useEffect(() => {
    haVersaoNova().then(setVersaoNova, ignorar);
    identificarRelatorios().catch(mostrarFalha);
    const permissao = setTimeout(() => requestStoragePermision().catch(ignorar), ESPERA_PERMISSAO_MS);
    return () => clearTimeout(permissao);
  }, []);

  return versaoNova;
}

/** Whether the server can be reached. Each time that changes, orders that were fetched and not stored get their turn. */
export function useConexao(): boolean {
  const [conectado, setConectado] = useState(false);

  useEffect(() => {
    const conferir = () => void getClienteConexao().conectado().then(setConectado);
    conferir();
    const calar = ouvirRede(conferir);
    // The server goes and comes back without a word from the network.
    const relogio = setInterval(conferir, INTERVALO_MS);
    return () => {
      clearInterval(relogio);
      calar();
    };
  }, []);

  useEffect(() => {
    getAplicEncaminhamentos().salvarEncaminhamentosPendentes().catch(ignorar);
  }, [conectado]);

  return conectado;
}
