import type { NodeData } from '../../src/engine/assets/PrefabData';
import type { Key, Track } from '../../src/engine/picture/animationClip';

/** The node plays these tracks over and over. They should be equally long, or the shorter ones wait. */
export const looping = (node: NodeData, ...tracks: Track[]): NodeData => ({
  ...node,
  parts: [...(node.parts ?? []), { type: 'FrameAnimation', playOnLoad: true, clips: { loop: { loop: true, tracks } } }],
});

export const track = (property: Track['property'], ...keys: [Key, ...Key[]]): Track => ({ property, keys });

/** Softly from one value to the other, and back in the same time. */
export const swing = (property: Track['property'], from: number, to: number, seconds: number): Track =>
  track(property, [0, from], [seconds, to, 'sineInOut'], [2 * seconds, from, 'sineInOut']);

/** The node has a clip that the code plays once, by this name. */
export const withClip = (node: NodeData, clip: string, ...tracks: Track[]): NodeData => ({
  ...node,
  parts: [...(node.parts ?? []), { type: 'FrameAnimation', clips: { [clip]: { tracks } } }],
});

/** Tracks for a node below the one that plays them. */
export const tracksOf = (path: string, ...tracks: Track[]): Track[] => tracks.map((each) => ({ ...each, node: path }));
