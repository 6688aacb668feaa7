import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { at, frame, group, hidden, holding, mark, picture, squashing, tag, text } from '../../../kit';
import type { TileColour } from '../../home/art/menu';

export const TILE = { width: 170, height: 146 };

const plate = (name: string, colour: TileColour, size: typeof TILE): NodeData => ({
  name,
  ...size,
  parts: [{ type: 'Sprite', mode: 'sliced', sizeMode: 'own', frame: frame('home', `tile/${colour}`) }],
});

/** A way to play: its picture and its name. Both are direct children, so they turn grey with the tile. */
export function modeTile(name: string, colour: TileColour, scene: string, caption: string, size = TILE): NodeData {
  const { width, height } = size;
  const scale = Math.min(1, width / 150) * 0.92;
  const words = text('_label', caption, 'label', { size: width < TILE.width ? 23 : 26, width: width - 20 });
  const drawing = picture('_scene', 'home', `mode/${scene}`, { y: 27, scaleX: scale, scaleY: scale });
  return squashing(holding(plate(name, colour, size), drawing, at(0, 37 - height / 2, words)));
}

/** Gives a tile the child "_lock": a piece of night over its picture. What keeps its colours needs a thicker one. */
export function lockable(tile: NodeData, isColourful = false): NodeData {
  const veil = { ...plate('_veil', 'night', TILE), opacity: isColourful ? 212 : 180 };
  const { children = [] } = tile;
  // The name stays above the veil.
  return { ...tile, children: [...children.slice(0, -1), hidden(group('_lock', [veil])), ...children.slice(-1)] };
}

/** A chain across both rows of tiles, with a sign that says how it comes off. */
export const chain = holding(
  picture('chain', 'home', 'chain'),
  at(-150, 1, { ...mark('lock'), scaleX: 0.9, scaleY: 0.9 }),
  at(16, 3, text('_how', '玩一局，全部解锁', 'label', { size: 30 })),
);

/** The code lets this one pulse around two thirds of its size, so it is made that much larger. */
export function pulsingTag(name: string, words: string): NodeData {
  const [rest, larger] = [0.65, 1.4];
  const inner = { ...tag(words, 'green'), scaleX: larger, scaleY: larger };
  return { ...group(name, [inner], 62, 40), scaleX: rest, scaleY: rest };
}
