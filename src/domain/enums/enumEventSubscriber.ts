export enum EnumEventSubscriber {
  INSERT = 0,
  DELETE = 1,
  UPDATE = 2,
  ALL = 3,
}
