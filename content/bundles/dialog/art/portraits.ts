import { BOSS_SKIN, BOSS_SKIN_ONLINE } from '../../../../src/foundation/define/const/tuning';
import { place } from '../../../art/draw';
import { boss } from '../../../art/ghosts/boss';
import { ghost } from '../../../art/ghosts/ghost';
import { later, type Picture } from '../../../art/Picture';
import { ghostSkins, hiddenSleepers, sleeperSkins } from '../../../art/skins';
import { sleeper } from '../../../art/sleepers/sleeper';

/** Every skin as the shop, the offers and the matching screens show it: whole, and all of one size. */

const SIDE = 280;
/** The feet are this high above the lower edge. */
const FOOT = 14;

const portraits: Record<string, Picture> = {};

function add(path: string, drawing: string, scale: number): void {
  const svg = place(SIDE / 2, SIDE - FOOT, drawing, { scale });
  Object.assign(portraits, later({ [path]: { svg, width: SIDE, height: SIDE } }));
}

for (const [res, name] of Object.entries({ ...sleeperSkins, ...hiddenSleepers }))
  add(`role/${res}`, sleeper(name), 1.42);
for (const [order, name] of Object.entries(ghostSkins)) add(`role/boss_${order}`, ghost(name), 1.2);
for (const skin of [BOSS_SKIN, BOSS_SKIN_ONLINE]) add(`role/boss_${skin}`, boss(), 1.1);

export default portraits;
