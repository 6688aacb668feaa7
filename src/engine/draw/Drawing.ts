import { Container, Graphics as PixiGraphics, type Renderer, Texture } from 'pixi.js';
import { awaitedPage, type Page } from '../assets/Frame';
import { Clip } from '../layout/Clip';
import { Particles } from '../particles/Particles';
import { Collage } from '../picture/Collage';
import { Graphics } from '../picture/Graphics';
import { Painting } from '../picture/Painting';
import { RenderGroup } from '../picture/RenderGroup';
import { Sprite } from '../picture/Sprite';
import { Visual } from '../picture/Visual';
import { Writing } from '../text/Writing';
import type { Node } from '../tree/Node';
import type { Painter, View } from '../tree/Painter';
import type { Root } from '../tree/Root';
import { BoxView, GroupView } from './BoxView';
import { CollageView } from './CollageView';
import { filledEdges, inkEdges, NOWHERE } from './edges';
import { GraphicsView } from './GraphicsView';
import { PaintingView } from './PaintingView';
import { ParticlesView } from './ParticlesView';
import { PieView } from './PieView';
import { SlicedView } from './SlicedView';
import { SpriteView } from './SpriteView';
import { TextPainter } from './TextPainter';
import { Textures, washOf } from './Textures';

type NodeView = Container & View;
type ViewType = new (node: Node) => NodeView;

/** Keeps one Pixi object for every node that has been seen, and gives it the node's changes before a frame is drawn. */
export class Drawing implements Painter {
  readonly stage = new Container();
  private readonly textures = new Textures();
  private readonly texts = new TextPainter();
  private readonly repainted = new Set<Node>();
  /** Their pictures come later: they are painted in every frame until those are there. */
  private readonly waiting: Node[] = [];
  private readonly reordered = new Set<Node>();
  private readonly row: Node[] = [];

  constructor(
    private readonly renderer: Renderer,
    root: Root,
  ) {
    root.painter = this;
    root.view = this.create(root, BoxView);
    this.stage.addChild(root.view as NodeView);
    const showAll = (node: Node): void => {
      for (const child of node.children) {
        if (!child.live) continue;
        this.show(child);
        showAll(child);
      }
    };
    showAll(root);
  }

  /** Takes the height that shows, in design pixels, and the page's pixels for each of them. */
  fit(height: number, scale: number): void {
    this.stage.position.set(0, height * scale);
    this.stage.scale.set(scale);
    this.texts.scale = scale * this.renderer.resolution;
    for (const node of this.texts.nodes()) this.repaint(node);
  }

  show(node: Node): void {
    const box = node.parent?.view as NodeView | undefined;
    if (!box || !node.parent) return;
    const view = (node.view as NodeView | null) ?? this.create(node, this.viewType(node));
    if (view.parent !== box) {
      box.addChild(view);
      this.reordered.add(node.parent);
    }
    // Out of the tree it could change unseen.
    this.repainted.add(node);
    this.reordered.add(node);
  }

  reorder(parent: Node): void {
    this.reordered.add(parent);
  }

  repaint(node: Node): void {
    this.repainted.add(node);
  }

  /** Hands the frame's changes to Pixi, then draws. */
  render(): void {
    for (const node of this.repainted) this.paint(node);
    this.repainted.clear();
    while (this.waiting.length) this.repainted.add(this.waiting.pop() as Node);
    for (const parent of this.reordered) this.sort(parent);
    this.reordered.clear();
    this.renderer.render(this.stage);
  }

  private create(node: Node, Type: ViewType): NodeView {
    const view = new Type(node);
    view.sortableChildren = true;
    node.view = view;
    node.stale = true;
    return view;
  }

  private viewType(node: Node): ViewType {
    const visual = lookOf(node);
    if (visual instanceof Collage) return CollageView;
    if (visual instanceof Graphics) return GraphicsView;
    if (visual instanceof Particles) return ParticlesView;
    if (visual instanceof Painting) return PaintingView;
    if (visual instanceof RenderGroup) return GroupView;
    if (visual instanceof Writing) return SpriteView;
    if (!(visual instanceof Sprite)) return BoxView;
    if (visual.mode === 'sliced') return SlicedView;
    return visual.mode === 'filled' && visual.fillAxis === 'radial' ? PieView : SpriteView;
  }

  private paint(node: Node): void {
    if (!node.view) return;
    const Type = this.viewType(node);
    const view = node.view.constructor === Type ? (node.view as NodeView) : this.exchange(node, Type);
    const visual = lookOf(node);
    if (node.live) this.waitFor(visual?.awaitedPage(), node);
    // Every view says how it blends: Pixi would hand a glow's way down to its children.
    view.blendMode = visual instanceof Sprite && visual.additive ? 'add' : 'normal';
    if (visual instanceof Sprite) this.paintSprite(visual, view);
    if (visual instanceof Collage) this.paintCollage(visual, view as CollageView);
    if (visual instanceof Graphics) (view as GraphicsView).show(visual);
    if (visual instanceof Particles) (view as ParticlesView).show(visual, this.textures);
    if (visual instanceof Painting) (view as PaintingView).showPainting(visual);
    if (visual instanceof Writing) this.texts.show(visual, view as SpriteView);
    this.clip(node, view);
  }

  private waitFor(page: Page | undefined, node: Node): void {
    if (!page) return;
    page.need?.();
    this.waiting.push(node);
  }

  private paintSprite(sprite: Sprite, view: NodeView): void {
    const frame = sprite.frame?.page.image ? sprite.frame : null;
    const texture = frame ? this.textures.get(frame, washOf(sprite)) : Texture.EMPTY;
    if (view instanceof SlicedView) return view.show(texture, frame?.border);
    const whole = frame ? inkEdges(sprite, frame) : NOWHERE;
    if (view instanceof PieView) return view.showSector(sprite, texture, whole);
    const body = view as SpriteView;
    if (frame && sprite.mode === 'filled') body.showPart(texture, whole, filledEdges(sprite, whole));
    else body.show(texture, whole);
  }

  private paintCollage(collage: Collage, view: CollageView): void {
    // All its pages are asked for at once, not one after another.
    if (collage.node.live) for (const { frame } of collage.pieces) awaitedPage(frame)?.need?.();
    view.show(collage, this.textures);
  }

  private clip(node: Node, view: NodeView): void {
    const wanted = node.get(Clip)?.enabled;
    if (!wanted && !view.mask) return;
    const old = view.mask as PixiGraphics | null;
    view.mask = null;
    old?.destroy();
    if (!wanted) return;
    const { width, height } = node;
    const shape = new PixiGraphics().rect(-node.anchorX * width, -(1 - node.anchorY) * height, width, height);
    view.mask = view.addChild(shape.fill(0xffffff));
  }

  /** The node turned into another kind of thing: its children move over to the new view. */
  private exchange(node: Node, Type: ViewType): NodeView {
    const old = node.view as NodeView;
    const view = this.create(node, Type);
    if (node.parent && old.parent) {
      old.parent.addChild(view);
      this.reordered.add(node.parent);
    }
    for (const child of node.children) if (child.view && child.active) view.addChild(child.view as NodeView);
    this.reordered.add(node);
    old.destroy({ children: true });
    return view;
  }

  /** Pixi sorts by `zIndex`; a child's is its rank among its siblings. */
  private sort(parent: Node): void {
    const { row } = this;
    for (const child of parent.children) if (child.view) row.push(child);
    row.sort((a, b) => a.z - b.z);
    for (let i = 0; i < row.length; i++) ((row[i] as Node).view as NodeView).zIndex = i;
    row.length = 0;
  }
}

function lookOf(node: Node): Visual | undefined {
  for (const part of node.components) if (part instanceof Visual && part.enabled) return part;
  return undefined;
}
