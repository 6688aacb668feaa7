import { KUILUOXIAOZI_SKIN_INDEX } from '../../foundation/define/GameDefine';
import { CodeWord } from '../../game_scene/skills/CodeWord';
import { OfflinePart } from '../OfflinePart';

const SECONDS_OF_SHOW = 3;

/** The code word in an offline game: the buildings rise when the lights have gone out. */
export class BoySkill extends OfflinePart {
  readonly word = new CodeWord(this.scene, {
    isKnown: () => this.map.mine?.skinIndex === KUILUOXIAOZI_SKIN_INDEX,
    stopGame: () => this.map.stopPlay(),
    raiseAll: () => this.after(SECONDS_OF_SHOW, () => this.map.buildings.useKuiLuoXiaoZi()),
  });
}
