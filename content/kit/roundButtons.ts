/*
 * Stacks an icon and a caption on a disc, and puts `squashing` around the whole, so that all of it
 * gives way together.
 */
import type { NodeData } from '../../src/engine/assets/PrefabData';
import type { ButtonColour } from './buttons';
import { type IconName, icon } from './icons';
import { squashing } from './motion';
import { at, holding, sized } from './nodes';
import { text } from './texts';

/** A round button with an icon; its caption lies on its lower rim. */
export function roundButton(
  name: string,
  colour: ButtonColour,
  kind: IconName,
  caption = '',
  { labelName = '_label', iconName = '_icon' } = {},
): NodeData {
  const disc = holding(sized(name, 'common', `round/${colour}`, 94), at(0, 2, icon(kind, 58, iconName)));
  // The disc ends 47 below its middle, so a caption centred at -43 straddles the rim; an empty one
  // adds no label node.
  return squashing(caption ? holding(disc, at(0, -43, text(labelName, caption, 'caption'))) : disc);
}

export const closeButton = (name = 'btnClose'): NodeData => squashing(sized(name, 'common', 'round/close', 84));
