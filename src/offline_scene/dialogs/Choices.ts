import { BundleName } from '../../foundation/define/Const';
import { HP_WARNING } from '../../foundation/define/GameDefine';
import { UI } from '../../foundation/define/UIDefine';
import { Evt } from '../../foundation/events/Evt';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { SingleSkillView } from '../../game_scene/dialogs/SingleSkillView';
import { onChange } from '../../game_scene/hud/showing';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { OfflinePart } from '../OfflinePart';

/** The first seconds of a game need the line for their own pictures. */
const SECONDS_UNTIL_PRELOAD = 10;

/** Opens the cards of big waves. They and the offer to mend the door come in the middle of a fight, with their pictures. */
export class Choices extends OfflinePart {
  private readonly prepareRepair = onChange((isNear: boolean) => {
    if (isNear) LoadMgr.inst.preloadPictures(BundleName.GAME, 'FixDoorView', 'prefab', () => {});
  });

  override onLoad(): void {
    this.on(Evt.NEXT_SKILL, () => ViewMgr.inst.show(UI.SINGLE_SKILL));
    this.hear('buildingHit', (building) => {
      if (this.game.isOwn(building)) this.prepareRepair(building.hp <= building.maxHP * HP_WARNING);
    });
  }

  override onStart(): void {
    if (this.map.isSingleType) this.after(SECONDS_UNTIL_PRELOAD, SingleSkillView.preload);
  }
}
