import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { sleeperSkins } from '../../../art/skins';
import { at, holding, inked, picture } from '../../../kit/nodes';
import { figure } from '../../../kit/skeleton/figure';
import skeletons from '../../spine/skeletons/figures';
import { IN_BED } from '../../spine/skeletons/sleeper/asleep';
import { floor, scaled } from '../pieces/figures';

/** A bed's picture has its foot this far below its middle. */
const BED_FOOT = 50;
const LEFT = -300;
const WIDTH = 630;

function shown(path: 'sleeper' | 'ghost', animation: string, skin: string, i: number): NodeData {
  // Out of step, a row shows several poses in one picture.
  const defaultFrom = (i / 6) * (skeletons[path].animations[animation]?.seconds ?? 0);
  // Each sleeper lies in bed in an own way, which only the own skeleton knows.
  const own = Object.entries(sleeperSkins).find(([, name]) => path === 'sleeper' && name === skin)?.[0];
  const node = figure('_figure', own ?? path, animation, { skin, defaultFrom });
  if (animation !== 'sleep') return node;
  const bed = at(0, BED_FOOT, picture('_bed', 'game', `buildingIcon/bed/${(i % 12) + 1}`));
  return holding({ name: '_room' }, bed, scaled(IN_BED, node));
}

/** A row for each animation that moves something, with some of the skins in it. */
function rows(path: 'sleeper' | 'ghost', skins: string[], top: number, step: number, scale: number): NodeData[] {
  const animations = Object.keys(skeletons[path].animations).filter((animation) => animation !== 'turned');
  return animations.flatMap((animation, row) => [
    at(LEFT - 16, top - row * step + 40, inked('_title', animation, 18)),
    ...skins.map((skin, i) =>
      at(
        LEFT + ((i + 0.7) * WIDTH) / (skins.length + 0.2),
        top - row * step,
        scaled(scale, shown(path, animation, skin, i)),
      ),
    ),
  ]);
}

export default {
  name: 'Figures',
  children: [
    ...floor(),
    ...rows('sleeper', ['me', 'rose', 'mint', 'sun', 'plum', 'coral', 'astronaut'], 545, 98, 0.52),
    ...rows('ghost', ['drifter', 'glutton', 'television', 'wolf', 'lord'], -60, 105, 0.42),
  ],
} satisfies NodeData;
