/** Whether a time is over on the device's clock. One that was set back ends it: nobody knows how long ago that was. */
export function passou(ms: number, desde: number): boolean {
  const idade = Date.now() - desde;
  return idade < 0 || idade >= ms;
}
