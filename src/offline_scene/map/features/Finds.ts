import type { Node } from '../../../engine/tree/Node';
import { EGG_SKIN } from '../../../foundation/define/Const';
import {
  BUILD,
  DANCE_ACTION_FIND,
  DREAM_GHOST_FIND,
  EGG_CELL_ACTION_FIND,
  EGG_CELL_FIND,
  SNOW_FIND,
} from '../../../foundation/define/GameDefine';
import { Lg } from '../../../foundation/define/Language';
import type { EggCell } from '../../../foundation/define/LogicDefine';
import { UI } from '../../../foundation/define/UIDefine';
import { Evt } from '../../../foundation/events/Evt';
import { LogUtils } from '../../../foundation/utils/LogUtils';
import { fmt } from '../../../foundation/utils/texts';
import { writeDigits } from '../../../game_scene/hud/showing';
import { settleGame } from '../../../menus/results/settle';
import { findSkin } from '../../../offline/orders/player';
import { BuildActionMgr } from '../../../progression/buildActions/BuildActionMgr';
import { setLabel } from '../../../shell/nodes/labels';
import type { Binding } from '../../../shell/views/binding';
import { ViewMgr } from '../../../shell/views/ViewMgr';
import { OfflinePart } from '../OfflinePart';

const SNOW_PILES = 10;
const SECONDS_IN_NET = 10;
const SQUARES_OF_MONEY_BOXES = 3;
/** The count stands over the player's head, and over all other effects. */
const COUNT = { above: 104, z: 10_001 };

/** Hidden skins and hidden ways for buildings to move, and what tells the player that he is on the way to one. */
export class Finds extends OfflinePart {
  private snow: Binding<'SnowHint'> | undefined;
  private _labCountElectricNet: Node | undefined;
  private secondsShown = -1;

  override onLoad(): void {
    const { map } = this;
    this.on(Evt.SHOW_SNOW_ACTION, this.onSnowBuildAction);
    this.on(Evt.UPDATE_ELECTRIC_TIME, this.onUpdateElectricTime);
    this.on(Evt.TWIN_FLOWER, this.onTwinFlower);
    this.on(Evt.ADD_EGG_CELL, this.onAddEggCell);
    this.on(
      Evt.EGG_BUILD_ACTION,
      (role) => map.traits.hasDances && role === map.mine && this.findAction(DANCE_ACTION_FIND),
    );
  }

  /** It is found only once. The game waits while it is shown. */
  findAction(id: number): void {
    const actions = BuildActionMgr.inst;
    if (actions.canUnlockById(id)) return;
    actions.addCanUnlockById(id);
    LogUtils.log('解锁建筑动作：', id);
    ViewMgr.inst.show(UI.SKIN_EGG, EGG_SKIN.BUILD_ACTION, id, this.map.stopPlay());
  }

  private onSnowBuildAction(collected: number): void {
    this.snow ??= this.scene.mount('SnowHint');
    this.snow.snowHint.active = collected < SNOW_PILES;
    setLabel(this.snow.labSnow, fmt(Lg.SNOW, collected));
    if (collected === SNOW_PILES) findSkin(this.map, SNOW_FIND);
  }

  /** It comes in every frame while there is a net. */
  private onUpdateElectricTime(seconds: number, isStanding: boolean): void {
    const { mine } = this.map;
    if (isStanding) this._labCountElectricNet ??= this.field.effect.add(this.scene.make('labCountElectricNet'));
    const count = this._labCountElectricNet;
    if (!count || !mine) return;
    count.active = isStanding;
    count.setPosition(mine.x, mine.y + COUNT.above);
    count.z = COUNT.z;
    if (seconds !== this.secondsShown) writeDigits(count.child('labNum') as Node, SECONDS_IN_NET - seconds);
    this.secondsShown = seconds;
  }

  private onTwinFlower(id: number): void {
    if (id === DREAM_GHOST_FIND) this.endDream();
    else findSkin(this.map, id);
  }

  /** After the last page of the second dream. If it has a find for the player, the results wait for that. */
  private endDream(): void {
    const { find } = settleGame(this.map, 'dreamEnding');
    const showResults = (): void => {
      if (!this.isOver) ViewMgr.inst.show(UI.RESULTS_VIEW, false);
    };
    if (find) ViewMgr.inst.show(UI.SKIN_EGG, EGG_SKIN.SKIN, find, showResults);
    else showResults();
  }

  private onAddEggCell(square: EggCell): void {
    const { map } = this;
    if (map.traits.hasEggs) findSkin(map, EGG_CELL_FIND);
    if (!map.isSingleMode) return;
    const isOfMoneyBoxes = ({ x, y }: EggCell): boolean => map.getBuilding(x, y)?.group_id === BUILD.MINERAL;
    const squares = [...map.eggTies._eggCells].filter(isOfMoneyBoxes);
    if (squares.includes(square) && squares.length >= SQUARES_OF_MONEY_BOXES) this.findAction(EGG_CELL_ACTION_FIND);
  }
}
