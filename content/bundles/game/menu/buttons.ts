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

/** Gives a tile the child "_lock": a padlock, and a veil that turns the tile's grey into a colour of the night. */
export function lockable(tile: NodeData): NodeData {
  const veil = { ...plate('_veil', 'purple', TILE), opacity: 110 };
  const padlock = at(24 - TILE.width / 2, TILE.height / 2 - 20, { ...mark('lock'), scaleX: 0.8, scaleY: 0.8 });
  const { children = [] } = tile;
  // The name stays above the veil.
  return {
    ...tile,
    children: [...children.slice(0, -1), hidden(group('_lock', [veil, padlock])), ...children.slice(-1)],
  };
}

/** The code lets this one pulse around two thirds of its size, so it is made that much larger. */
export function pulsingTag(name: string, words: string): NodeData {
  const [rest, larger] = [0.65, 1.4];
  const inner = { ...tag(words, 'green'), scaleX: larger, scaleY: larger };
  return { ...group(name, [inner], 62, 40), scaleX: rest, scaleY: rest };
}
