import { Mp3Key } from '../../foundation/define/Const';
import { BUILD } from '../../foundation/define/GameDefine';
import type { Point } from '../../foundation/grid/Cell';
import { AudioMgr } from '../../ui/audio/AudioMgr';
import { SECONDS_TO_TOPPLE } from '../field/GhostFigure';
import { ScenePart } from '../ScenePart';
import { quake } from './quake';

/** A last howl, deeper than all before. */
const HOWL_SPEED = 0.75;
/** Pixels above its shadow. */
const CHEST = 90;
/** Its ghosts burst one after the other within so many seconds. */
const SECONDS_FOR_FOLLOWERS = 0.7;

/** When a giant or the boss ends the night with its death, all cannons shoot once more, and its ghosts go with it. */
export class GreatFall extends ScenePart {
  /** It still totters. */
  isUnderWay = false;

  override onLoad(): void {
    this.hear('decided', (fallen) => {
      const { lastGone } = this.scene.ghosts;
      if (lastGone && lastGone.ghost === fallen && lastGone.ghost.ratio > 1 && lastGone.figure.topple())
        this.begin(lastGone.figure.node, lastGone.ghost.ratio);
    });
  }

  private begin({ x, y }: Readonly<Point>, size: number): void {
    this.isUnderWay = true;
    AudioMgr.inst.playEffect(Mp3Key.BOSS_HOWL, { speed: HOWL_SPEED });
    this.fireAll({ x, y: y + CHEST });
    this.after(SECONDS_TO_TOPPLE, () => {
      this.isUnderWay = false;
      AudioMgr.inst.playEffect(Mp3Key.GHOST_DEAD);
      quake(this.field.map, { x, y }, size);
      this.scene.camera.shake();
      this.scene.ghosts.leave(SECONDS_FOR_FOLLOWERS);
    });
  }

  private fireAll(chest: Readonly<Point>): void {
    const { buildings } = this.scene;
    const cannons = [...buildings.drawn.keys()].filter(
      (building) => building.config.group_id === BUILD.CANNON && this.game.isOwn(building),
    );
    for (const [i, cannon] of cannons.entries())
      this.after((SECONDS_TO_TOPPLE * i) / cannons.length, () => {
        AudioMgr.inst.playEffect(Mp3Key.CANNON_ATTACK);
        buildings.fights.shoot(cannon, chest);
      });
  }
}
