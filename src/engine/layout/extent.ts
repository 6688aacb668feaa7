import type { Node } from '../tree/Node';

/** How much room a node takes in its parent, and how far its edges lie from its own place. Turned nodes aren't meant. */
export const wide = (node: Node): number => node.width * Math.abs(node.scaleX);
export const high = (node: Node): number => node.height * Math.abs(node.scaleY);

export const leftEdge = ({ anchorX, width, scaleX }: Node): number =>
  Math.min(-anchorX * width * scaleX, (1 - anchorX) * width * scaleX);

export const topEdge = ({ anchorY, height, scaleY }: Node): number =>
  Math.max(-anchorY * height * scaleY, (1 - anchorY) * height * scaleY);
