/** Tells whether the page could copy the text: browsers allow it only after a tap. */
export async function writeClipboard(text: string): Promise<boolean> {
  try {
    await navigator.clipboard.writeText(text);
    return true;
  } catch {
    return typeof document !== 'undefined' && copyByCommand(text);
  }
}

/** The way of pages that aren't secure, and of the browsers inside apps: select the text out of sight and copy that. */
function copyByCommand(text: string): boolean {
  const field = Object.assign(document.createElement('textarea'), { value: text, readOnly: true });
  // An iPhone zooms in on a field with smaller letters.
  field.style.cssText = 'position: absolute; left: -9999px; font-size: 12pt; contain: strict';
  const selection = document.getSelection();
  const selected = selection?.rangeCount ? selection.getRangeAt(0) : undefined;
  document.body.append(field);
  try {
    field.select();
    field.setSelectionRange(0, text.length);
    return document.execCommand('copy');
  } catch {
    return false;
  } finally {
    field.remove();
    if (selected) {
      selection?.removeAllRanges();
      selection?.addRange(selected);
    }
  }
}
