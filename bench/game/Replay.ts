import { Container, type Renderer, Sprite, Texture } from 'pixi.js';
import { type Edges, nodeEdges } from '../../src/engine/draw/edges';
import type { Patch } from '../../src/engine/draw/Patch';
import { Transform } from '../../src/engine/draw/Transform';
import type { View } from '../../src/engine/draw/View';
import { Sprite as GameSprite } from '../../src/engine/picture/Sprite';
import type { Stage } from '../../src/engine/Stage';
import type { Node } from '../../src/engine/tree/Node';

/** These become render groups, as a careful user of Pixi would have it: moving the camera then costs nothing. */
const GROUPS = ['field', 'field/ground', 'field/game', 'field/actor', 'field/passing', 'field/bars', 'ui'];

/** How something stands in one frame. */
interface Pose {
  readonly x: number;
  readonly y: number;
  readonly rotation: number;
  readonly scaleX: number;
  readonly scaleY: number;
  readonly alpha: number;
  readonly texture: Texture;
}

/** The copies that show in a frame, each with its pose. */
type Still = Map<Container, Pose>;

/** What is to be done from one frame to the next. */
interface Changes {
  readonly gone: readonly Container[];
  readonly moved: readonly { readonly copy: Container; readonly pose: Pose }[];
}

/**
 * The game's pictures in bare Pixi: one plain sprite for each that the game draws, side by side in a few render groups.
 * All places are worked out beforehand, so it spends nothing on rules, bones or tweens, and touches only what moves.
 */
export class Replay {
  private readonly stage = new Container();
  private readonly copies = new Map<Node, Container[]>();
  private readonly stills: Still[] = [];
  private changes: Changes[] = [];
  private frame = 0;

  constructor(private readonly renderer: Renderer) {}

  /** Adds the frame that the game has just drawn. */
  record({ root, scale, height }: Stage): void {
    const still: Still = new Map();
    this.recordGroup(root, Object.assign(new Transform(), { a: scale, d: scale, ty: height * scale }), still);
    this.stills.push(still);
  }

  /** From here on the recorded frames play in a loop. */
  finish(): void {
    this.changes = this.stills.map((still, i) => changesBetween(this.stills.at(i - 1) as Still, still));
    apply(changesBetween(new Map(), this.stills.at(-1) as Still));
  }

  step(): void {
    apply(this.changes[this.frame++ % this.changes.length] as Changes);
    this.renderer.render(this.stage);
  }

  private recordGroup(group: Node, onPage: Transform, still: Still): void {
    const layer = this.copyOf(group, 0, this.stage, () => new Container({ isRenderGroup: true }));
    const { tx, ty, a, d } = onPage;
    still.set(layer, { x: tx, y: ty, rotation: 0, scaleX: a, scaleY: d, alpha: 1, texture: Texture.EMPTY });
    const visit = (node: Node, parent: Transform, parentOnPage: Transform): void => {
      if (!node.live) return;
      const nodeOnPage = new Transform().place(node, parentOnPage);
      if (isGroup(node)) return this.recordGroup(node, nodeOnPage, still);
      const at = new Transform().place(node, parent);
      for (const [i, pose] of posesOf(node, at).entries()) {
        const copy = this.copyOf(node, i, layer, () => new Sprite());
        still.set(copy, pose);
      }
      for (const child of node.backToFront) visit(child, at, nodeOnPage);
    };
    for (const child of group.backToFront) visit(child, new Transform(), onPage);
  }

  private copyOf(node: Node, index: number, parent: Container, make: () => Container): Container {
    const copies = this.copies.get(node) ?? [];
    this.copies.set(node, copies);
    copies[index] ??= parent.addChild(make());
    copies[index].visible = false;
    return copies[index];
  }
}

const isGroup = ({ name, parent }: Node): boolean =>
  GROUPS.includes(name) || GROUPS.includes(`${parent?.name}/${name}`);

/** A sliced picture counts as one plain sprite, although the game draws nine patches for it. */
function posesOf(node: Node, at: Transform): Pose[] {
  const poses: Pose[] = [];
  const isSliced = node.get(GameSprite)?.mode === 'sliced';
  const patch = (drawn: Patch, there: Transform): void => {
    if (!isSliced) poses.push(poseOf(drawn.texture, drawn, there));
    else poses[0] = poseOf(drawn.texture, nodeEdges(node), there);
  };
  (node.view as View | null)?.draw({ patch, cutout: (drawn, _corners, there) => patch(drawn, there) }, at);
  return poses;
}

function poseOf(texture: Texture, { left, top, right, bottom }: Edges, at: Transform): Pose {
  const { a, b, c, d, alpha } = at;
  const stretch = Math.hypot(a, b);
  return {
    x: at.xOf(left, top),
    y: at.yOf(left, top),
    rotation: Math.atan2(b, a),
    scaleX: (stretch * (right - left)) / texture.width,
    scaleY: stretch && (((a * d - b * c) / stretch) * (bottom - top)) / texture.height,
    alpha,
    texture,
  };
}

function changesBetween(before: Still, now: Still): Changes {
  const differs = (a: Pose, b?: Pose): boolean => (Object.keys(a) as (keyof Pose)[]).some((key) => a[key] !== b?.[key]);
  return {
    gone: [...before.keys()].filter((copy) => !now.has(copy)),
    moved: [...now].flatMap(([copy, pose]) => (differs(pose, before.get(copy)) ? { copy, pose } : [])),
  };
}

function apply({ gone, moved }: Changes): void {
  for (const copy of gone) copy.visible = false;
  for (const { copy, pose } of moved) {
    copy.visible = true;
    copy.position.set(pose.x, pose.y);
    copy.scale.set(pose.scaleX, pose.scaleY);
    copy.rotation = pose.rotation;
    copy.alpha = pose.alpha;
    if (copy instanceof Sprite) copy.texture = pose.texture;
  }
}
