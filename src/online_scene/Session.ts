import { countGameStart } from '../app/daily';
import { BattlePassType, Mp3Key, SKIN_TYPE } from '../foundation/define/Const';
import { GameModeType } from '../foundation/define/GameDefine';
import { Report } from '../foundation/define/Report';
import { UI } from '../foundation/define/UIDefine';
import { GameEvent } from '../foundation/events/GameEvent';
import { Value } from '../foundation/save/DataDefine';
import { DataMgr } from '../foundation/save/DataMgr';
import { skinOf } from '../menus/results/outcome';
import { ResultsView } from '../menus/results/ResultsView';
import { NetMgr } from '../net/NetMgr';
import { isFirstTimeIn } from '../net/ownRoom';
import { ByteRecordMgr } from '../platform/record/ByteRecordMgr';
import { KsmRecordMgr } from '../platform/record/KsmRecordMgr';
import { SdkMgr } from '../platform/sdk/SdkMgr';
import { BattlePassMgr } from '../progression/pass/BattlePassMgr';
import { SkinMgr } from '../progression/skins/SkinMgr';
import { AudioMgr } from '../ui/audio/AudioMgr';
import { FlashTextMgr } from '../ui/toasts/FlashTextMgr';
import { ViewMgr } from '../ui/views/ViewMgr';
import { OnlinePart } from './OnlinePart';

/** From his bed a player is in no hurry. His actions are stamped farther ahead, so that a bad line still brings them in time. */
const DELAY_FRAMES_IN_BED = 20;
/** The first seconds of a match need the line for their own pictures. */
const SECONDS_UNTIL_PRELOAD = 10;

/** What a match means for the rest of the app, and what the player's part in it means for his line. */
export class Session extends OnlinePart {
  private isRecorded = false;

  override onLoad(): void {
    const { front } = this.game;
    this.on(GameEvent.ROLE_INBED, (role) => {
      if (role.isMine) front.DELAY_FRAME = DELAY_FRAMES_IN_BED;
    });
    this.on(GameEvent.ACTION_REFUSED, (text) => FlashTextMgr.toast(text));
  }

  override onStart(): void {
    if (ViewMgr.inst.isShow(UI.NOTICE)) ViewMgr.inst.close(UI.NOTICE);
    DataMgr.inst.setValue(Value.DOOR, false);
    // It goes on from game to game, and this may be the first.
    if (!AudioMgr.inst.isMusicPlaying()) AudioMgr.inst.play(true, Mp3Key.BACK_GROUND, true);
    SkinMgr.inst.resetNextDomeSkin(this.core.isMonsterState ? SKIN_TYPE.GHOST : SKIN_TYPE.ROLE);
    if (isFirstTimeIn(NetMgr.inst.roomid)) countMatch();
    this.after(SECONDS_UNTIL_PRELOAD, () => ResultsView.preload(skinOf(this.core.mine)));
  }

  /** The hosts that can do so record the match from when the ghosts set out. */
  override lateUpdate(): void {
    if (this.isRecorded || this.game.secondsToGhosts > 0) return;
    this.isRecorded = true;
    ByteRecordMgr.inst.tryRecord();
    KsmRecordMgr.inst.tryRecord();
  }

  protected override onReset(): void {
    // A skin on trial has had its one game.
    SkinMgr.inst.checkUseSkin();
  }
}

function countMatch(): void {
  countGameStart();
  BattlePassMgr.inst.addTaskValue(BattlePassType.MULTI_PLAYER);
  SdkMgr.inst.reportEvent(Report.START_GAME, GameModeType.NET);
}
