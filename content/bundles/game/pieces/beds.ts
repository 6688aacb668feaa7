import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import {
  at,
  frame,
  group,
  hidden,
  holding,
  looping,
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
 * A member's place. The code shows "card" and "figure" of who is there, and "imgAdd" and "sprInvite" where nobody is.
 */
export function place(index: number, bed: Bed, member?: Member, canBeKicked = true): NodeData {
  const { back, front, seat, kick, cardY, width, height } = bed;
  const { res = '1', name = '' } = member ?? {};
  const shown = (node: NodeData, on: unknown): NodeData => (on ? node : hidden(node));
  const figure = picture('figure', 'dialog', `role/${res}`, { ...seat, ...scaled(seat.scale), anchorY: FOOT });
  const card = holding(
    stretchable('card', 'card', CARD.width, CARD.height),
    shown(stretchable('imgMine', 'card/mine', CARD.width, CARD.height), member?.isMine),
    at(29 - CARD.width / 2, 3, sized('icon', 'game', `head/${res}`, 48)),
    at(60 - CARD.width / 2, 3, text('labName', name, 'name', { size: 23, align: 'left', width: CARD.width - 74 })),
    at(CARD.width / 2 - 26, 28, shown(tag('房主', 'orange', { name: 'houseOwner' }), member?.isOwner)),
  );
  const plus = at(seat.x, seat.y + 62, roomPicture('plus'));
  const invite = holding(
    sliced('sprInvite', 'button/blue', CARD.width, 62),
    at(0, 5, text('_label', '邀请好友', 'caption', { size: 25, width: CARD.width - 30 })),
  );
  const cross = group('_btnRemove', [sized('_cross', 'common', 'round/close', 50)], 68, 68);
  const whole = [
    back,
    shown(figure, member),
    front,
    shown({ ...looping(plus, swing('opacity', 255, 90, 1)), name: 'imgAdd' }, !member),
    at(0, cardY, shown(card, member)),
    at(0, cardY, shown(invite, !member)),
    ...(canBeKicked ? [at(kick.x, kick.y, shown(squashing(cross), member && !member.isMine))] : []),
  ];
  return squashing({ ...group(`_head${index}`, whole, width, height), anchorY: 0.14 });
}
