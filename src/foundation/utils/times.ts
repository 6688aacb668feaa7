import { numfix } from './numbers';

const MINUTE = 60;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

const two = (value: number): string => numfix(value, 2);

/** How many whole `unit`s, after all whole `larger` ones. */
const part = (seconds: number, unit: number, larger = Number.POSITIVE_INFINITY): number =>
  Math.floor((seconds % larger) / unit);

/** A countdown such as "01:02:05", and its numbers. Hours beyond a day show only as days. */
export function formatSeconds(seconds: number, showHours = true, showDays = false): { str: string; numArr: number[] } {
  const left = Math.max(0, Math.floor(seconds));
  const days = part(left, DAY);
  const clock = [part(left, MINUTE, HOUR), part(left, 1, MINUTE)];
  if (showHours) clock.unshift(part(left, HOUR, DAY));
  const str = clock.map(two).join(':');
  return showDays ? { str: `${days}天:${str}`, numArr: [days, ...clock] } : { str, numArr: clock };
}

/** Minutes and seconds such as "05:12". */
export function formatWithMS(seconds: number): string {
  return [Math.trunc(seconds / MINUTE), Math.trunc(seconds % MINUTE)].map(twoOrMore).join(':');
}

function twoOrMore(value: number): string {
  if (value >= 0) return two(value);
  console.log('param: num _transformNumber in Utils is invalid!');
  return '00';
}

export function secondToDate1(seconds: number): string {
  return `${part(seconds, HOUR)}时${part(seconds, MINUTE, HOUR)}分`;
}

export { formatWithMS as secondToDate2 };

export function secondToDate3(seconds: number): string {
  return `${part(seconds, MINUTE, HOUR)}分${part(seconds, 1, MINUTE)}秒`;
}
