/*
 * Checks that the figures of a group can be told apart by outline alone. Each drawing is rendered
 * at one size and reduced to a list of covered pixels, and the lists are compared in pairs,
 * position by position.
 */
import sharp from 'sharp';
import { expect, test } from 'vitest';
import { standing } from './boxes';
import { ghost } from './ghosts/ghost';
import { ghostSkins, sleeperSkins } from './skins';
import { sleeper } from './sleepers/sleeper';
import { wrapSvg } from './svg';

/** Glows are fainter than this, and no part of an outline. */
const OPAQUE = 200;
/** Of all that two figures cover, so much must belong to only one of them. */
const LEAST_DIFFERENCE = 0.15;

async function silhouette(drawing: string): Promise<boolean[]> {
  const picture = sharp(Buffer.from(wrapSvg(standing(260, 260, drawing))));
  return [...(await picture.extractChannel('alpha').raw().toBuffer())].map((alpha) => alpha > OPAQUE);
}

/**
 * The pixels covered by just one figure, divided by those covered by either. Two figures of 1000
 * pixels that share 900 give 200 / 1100, about 0.18, and pass; sharing 950 gives 100 / 1050, about
 * 0.10, and fails.
 */
function difference(one: boolean[], other: boolean[]): number {
  return one.filter((inked, i) => inked !== other[i]).length / one.filter((inked, i) => inked || other[i]).length;
}

const figures = {
  sleepers: Object.values(sleeperSkins).map((name) => ({ name, drawing: sleeper(name) })),
  ghosts: Object.values(ghostSkins).map((name) => ({ name, drawing: ghost(name) })),
};

test.each(Object.entries(figures))('filled with black, any two %s differ', { timeout: 60_000 }, async (_, all) => {
  const shapes = await Promise.all(all.map(async ({ name, drawing }) => ({ name, ink: await silhouette(drawing) })));
  // `slice(i + 1)` takes each pair once and never sets a figure against itself.
  const pairs = shapes.flatMap((one, i) =>
    shapes.slice(i + 1).map((other) => ({ names: [one.name, other.name], by: difference(one.ink, other.ink) })),
  );
  // Comparing with an empty list makes a failure print the names and the value of every pair that
  // is too alike.
  expect(pairs.filter(({ by }) => by < LEAST_DIFFERENCE)).toEqual([]);
});
