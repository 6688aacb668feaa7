/** The screens that every prefab has to look right on, in design pixels. */
export const SHAPES = {
  phone: { width: 720, height: 1280 },
  long: { width: 720, height: 1560 },
  tablet: { width: 960, height: 1280 },
} as const;

export type Shape = keyof typeof SHAPES;

export const isShape = (name: string): name is Shape => Object.hasOwn(SHAPES, name);
