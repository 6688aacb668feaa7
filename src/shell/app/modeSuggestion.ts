import { UI } from '../../foundation/define/UIDefine';
import { Value } from '../../foundation/save/DataDefine';
import { DataMgr } from '../../foundation/save/DataMgr';
import { GuideMgr } from '../guide/GuideMgr';
import { ViewMgr } from '../views/ViewMgr';

/** In the order they are suggested. `kind` is the screen's name for the mode. */
const MODES = [
  { kind: 1, played: Value.IS_PLAY_DOUBLE_PLAYER, suggested: Value.GUIDE_DOUBLE_PLAYER },
  { kind: 2, played: Value.IS_PLAY_1V1_PLAYER, suggested: Value.GUIDE_1V1_PLAYER },
  { kind: 3, played: Value.IS_PLAY_EGG, suggested: Value.GUIDE_EGG },
] as const;

/** After a game, invites the player to a mode not tried yet: to each only once. */
export function suggestUnplayedMode(): void {
  if (!GuideMgr.inst.isGuideFinish()) return;
  const data = DataMgr.inst;
  const mode = MODES.find(({ played, suggested }) => !data.getValue(played) && !data.getValue(suggested));
  if (!mode) return;
  data.setValue(mode.suggested, 1);
  ViewMgr.inst.show(UI.HWGUIDE, mode.kind);
}
