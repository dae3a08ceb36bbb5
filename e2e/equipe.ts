import type { Page } from 'playwright-core';

import { usuarios } from '@dev/dados/usuarios';

/** What a crew member does with the app, by the texts on screen. */
export class Equipe {
  constructor(readonly pagina: Page) {}

  campo = (nome: string) => this.pagina.getByRole('textbox', { name: nome, exact: true });
  botao = (nome: string) => this.pagina.getByRole('button', { name: nome, exact: true });
  ver = (texto: string) => this.pagina.getByText(texto).first().waitFor();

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
