import type { NodeData } from '../../src/engine/assets/PrefabData';
import { colours } from '../art/palette';
import { bar } from './bars';
import { rewarding } from './buttons';
import { card, cardArt } from './cards';
import { icon, mark } from './icons';
import { group } from './layout';
import { squashing } from './motion';
import { at, hidden, holding, sized, sliced, withParts } from './nodes';
import { tag } from './tags';
import { text } from './texts';

/** The room that a card takes in a grid, its tilt included. */
export const TILTED_CARD = { width: 200, height: 268 } as const;

const [WIDTH, HEIGHT] = [178, 244];
const ART = { size: 152, y: 34 };
const FOOT = { width: 150, height: 46, y: -106 };

/**
 * Something to collect: a picture, a name, and at its foot how it is had. `TiltedCard` in src/progression tilts and
 * fills it. The whole card is a reward button. What is given as `extras` lies on its face.
 */
export function tiltedCard(name: string, extras: readonly NodeData[] = []): NodeData {
  const grounds = [
    cardArt('basic', [], ART.size, '_plain'),
    hidden(holding(cardArt('earning', [], ART.size, '_vip'), sized('_rays', 'common', 'shine/rays', ART.size))),
    hidden(cardArt('locked', [], ART.size, '_locked')),
  ];
  const face = group('_face', [
    hidden(at(0, -2, sliced('_rim', 'button/orange/large', WIDTH + 20, HEIGHT + 26))),
    card('_paper', WIDTH, HEIGHT, []),
    at(0, ART.y, group('_grounds', grounds)),
    at(0, ART.y + 4, group('_stand', [blank('_picture')], ART.size + 8, ART.size + 8)),
    at(0, -62, text('_name', '小困', 'name', { size: 25, width: WIDTH - 30 })),
    at(0, FOOT.y, group('_marks', marks().map(hidden))),
    hidden(at(0, -28, progress())),
    hidden(at(-48, 108, tag('VIP', 'red', { name: '_corner' }))),
    ...extras,
  ]);
  return rewarding(squashing(group(name, [face], TILTED_CARD.width, TILTED_CARD.height)));
}

/** Each has words or a sign of its own, so that none is told by its colour alone. */
function marks(): NodeData[] {
  const owned = holding(
    sliced('_owned', 'tag/figure', FOOT.width - 30, 36),
    text('_label', '已拥有', 'body', { colour: colours.textDark }),
  );
  return [
    foot('_worn', 'orange', shrunk(mark('tick'), 0.8), '使用中'),
    at(0, 8, owned),
    foot('_video', 'green', icon('video', 40, 'imgVideo'), '解锁'),
    foot('_tickets', 'blue', icon('ticket', 44), 'x5'),
    foot('_pieces', 'purple', piece(50), '0/10'),
    foot('_trials', 'red', icon('stopwatch', 38), '试用得'),
    foot('_hidden', 'price', shrunk(mark('lock'), 0.66), '待发现'),
  ];
}

function foot(name: string, plate: string, sign: NodeData, words: string): NodeData {
  return holding(
    sliced(name, `tag/${plate}`, FOOT.width, FOOT.height),
    at(-47, 2, sign),
    at(18, 1, text('_label', words, 'caption', { size: 25, width: 88 })),
  );
}

const progress = (): NodeData =>
  holding(bar('_progress', 132, { colour: 'amber', progress: 0.4, caption: '2/5' }), at(-60, 2, piece(46)));

const piece = (size: number): NodeData => group('_piece', [blank('_picture')], size, size);

const blank = (name: string): NodeData => withParts({ name }, { type: 'Sprite' });

const shrunk = (node: NodeData, scale: number): NodeData => ({ ...node, scaleX: scale, scaleY: scale });
