import type { GameModeType } from '../../foundation/define/GameDefine';
import { Singleton } from '../../foundation/Singleton';

/** Which map a game is played on. Still to come: it does nothing yet. */
export class SelectMapMgr extends Singleton {
  static get inst(): SelectMapMgr {
    return SelectMapMgr.getInstance();
  }

  init(): void {}

  getCfgByMode(_mode: GameModeType, _variant = 1): { id: number } | undefined {
    return undefined;
  }

  setSelectMapId(_id: number | undefined): void {}
}
