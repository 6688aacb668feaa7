/** Writes a date by a pattern such as "yyyy-MM-dd hh:mm:ss": q is the quarter, S the milliseconds. */
export function dateFmt(date: Date, pattern: string): string {
  const month = date.getMonth();
  const parts: Readonly<Record<string, number>> = {
    y: date.getFullYear(),
    M: month + 1,
    d: date.getDate(),
    h: date.getHours(),
    m: date.getMinutes(),
    s: date.getSeconds(),
    q: Math.floor(month / 3) + 1,
    S: date.getMilliseconds(),
  };
  return pattern.replace(/([yMdhmsqS])\1*/g, (token, letter: string) => {
    const digits = String(parts[letter]);
    // Of a year, "yy" wants the last digits. Nothing else is cut.
    return letter === 'y' ? digits.slice(-token.length) : digits.padStart(token.length, '0');
  });
}

export const day = (): string => dateFmt(new Date(), 'yyyyMMdd');
