import { centred } from '../boxes';
import { fill, place, stroke } from '../draw';
import { outlined } from '../outline';
import type { Picture } from '../Picture';
import { colours, type Tone } from '../palette';
import { ellipse } from '../paths';
import { text } from '../text';
import { toon } from '../toon';

const RADIUS = 44;

/** A skill's whole button: a disc with a drawing that reaches about 32 from its origin. */
export function skillButton(tone: Required<Tone>, drawing: string): Picture {
  const disc = ellipse(0, 0, RADIUS);
  const shine = fill(ellipse(0, -21, 27, 13), '#fff', 0.25);
  return centred(
    104,
    104,
    fill(ellipse(0, 4, RADIUS + 2), colours.shadow, 0.35) +
      toon(disc, tone, { line: 0, pattern: shine }) +
      stroke(disc, colours.ink, 5) +
      place(0, -3, outlined(drawing), { scale: 0.94 }),
  );
}

/** The words on a button's lower rim. */
export function skillCaption(words: string): Picture {
  const size = words.length > 3 ? 22 : 24;
  return centred(words.length * size + 14, 36, text(0, 8, words, size, { line: 6 }));
}
