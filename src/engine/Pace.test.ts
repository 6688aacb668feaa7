/*
 * Runs one simulated second through a pace and a stage of its own, and counts the paint calls.
 * Each row sets speed, frame rate, quietness or a finger, and so meets another condition under
 * which a frame is skipped or painted.
 */
import { expect, test } from 'vitest';
import { Pace } from './Pace';
import { Stage } from './Stage';

const PAGE_PER_DESIGN = 0.5;

/** Paints a second of a scene in which things go so many design pixels a second. Tells how many pictures that makes. */
function paint(speed: number, { frames = 60, isQuiet = true, hasFinger = false } = {}): number {
  const stage = new Stage();
  stage.resize(720 * PAGE_PER_DESIGN, 1280 * PAGE_PER_DESIGN);
  stage.isQuiet = isQuiet;
  if (hasFinger) stage.touches.start(0, 0, 0);
  let [pictures, gone, asked] = [0, 0, 0];
  const pace = new Pace(
    stage,
    () => pictures++,
    () => {
      // The pace wants the way since its last question, not the whole way, so each answer moves
      // the mark up.
      const way = gone - asked;
      asked = gone;
      return way;
    },
  );
  for (let frame = 0; frame < frames; frame++) {
    gone += (speed * PAGE_PER_DESIGN) / frames;
    pace.step(1 / frames);
  }
  return pictures;
}

// Flying coins give 59: the first frame, 1/60 of a second, is under 0.025, and no speed is known
// before the first picture.
test.each([
  ['breathes in half of them', 30, paint(60)],
  ['with a finger on it follows in every one', 60, paint(0, { hasFinger: true })],
  ['in which coins fly shows them in every one', 59, paint(900)],
  ['of a game is painted in every one', 60, paint(60, { isQuiet: false })],
  ['on a phone that is slow already loses none', 30, paint(60, { frames: 30 })],
])('of 60 frames, a quiet scene %s', (_, pictures, painted) => {
  expect(painted).toBe(pictures);
});
