/** What stands for each power of 1000. */
const UNITS = {
  K: 1e3,
  M: 1e6,
  G: 1e9,
  B: 1e12,
  T: 1e15,
  aa: 1e18,
  ab: 1e21,
  ac: 1e24,
  ad: 1e27,
  ae: 1e30,
  af: 1e33,
  ag: 1e36,
  ah: 1e39,
  ai: 1e42,
  aj: 1e45,
  ak: 1e48,
  al: 1e51,
  am: 1e54,
};

/** As near to a goal as one step takes it. */
export function approach(from: number, to: number, most: number): number {
  return from < to ? Math.min(to, from + most) : Math.max(to, from - most);
}

/** A whole number with zeros in front, up to a number of digits. */
export function numfix(value: number, digits: number): string {
  return String(Math.trunc(value)).padStart(digits, '0');
}

/** A short form with about three digits: 1500 is "1.5K". */
export function numfmt(value: number): string {
  let [symbol, unit] = ['', 1];
  for (const [name, size] of Object.entries(UNITS)) if (value >= size) [symbol, unit] = [name, size];
  const shown = value / unit;
  const decimals = shown < 10 ? 2 : shown < 100 ? 1 : 0;
  return Number(shown.toFixed(decimals)) + symbol;
}

/** Reads the short form; a number without a unit counts as 0. */
export function numfmt2(text: string): number {
  let value = 0;
  for (const [symbol, unit] of Object.entries(UNITS)) {
    if (text.includes(symbol)) value = Number.parseFloat(text) * unit;
  }
  return value;
}
