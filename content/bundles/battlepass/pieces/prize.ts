import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { at, backdrop, banner, glow, group, looping, picture, popping, rays, swing, track } from '../../../kit';

/** Something that the player gets: under a ribbon it rises from an open gift box. Its picture is fitted to the stage. */
export function prize(heading: string, thing: NodeData): NodeData[] {
  const stage = looping(group('#stage', [thing], 300, 300), swing('y', -6, 8, 1.1));
  return [
    // Twice as dark as behind a dialog, because no panel lies under the words.
    backdrop(),
    at(0, 140, looping(rays(1000), track('angle', [0, 0], [24, -360]))),
    at(0, 140, glow(620)),
    at(0, 150, popping(picture('_confetti', 'skin', 'confetti'), 0.2, 0)),
    at(0, -70, popping(picture('_box', 'battlepass', 'openBox'))),
    at(0, 170, popping(group('#rising', [stage]), 0.15, 0)),
    at(0, 440, banner(heading)),
  ];
}
