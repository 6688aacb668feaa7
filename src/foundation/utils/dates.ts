import { LogUtils } from './LogUtils';

const MINUTE = 60_000;
const DAY = 86_400_000;
/** The game's day begins at midnight in China, wherever the player is. */
const CHINA = 8 * 3_600_000;
const LONG_MONTHS = [1, 3, 5, 7, 8, 10, 12];

/** Whether two moments lie on the same day of the player's calendar. */
export function isSameDay(a: Date | number, b: Date | number): boolean {
  return new Date(a).toDateString() === new Date(b).toDateString();
}

/** The number of a day on the player's calendar. */
export function dayOf(ms: number): number {
  return Math.floor((ms - new Date(ms).getTimezoneOffset() * MINUTE) / DAY);
}

/** Seconds until the next midnight in China. */
export function getDayRemainTime(ms: number): number {
  return Math.ceil((DAY - ((ms + CHINA) % DAY)) / 1000);
}

/** Whether an hour of the day lies between two moments. */
export function isDivideTime(a: Date, b: Date, hour = 4): boolean {
  const divided = b.getHours() > hour && (!isSameDay(a, b) || a.getHours() < hour);
  if (divided) LogUtils.log(`dateA 在${hour}点之前，dateB 在${hour}点之后`);
  return divided;
}

/** How many days a month of this year has, counted from 1. */
export function getDayCount(month: number): number {
  if (month === 2) return new Date(new Date().getFullYear(), 2, 0).getDate();
  return LONG_MONTHS.includes(month) ? 31 : 30;
}

/** Orders the list itself by the dates in one field, newest first. */
export function sort<Field extends string, T extends Readonly<Record<Field, string>>>(list: T[], field: Field): T[] {
  return list.sort((a, b) => Date.parse(b[field]) - Date.parse(a[field]));
}
