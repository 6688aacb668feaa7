import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import {
  at,
  frame,
  group,
  hidden,
  holding,
  looping,
  named,
  picture,
  sized,
  sliced,
  squashing,
  swing,
  tag,
  text,
} from '../../../kit';
import type { Look } from '../../../kit/nodes';

/** The beds of the online rooms, each a member's place. An empty one invites a friend. */

const CARD = { width: 186, height: 54 };
const ICON = 48;
/** The portraits' feet are this share of their height above their lower edge. */
const FOOT = 0.05;

export const roomPicture = (path: string, look: Look = {}): NodeData =>
  picture(`_${path.replaceAll('/', '-')}`, 'game', `rooms/${path}`, look);

/** A picture of the rooms whose edges keep their size. */
export const stretchable = (name: string, path: string, width: number, height: number): NodeData => ({
  name,
  width,
  height,
  parts: [{ type: 'Sprite', mode: 'sliced', sizeMode: 'own', frame: frame('game', `rooms/${path}`) }],
});

const scaled = (scale: number): Look => ({ scaleX: scale, scaleY: scale });

/** Whoever has the place sits between the two halves of the bed, with the feet under the blanket. */
interface Bed {
  readonly back: NodeData;
  readonly front: NodeData;
  readonly seat: { readonly x: number; readonly y: number; readonly scale: number };
  readonly kick: { readonly x: number; readonly y: number };
  /** How high the card with the name hangs. */
  readonly cardY: number;
  readonly width: number;
  readonly height: number;
  /** What an empty one says. */
  readonly invitation?: string;
}

const BLANKETS = ['me', 'rose', 'mint', 'sun', 'plum', 'coral'];

/** Seen from its foot, as the one in the menu. */
export const bunk = (index: number, scale = 1): Bed => ({
  back: picture('_bed', 'home', 'room/headboard', scaled(0.72 * scale)),
  front: roomPicture(`blanket/${BLANKETS[index % BLANKETS.length]}`, scaled(scale)),
  seat: { x: 0, y: 72 * scale, scale: 1.06 * scale },
  kick: { x: 126 * scale, y: 186 * scale },
  // Small beds stand close together, and hats would hide the names behind them.
  cardY: scale < 1 ? 6 : -12,
  width: 300 * scale,
  height: 290 * scale,
});

export const lair = (): Bed => ({
  ...bunk(0),
  back: roomPicture('lair'),
  front: roomPicture('lair/blanket'),
  seat: { x: 0, y: 66, scale: 1.02 },
  invitation: '缺只噬眠者',
});

/** Seen from its side. The two of them face each other. */
export function duelBed(colour: 'blue' | 'red'): Bed {
  const side = colour === 'blue' ? 1 : -1;
  return {
    back: roomPicture('duel/bed', { scaleX: side }),
    front: roomPicture(`duel/${colour}`, { scaleX: side }),
    seat: { x: -54 * side, y: 66, scale: 1.2 },
    kick: { x: 150 * side, y: 118 },
    cardY: -14,
    width: 330,
    height: 300,
  };
}

/** Who is shown in a place as a sample. */
export interface Member {
  /** What the skin's pictures are called. */
  readonly res: string;
  readonly name: string;
  readonly isOwner?: boolean;
  readonly isMine?: boolean;
}

/**
 * A member's place. Where nobody is, the code shows "imgAdd" and "sprInvite" and takes away "card" and the pictures of
 * "figure", who sits in the bed, and "icon".
 */
export function place(index: number, bed: Bed, member?: Member, canBeKicked = true): NodeData {
  const { back, front, seat, kick, cardY, width, height, invitation = '邀请好友' } = bed;
  const left = -CARD.width / 2;
  const shown = (node: NodeData, on: unknown): NodeData => (on ? node : hidden(node));
  const onCard = (x: number, y: number, node: NodeData): NodeData => at(x, cardY + y, node);
  const portrait: NodeData = {
    name: 'figure',
    ...scaled(seat.scale),
    anchorY: FOOT,
    parts: [{ type: 'Sprite', frame: member && frame('dialog', `role/${member.res}`) }],
  };
  const icon: NodeData = {
    name: 'icon',
    width: ICON,
    height: ICON,
    parts: [{ type: 'Sprite', sizeMode: 'own', frame: member && frame('game', `head/${member.res}`) }],
  };
  const invite = holding(
    sliced('sprInvite', 'button/blue', CARD.width, 62),
    at(0, 5, text('_label', invitation, 'caption', { size: 25, width: CARD.width - 30 })),
  );
  const cross = squashing(group('_btnRemove', [sized('_cross', 'common', 'round/close', 42)], 68, 68));
  const whole = [
    back,
    // They don't all sway in step.
    at(seat.x, seat.y, looping(portrait, swing('angle', -1.5, 1.5, 1.5 + (index % 3) * 0.2))),
    front,
    shown(onCard(0, 0, stretchable('card', 'card', CARD.width, CARD.height)), member),
    shown(onCard(0, 0, stretchable('imgMine', 'card/mine', CARD.width, CARD.height)), member?.isMine),
    onCard(left + 29, 3, icon),
    onCard(left + 60, 3, text('labName', member?.name ?? '', 'name', { size: 23, align: 'left', width: 112 })),
    shown(onCard(-left - 26, 47, tag('房主', 'orange', { name: 'houseOwner' })), member?.isOwner),
    shown(at(seat.x, seat.y + 62, named('imgAdd', roomPicture('plus'))), !member),
    shown(onCard(0, 0, invite), !member),
    ...(canBeKicked ? [shown(at(kick.x, kick.y, cross), member && !member.isMine)] : []),
  ];
  return squashing({ ...group(`_head${index}`, whole, width, height), anchorY: 0.14 });
}
