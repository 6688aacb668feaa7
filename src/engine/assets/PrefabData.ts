/** A component as a prefab holds it: its registered name and the properties that differ from the usual. */
export interface PartData {
  readonly type: string;
  readonly [property: string]: unknown;
}

/** One node of a prefab. What is left out has the value of a new node. */
export interface NodeData {
  readonly name: string;
  readonly x?: number;
  readonly y?: number;
  readonly z?: number;
  readonly angle?: number;
  readonly scaleX?: number;
  readonly scaleY?: number;
  readonly anchorX?: number;
  readonly anchorY?: number;
  readonly width?: number;
  readonly height?: number;
  readonly opacity?: number;
  readonly color?: number;
  readonly active?: boolean;
  readonly parts?: readonly PartData[];
  readonly children?: readonly NodeData[];
}
