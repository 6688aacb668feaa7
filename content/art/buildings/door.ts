import { bothSides, place } from '../draw';
import { cracks } from '../effects/buildingSigns';
import { outlined } from '../outline';
import { doorLeaves } from './doorLeaves';
import { materials as m } from './materials';
import { ball, box, each, gem, rivet, shape } from './pieces';

/**
 * Leaves are made of anything, so it is the posts that tell which of two doors is the stronger: wood, iron, steel, gold,
 * each taller than the one before, and with one more stud for every level within its kind.
 */
const POSTS = [
  {
    from: 1,
    post: () => box(43, -45, 13, 90, 4, m.wood) + box(43, -90, 16, 9, 3, m.plank),
    stud: (y: number) => rivet(43, y, m.cardboard.light),
  },
  {
    from: 5,
    post: () => box(43, -46, 15, 92, 3, m.castIron) + box(43, -5, 18, 10, 2, m.iron) + ball(43, -94, 8.5, m.iron),
    stud: (y: number) => rivet(43, y),
  },
  {
    from: 8,
    post: () =>
      shape('M36,-92L43,-109L50,-92Z', m.steel) +
      box(43, -46, 17, 92, 3, m.steel) +
      each([-90, -6], (y) => box(43, y, 21, 12, 3, m.cobalt)),
    stud: (y: number) => ball(43, y, 4.4, m.cyan),
  },
  {
    from: 12,
    post: () =>
      box(43, -47, 19, 94, 3, m.gold) +
      box(43, -6, 23, 12, 3, m.violet) +
      shape('M30,-90Q40,-100 43,-116Q46,-100 56,-90Q43,-84 30,-90Z', m.violet),
    stud: (y: number) => gem(43, y, 7),
  },
] as const;

const STUD_STEP = 16;

/** Both parts have the middle of the door's foot at the origin. The leaf gives way under a blow; the posts stand. */
export function doorParts(level: number): { leaf: string; posts: string } {
  const { from, post, stud } = POSTS.findLast((kind) => kind.from <= level) ?? POSTS[0];
  const studs = Array.from({ length: level - from + 1 }, (_, i) => -47 + (i - (level - from) / 2) * STUD_STEP);
  return {
    leaf: outlined(doorLeaves[level - 1]?.() ?? ''),
    posts: outlined(bothSides(post() + each(studs, stud))),
  };
}

export function door(level: number, isCracked = false): string {
  const { leaf, posts } = doorParts(level);
  return leaf + (isCracked ? place(0, -50, cracks(1)) : '') + posts;
}
