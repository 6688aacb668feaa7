import type { NodeData } from '../../src/engine/assets/PrefabData';
import type pictures from '../bundles/common/art/icons';
import { picture, sized } from './nodes';

type Below<Folder extends string, Path = keyof typeof pictures> = Path extends `${Folder}/${infer Name}` ? Name : never;

/** A picture that is added to content/bundles/common/art/icons.ts is known here at once. */
export type IconName = Below<'icon'>;
export type MarkName = Below<'mark'>;

/** A square picture of a thing; sharp up to about 120. */
export const icon = (kind: IconName, size = 56, name = '_icon'): NodeData =>
  sized(name, 'common', `icon/${kind}`, size);

/** A small sign on something else: a lock, a tick. */
export const mark = (kind: MarkName, name = `_${kind}`): NodeData => picture(name, 'common', `mark/${kind}`);
