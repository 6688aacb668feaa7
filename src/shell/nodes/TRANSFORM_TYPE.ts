/** A part of a node's size or anchor, named as the node names it; the last two are both of a kind at once. */
export enum TRANSFORM_TYPE {
  width,
  height,
  anchorX,
  anchorY,
  size,
  anchor,
}
