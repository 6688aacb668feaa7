import { GameModeType } from '../foundation/define/GameDefine';
import { UI } from '../foundation/define/UIDefine';
import { Value } from '../foundation/save/DataDefine';
import { DataMgr } from '../foundation/save/DataMgr';
import { ViewMgr } from '../ui/views/ViewMgr';
import { GuideMgr } from './guide/GuideMgr';

const { DOUBLE, SINGLE, EGG } = GameModeType;

/** In the order they are suggested. The screen knows them by their `kind`. */
export const SUGGESTIONS = [
  { kind: 1, mode: DOUBLE, played: Value.IS_PLAY_DOUBLE_PLAYER, suggested: Value.GUIDE_DOUBLE_PLAYER },
  { kind: 2, mode: SINGLE, played: Value.IS_PLAY_1V1_PLAYER, suggested: Value.GUIDE_1V1_PLAYER },
  { kind: 3, mode: EGG, played: Value.IS_PLAY_EGG, suggested: Value.GUIDE_EGG },
] as const;

/** After a game, invites the player to a mode not tried yet: to each only once. */
export function suggestUnplayedMode(): void {
  if (!GuideMgr.inst.isGuideFinish()) return;
  const data = DataMgr.inst;
  const mode = SUGGESTIONS.find(({ played, suggested }) => !data.getValue(played) && !data.getValue(suggested));
  if (!mode) return;
  data.setValue(mode.suggested, 1);
  ViewMgr.inst.show(UI.HWGUIDE, mode.kind);
}
