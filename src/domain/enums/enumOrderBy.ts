export enum EnumOrderBy {
  ASC = 'ASC',
  DESC = 'DESC',
}

export enum EnumOrderByNulls {
  FIRST = 'FIRST',
  LAST = 'LAST',
}
