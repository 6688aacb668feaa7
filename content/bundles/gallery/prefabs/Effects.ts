/*
 * Builds a still scene that shows moving effects next to labels drawn from atlas digits. The
 * default export lists its children from back to front: the corridor tiles, the soul that circles
 * over them, then the labels, icons and texts at fixed places. The small helpers return plain node
 * data, so nothing here runs after loading; movement comes from the clip and the particle data on
 * the soul.
 */
import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import type { KeyClip } from '../../../../src/engine/picture/animationClip';
import { at, inked, picture } from '../../../kit/nodes';
import trails from '../../particle/particles/trails';

const GOLD = 0xffe27a;
const ICE = 0x9af0ff;

/**
 * Eight columns and five rows of tiles, 100 apart. Tile 0 lies at (-350, 560), tile 8 starts the
 * second row at (-350, 460), and tile 39 ends the floor at (350, 160).
 */
const corridor = Array.from({ length: 8 * 5 }, (_, i) =>
  at(-350 + (i % 8) * 100, 560 - Math.floor(i / 8) * 100, picture('_floor', 'gallery', 'floor/corridor')),
);

/**
 * Both tracks last two seconds and end on the value they began with, so the loop closes without a
 * jump. While x swings from -270 to 270 and back, y peaks at 480 after half a second and dips to
 * 240 after one and a half, which bends the path into a ring.
 */
const round: KeyClip = {
  loop: true,
  tracks: [
    {
      property: 'x',
      keys: [
        [0, -270],
        [1, 270, 'sineInOut'],
        [2, -270, 'sineInOut'],
      ],
    },
    {
      property: 'y',
      keys: [
        [0, 360],
        [0.5, 480, 'sineOut'],
        [1.5, 240, 'sineInOut'],
        [2, 360, 'sineIn'],
      ],
    },
  ],
};

/** In the game the trail ends after a second; here it goes on. */
const soul: NodeData = {
  name: 'soul',
  parts: [
    { type: 'FrameAnimation', clips: { round }, playOnLoad: true },
    { type: 'Particles', data: { ...trails.tuowei, duration: undefined } },
  ],
};

/**
 * The value is written after the spread, so nothing in more can replace it.
 */
const digits = (value: string, color = 0xffffff, more = {}): NodeData => ({
  name: '_digits',
  color,
  parts: [{ type: 'AtlasText', ...more, value }],
});

const dancing = (value: string): NodeData => digits(value, 0xffffff, { width: 91, center: true, path: 'danceText/' });

const prop = (bundle: string, path: string): NodeData => picture('_prop', bundle, path);

/** The trail of a soul on the corridor, digit labels, the icons that fly, and a text with and without its colour. */
export default {
  name: 'Effects',
  children: [
    ...corridor,
    soul,
    at(0, 50, digits('+0123456789-1.5', 0xffffff, { center: true })),
    at(-230, -20, prop('game', 'common/coin')),
    at(-212, -20, digits('+32', GOLD)),
    at(-60, -20, prop('common', 'images/light')),
    at(-42, -20, digits('+108', ICE)),
    at(110, -20, prop('common', 'images/金币')),
    at(180, -20, prop('game', 'image/coin')),
    at(250, -20, prop('game', 'image/propPower')),
    at(0, -170, dancing('01234')),
    at(0, -320, dancing('56789')),
    at(-130, -470, { ...inked('_colourful', '金币不足', 46), color: GOLD }),
    at(130, -470, { ...inked('_grey', '金币不足', 46, { grey: true }), color: GOLD }),
  ],
} satisfies NodeData;
