/** Up to here a text is short. Nearly all are. */
const SHORT = 100;

/** A list for the characters of texts of each length. Making new ones costs more than reading the texts. */
const LISTS = Array.from({ length: SHORT + 1 }, (_, length) => new Array<number>(length).fill(0));

/** Reads UTF-8. A short text takes half the time that a `TextDecoder` needs, which gets the long and the rare ones. */
export function decodeText(bytes: Uint8Array, from: number, end: number): string {
  let length = 0;
  let isRare = false;
  for (let i = from; i < end; i++) {
    const byte = bytes[i] ?? 0;
    if ((byte & 0xc0) !== 0x80) length++;
    if (byte >= 0xf0) isRare = true;
  }
  const characters = LISTS[length];
  if (!characters || isRare) return new TextDecoder('utf-8', { ignoreBOM: true }).decode(bytes.subarray(from, end));

  for (let i = 0, at = from; i < length; i++) {
    let code = bytes[at++] ?? 0;
    if (code >= 0xe0) code = ((code & 0x0f) << 12) | (((bytes[at++] ?? 0) & 0x3f) << 6) | ((bytes[at++] ?? 0) & 0x3f);
    else if (code >= 0x80) code = ((code & 0x1f) << 6) | ((bytes[at++] ?? 0) & 0x3f);
    characters[i] = code;
  }
  return String.fromCharCode(...characters);
}
