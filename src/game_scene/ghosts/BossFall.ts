import { Mp3Key } from '../../foundation/define/Const';
import { BUILD } from '../../foundation/define/GameDefine';
import type { Point } from '../../foundation/grid/Cell';
import { AudioMgr } from '../../shell/audio/AudioMgr';
import { SECONDS_FOR_BOSS_TO_BURST } from '../field/GhostFigure';
import { ScenePart } from '../ScenePart';
import { quake } from './quake';

/** A last howl, deeper than all before. */
const HOWL_SPEED = 0.75;
/** Pixels above his shadow. */
const CHEST = 90;
/** His ghosts burst one after the other within so many seconds. */
const SECONDS_FOR_FOLLOWERS = 0.7;

/** A boss takes his time to fall. If the night ends with him, all cannons shoot once more, and his ghosts go with him. */
export class BossFall extends ScenePart {
  /** Where his shadow lies while he totters. */
  private place: Readonly<Point> | undefined;

  override onLoad(): void {
    this.hear('decided', () => this.place && this.fireAll(this.place));
  }

  get isUnderWay(): boolean {
    return this.place !== undefined;
  }

  begin(place: Readonly<Point>, size: number): void {
    this.place = place;
    AudioMgr.inst.playEffect(Mp3Key.BOSS_HOWL, { speed: HOWL_SPEED });
    this.after(SECONDS_FOR_BOSS_TO_BURST, () => {
      this.place = undefined;
      AudioMgr.inst.playEffect(Mp3Key.GHOST_DEAD);
      quake(this.field.map, place, size);
      if (!this.game.isOver) return;
      this.scene.camera.shake();
      this.scene.ghosts.leave(SECONDS_FOR_FOLLOWERS);
    });
  }

  private fireAll({ x, y }: Readonly<Point>): void {
    const { buildings } = this.scene;
    const chest = { x, y: y + CHEST };
    const cannons = [...buildings.drawn.keys()].filter(
      (building) => building.config.group_id === BUILD.CANNON && this.game.isOwn(building),
    );
    for (const [i, cannon] of cannons.entries())
      this.after((SECONDS_FOR_BOSS_TO_BURST * i) / cannons.length, () => {
        AudioMgr.inst.playEffect(Mp3Key.CANNON_ATTACK);
        buildings.fights.shoot(cannon, chest);
      });
  }
}
