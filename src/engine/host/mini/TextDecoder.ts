/** So many characters are joined at once: a call takes only a limited number of arguments. */
const JOINED = 4096;
/** Stands for what is no text. */
const UNKNOWN = 0xfffd;
const BYTE_ORDER_MARK = 0xfeff;

/** Reads UTF-8 as a browser's own class does. */
export class Utf8Decoder {
  constructor(
    _encoding = 'utf-8',
    private readonly options: { ignoreBOM?: boolean } = {},
  ) {}

  decode(input: ArrayBuffer | ArrayBufferView = new ArrayBuffer(0)): string {
    const bytes = ArrayBuffer.isView(input)
      ? new Uint8Array(input.buffer, input.byteOffset, input.byteLength)
      : new Uint8Array(input);
    let text = '';
    let codes: number[] = [];
    for (let at = 0; at < bytes.length; ) {
      const first = bytes[at++] as number;
      let code = first;
      if (first >= 0x80) {
        const more = first >= 0xf0 ? 3 : first >= 0xe0 ? 2 : 1;
        code = first < 0xc2 || first > 0xf4 ? UNKNOWN : first & (0x3f >> more);
        for (let i = 0; i < more && code !== UNKNOWN; i++) {
          const next = bytes[at] ?? 0;
          const [lowest, highest] = i ? [0x80, 0xbf] : secondByte(first);
          if (next < lowest || next > highest) code = UNKNOWN;
          else {
            code = (code << 6) | (next & 0x3f);
            at++;
          }
        }
      }
      if (code > 0xffff) codes.push(0xd7c0 + (code >> 10), 0xdc00 + (code & 0x3ff));
      else codes.push(code);
      if (codes.length < JOINED) continue;
      text += String.fromCharCode(...codes);
      codes = [];
    }
    text += String.fromCharCode(...codes);
    return text.charCodeAt(0) === BYTE_ORDER_MARK && !this.options.ignoreBOM ? text.slice(1) : text;
  }
}

/** Some numbers may only be written in the shortest way, and some are no characters. */
function secondByte(first: number): [number, number] {
  if (first === 0xe0) return [0xa0, 0xbf];
  if (first === 0xed) return [0x80, 0x9f];
  if (first === 0xf0) return [0x90, 0xbf];
  if (first === 0xf4) return [0x80, 0x8f];
  return [0x80, 0xbf];
}

/** The build writes this in the place of the class that not every host has. */
export const TextDecoder = globalThis.TextDecoder ?? Utf8Decoder;
