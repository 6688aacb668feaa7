/** A mini-game can't hand out files. */
export const canDownload = (): boolean => false;

export function download(_text: string, fileName: string, _type: string): void {
  throw new Error(`${fileName}: there are no downloads here`);
}
