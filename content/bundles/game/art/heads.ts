import { BOSS_SKIN, BOSS_SKIN_ONLINE } from '../../../../src/foundation/define/const/tuning';
import { centred } from '../../../art/boxes';
import { place } from '../../../art/draw';
import { boss } from '../../../art/ghosts/boss';
import { FLOAT, ghost, measures } from '../../../art/ghosts/ghost';
import { ghostKinds } from '../../../art/ghosts/kinds';
import { later, type Picture } from '../../../art/Picture';
import { ghostSkins, sleeperSkins } from '../../../art/skins';
import { head } from '../../../art/sleepers/head';
import { looks } from '../../../art/sleepers/looks';
import { portrait } from '../../../art/ui/portrait';

const framed = (drawing: string, y: number, scale: number): Picture =>
  centred(88, 88, portrait(place(0, y, drawing, { scale })));

const heads: Record<string, Picture> = {};
// The face sits low in the frame, because it is the hat that tells who it is.
for (const [res, name] of Object.entries(sleeperSkins)) heads[`head/${res}`] = framed(head(looks[name]), 49, 0.58);
for (const [order, name] of Object.entries(ghostSkins)) {
  const { x, y } = measures(ghostKinds[name]).face;
  heads[`head/boss_${order}`] = framed(place(-x, FLOAT - y, ghost(name, 'peek')), 6, 0.52);
}
for (const skin of [BOSS_SKIN, BOSS_SKIN_ONLINE]) heads[`head/boss_${skin}`] = framed(boss(), 60, 0.38);

/** Any of them may stand beside any other, so they share a page. */
export default later(heads);
