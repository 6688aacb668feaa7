import { FrameAnimation } from '../../engine/picture/FrameAnimation';
import { flashWhite } from '../../engine/picture/flashWhite';
import type { Point } from '../../engine/tree/geometry';
import { Node } from '../../engine/tree/Node';
import { ease } from '../../engine/tween/ease';
import { stopTweens, tween } from '../../engine/tween/tween';
import { Res } from '../../foundation/define/Const';
import { BUILD, CELL_WIDTH } from '../../foundation/define/GameDefine';
import { sinceStamp } from '../../foundation/time/sinceStamp';
import { setSprGrey } from '../../ui/nodes/greying';
import { CRACKS_AT } from './BuildingBar';
import { BuildingMarks } from './BuildingMarks';
import { buildingClips, FOOT_Y } from './buildingClips';
import { type BuildingLook, restBarrel, updateBuildingRes } from './buildingPictures';
import { standAt } from './Field';
import { borrow, giveBack, loadSprite, playEffect } from './props';

/** The clips of a building at rest and when it shoots. Either may be empty. */
export interface BuildingAction {
  readonly anim: string;
  readonly attack_anim: string;
}

const SHAKE = { pixels: 6, seconds: 0.18, swings: 3 };
const PULSE = { scale: 0.8, seconds: 0.1, times: 3 };
const CLAWS = { scale: 0.7, seconds: 0.15 };
/** Blows that follow each other faster show as one. */
const BLOW_MS = 400;
const POP_IN_SECONDS = 0.32;
const SWELL = { scale: 1.2, seconds: 0.26 };
/** How fast a cannon follows somebody: the share of the way that it would turn in a second. */
const TURNING = 6;
/** Neighbours begin their clips this far apart for each pixel between them, or a full room would breathe as one. */
const SECONDS_APART = 0.0037;

/**
 * A bed, a door or a machine on its cell. Its node is the cell, and is left to whoever moves or taps it; what the figure
 * does by itself happens to the nodes inside. A bed has the child "middle" at its foot, for the sleeper.
 */
export class BuildingFigure {
  readonly node = new Node('building');
  readonly marks: BuildingMarks;
  private readonly body = this.node.add(new Node('body'));
  private readonly parts = this.body.add(new Node('parts'));
  private readonly middle: Node | undefined;
  private readonly animation = this.node.addComponent(FrameAnimation);
  private action: BuildingAction | undefined;
  private readonly cracks: Node[] = [];
  private struckAt = 0;

  constructor(
    layer: Node,
    at: Readonly<Point>,
    private row: BuildingLook,
  ) {
    const { node } = this;
    node.setSize(CELL_WIDTH, CELL_WIDTH);
    standAt(node, at.x, at.y);
    if (row.group_id === BUILD.BED) this.middle = node.add(new Node('middle'));
    this.marks = new BuildingMarks(node, row.group_id === BUILD.BED);
    this.parts.y = -FOOT_Y;
    updateBuildingRes(this.parts, row);
    restBarrel(this.parts, row);
    this.standStill();
    this.animation.clips = buildingClips;
    node.on('finished', this.idle, this);
    layer.add(node);
  }

  /** Without an action it stands still. */
  setAction(action: BuildingAction | undefined): void {
    this.action = action;
    this.idle();
  }

  popIn(): void {
    if (!this.node.live) return;
    this.node.effectScale = 0;
    tween(this.node).to(POP_IN_SECONDS, { effectScale: 1 }, ease.backOut).start();
  }

  upgradeTo(row: BuildingLook): void {
    this.row = row;
    updateBuildingRes(this.parts, row);
    if (!this.node.live) return;
    flashWhite(this.parts);
    tween(this.node)
      .to(SWELL.seconds / 2, { effectScale: SWELL.scale }, ease.quadOut)
      .to(SWELL.seconds / 2, { effectScale: 1 }, ease.quadIn)
      .start();
  }

  /** Turns its second picture, which is drawn pointing up. A cannon keeps its aim; anything else turns back after so long. */
  shoot(angle: number, seconds: number): void {
    const barrel = this.parts.child('2');
    if (barrel) barrel.angle = angle;
    if (barrel && this.row.group_id !== BUILD.CANNON) tween(barrel).delay(seconds).set({ angle: 0 }).start();
    if (!this.action?.attack_anim || !this.node.live) return;
    this.standStill();
    this.animation.play(this.action.attack_anim);
  }

  /** A cannon follows somebody whom it can't reach yet. Call it in every frame. */
  turnTo(angle: number, dt: number): void {
    const barrel = this.parts.child('2');
    if (!barrel) return;
    const turn = ((((angle - barrel.angle) % 360) + 540) % 360) - 180;
    barrel.angle += turn * Math.min(1, TURNING * dt);
  }

  /** A ghost strikes it: claws flash and splinters fly on that layer. One that is in love leaves a heart instead. */
  takeBlow(layer: Node, isLove: boolean): void {
    const { node } = this;
    if (!node.live || sinceStamp(this.struckAt) < BLOW_MS) return;
    this.struckAt = Date.now();
    this.flinch();
    const flash = borrow(isLove ? Res.LOVE : Res.BOSS_ATTACK, layer, node);
    flash.scale = isLove ? 1 : CLAWS.scale;
    flash.opacity = 0;
    tween(flash)
      .to(CLAWS.seconds, { opacity: 255 })
      .to(CLAWS.seconds, { opacity: 0 })
      .call(() => giveBack(flash))
      .start();
    if (!isLove) playEffect(node, 'splinters', layer, 'idle');
  }

  /** Doors crack as they lose their life, and mend as they regain it. */
  showHealth(share: number): void {
    const leaf = this.parts.children[0];
    if (!leaf || this.row.group_id !== BUILD.DOOR) return;
    for (let stage = 0; stage < CRACKS_AT.length; stage++) {
      const isCracked = share <= (CRACKS_AT[stage] as number);
      if (isCracked) this.cracks[stage] ??= loadSprite(`effect/cracks/${stage + 1}`, leaf);
      const cracks = this.cracks[stage];
      if (cracks) cracks.active = isCracked;
    }
  }

  /** Its owner is gone. */
  disable(): void {
    this.setAction(undefined);
    setSprGrey(this.parts, true);
  }

  /** Whoever lies in the bed is not the figure's to destroy. */
  destroy(): void {
    this.middle?.removeChildren();
    this.node.destroy();
  }

  /** A door's first picture is its leaf: that gives way, and the frame shakes. */
  private flinch(): void {
    const { parts } = this;
    const first = parts.child('1');
    if (!first) return;
    const quarter = SHAKE.seconds / SHAKE.swings / 4;
    stopTweens(parts);
    tween(parts)
      .to(quarter, { x: SHAKE.pixels })
      .to(2 * quarter, { x: -SHAKE.pixels })
      .to(quarter, { x: 0 })
      .repeat(SHAKE.swings)
      .start();
    stopTweens(first);
    tween(first).to(PULSE.seconds, { scale: PULSE.scale }).to(PULSE.seconds, { scale: 1 }).repeat(PULSE.times).start();
  }

  private idle(): void {
    const { node, action } = this;
    this.standStill();
    if (action?.anim) this.animation.play(action.anim, Math.abs(node.x + 3 * node.y) * SECONDS_APART);
  }

  /** A clip leaves things where it was stopped. */
  private standStill(): void {
    this.animation.stop();
    this.parts.angle = 0;
    rest(this.body);
    if (this.middle) rest(this.middle);
    const barrel = this.parts.child('2');
    if (barrel) barrel.scale = 1;
  }
}

function rest(node: Node): void {
  node.setPosition(0, FOOT_Y);
  node.angle = 0;
  node.scale = 1;
}
