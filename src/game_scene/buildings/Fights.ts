import { Mp3Key, Res } from '../../foundation/define/Const';
import { BUILD, GHOST_ATTACK_EGG } from '../../foundation/define/GameDefine';
import { Evt } from '../../foundation/events/Evt';
import type { Point } from '../../foundation/grid/Cell';
import { Block, BlockMgr } from '../../foundation/time/BlockMgr';
import { BuildingBase } from '../../offline/actors/buildings/BuildingBase';
import type { Ghost } from '../../offline/actors/ghosts/Ghost';
import { RoomUtils } from '../../offline/map/RoomUtils';
import { AudioMgr } from '../../shell/audio/AudioMgr';
import { BuildingBar } from '../field/BuildingBar';
import { playSprite } from '../field/props';
import { aim, fireShot, SHOT_SECONDS } from '../field/Shot';
import { ScenePart } from '../ScenePart';

/** Shots at ghosts, and what the ghosts' blows do to the buildings. */
export class Fights extends ScenePart {
  private readonly bars = new Map<BuildingBase, BuildingBar>();

  override onLoad(): void {
    this.on(Evt.BUILDING_ATTACK, this.onBuildingAttack);
    this.on(Evt.GHOST_TRAP, (seconds, _trap, ghost) => this.after(SHOT_SECONDS, () => this.snare(ghost, seconds)));
    this.on(Evt.SUB_BUILDING_HP, this.onSubBuildingHP);
    this.on(Evt.CURE_BUILDING_HP, this.addBar);
    this.on(Evt.DESTROY_BUIDING, this.removeBar);
    this.on(Evt.BUILDING_DISABLE, this.removeBar);
    this.on(Evt.DANCE_OPEN, this.onDance);
  }

  /** Health also changes without an event: with a new level, and when a door is repaired for a video. */
  override lateUpdate(): void {
    this.bars.forEach(this.freshDoorHP, this);
  }

  private freshDoorHP(bar: BuildingBar, building: BuildingBase): void {
    const figure = this.scene.buildings.figureOf(building);
    if (!figure) return;
    const share = Math.min(1, building.hp / building.maxHP);
    figure.showHealth(share);
    bar.node.active = figure.node.active;
    bar.show(share, figure.node);
  }

  private onBuildingAttack(building: BuildingBase, target: Ghost | BuildingBase): void {
    const figure = this.scene.buildings.figureOf(building);
    if (!figure) return;
    const { position, config } = building;
    const goal: Readonly<Point> = target instanceof BuildingBase ? target.position : target;
    figure.shoot(aim(position, goal), SHOT_SECONDS);
    if (config.bullet_res && (figure.node.active || this.scene.camera.isNodeInScreen(goal))) {
      const shot = fireShot(config.bullet_res, this.field.bullet, position, goal);
      if (building.group_id === BUILD.CANNON) shot.flash();
    }
    if (!BlockMgr.inst.isBlock(Block.CANNON_ATTACK)) AudioMgr.inst.play(false, Mp3Key.CANNON_ATTACK);
  }

  private snare(ghost: Ghost, seconds: number): void {
    const node = this.scene.ghosts.nodeOf(ghost);
    if (node) playSprite(Res.TRAP, seconds, node);
  }

  private onSubBuildingHP(building: BuildingBase, by?: Ghost): void {
    this.addBar(building);
    const isDarling = by && building.role && GHOST_ATTACK_EGG[by.skin] === building.role.skinIndex + 1;
    const isLove = Boolean(isDarling) && RoomUtils.isRoleRoom(building);
    this.scene.buildings.figureOf(building)?.takeBlow(this.field.effect, isLove);
  }

  private addBar(building: BuildingBase): void {
    if (this.bars.has(building) || !this.scene.buildings.figureOf(building)) return;
    const bar = new BuildingBar(this.scene.make('buildingHP'));
    this.bars.set(building, bar);
    this.field.bars.add(bar.node);
    this.freshDoorHP(bar, building);
  }

  private removeBar(building: BuildingBase): void {
    this.bars.get(building)?.node.destroy();
    this.bars.delete(building);
  }

  /** A dance mends the doors. */
  private onDance(): void {
    for (const building of this.bars.keys()) {
      this.scene.buildings.figureOf(building)?.showHealth(1);
      this.removeBar(building);
    }
  }
}
