export enum EnumInserirManobraEvento {
  Nova = 'Nova',
  Encerrar = 'Encerrar',
  NovaProgramada = 'NovaProgramada',
}
