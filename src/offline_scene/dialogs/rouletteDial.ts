/** The dial of the upgrade roulette. Angles are degrees from upright, to either side. */

export const DIAL_END = 57;

/** From the middle outwards. */
export const ZONES = [
  { levels: 4, from: 0, to: 4 },
  { levels: 3, from: 5, to: 25 },
  { levels: 2, from: 26, to: DIAL_END },
] as const;

export interface Pointer {
  curAngle: number;
  /** Degrees a second. */
  readonly speed: number;
  dir: 1 | -1;
  /** The levels of the zone that it was last in: between two zones they stay. */
  resultLv: number;
}

export const uprightPointer = (speed: number, dir: 1 | -1): Pointer => ({
  curAngle: 0,
  speed,
  dir,
  resultLv: ZONES[0].levels,
});

/** Moves the pointer on, and turns it round at the ends. */
export function swing(pointer: Pointer, seconds: number): void {
  pointer.curAngle += pointer.dir * pointer.speed * seconds;
  if (Math.abs(pointer.curAngle) >= DIAL_END) {
    pointer.dir = pointer.curAngle > 0 ? -1 : 1;
    pointer.curAngle = -pointer.dir * DIAL_END;
  }
  const angle = Math.abs(pointer.curAngle);
  for (const { levels, from, to } of ZONES) if (from <= angle && angle <= to) pointer.resultLv = levels;
}
