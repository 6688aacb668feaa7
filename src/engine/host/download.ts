/** The browser reads the file only after the click has returned, and a large one takes its time. */
const KEEP_MS = 60_000;

/** Whether there is a page that can hand out files; a mini-game has none. */
export function canDownload(): boolean {
  return typeof document !== 'undefined';
}

/** Puts a text into the player's downloads. */
export function download(text: string, fileName: string, type: string): void {
  const href = URL.createObjectURL(new Blob([text], { type }));
  const link = Object.assign(document.createElement('a'), { href, download: fileName, hidden: true });
  document.body.append(link);
  link.click();
  link.remove();
  setTimeout(() => URL.revokeObjectURL(href), KEEP_MS);
}
