import type { TextStyle } from './Writing';

/** Letters in one look, or a picture by its name, among letters of this size. */
export type Marked =
  { readonly text: string; readonly style: TextStyle } | { readonly picture: string; readonly size: number };

const MARK = /<(\/?)(color|size|b|i|outline|br|img)(?=[\s=/>])((?:"[^"]*"|'[^']*'|[^<>"'])*)>/g;
const VALUE = /([a-z]*)\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s"']+))/g;
const COLOR = /^#?([\da-f]{3}|[\da-f]{6})$/i;

const CODES = { '&': '&amp;', '<': '&lt;', '>': '&gt;' } as const;
const SIGNS = { '&amp;': '&', '&lt;': '<', '&gt;': '>' } as const;

/** Makes a text show exactly as it is, whatever stands in it. */
export function escapeMarks(text: string): string {
  return text.replace(/[&<>]/g, (sign) => CODES[sign as keyof typeof CODES]);
}

function unescapeMarks(text: string): string {
  return text.replace(/&(?:amp|lt|gt);/g, (code) => SIGNS[code as keyof typeof SIGNS]);
}

/**
 * Reads a text with marks such as `<b>…</b>`. A mark that never closes holds to the end, one that was never opened does
 * nothing, and what is no mark shows as it stands there.
 */
export function readMarks(source: string, size: number): Marked[] {
  const found: Marked[] = [];
  const open: { name: string; change: Partial<TextStyle> }[] = [];
  let style: TextStyle = { size };
  let end = 0;
  const write = (text: string): void => void (text && found.push({ text: unescapeMarks(text), style }));
  for (const { 0: mark, 1: closes, 2: name = '', 3: rest = '', index } of source.matchAll(MARK)) {
    write(source.slice(end, index));
    end = index + mark.length;
    const values = readValues(rest);
    if (name === 'br') write('\n');
    else if (name === 'img') found.push({ picture: values.get('src') ?? '', size: style.size });
    else {
      if (!closes) open.push({ name, change: changeBy(name, values) });
      else {
        const opened = open.findLastIndex((o) => o.name === name);
        if (opened >= 0) open.splice(opened, 1);
      }
      style = Object.assign({ size }, ...open.map((o) => o.change));
    }
  }
  write(source.slice(end));
  return found;
}

/** The values by their names; the one that follows the mark's own name has an empty one. */
function readValues(rest: string): Map<string, string> {
  const values = rest.replace(/\/\s*$/, '').matchAll(VALUE);
  return new Map(Array.from(values, ([, name = '', ...value]) => [name, unescapeMarks(value.find((v) => v) ?? '')]));
}

/** A value that can't be read changes nothing. */
function changeBy(name: string, values: Map<string, string>): Partial<TextStyle> {
  const value = values.get('');
  if (name === 'b') return { bold: true };
  if (name === 'i') return { italic: true };
  if (name === 'size') return Number(value) > 0 ? { size: Number(value) } : {};
  if (name === 'outline') {
    return { outline: { color: readColor(values.get('color')) ?? 0, width: Number(values.get('width')) || 2 } };
  }
  const color = readColor(value);
  return color === undefined ? {} : { color };
}

function readColor(value = ''): number | undefined {
  const hex = COLOR.exec(value)?.[1];
  return hex ? Number.parseInt(hex.length === 3 ? hex.replace(/./g, '$&$&') : hex, 16) : undefined;
}
