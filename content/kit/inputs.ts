import type { NodeData } from '../../src/engine/assets/PrefabData';
import { colours } from '../art/palette';
import { group, SPACE } from './layout';
import { squashing } from './motion';
import { at, picture, rgb, withParts } from './nodes';
import { well } from './panels';

const KNOB_X = 28;

/** A switch. The code gives "_Background" the other track and moves "_checkmark" to the other end. */
export function toggle(name: string, on = true): NodeData {
  const track = picture('_Background', 'common', `images/bg_switch_${on ? 'open' : 'close'}`);
  const knob = at(on ? KNOB_X : -KNOB_X, 0, picture('_checkmark', 'common', 'switch/knob'));
  return squashing(group(name, [track, knob], 124, 68));
}

/** A line to write in. The node of this name has the EditBox. */
export function editBox(
  name: string,
  width: number,
  placeholder: string,
  settings: { kind?: 'text' | 'number'; maxLength?: number } = {},
): NodeData {
  const height = 80;
  const box = { type: 'EditBox', placeholder, size: 30, color: rgb(colours.textDark), ...settings };
  return well(width, height, [withParts(group(name, [], width - 2 * SPACE.margin, height), box)]);
}
