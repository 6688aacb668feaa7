/*
 * Draws the card and the tinted square for its picture, each as a `Picture` with its size and
 * border. The drawings are shifted inwards by a small margin, so that lines and curves on the edge
 * are not cut off.
 */
import { fill, place, stroke } from '../draw';
import type { Picture } from '../Picture';
import { colours } from '../palette';
import { roundRect } from '../paths';

/** A white card on a dialog; a locked one is greyed. */
export function card(locked = false): Picture {
  const size = 70;
  const outline = roundRect(0, 0, size, size, 26);
  return {
    svg: place(
      4,
      4,
      fill(roundRect(0, 6, size, size, 26), '#5a3fb4', 0.22) +
        fill(outline, locked ? '#d9d0ea' : colours.card) +
        stroke(outline, locked ? '#cabfe2' : colours.cardRim, 4),
    ),
    width: size + 8,
    height: size + 12,
    border: [32, 32, 32, 36],
  };
}

/**
 * The keys are also the source of `CardArt` and `cardArts`, so a new colour here extends both.
 */
const BACKGROUNDS = {
  basic: '#d6e6ff',
  earning: '#fff0c9',
  tech: '#d9f6fa',
  dark: '#e4d8ff',
  workshop: '#dcf5df',
  locked: '#b9aed2',
};

export type CardArt = keyof typeof BACKGROUNDS;

/**
 * The cast is needed because `Object.keys` is typed as plain strings.
 */
export const cardArts = Object.keys(BACKGROUNDS) as CardArt[];

/** The tinted square behind the picture on a card. */
export function cardArt(kind: CardArt): Picture {
  // A band of white brightens the upper part; on a locked card it is much fainter, 0.12 instead of
  // 0.35.
  const size = 114;
  return {
    svg: place(
      1,
      1,
      fill(roundRect(0, 0, size, size, 20), BACKGROUNDS[kind]) +
        fill(roundRect(6, 5, size - 12, 38, 16), '#fff', kind === 'locked' ? 0.12 : 0.35),
    ),
    width: size + 2,
    height: size + 2,
    border: [28, 46, 28, 24],
  };
}
