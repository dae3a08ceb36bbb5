import assert from 'node:assert/strict';
import { setTimeout as esperar } from 'node:timers/promises';
import type { Page } from 'playwright-core';

import { EnumOperacaoEnvio, nomeDoMembro } from '@/enums';
import { usuarios } from '@dev/dados/usuarios';
import { iniciarServidor, type Servidor } from '@dev/servidor';

import { abrirAparelho, abrirNavegador, servirApp } from './navegador';

/** What a crew member does with the app, by the texts on screen. */
export class Equipe {
  constructor(readonly pagina: Page) {}

  campo = (nome: string) => this.pagina.getByRole('textbox', { name: nome, exact: true });
  botao = (nome: string) => this.pagina.getByRole('button', { name: nome, exact: true });
  ver = (texto: string) => this.pagina.getByText(texto).first().waitFor();

  /** The counter tells when so many orders are stored: the queue draws only what is near the screen. */
  verPendentes = (quantas: number) =>
    this.pagina.getByText(`Pendentes${quantas}`, { exact: true }).waitFor({ timeout: 120_000 });

  /** Opens a picker and takes the row that reads so. */
  async escolher(nome: string, linha: string, papel: 'button' | 'menuitem' = 'button') {
    await this.botao(`Pesquisar ${nome}`).click();
    await this.pagina.getByRole(papel).filter({ hasText: linha }).first().click();
  }

  async informarServidor(endereco: string) {
    await this.campo('URL do servidor').fill(endereco);
    await this.botao('Avançar').click();
  }

  async entrar(senha = usuarios[0].senha) {
    await this.campo('E-mail').fill(usuarios[0].usuario);
    await this.campo('Senha').fill(senha);
    await this.botao('Entrar').click();
  }

  async escolherUnidade() {
    await this.escolher('Unidade Móvel', 'UM 07');
    await this.botao('SALVAR').click();
  }

  async formar() {
    await this.escolher('Veículo', 'Camionete 4x4 01');
    await this.escolher('Motivo', 'Início de turno');
    await this.escolher('Equipe', 'Comercial 01');
    await this.botao('Adicionar funcionários').click();
    for (const nome of ['Adriano Almeida Ferreira', 'Bruna Barbosa Gonçalves']) {
      await this.pagina.getByRole('checkbox').filter({ hasText: nome }).click();
    }
    await this.botao('Confirmar').click();
    await this.pagina.getByRole('checkbox', { name: 'Eletricista' }).first().click();
    await this.pagina.getByRole('checkbox', { name: 'Motorista' }).last().click();
    await this.botao('Formar').click();
    await this.ver('Fila de execução');
  }

  /** From the first start of the app to the queue. */
  async comecarTurno(servidor: string) {
    await this.informarServidor(servidor);
    await this.entrar();
    await this.escolherUnidade();
    await this.formar();
  }

  /** The app is ended at once, and opened again by a crew that is already formed. */
  async reabrir() {
    await this.pagina.reload();
    await this.botao('Confirmar').click();
  }

  /** For what is pressed by its text: cards, entries of menus. */
  async tocar(texto: string) {
    await this.pagina.getByText(texto).first().click();
  }

  async efetuar(servico: string) {
    await this.botao('Adicionar').click();
    await this.pagina.getByRole('checkbox').filter({ hasText: servico }).first().click();
    await this.botao('Confirmar').click();
  }
}

/** A crew whose phone has never seen the app, and a back office of its own. */
export async function abrirEquipe() {
  const [app, servidor, navegador] = await Promise.all([servirApp(), iniciarServidor(), abrirNavegador()]);
  return {
    equipe: new Equipe(await abrirAparelho(navegador, app.url)),
    servidor,
    encerrar: async () => {
      await navegador.close();
      app.parar();
      await servidor.parar();
    },
  };
}

/** What the back office has got of a process, or of all, in the order in which the crew did it. */
export const recebidas = ({ estado }: Servidor, codigoProcesso?: number) =>
  [...estado.fila.values()]
    .filter(({ processo }) => codigoProcesso === undefined || processo === codigoProcesso)
    .sort((a, b) => a.id - b.id)
    .map(({ operacao, dados }) => ({
      nome: nomeDoMembro(EnumOperacaoEnvio, operacao),
      dados: JSON.parse(dados),
    }));

/** The same, as soon as the operation is among it. */
export async function receber(servidor: Servidor, operacao: string, codigoProcesso?: number) {
  for (let tentativa = 0; tentativa < 300; tentativa++) {
    const todas = recebidas(servidor, codigoProcesso);
    if (todas.some(({ nome }) => nome === operacao)) return todas;
    await esperar(200);
  }
  return assert.fail(`${operacao} has not arrived`);
}
