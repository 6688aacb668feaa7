import { numfix } from './numbers';

export const DateUtils = {
  /** Milliseconds of the wall clock. */
  getTime: (): number => Date.now(),

  /** Today as "20300131". */
  day: (): string => DateUtils.dateFmt(new Date(), 'yyyyMMdd'),

  /** Fills a pattern such as "yyyy-MM-dd hh:mm:ss". Double letters give two digits; q is the quarter, S milliseconds. */
  dateFmt(date: Date, pattern: string): string {
    const fields: [RegExp, number][] = [
      [/M+/, date.getMonth() + 1],
      [/d+/, date.getDate()],
      [/h+/, date.getHours()],
      [/m+/, date.getMinutes()],
      [/s+/, date.getSeconds()],
      [/q+/, Math.floor(date.getMonth() / 3) + 1],
      [/S/, date.getMilliseconds()],
    ];
    const begun = pattern.replace(/y+/, (run) => numfix(date.getFullYear(), 4).slice(-run.length));
    return fields.reduce(
      (text, [run, value]) => text.replace(run, ({ length }) => numfix(value, length > 1 ? 2 : 1)),
      begun,
    );
  },
};
