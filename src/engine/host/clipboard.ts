/** Tells whether the page could copy the text: browsers allow it after a tap and on secure pages only. */
export async function writeClipboard(text: string): Promise<boolean> {
  try {
    await navigator.clipboard.writeText(text);
    return true;
  } catch {
    return false;
  }
}
