/*
 * Makes one of each feature part and hands them all the same scene, so that other code can reach
 * any of them through this one object. Several parts look at the map's traits when they load and
 * stay idle in the wrong mode. Only the code word is given callbacks.
 */
import { KUILUOXIAOZI_SKIN_INDEX } from '../../foundation/define/GameDefine';
import { CodeWord } from '../../game_scene/skills/CodeWord';
import { OfflinePart } from '../OfflinePart';
import { BossVisits } from './BossVisits';
import { Camps } from './Camps';
import { Crate } from './Crate';
import { DanceFloor } from './DanceFloor';
import { Daybreak } from './Daybreak';
import { Eggs } from './Eggs';
import { Finds } from './Finds';
import { GetUp } from './GetUp';
import { Giant } from './Giant';
import { HiddenEnding } from './HiddenEnding';
import { Things } from './Things';
import { TutorialFingers } from './TutorialFingers';
import { TutorialMarks } from './TutorialMarks';

/**
 * Counted from the call of raiseAll. If it were shorter than the lights, the buildings would rise
 * while these still play.
 */
const SECONDS_OF_LIGHTS = 3;

/** What only some modes have, and what happens only now and then. */
export class Features extends OfflinePart {
  readonly tutorial = new TutorialMarks(this.scene);
  readonly fingers = new TutorialFingers(this.scene);
  readonly getUp = new GetUp(this.scene);
  readonly crate = new Crate(this.scene);
  readonly dance = new DanceFloor(this.scene);
  readonly camps = new Camps(this.scene);
  readonly daybreak = new Daybreak(this.scene);
  readonly eggs = new Eggs(this.scene);
  readonly finds = new Finds(this.scene);
  readonly bossVisits = new BossVisits(this.scene);
  readonly giant = new Giant(this.scene);
  /** The buildings rise when the lights have gone out. */
  readonly codeWord = new CodeWord(this.scene, {
    // Asked afresh at each call. While the map has no player, the comparison is with undefined and
    // the answer is false.
    isKnown: () => this.map.mine?.skinIndex === KUILUOXIAOZI_SKIN_INDEX,
    stopGame: () => this.map.stopPlay(),
    raiseAll: () => this.after(SECONDS_OF_LIGHTS, () => this.map.buildings.useKuiLuoXiaoZi()),
  });
  readonly hiddenEnding = new HiddenEnding(this.scene);
  readonly things = new Things(this.scene);
}
