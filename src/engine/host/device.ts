/** Whether the game runs on an iPhone or one of its kin. */
export function isIos(): boolean {
  return /iPhone|iPad|iPod/.test(globalThis.navigator?.userAgent ?? '');
}
