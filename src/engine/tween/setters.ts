export type Setter = (target: object, value: number) => void;

type Numbers = Record<string, number>;

const setter = (set: (target: Numbers, value: number) => number): Setter => set as Setter;

/** What moves most often. A property that is named in the code is written several times faster than `target[key]`. */
const NAMED: Readonly<Record<string, Setter>> = {
  x: setter((target, value) => (target.x = value)),
  y: setter((target, value) => (target.y = value)),
  angle: setter((target, value) => (target.angle = value)),
  scale: setter((target, value) => (target.scale = value)),
  scaleX: setter((target, value) => (target.scaleX = value)),
  scaleY: setter((target, value) => (target.scaleY = value)),
  opacity: setter((target, value) => (target.opacity = value)),
};

export const setterOf = (key: string): Setter => NAMED[key] ?? setter((target, value) => (target[key] = value));
