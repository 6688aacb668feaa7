import { Particles } from '../particles/Particles';
import { Collage } from '../picture/Collage';
import { Graphics } from '../picture/Graphics';
import { Painting } from '../picture/Painting';
import { Sprite } from '../picture/Sprite';
import { Visual } from '../picture/Visual';
import { Writing } from '../text/Writing';
import type { Node } from '../tree/Node';
import { CollageView } from './CollageView';
import { type Edges, edgesOnPage, nodeEdges, overlap } from './edges';
import { GraphicsView } from './GraphicsView';
import { IdlePages } from './IdlePages';
import { PaintingView } from './PaintingView';
import { ParticlesView } from './ParticlesView';
import type { Surface } from './Pen';
import { SpriteView } from './SpriteView';
import { TextPainter } from './TextPainter';
import { Textures } from './Textures';
import { TextView } from './TextView';
import { Transform } from './Transform';
import type { View } from './View';

/** For a screen that opens, in each frame. Writing all its texts at once would hold up what shows. */
const MS_TO_PREPARE = 8;
/** So much longer than for a late picture a screen waits for its own texts, where a phone takes long to write them. */
const MS_FOR_SLOW_TEXTS = 2000;

interface Wait {
  /** No text is begun after this moment. */
  readonly end: number;
  /** Whether missing pictures hold the screen back. */
  readonly isPatient: boolean;
}

/**
 * Draws the tree by going through all of it in every frame. In a fight most of what shows moves anyway, and one plain walk
 * takes less time than keeping a tree of Pixi's containers in step with ours.
 */
export class Drawing {
  private readonly textures = new Textures();
  private readonly texts: TextPainter;
  private readonly idlePages: IdlePages;
  private readonly page = new Transform();
  /** One for each depth of the tree: a node's is needed only until its children are drawn. */
  private readonly transforms: Transform[] = [];
  private hasWrittenAhead = false;
  /** A screen that opens is held back. */
  private isPreparing = false;

  constructor(
    private readonly surface: Surface,
    private readonly root: Node,
  ) {
    this.texts = new TextPainter((source) => surface.upload(source));
    this.idlePages = new IdlePages(root);
  }

  /** Takes the height that shows, in design pixels, the page's pixels for each, and the screen's for each of those. */
  fit(height: number, scale: number, density: number): void {
    this.page.a = this.page.d = scale;
    this.page.ty = height * scale;
    this.texts.rescale(scale * density);
  }

  render(): void {
    this.texts.forgetHidden();
    this.hasWrittenAhead = this.isPreparing = false;
    this.surface.begin();
    this.drawAll([this.root], this.page, 0, null);
    this.surface.end();
    this.idlePages.letGo();
  }

  /** How far anything went since this was last asked, in pixels of the page. What a screen waits for hurries, too. */
  stride(): number {
    return this.isPreparing ? Number.POSITIVE_INFINITY : this.surface.stride();
  }

  /** Siblings, from back to front, each with all below it. */
  private drawAll(nodes: readonly Node[], parent: Transform, depth: number, clip: Edges | null): void {
    const { surface } = this;
    const at = this.transformAt(depth);
    for (let i = 0; i < nodes.length; i++) {
      const node = nodes[i] as Node;
      if (!node.live) continue;
      at.place(node, parent);
      if (node.wholeUntil !== null && this.isIncomplete(node, node.wholeUntil, depth, clip)) continue;
      // Also while it is clear: its pictures should be there when it fades in.
      if (node.stale && !(clip && isTextBeyond(node, at, clip) && this.isPutOff())) this.paint(node);
      if (node.view !== null && at.alpha > 0) (node.view as View).draw(surface, at);
      const children = node.backToFront;
      if (children.length === 0) continue;
      if (node.clips) this.drawClipped(node, at, depth + 1, clip);
      else this.drawAll(children, at, depth + 1, clip);
    }
  }

  private transformAt(depth: number): Transform {
    const { transforms } = this;
    if (depth === transforms.length) transforms.push(new Transform());
    return transforms[depth] as Transform;
  }

  /** Texts that are yet to be scrolled into view are written one a frame. */
  private isPutOff(): boolean {
    const isPutOff = this.hasWrittenAhead;
    this.hasWrittenAhead = true;
    return isPutOff;
  }

  private drawClipped(node: Node, at: Transform, depth: number, outer: Edges | null): void {
    const clip = clipOf(node, at, outer);
    this.surface.clip(clip);
    this.drawAll(node.backToFront, at, depth, clip);
    this.surface.clip(outer);
  }

  private isIncomplete(node: Node, until: number, depth: number, clip: Edges | null): boolean {
    const now = performance.now();
    const isPatient = now < until;
    const wait = { end: now + MS_TO_PREPARE, isPatient };
    const isHeldBack = now < until + MS_FOR_SLOW_TEXTS && this.isUnready(node, depth, clip, wait);
    if (isHeldBack) this.isPreparing = true;
    else node.wholeUntil = null;
    node.emit(isHeldBack ? 'heldback' : 'whole');
    return isHeldBack;
  }

  /**
   * Writes its texts until the wait's end, and asks for all pictures that are missing, not only for the first. Without
   * patience those count no more. The node's transform is in its place already.
   */
  private isUnready(node: Node, depth: number, clip: Edges | null, wait: Wait): boolean {
    const at = this.transformAt(depth);
    if (clip && node.stale && isTextBeyond(node, at, clip)) return false;
    const hasTime = !node.stale || performance.now() <= wait.end;
    if (node.stale && hasTime) this.paint(node);
    let isUnready = node.stale && (wait.isPatient || !hasTime);
    const inner = node.clips ? clipOf(node, at, clip) : clip;
    for (const child of node.children) {
      if (!child.live) continue;
      this.transformAt(depth + 1).place(child, at);
      if (this.isUnready(child, depth + 1, inner, wait)) isUnready = true;
    }
    return isUnready;
  }

  private paint(node: Node): void {
    node.stale = false;
    const visual = lookOf(node);
    let view = node.view as View | null;
    if (view?.visual !== visual) {
      view?.destroy?.();
      node.view = view = visual ? this.viewOf(visual) : null;
    }
    view?.paint();
    const awaited = visual?.awaitedPage();
    if (!awaited) return;
    awaited.need?.();
    node.repaint();
  }

  private viewOf(visual: Visual): View | null {
    if (visual instanceof Sprite) return new SpriteView(visual, this.textures);
    if (visual instanceof Writing) return new TextView(visual, this.texts, this.textures);
    if (visual instanceof Collage) return new CollageView(visual, this.textures);
    if (visual instanceof Particles) return new ParticlesView(visual, this.textures);
    if (visual instanceof Painting) return new PaintingView(visual);
    if (visual instanceof Graphics) return new GraphicsView(visual);
    return null;
  }
}

const clipOf = (node: Node, at: Transform, outer: Edges | null): Edges =>
  overlap(edgesOnPage(nodeEdges(node), at), outer);

/** Whether the node is a text outside of what shows. */
function isTextBeyond(node: Node, at: Transform, clip: Edges): boolean {
  if (!(lookOf(node) instanceof Writing)) return false;
  const { left, top, right, bottom } = edgesOnPage(nodeEdges(node), at);
  return right < clip.left || left > clip.right || bottom < clip.top || top > clip.bottom;
}

function lookOf(node: Node): Visual | undefined {
  for (const part of node.components) if (part instanceof Visual && part.enabled) return part;
  return undefined;
}
