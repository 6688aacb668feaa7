import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { at, band, group, looping, picture, rays, swing, track } from '../../../kit';

const TURN_SECONDS = 16;

/** A purple field for what a dialog offers. The thing floats in front of turning light. */
export function showcase(width: number, height: number, thing: NodeData): NodeData {
  const light = looping(rays(height), track('angle', [0, 0], [TURN_SECONDS, -360]));
  return band(width, height, [light, looping(group('#floating', [thing]), swing('y', -3, 5, 1.2))]);
}

export const illustration = (path: string): NodeData => picture('_picture', 'home', path);

/** Where WeChat's ads lie at both sides of a dialog: their upper left corners. */
export const adMarkers = (y: number): NodeData[] => [
  at(-350, y, group('wxCusAdConsult0', [])),
  at(230, y, group('wxCusAdConsult1', [])),
];
