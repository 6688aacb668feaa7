import type { Node } from '../../engine/tree/Node';
import { App } from '../../foundation/channels/App';
import { Channel } from '../../foundation/channels/Channel';
import { Mp3Key, Res } from '../../foundation/define/Const';
import { BUILD, CELL_WIDTH } from '../../foundation/define/GameDefine';
import { Evt } from '../../foundation/events/Evt';
import type { Cell } from '../../foundation/grid/Cell';
import { Block, BlockMgr } from '../../foundation/time/BlockMgr';
import type { BuildingBase } from '../../offline/actors/buildings/BuildingBase';
import type { AIRole } from '../../offline/actors/roles/AIRole';
import { RoomUtils } from '../../offline/map/RoomUtils';
import { Earnings } from '../../offline_scene/map/buildings/Earnings';
import { OwnBuildings } from '../../offline_scene/map/buildings/OwnBuildings';
import { BuildActionMgr } from '../../progression/buildActions/BuildActionMgr';
import { AudioMgr } from '../../shell/audio/AudioMgr';
import { type BuildingAction, BuildingFigure } from '../field/BuildingFigure';
import { preloadBuilding } from '../field/buildingPictures';
import { loadSprite, playEffect } from '../field/props';
import { ScenePart } from '../ScenePart';
import { Fights } from './Fights';
import { Marks } from './Marks';

/** A ghost player's game is worth recording from here on. */
const LAST_SLEEPERS = 2;

/** A building as it was last drawn. */
export interface Drawn {
  readonly building: BuildingBase;
  readonly figure: BuildingFigure;
  owner: AIRole | null;
}

/** Beds, doors and all that is built: they come, rise and fall here. The other parts of this folder show what they do. */
export class ShownBuildings extends ScenePart {
  readonly drawn = new Map<BuildingBase, Drawn>();
  readonly marks = new Marks(this.scene);
  readonly fights = new Fights(this.scene);
  readonly earnings = new Earnings(this.scene);
  readonly own = new OwnBuildings(this.scene);
  private cellSelect!: Node;

  figureOf(building: BuildingBase): BuildingFigure | undefined {
    return this.drawn.get(building)?.figure;
  }

  nodeOf(building: BuildingBase): Node | undefined {
    return this.figureOf(building)?.node;
  }

  /** Frames the cell that the player has tapped, or none. */
  select(cell: Cell | undefined): void {
    this.cellSelect.active = cell !== undefined;
    const at = cell && this.map.cellPos(cell);
    if (at) this.cellSelect.setPosition(at.x, at.y);
  }

  override onLoad(): void {
    this.cellSelect = loadSprite('map/chosen', this.field.touch);
    this.select(undefined);
    for (const building of this.map.getBuildingAll()) this.draw(building);
    this.on(Evt.ADD_BUILDING, this.onAddBuilding);
    this.on(Evt.UPGRADE_BUILDING, this.onUpgradeBuilding);
    this.on(Evt.DESTROY_BUIDING, this.onDestroyBuiding);
    this.on(Evt.BUILDING_DISABLE, (building) => this.figureOf(building)?.disable());
    this.on(Evt.DANCE_OPEN, () => this.select(undefined));
    this.field.node.on('touchend', () => this.scene.controls.isTap || this.select(undefined));
  }

  override lateUpdate(): void {
    for (const drawn of this.drawn.values()) {
      const { building, figure } = drawn;
      figure.node.active = this.isAwake(building);
      if (drawn.owner === building.role) continue;
      drawn.owner = building.role;
      figure.setAction(getBuildingAction(building));
    }
  }

  private draw(building: BuildingBase): BuildingFigure {
    const figure = new BuildingFigure(this.field.game, building.position, building.config);
    figure.node.active = this.isAwake(building);
    this.drawn.set(building, { building, figure, owner: null });
    return figure;
  }

  private onAddBuilding(building: BuildingBase): void {
    const figure = this.draw(building);
    figure.popIn();
    preloadBuilding(building.getNextLevelConfig());
    this.puff(figure, Res.UPGRADE_EFFECT);
  }

  private onUpgradeBuilding(building: BuildingBase): void {
    const figure = this.figureOf(building);
    if (!figure) return;
    figure.upgradeTo(building.config);
    preloadBuilding(building.getNextLevelConfig());
    figure.setAction(getBuildingAction(building));
    this.puff(figure, Res.UPGRADE_EFFECT);
  }

  private onDestroyBuiding(building: BuildingBase): void {
    const figure = this.figureOf(building);
    if (!figure) return;
    const { node } = figure;
    if (node.x === this.cellSelect.x && node.y === this.cellSelect.y) this.select(undefined);
    this.puff(figure, Res.DESTROY_EFFECT, 'idle');
    figure.destroy();
    this.drawn.delete(building);
    if (!BlockMgr.inst.isBlock(Block.DESTROY_BUILDING)) AudioMgr.inst.play(false, Mp3Key.BOSS_EAT);
    if (App.CHANNEL === Channel.BYTE && this.isTenseFall(building)) this.scene.session.startRecord();
  }

  private isTenseFall(building: BuildingBase): boolean {
    const { myGhostIndex, players } = this.map;
    if (building.group_id !== BUILD.DOOR) return false;
    if (!myGhostIndex) return RoomUtils.isMine(building);
    return players.filter((role) => !role.isKilled).length === LAST_SLEEPERS;
  }

  private puff({ node }: BuildingFigure, skeleton: string, animation?: string): void {
    if (node.active) playEffect(node, skeleton, this.field.spineEffect, animation);
  }

  /**
   * What is more than a cell from the screen rests, for beds and barrels reach beyond their own. Not so a door: it must
   * slide shut whether or not anybody looks.
   */
  private isAwake({ group_id, position }: BuildingBase): boolean {
    return group_id === BUILD.DOOR || this.scene.camera.isNodeInScreen(position, CELL_WIDTH);
  }
}

/** What belongs to nobody stands still, as all things do during a dance. The player's own move as he has chosen. */
function getBuildingAction({ config, role, isKilled }: BuildingBase): BuildingAction | undefined {
  if (!role || isKilled || !(config.anim || config.attack_anim)) return undefined;
  const actions = BuildActionMgr.inst;
  return (role.isUser && actions.getCfgById(actions.getUseSkin(config.group_id))) || config;
}
