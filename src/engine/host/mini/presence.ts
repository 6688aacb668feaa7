import { runtime } from './runtime';

export const hand = { touchedAt: 0 };

const arriving: (() => void)[] = [];
const leaving: (() => void)[] = [];
let isHidden = false;

export const isPageHidden = (): boolean => isHidden;

export function watchPresence(arrive: () => void, leave: () => void): void {
  arriving.push(arrive);
  leaving.push(leave);
}

export function watchOn(): void {
  runtime.offShow?.(show);
  runtime.offHide?.(hide);
  runtime.onShow(show);
  runtime.onHide(hide);
}

function show(): void {
  isHidden = false;
  for (const arrive of arriving) arrive();
}

function hide(): void {
  isHidden = true;
  for (const leave of leaving) leave();
}

watchOn();
// Should the host forget to tell that it shows the game again, a touch does.
runtime.onTouchStart(() => isHidden && show());
