/** Fills "{0}", "{1}" and so on. A place without a value stays as it is. */
export function fmt(template: string, ...values: readonly (number | string)[]): string {
  return template.replace(/\{(\d+)\}/g, (place, index) => String(values[index] ?? place));
}

/** Tables write a line break as "\" and "n". */
export function fmtText(text: string | null | undefined): string {
  return (text ?? '').replaceAll('\\n', '\n');
}

const segmenter = typeof Intl === 'object' && 'Segmenter' in Intl ? new Intl.Segmenter() : undefined;

/** So many characters at most. Emojis stay whole, however many letters they are made of. */
export function firstCharacters(text: string, count: number): string {
  const characters = segmenter ? Array.from(segmenter.segment(text), ({ segment }) => segment) : [...text];
  return characters.slice(0, count).join('');
}

/** Cuts a text that is `width` or wider, where Chinese letters count 2 and others 1. */
export function cutString(text: string, width: number): string {
  let taken = '';
  let count = 0;
  for (const letter of text) {
    taken += letter;
    count += letter.charCodeAt(0) > 128 ? 2 : 1;
    if (count >= width) return `${taken}..`;
  }
  return text;
}

/** "0x4f4b" is "OK". */
export function hexCharCodeToStr(hex: string): string {
  const digits = hex.trim().replace(/^0x/i, '');
  if (digits.length % 2 > 0) {
    globalThis.alert?.('Illegal Format ASCII Code!');
    return '';
  }
  return digits.replace(/../g, (pair) => String.fromCharCode(Number.parseInt(pair, 16)));
}

/** Reads a record with coins from JSON, also one with stray spaces in it. */
export function parseData(text: string): Record<string, unknown> & { coin: number } {
  const data = readLoosely(text);
  const coin = typeof data.coin === 'string' ? data.coin.replaceAll(' ', '') : data.coin;
  return { ...data, coin: Number(coin) || 0 };
}

function readLoosely(text: string): Record<string, unknown> {
  try {
    return JSON.parse(text);
  } catch {
    return JSON.parse(text.replaceAll(' ', ''));
  }
}
