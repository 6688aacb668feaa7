import type { Frame } from '../../engine/assets/Frame';
import { Skeleton } from '../../engine/skeleton/Skeleton';
import type { SkeletonData } from '../../engine/skeleton/SkeletonData';
import type { Point } from '../../engine/tree/geometry';
import { Node } from '../../engine/tree/Node';
import { BundleName } from '../../foundation/define/const/BundleName';
import type { Handler } from '../../foundation/Handler';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { Singleton } from '../../foundation/Singleton';
import { LogUtils } from '../../foundation/utils/LogUtils';

const EFFECTS = ['click', 'click_2', 'dianji', 'grade', 'stars_2'];
const HAT_SLOTS = ['hat1', 'hat2'];

/** Puts figures and effects that move on bones into the scenes, each on a child named after its skeleton. */
export class SpineMgr extends Singleton {
  declare static readonly inst: SpineMgr;
  /** The debug panel's switch. While it is off, `playAnimation` only places the node. */
  showSpine = true;

  preloadSpine(cb: () => void): void {
    LoadMgr.inst.preloadBundle(BundleName.SPINE, () => {}, cb);
  }

  /** Gives the node's skeleton at once. The handler runs when the data is on it. */
  createSpine(node: Node, path: string, handler?: Handler<[]>): Skeleton {
    return this.equip(node, path, () => handler?.exec());
  }

  /** After a failure nothing is called. */
  loadSpineAsset(path: string, cb: (data: SkeletonData) => void): void {
    LoadMgr.inst.loadAssetFromBundle<SkeletonData>(
      BundleName.SPINE,
      path,
      (_error, data) => (data ? cb(data) : LogUtils.warn(`[SpineMgr]createSpine ${path} load res error.`)),
      'skeleton',
    );
  }

  pause(parent: Node | null | undefined, name: string): void {
    setPaused(parent, name, true);
  }

  resume(parent: Node | null | undefined, name: string): void {
    setPaused(parent, name, false);
  }

  /** Plays on the parent's child for this path, which is made when it is missing. `complete` runs after every pass. */
  playAnimation(
    parent: Node | null | undefined,
    path: string,
    animation: string,
    position: Point,
    angle: number,
    scale: Point,
    loop = false,
    complete?: (() => void) | null,
    skin?: string,
  ): Skeleton | undefined {
    if (!parent?.isValid) return undefined;
    const node = placeChild(parent, path.replaceAll('/', '@'), position, angle, scale);
    node.active = true;
    if (!this.showSpine) return undefined;
    const skeleton = skeletonOn(node);
    skeleton.onComplete = complete ?? null;
    skeleton.paused = false;
    if (skin) skeleton.skin = skin;
    // The skeleton keeps these until its data comes: what is asked of it meanwhile is not undone by the load.
    skeleton.play(animation, { loop });
    return skeleton.data ? skeleton : this.equip(node, path);
  }

  deleSpine(node: Node): void {
    node.removeChildren();
  }

  setSkin(node: Node, skin: string): void {
    const skeleton = expectSkeleton(node);
    if (skeleton) skeleton.skin = skin;
  }

  setHatShowOrHide(node: Node, show: boolean): void {
    const skeleton = node.get(Skeleton);
    if (!skeleton || !HAT_SLOTS.every((slot) => skeleton.hasSlot(slot))) return;
    for (const slot of HAT_SLOTS) skeleton.setSlotColor(slot, show ? 0xffffff : 0, show ? 255 : 0);
  }

  changeSlot(skeleton: Skeleton, slot: string, picture: Frame): void {
    skeleton.setSlotPicture(slot, picture);
  }

  clearTracks(node: Node): void {
    const skeleton = expectSkeleton(node);
    if (!skeleton) return;
    skeleton.clearTracks();
    skeleton.onComplete = null;
  }

  /** Never settles when the load fails or the node is destroyed before. */
  createSpineAsync(node: Node, path: string): Promise<Skeleton> {
    return new Promise((resolve) => this.equip(node, path, resolve));
  }

  /** As `playAnimation`, on a child whose name is the path itself, and without waking it. Settles as `createSpineAsync`. */
  playAnimationAsync(
    parent: Node | null | undefined,
    path: string,
    animation: string,
    position: Point,
    angle: number,
    scale: Point,
    loop = false,
    complete?: (() => void) | null,
  ): Promise<Skeleton | undefined> {
    if (!parent?.isValid) return Promise.resolve(undefined);
    const skeleton = skeletonOn(placeChild(parent, path, position, angle, scale));
    skeleton.onComplete = complete ?? null;
    skeleton.play(animation, { loop });
    return skeleton.data ? Promise.resolve(skeleton) : this.createSpineAsync(skeleton.node, path);
  }

  isEffectSpine(name: string): boolean {
    return EFFECTS.includes(name);
  }

  private equip(node: Node, path: string, done?: (skeleton: Skeleton) => void): Skeleton {
    const skeleton = skeletonOn(node);
    this.loadSpineAsset(path, (data) => {
      if (!node.isValid || !skeleton.isValid) return LogUtils.error('spine node not valid');
      skeleton.data = data;
      done?.(skeleton);
    });
    return skeleton;
  }
}

function placeChild(parent: Node, name: string, position: Point, angle: number, scale: Point): Node {
  const node = parent.child(name) ?? parent.add(new Node(name));
  node.setPosition(position.x, position.y);
  node.angle = angle;
  node.scaleX = scale.x;
  node.scaleY = scale.y;
  return node;
}

function skeletonOn(node: Node): Skeleton {
  return node.get(Skeleton) ?? node.addComponent(Skeleton);
}

function expectSkeleton(node: Node): Skeleton | undefined {
  const skeleton = node.get(Skeleton);
  if (!skeleton) LogUtils.warn(`[SpineMgr] "${node.name}" has no skeleton`);
  return skeleton;
}

function setPaused(parent: Node | null | undefined, name: string, paused: boolean): void {
  const skeleton = parent?.child(name)?.get(Skeleton);
  if (skeleton) skeleton.paused = paused;
}
