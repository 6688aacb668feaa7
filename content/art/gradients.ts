export type Stop = readonly [offset: number, colour: string, opacity: number];

/** A gradient along the shape that uses it: downwards, or from left to right. */
export function linearGradient(id: string, stops: readonly Stop[], direction: 'down' | 'right' = 'down'): string {
  const end = direction === 'down' ? 'x2="0" y2="1"' : 'x2="1" y2="0"';
  return `<linearGradient id="${id}" x1="0" y1="0" ${end}>${stops.map(stop).join('')}</linearGradient>`;
}

/** A gradient from the middle of the shape that uses it to its edges, or from its upper left corner. */
export function radialGradient(id: string, stops: readonly Stop[], from: 'middle' | 'corner' = 'middle'): string {
  const circle = from === 'middle' ? 'r="0.5"' : 'cx="0" cy="0" r="1"';
  return `<radialGradient id="${id}" ${circle}>${stops.map(stop).join('')}</radialGradient>`;
}

function stop([offset, colour, opacity]: Stop): string {
  return `<stop offset="${offset}" stop-color="${colour}" stop-opacity="${opacity}"/>`;
}
