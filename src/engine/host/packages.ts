/**
 * Tells what share of the package on its way has come, from 0 to 1, until the function that it gives is called. A page
 * has no packages: its files come one by one.
 */
export function watchPackage(_hear: (share: number) => void): () => void {
  return () => {};
}
