import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import type { Key, Track } from '../../../../src/engine/picture/animationClip';
import { frame, group, looping, picture, pinToEdge, stretched, swing, track, tracksOf } from '../../../kit';

/** Curtain and lights, for the dance and the other shows. */

const DISCO_COLOURS = [0xff4fa0, 0x4fd8ff, 0xffd23f, 0x8dff6a, 0xb06cff];

/** The halves of a shut curtain overlap a little. */
export const SHUT = 0.51;

const stretchable = (name: string, path: string): NodeData => ({
  name,
  parts: [{ type: 'Sprite', sizeMode: 'own', frame: frame('game', path) }],
});

/** As wide as the screen and scaled towards its edge, where it gathers: so it fits every screen. */
function half(name: string, side: 'left' | 'right'): NodeData {
  const cloth = { ...stretchable('_cloth', 'backdrop/curtain'), scaleX: side === 'left' ? 1 : -1 };
  return stretched({ ...group(name, [stretched(cloth)]), anchorX: side === 'left' ? 0 : 1 });
}

export const curtainLayer = (): NodeData =>
  stretched(
    group('curtainLayer', [
      half('imgLeft', 'left'),
      half('imgRight', 'right'),
      pinToEdge({ top: 0, left: 0, right: 0 }, { ...stretchable('_valance', 'backdrop/valance'), height: 92 }),
    ]),
  );

/** The keys say what share of the screen's width each half covers. */
export const drawing = (...keys: [Key, ...Key[]]): Track[] =>
  ['imgLeft', 'imgRight'].flatMap((name) => tracksOf(`curtainLayer/${name}`, track('scaleX', ...keys)));

const light = (path: string, i: number, look: Partial<NodeData>): NodeData => {
  const node = picture('_light', 'game', path, { color: DISCO_COLOURS[i % DISCO_COLOURS.length], ...look });
  return { ...node, parts: node.parts?.map((part) => ({ ...part, additive: true })) };
};

/** Spotlights sweep from the top of the screen, and specks from a mirror ball wheel over the floor. */
export function discoLights(): NodeData {
  const beams = [-300, -110, 110, 300].map((x, i) => {
    const [middle, reach] = [-x / 22, i % 2 ? 20 : -20];
    const cone = light('backdrop/beam', i, { x, anchorY: 1, scaleX: 3.4, scaleY: 4.4 });
    return looping(cone, swing('angle', middle - reach, middle + reach, 0.9 + i * 0.17));
  });
  const specks = Array.from({ length: 22 }, (_, i) => {
    // The golden angle spreads them evenly.
    const [angle, far] = [i * 2.4, 130 + i * 22];
    const [x, y] = [Math.cos(angle), Math.sin(angle)].map((way) => Math.round(way * far));
    return looping(light('stage/spot', i, { x, y }), swing('scale', 0.7, 1.7, 0.4 + (i % 3) * 0.12));
  });
  return stretched(
    group('_lights', [
      looping(group('_specks', specks), track('angle', [0, 0], [14, 360])),
      pinToEdge({ top: 0 }, group('_beams', beams)),
    ]),
  );
}
