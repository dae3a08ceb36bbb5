import { useEffect, useState } from 'react';

import { requestStoragePermision } from '@/app/arquivos';
import { getAplicControleVersao, paraValidarVersao } from '@/app/controleVersao';
import { getEstado } from '@/app/estado/estado';
import { setEmpresa, setFormacaoAberta } from '@/app/estado/fatias';
import { AuthHelper, InternetUtils, SistemaHelper } from '@/app/sessao';
import { mensagemDe, mostrarFalha } from '@/apresentacao/componentes/mostrarFalha';
import { VERSAO_API } from '@/platform/configuracao';
import { ouvirRede } from '@/platform/rede';
import { identificarAparelho } from '@/platform/relatorioErros';
import { getAplicEncaminhamentos } from '@/services/dispatch/encaminhamentos';
import { getAplicFormacoesEquipe } from '@/services/dispatch/formacaoEquipe';
import { getAplicEmpresa } from '@/services/reference/empresa';

/** The same on every device: what tells them apart are the attributes. */
const USUARIO_DOS_RELATORIOS = '20260101';
const ESPERA_PERMISSAO_MS = 2500;

const ignorar = () => undefined;
const texto = (valor: unknown) => String(valor ?? '');

async function haVersaoNova(): Promise<boolean> {
  if (!(await InternetUtils.isConnected())) return false;
  const resposta = await getAplicControleVersao().validarVersao(paraValidarVersao(VERSAO_API));
  return resposta?.atualizar === true;
}

async function carregarEmpresa(): Promise<void> {
  const { getState, dispatch } = getEstado();
  if (getState().empresa.empresa) return;
  const empresa = await getAplicEmpresa().recuperarEmpresa();
  if (empresa) dispatch(setEmpresa(empresa));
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

async function carregarFormacao(): Promise<void> {
  getEstado().dispatch(setFormacaoAberta(await getAplicFormacoesEquipe().recuperarFormacaoAberta()));
  await identificarRelatorios();
}

/** What goes with coming to the home screen, each for itself. Answers whether the server asks for a newer version. */
export function usePreparativos(): boolean {
  const [versaoNova, setVersaoNova] = useState(false);

  useEffect(() => {
    haVersaoNova().then(setVersaoNova, ignorar);
    carregarEmpresa().catch(ignorar);
    carregarFormacao().catch(mostrarFalha);
    const permissao = setTimeout(() => requestStoragePermision().catch(ignorar), ESPERA_PERMISSAO_MS);
    return () => clearTimeout(permissao);
  }, []);

  return versaoNova;
}

/** Whether the internet can be reached. Each time that changes, orders that were fetched and not stored get their turn. */
export function useConexao(): boolean {
  const [conectado, setConectado] = useState(false);

  useEffect(() => {
    const conferir = () => void InternetUtils.isConnected().then(setConectado);
    conferir();
    return ouvirRede(conferir);
  }, []);

  useEffect(() => {
    getAplicEncaminhamentos().salvarEncaminhamentosPendentes().catch(ignorar);
  }, [conectado]);

  return conectado;
}
