import { text } from '../text';

/** Three letters that rise from somebody asleep. */
export function zzz(): string {
  const colour = '#e9ddff';
  return (
    text(0, 0, 'z', 20, { colour, line: 5 }) +
    text(13, -15, 'z', 27, { colour, line: 6 }) +
    text(31, -34, 'Z', 36, { colour, line: 7 })
  );
}
