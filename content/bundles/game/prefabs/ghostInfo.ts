import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { at, bar, holding, picture } from '../../../kit';
import { frame } from '../../../kit/nodes';

const WIDTH = 88;
const TAG_X = -WIDTH / 2 - 6;

const health = bar('ghostInfo', WIDTH, { colour: 'red', thin: true, trail: true, fillName: 'imgBloodBar' });

/** The filling is the ghosts' own picture, so that the code can exchange it for the friendly one. */
const refilled = (node: NodeData): NodeData =>
  node.name === 'imgBloodBar'
    ? { ...node, parts: [{ type: 'Sprite', mode: 'sliced', sizeMode: 'own', frame: frame('game', 'effect/hpBar1') }] }
    : node;

/** A ghost's health, with its level on a tag at the left end. */
export default holding(
  { ...health, children: health.children?.map(refilled) },
  at(TAG_X, 0, picture('imgLevel', 'game', 'effect/levelTag1')),
  { name: 'labNum', x: TAG_X - 2.5, parts: [{ type: 'AtlasText', center: true }] },
);
