import { Visual } from './Visual';

/**
 * Has all below its node drawn as one piece. Moving or fading the node then costs the same however much it holds, and
 * when something comes, goes or changes its depth, only its own group is planned anew. Every group costs a draw call, so
 * this is for a few large parts: the field under a moving camera, its layers, the HUD.
 * It is the node's one visual: a picture goes on a child.
 */
export class RenderGroup extends Visual {}
