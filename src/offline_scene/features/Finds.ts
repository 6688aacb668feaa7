import type { Node } from '../../engine/tree/Node';
import { EGG_SKIN } from '../../foundation/define/Const';
import { DREAM_GHOST_FIND, RULES } from '../../foundation/define/GameDefine';
import { Lg } from '../../foundation/define/Language';
import { UI } from '../../foundation/define/UIDefine';
import { Evt } from '../../foundation/events/Evt';
import { fmt } from '../../foundation/utils/texts';
import { writeDigits } from '../../game_scene/hud/showing';
import { settleGame } from '../../menus/results/settle';
import { setLabel } from '../../ui/nodes/labels';
import type { Binding } from '../../ui/views/binding';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { OfflinePart } from '../OfflinePart';

/** The count stands over the player's head, and over all other effects. */
const COUNT = { above: 104, z: 10_001 };

/** What tells the player that he is on the way to a hidden skin, and the last one of the second dream. */
export class Finds extends OfflinePart {
  private snow: Binding<'SnowHint'> | undefined;
  private _labCountElectricNet: Node | undefined;
  private secondsShown = -1;

  override onLoad(): void {
    this.on(Evt.SHOW_SNOW_ACTION, this.onSnowBuildAction);
    this.on(Evt.UPDATE_ELECTRIC_TIME, this.onUpdateElectricTime);
    this.on(Evt.TWIN_FLOWER, (id) => id === DREAM_GHOST_FIND && this.endDream());
  }

  private onSnowBuildAction(collected: number): void {
    this.snow ??= this.scene.mount('SnowHint');
    this.snow.snowHint.active = collected < RULES.snowPiles;
    setLabel(this.snow.labSnow, fmt(Lg.SNOW, collected, RULES.snowPiles));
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
    if (seconds !== this.secondsShown) writeDigits(count.child('labNum') as Node, RULES.secondsInNet - seconds);
    this.secondsShown = seconds;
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
}
