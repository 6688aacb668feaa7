import { centred } from '../../../art/boxes';
import { place } from '../../../art/draw';
import { boss } from '../../../art/ghosts/boss';
import { ghost } from '../../../art/ghosts/ghost';
import { ghostKinds, ghostNames } from '../../../art/ghosts/kinds';
import type { Picture, Pictures } from '../../../art/Picture';
import { head } from '../../../art/sleepers/head';
import { looks, sleeperNames } from '../../../art/sleepers/looks';
import { portrait } from '../../../art/ui/portrait';

const framed = (drawing: string, y: number, scale: number): Picture =>
  centred(88, 88, portrait(place(0, y, drawing, { scale })));

const pictures: Record<string, Picture> = { 'head/boss': framed(boss(), 56, 0.5) };
for (const name of ghostNames) {
  pictures[`head/${name}`] = framed(ghost(name, 'peek'), 56, 0.64 / ghostKinds[name].scale);
}
for (const name of sleeperNames) {
  pictures[`head/${name}`] = framed(head(looks[name]), 53, 0.72);
  pictures[`head/${name}/asleep`] = framed(head(looks[name], { mood: 'asleep' }), 53, 0.72);
}

export default pictures satisfies Pictures;
