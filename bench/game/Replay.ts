import {
  type BoundsData,
  Container,
  type Matrix,
  NineSliceSprite,
  type Renderer,
  Sprite,
  Texture,
  ViewContainer,
} from 'pixi.js';
import { CollageView, type Quad } from '../../src/engine/draw/CollageView';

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
 * The game's pictures in bare Pixi: one plain sprite for each that the game draws, side by side in the same render groups.
 * All places are worked out beforehand, so it spends nothing on rules, bones or tweens, and touches only what moves.
 */
export class Replay {
  private readonly stage = new Container();
  private readonly copies = new Map<Container | Quad, Container>();
  private readonly stills: Still[] = [];
  private changes: Changes[] = [];
  private frame = 0;

  constructor(private readonly renderer: Renderer) {}

  /** Adds the frame that the game has just drawn. */
  record(drawn: Container): void {
    const still: Still = new Map();
    this.recordGroup(drawn, still);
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

  private recordGroup(group: Container, still: Still): void {
    const layer = this.copyOf(group, this.stage, () => new Container({ isRenderGroup: true }));
    const { tx, ty, a, d } = group.worldTransform;
    still.set(layer, { x: tx, y: ty, rotation: 0, scaleX: a, scaleY: d, alpha: 1, texture: Texture.EMPTY });
    const spriteFor = (drawn: Container | Quad): Container => this.copyOf(drawn, layer, () => new Sprite());
    const visit = (view: Container): void => {
      if (view.isRenderGroup) return this.recordGroup(view, still);
      if (view instanceof CollageView)
        for (const quad of view.shown) still.set(spriteFor(quad), poseOfQuad(quad, view));
      else if (view instanceof ViewContainer) still.set(spriteFor(view), poseOfView(view));
      view.children.forEach(visit);
    };
    group.children.forEach(visit);
  }

  private copyOf(view: Container | Quad, parent: Container, make: () => Container): Container {
    const copy = this.copies.get(view) ?? parent.addChild(make());
    copy.visible = false;
    this.copies.set(view, copy);
    return copy;
  }
}

function poseOfView(view: ViewContainer): Pose {
  const texture = view instanceof Sprite || view instanceof NineSliceSprite ? view.texture : Texture.WHITE;
  return poseOf(
    texture,
    view instanceof Sprite ? view.visualBounds : view.bounds,
    view.groupTransform,
    view.groupAlpha,
  );
}

function poseOfQuad({ element, piece }: Quad, view: CollageView): Pose {
  return poseOf(element.texture, element.bounds, element.transform, (view.groupAlpha * piece.opacity) / 255);
}

function poseOf(texture: Texture, { minX, minY, maxX, maxY }: BoundsData, transform: Matrix, alpha: number): Pose {
  const { a, b, c, d } = transform;
  const stretch = Math.hypot(a, b);
  return {
    ...transform.apply({ x: minX, y: minY }),
    rotation: Math.atan2(b, a),
    scaleX: (stretch * (maxX - minX)) / texture.width,
    scaleY: stretch && (((a * d - b * c) / stretch) * (maxY - minY)) / texture.height,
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
