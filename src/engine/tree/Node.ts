import type { Component } from './Component';
import type { Point } from './geometry';
import { type Listener, Listeners } from './Listeners';
import type { Root } from './Root';

export type ComponentType<T extends Component = Component> = abstract new (...args: never[]) => T;

const DEG = Math.PI / 180;
const PATIENCE_MS = 1000;

/**
 * One thing in the tree. y points up, angles in degrees counter-clockwise, opacity 0 to 255.
 * Opacity and place pass on to the children; size, anchor and colour don't.
 */
export class Node {
  // What every frame reads of every node comes first, so that it lies side by side in memory: a full screen has hundreds.
  /** Whether the node and all above it are active, in a running tree. */
  live = false;
  /** Whether the node looks different from what its view knows. Moving and fading don't count. */
  stale = true;
  /** Until this moment, in milliseconds, it shows only if all pictures within it have come. */
  wholeUntil: number | null = null;
  /** What is kept for drawing the node's visual, once it has been drawn. */
  view: { destroy?(): void } | null = null;
  private sorted: readonly Node[] | null = null;
  /** Whether its children show and take touches only within its rectangle. `Clip` sets it. */
  clips = false;
  x = 0;
  y = 0;
  angle = 0;
  scaleX = 1;
  scaleY = 1;
  /** A scale on top of the other, for the eye alone: touches, layouts and world points know nothing of it. */
  effectScale = 1;
  opacity = 255;

  name: string;
  parent: Node | null = null;
  readonly children: Node[] = [];
  readonly components: Component[] = [];
  /** The running tree that the node hangs in. */
  root: Root | null = null;
  /** Touches on this node also reach what lies below it. */
  touchThrough = false;

  private pz = 0;
  private ax = 0.5;
  private ay = 0.5;
  private w = 0;
  private h = 0;
  private tint = 0xffffff;
  private wanted = true;
  private alive = true;
  private listeners: Listeners | null = null;

  constructor(name = 'node') {
    this.name = name;
  }

  /** Both scales at once; reads the horizontal one. */
  get scale(): number {
    return this.scaleX;
  }
  set scale(v: number) {
    this.scaleX = v;
    this.scaleY = v;
  }
  get color(): number {
    return this.tint;
  }
  set color(v: number) {
    if (v === this.tint) return;
    this.tint = v;
    this.repaint();
  }
  get anchorX(): number {
    return this.ax;
  }
  set anchorX(v: number) {
    if (v === this.ax) return;
    this.ax = v;
    this.repaint();
  }
  get anchorY(): number {
    return this.ay;
  }
  set anchorY(v: number) {
    if (v === this.ay) return;
    this.ay = v;
    this.repaint();
  }
  get width(): number {
    return this.w;
  }
  set width(v: number) {
    this.setSize(v, this.h);
  }
  get height(): number {
    return this.h;
  }
  set height(v: number) {
    this.setSize(this.w, v);
  }
  /** Among its siblings, the higher one is drawn above; equal ones keep the order of `children`. */
  get z(): number {
    return this.pz;
  }
  set z(v: number) {
    if (v === this.pz) return;
    this.pz = v;
    if (this.parent) this.parent.sorted = null;
  }

  /** The children in the order in which they are drawn. */
  get backToFront(): readonly Node[] {
    this.sorted ??= inOrder(this.children);
    return this.sorted;
  }

  setPosition(x: number, y: number): void {
    this.x = x;
    this.y = y;
  }

  /** Fires "sizechange" when the size is another one. */
  setSize(width: number, height: number): void {
    if (width === this.w && height === this.h) return;
    this.w = width;
    this.h = height;
    this.repaint();
    this.emit('sizechange');
  }

  get active(): boolean {
    return this.wanted;
  }
  set active(on: boolean) {
    if (on === this.wanted) return;
    this.wanted = on;
    this.settle();
  }

  get isValid(): boolean {
    return this.alive;
  }

  get siblingIndex(): number {
    return this.parent ? this.parent.children.indexOf(this) : 0;
  }
  set siblingIndex(i: number) {
    const { parent } = this;
    if (!parent) return;
    parent.children.splice(parent.children.indexOf(this), 1);
    parent.children.splice(i, 0, this);
    parent.sorted = null;
  }

  /** Hangs the child below this node, last among its siblings, and takes it from where it was. */
  add<T extends Node>(child: T): T {
    // Within one tree a node only changes its place: its hooks don't run and its tweens go on.
    if (child.root === this.root) child.leaveParent();
    else child.remove();
    child.parent = this;
    this.children.push(child);
    this.sorted = null;
    if (child.root !== this.root) child.enter(this.root);
    child.settle();
    return child;
  }

  /** Takes the node out of the tree. It can be added again. */
  remove(): void {
    if (!this.parent) return;
    this.leaveParent();
    this.settle();
    this.enter(null);
  }

  removeChildren(): void {
    for (const child of [...this.children]) child.remove();
  }

  /** The end of the node, its components and all below it. */
  destroy(): void {
    if (!this.alive) return;
    this.remove();
    this.alive = false;
    for (const child of [...this.children]) child.destroy();
    for (const part of [...this.components]) part.destroy();
    this.view?.destroy?.();
    this.view = null;
    this.listeners = null;
  }

  child(name: string): Node | undefined {
    return this.children.find((c) => c.name === name);
  }

  /** The descendant at a path of names, such as "panel/title". */
  find(path: string): Node | undefined {
    let at: Node | undefined = this;
    for (const name of path.split('/')) at = at?.child(name);
    return at;
  }

  addComponent<T extends Component>(Type: new () => T): T {
    const part = new Type();
    part.node = this;
    this.components.push(part);
    part.attached();
    part.settle();
    return part;
  }

  get<T extends Component>(Type: ComponentType<T>): T | undefined {
    for (const part of this.components) if (part instanceof Type) return part;
    return undefined;
  }

  /** Used by a component that ends. */
  drop(part: Component): void {
    const i = this.components.indexOf(part);
    if (i >= 0) this.components.splice(i, 1);
  }

  on(type: string, cb: Listener, target?: unknown): void {
    this.listeners ??= new Listeners();
    this.listeners.add(type, cb, target);
  }

  off(type: string, cb?: Listener, target?: unknown): void {
    this.listeners?.drop(type, cb, target);
  }

  hears(type: string): boolean {
    return this.listeners?.has(type) ?? false;
  }

  emit(type: string, ...args: unknown[]): void {
    this.listeners?.emit(type, args);
  }

  /** A point of this node's space, seen from its anchor, in the space of the whole tree. */
  toWorld(p: Point): Point {
    let { x, y } = p;
    for (let n: Node | null = this; n; n = n.parent) {
      const c = Math.cos(n.angle * DEG);
      const s = Math.sin(n.angle * DEG);
      const ux = x * n.scaleX;
      const uy = y * n.scaleY;
      x = n.x + ux * c - uy * s;
      y = n.y + ux * s + uy * c;
    }
    return { x, y };
  }

  toLocal(p: Point): Point {
    const q = this.parent ? this.parent.toLocal(p) : p;
    const c = Math.cos(this.angle * DEG);
    const s = Math.sin(this.angle * DEG);
    const dx = q.x - this.x;
    const dy = q.y - this.y;
    return { x: (dx * c + dy * s) / this.scaleX, y: (dy * c - dx * s) / this.scaleY };
  }

  /** Whether a point of the whole tree lies in the node's rectangle. */
  contains(p: Point): boolean {
    const { x, y } = this.toLocal(p);
    const left = -this.ax * this.w;
    const low = -this.ay * this.h;
    return x >= left && x <= left + this.w && y >= low && y <= low + this.h;
  }

  /**
   * For a screen that opens: its pictures appear together, but it doesn't wait long for a late file. Fires "heldback" in
   * every frame that is drawn without it, and "whole" in the one that shows it.
   */
  showWhole(): void {
    this.wholeUntil = performance.now() + PATIENCE_MS;
  }

  /** Tells the stage that the node looks different. */
  repaint(): void {
    this.stale = true;
  }

  /**
   * Brings this node and all below it in line with whether they are live, and fires "wake" on those that become so.
   * Hooks may change the tree on the way.
   */
  private settle(): void {
    const live = this.wanted && (this.parent ? this.parent.live : this.isRoot());
    if (live === this.live) return;
    this.live = live;
    if (live) this.emit('wake');
    for (const part of [...this.components]) part.settle();
    for (const child of [...this.children]) child.settle();
  }

  protected isRoot(): boolean {
    return false;
  }

  private enter(root: Root | null): void {
    this.root = root;
    for (const child of this.children) child.enter(root);
  }

  private leaveParent(): void {
    const { parent } = this;
    if (!parent) return;
    parent.children.splice(parent.children.indexOf(this), 1);
    parent.sorted = null;
    this.parent = null;
  }
}

/** Most nodes have no children. They all share one list, which is always at hand. */
const NONE: readonly Node[] = [];

function inOrder(children: readonly Node[]): readonly Node[] {
  if (!children.length) return NONE;
  return children.some(hasDepth) ? [...children].sort(byDepth) : children;
}

const hasDepth = (node: Node): boolean => node.z !== 0;
const byDepth = (a: Node, b: Node): number => a.z - b.z;
