import { flashWhite } from '../../engine/picture/flashWhite';
import type { Skeleton } from '../../engine/skeleton/Skeleton';
import type { Point } from '../../engine/tree/geometry';
import { Node } from '../../engine/tree/Node';
import { ease } from '../../engine/tween/ease';
import type { Motion } from '../../engine/tween/Motion';
import { stopTweens, tween } from '../../engine/tween/tween';
import { BOSS_SKIN, BOSS_SKIN_ONLINE, BundleName, RED_SKIN, Res } from '../../foundation/define/Const';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { SpineMgr } from '../../ui/effects/SpineMgr';
import { type Field, standAt } from './Field';
import { FloorShadow } from './FloorShadow';
import { GhostMarks } from './GhostMarks';
import { loadSprite, loopSkeleton, playEffect, playSprite } from './props';

/** What a ghost does on and on, and what it does once. It runs home in tears. */
export type GhostLoop = 'idle' | 'move' | 'dance' | 'cry';
export type GhostOutburst = 'skill1' | typeof Res.HOWL;

/** A ghost's shadow lies so far below its place on the map. */
export const FOOT = 50;
/** The boss is drawn larger than the others, to stay sharp at its size. This brings its crown below its bar. */
const BOSS_DRAWING = 0.74;
const BOSS_SHADOW = 1.4;
const WHITE = 0xffffff;
/** Where the red ghost's soul hovers: beside its two heads, which would hide it. */
const SOUL: Point = { x: 66, y: 130 };
/** Seconds after a hit: the shot arrives, the next hit may show, and the ghost steps back into the crowd. */
const HIT = { lands: 0.2, rests: 1.4, forgotten: 2.2 };
/** Shorter than others flash, for what it hides is the ghost. */
const FLASH_SECONDS = 0.05;
const PUFF_SECONDS = 0.2;
const SWELL_SECONDS = 0.1;
/** So many last hits throw a great one to one side and the other before it bursts. */
const TOTTER = { hits: 6, strike: 0.07, swing: 0.13, degrees: 9, burst: 1.7 };
export const SECONDS_TO_TOPPLE = TOTTER.hits * (TOTTER.strike + TOTTER.swing) + 3 * SWELL_SECONDS;
/** A picture that only has to be decoded is there sooner. */
const SECONDS_TO_SHADOW = 0.2;
/** The middle of a ghost that floats over its foot. */
const SHADOW: Point = { x: 0, y: 80 };
/** Lets its writing be read when the ghost is mirrored. */
const TURNED = 'turned';
/** More than any map is high. */
const ABOVE_THE_OTHERS = 100_000;
/** Also above a boss that is hit. */
export const ABOVE_GHOSTS = 4 * ABOVE_THE_OTHERS;

/** A ghost as the player sees it: it comes in a swirl, floats, strikes, flinches and bursts. */
export class GhostFigure {
  readonly node: Node;
  readonly marks: GhostMarks;
  /** Has the ghost's size, for itself and all that sticks to it. */
  private readonly sized: Node;
  /** Is squashed and stretched. */
  private readonly body: Node;
  /** Looks to one side or the other. */
  private readonly spine: Node;
  private readonly skeleton: Skeleton;
  private loop: GhostLoop = 'idle';
  private isInOutburst = false;
  private sinceHit = Number.POSITIVE_INFINITY;
  /** Two eyes in the dark stand for a ghost whose picture is still on its way. */
  private shadow: Node | undefined;
  private secondsUnseen = 0;
  private readonly isBoss: boolean;

  constructor(
    private readonly field: Field,
    skin: number,
  ) {
    this.isBoss = skin === BOSS_SKIN || skin === BOSS_SKIN_ONLINE;
    this.node = field.actor.add(new Node(Res.GHOST_SKIN + skin));
    this.sized = this.node.add(new Node('sized'));
    this.body = this.sized.add(new Node('body'));
    this.marks = new GhostMarks(this.sized);
    if (skin === RED_SKIN) loopSkeleton(Res.SHUANG_SH, this.body, SOUL);
    this.spine = this.body.add(new Node(Res.SPINE));
    const drawing = this.spine.add(new Node(`boss${skin}`));
    if (skin === BOSS_SKIN) drawing.scale = BOSS_DRAWING;
    this.skeleton = SpineMgr.inst.createSpine(drawing, drawing.name);
    this.skeleton.setSlotColor('shadow', WHITE, 0);
    const { sized, body } = this;
    this.node.addComponent(FloorShadow).size = () => sized.scale * body.scaleX * (this.isBoss ? BOSS_SHADOW : 1);
    // It may come out of sight, and should be ready to be drawn when it is first seen.
    LoadMgr.inst.preloadPictures(BundleName.SPINE, drawing.name, 'skeleton', () => {});
    this.skeleton.onComplete = (animation) => animation === TURNED || this.endOutburst();
    // Ghosts that come together shouldn't bob in step.
    this.skeleton.play(this.loop, { loop: true, from: Math.random() });
  }

  /** 1 for a common ghost that has room. */
  get size(): number {
    return this.sized.scale;
  }

  set paused(isPaused: boolean) {
    this.skeleton.paused = isPaused;
  }

  /** In every frame. `size` is 1 for a common ghost. One that is under fire stands before the others, and the boss before all. */
  update(dt: number, { x, y }: Readonly<Point>, size: number): void {
    const isShotUnderWay = this.sinceHit < HIT.lands;
    this.sinceHit += dt;
    const ahead = (this.isBoss ? 2 : 0) + (this.sinceHit < HIT.forgotten ? 1 : 0);
    standAt(this.node, x, y - FOOT, ahead * ABOVE_THE_OTHERS);
    this.sized.scale = size;
    if (isShotUnderWay && this.sinceHit >= HIT.lands) this.flinch();
    if (!this.skeleton.isWhole) this.standIn(dt);
    else if (this.shadow) this.shadow = void this.shadow.destroy();
  }

  get looksRight(): boolean {
    return this.spine.scaleX < 0;
  }

  /** Straight up or down it keeps the side that it had. */
  face(dx: number): void {
    const side = -Math.sign(dx);
    if (!side || side === this.spine.scaleX) return;
    this.spine.scaleX = side;
    // At once, for ice may hold the skeleton but not the ghost's eyes.
    if (side < 0) this.skeleton.play(TURNED, { track: 1, mix: 0 });
    else this.skeleton.stop(1, 0);
  }

  /** An outburst is played to its end first. */
  keepDoing(loop: GhostLoop): void {
    if (loop === this.loop) return;
    this.loop = loop;
    if (!this.isInOutburst) this.skeleton.play(loop, { loop: true });
  }

  /** No blow cuts a howl short. */
  burstOut(outburst: GhostOutburst): void {
    if (this.isInOutburst && this.skeleton.animation === Res.HOWL) return;
    this.isInOutburst = true;
    this.skeleton.play(outburst);
  }

  /** Under steady fire only some hits show, or the ghost would be white all the time. */
  hurt(): void {
    if (this.sinceHit >= HIT.rests) this.sinceHit = 0;
  }

  /** Shoots up out of a swirl in the floor. */
  enter(): void {
    this.playAtFoot('ghostSwirl', this.field.map);
    this.body.scale = 0;
    tween(this.body)
      .delay(0.12)
      .to(0.18, { scaleX: 0.7, scaleY: 1.3 }, ease.quadOut)
      .to(0.3, { scaleX: 1, scaleY: 1 }, ease.backOut)
      .start();
  }

  /** Only the swirl stays behind for a moment. */
  vanish(): void {
    this.playAtFoot('ghostSwirl', this.field.map);
  }

  rage(): void {
    this.playAtFoot(Res.RAGE);
  }

  /** Ducks, swells up while the last shot arrives, and bursts so wide. The figure destroys itself. */
  die(burst = 1): void {
    this.marks.clear();
    // The picture may still come now, and would show together with what stands for it.
    if (this.shadow) this.skeleton.node.active = false;
    stopTweens(this.body);
    this.skeleton.paused = false;
    this.skeleton.play('cry', { loop: true });
    this.swell(tween(this.body), burst);
    // A hidden node's tween never ends.
    if (!this.node.active) this.node.destroy();
  }

  /** For one that has just died. False if there is nothing left of it to be seen. */
  topple(): boolean {
    if (!this.node.isValid) return false;
    stopTweens(this.body);
    const end = tween(this.body);
    for (let hit = 0; hit < TOTTER.hits; hit++) {
      const angle = hit % 2 ? -TOTTER.degrees : TOTTER.degrees;
      end
        .call(() => flashWhite(this.body, FLASH_SECONDS))
        .to(TOTTER.strike, { angle, scaleX: 1.08, scaleY: 0.94 }, ease.quadOut)
        .to(TOTTER.swing, { angle: 0, scaleX: 1, scaleY: 1 }, ease.sineInOut);
    }
    this.swell(end, TOTTER.burst);
    return true;
  }

  private swell(end: Motion<Node>, burst: number): void {
    end
      .to(SWELL_SECONDS, { scaleX: 1.2, scaleY: 0.8 }, ease.quadOut)
      .to(SWELL_SECONDS, { scaleX: 0.9, scaleY: 1.15 }, ease.quadIn)
      .call(() => flashWhite(this.body, PUFF_SECONDS))
      .to(SWELL_SECONDS, { scaleX: 1.3, scaleY: 1.25 }, ease.quadOut)
      .call(() => {
        this.playAtFoot('ghostPop', this.field.spineEffect, burst);
        this.node.destroy();
      })
      .start();
  }

  private standIn(dt: number): void {
    this.secondsUnseen += dt;
    if (this.secondsUnseen > SECONDS_TO_SHADOW) this.shadow ??= loadSprite('effect/ghostShadow', this.spine, SHADOW);
  }

  private endOutburst(): void {
    if (!this.isInOutburst) return;
    this.isInOutburst = false;
    this.skeleton.play(this.loop, { loop: true });
  }

  private flinch(): void {
    flashWhite(this.body, FLASH_SECONDS);
    const { scale } = this.sized;
    const puff = playSprite(Res.BOSS_HURT_EFFECT, PUFF_SECONDS, this.field.effect, this.node);
    puff.scale = 0;
    tween(puff)
      .to(PUFF_SECONDS, { scaleX: scale, scaleY: scale / 2, opacity: 120 }, ease.quadOut)
      .start();
  }

  private playAtFoot(effect: string, layer = this.field.spineEffect, scale = 1): void {
    const node = playEffect(this.node, effect, layer);
    if (node) node.scale = scale * this.sized.scale;
  }
}
