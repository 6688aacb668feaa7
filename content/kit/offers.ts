import type { NodeData } from '../../src/engine/assets/PrefabData';
import { button, videoButton } from './buttons';
import { popping } from './motion';
import { at } from './nodes';
import { panel } from './panels';

/** An offer during a game: a panel, and below it a yes and a no of one size. Under these is room for an ad. */

const BUTTON_WIDTH = 440;

/** The children's origin is the middle of the panel. It has room for a picture of 540 by 300 at y = 50. */
export const offerPanel = (title: string, children: readonly NodeData[], titleName?: string): NodeData =>
  at(0, 206, panel(title, 600, 620, children, { close: false, titleName }));

export const acceptButton = (name: string, caption: string, labelName?: string): NodeData =>
  at(0, -174, popping(videoButton(name, caption, { width: BUTTON_WIDTH, labelName })));

export const declineButton = (name: string, caption: string, labelName?: string): NodeData =>
  at(0, -274, popping(button(name, 'purple', caption, { width: BUTTON_WIDTH, labelName })));
