import { fill, stroke } from '../draw';
import { ellipse } from '../paths';

/** The grass around the house at night, in one cell from its upper left corner. */
export function lawn(): string {
  const tuft = (x: number, y: number) => `M${x},${y}q-2,-8 -8,-11M${x},${y}q1,-10 5,-16M${x},${y}q4,-4 10,-6`;
  return (
    fill('M0,0H100V100H0Z', '#1f3f4a') +
    fill(ellipse(30, 30, 25, 16) + ellipse(72, 78, 22, 15), '#23464f') +
    stroke(tuft(32, 38) + tuft(78, 86), '#2f5b62', 3.2) +
    stroke('M62,30q1,-6 4,-9M14,78q-1,-6 -4,-8', '#2b545c', 3.2)
  );
}
