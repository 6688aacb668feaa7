import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { at, band, group, looping, picture, rays, swing, track } from '../../../kit';

const TURN_SECONDS = 16;

/** A purple field for what a dialog offers. The thing floats in front of turning light. */
export function showcase(width: number, height: number, thing: NodeData): NodeData {
  const light = looping(rays(height), track('angle', [0, 0], [TURN_SECONDS, -360]));
  return band(width, height, [light, looping(group('#floating', [thing]), swing('y', -3, 5, 1.2))]);
}

export const illustration = (path: string): NodeData => picture('_picture', 'home', path);

const SIDE_AD = { x: 269, width: 122, height: 160 };

/** Where WeChat's ads lie at both sides of a dialog, or columns of our own games. They hang down from there. */
export const adMarkers = (y: number): NodeData[] =>
  ['wxCusAdConsult0', 'wxCusAdConsult1'].map((name, right) => ({
    ...at(right ? SIDE_AD.x : -SIDE_AD.x, y, group(name, [], SIDE_AD.width, SIDE_AD.height)),
    anchorY: 1,
  }));
