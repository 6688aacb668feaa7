import type { Column } from '../../Column';
import { also, unless, whole } from '../../columns';

/** Online, a second has so many units. */
export const SECOND = 1024;
/** Times go in sixteenths of a second, which is how the build tells them from milliseconds typed out of habit. */
const STEP = SECOND / 16;

/** Seconds as the online tables hold them. */
export const inUnits = (seconds: number): number => Math.round((seconds * SECOND) / STEP) * STEP;

export const isInUnits = (text = ''): boolean => Number(text) % STEP === 0;
export const NOT_IN_UNITS = `no multiple of ${STEP}: online a second counts ${SECOND}`;

export const units = (from: number): Column => also(whole(from), unless(isInUnits, NOT_IN_UNITS));
