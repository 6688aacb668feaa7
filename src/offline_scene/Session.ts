import { videoShow } from '../ads/VideoShow';
import { countGameStart } from '../app/daily';
import { GuideMgr } from '../app/guide/GuideMgr';
import { SUGGESTIONS } from '../app/modeSuggestion';
import { App } from '../foundation/channels/App';
import { Mp3Key } from '../foundation/define/Const';
import { BUILD } from '../foundation/define/GameDefine';
import { Report } from '../foundation/define/Report';
import { UI } from '../foundation/define/UIDefine';
import { Evt } from '../foundation/events/Evt';
import { DataMgr } from '../foundation/save/DataMgr';
import { sinceStamp } from '../foundation/time/sinceStamp';
import { randInt } from '../foundation/utils/picks';
import { LimitMgr } from '../menus/LimitMgr';
import { skinOf } from '../menus/results/outcome';
import { ResultsView } from '../menus/results/ResultsView';
import { settleGame } from '../menus/results/settle';
import type { BuildingBase } from '../offline/actors/buildings/BuildingBase';
import { RoomUtils } from '../offline/map/RoomUtils';
import { ByteRecordMgr } from '../platform/record/ByteRecordMgr';
import { KsmRecordMgr } from '../platform/record/KsmRecordMgr';
import { SdkMgr } from '../platform/sdk/SdkMgr';
import { AudioMgr } from '../ui/audio/AudioMgr';
import { ViewMgr } from '../ui/views/ViewMgr';
import { OfflinePart } from './OfflinePart';

/** The guide's state between the tutorial and the player's first game of the single mode. */
const AFTER_TUTORIAL = 2;
/** The first seconds of a game need the line for their own pictures. */
const SECONDS_UNTIL_PRELOAD = 10;
const SECONDS_BETWEEN_CROWS = [10, 20] as const;
/** A ghost with less than this share of its health makes a moment worth recording. */
const TENSE_HEALTH = 0.3;
/** A video's pause that is older than this has been forgotten by somebody, if the player can touch the field. */
const FORGOTTEN_PAUSE_MS = 3000;
/** A ghost player's game is worth recording from here on. */
const LAST_SLEEPERS = 2;

/** What a game means for the rest of the app: the player's marks, reports, recording and the night's noises. */
export class Session extends OfflinePart {
  private _isRecord = false;

  override onLoad(): void {
    this.field.node.on('touchstart', this.endForgottenPause, this);
    this.on(Evt.GAME_DECIDED, () => ResultsView.prepare(settleGame(this.map)));
    this.on(Evt.GHOST_HP, ({ hp, maxHp }, isHurt) => isHurt && hp / maxHp < TENSE_HEALTH && this.startRecord());
    if (App.sharing.sends !== 'clip') return;
    this.on(Evt.DESTROY_BUIDING, (building) => this.isTenseFall(building) && this.startRecord());
  }

  override onStart(): void {
    const guide = GuideMgr.inst;
    if (guide.hasState(AFTER_TUTORIAL)) this.markModeAsPlayed();
    if (this.map.isSingleMode) guide.gotoSkipState(AFTER_TUTORIAL);
    countGameStart();
    LimitMgr.inst.useBoughtGame();
    this.reportStart();
    this.squawkLater();
    AudioMgr.inst.play(false, Mp3Key.RAY);
    guide.showGameTips();
    this.after(SECONDS_UNTIL_PRELOAD, () => ResultsView.preload(skinOf(this.map.mine)));
  }

  /** At the first tense moment of a game, the hosts that can do so begin to record it. */
  startRecord(): void {
    if (this._isRecord) return;
    this._isRecord = true;
    ByteRecordMgr.inst.tryRecord();
    KsmRecordMgr.inst.tryRecord();
  }

  protected override onReset(): void {
    const { isSingleMode, hasStarted, singleLevel } = this.map;
    GuideMgr.inst.reset();
    if (isSingleMode && hasStarted) SdkMgr.inst.reportEvent(Report.SINGLE_MODE_LEVEL, singleLevel);
    if (ViewMgr.inst.isShow(UI.GUIDE_GAME_TIPS)) ViewMgr.inst.close(UI.GUIDE_GAME_TIPS);
  }

  /** The menus suggest the modes that have no mark yet. */
  private markModeAsPlayed(): void {
    const suggestion = SUGGESTIONS.find(({ mode }) => mode === this.map.gameMode);
    if (suggestion) DataMgr.inst.setValue(suggestion.played, 1);
  }

  private endForgottenPause(): void {
    const { map } = this;
    videoShow.doubt();
    if (map.isPlay && map.isGamePause && sinceStamp(map._isGamePauseTime) > FORGOTTEN_PAUSE_MS) map.isGamePause = false;
  }

  private isTenseFall(building: BuildingBase): boolean {
    const { myGhostIndex, players } = this.map;
    if (building.group_id !== BUILD.DOOR) return false;
    if (!myGhostIndex) return RoomUtils.isMine(building);
    return players.filter((role) => !role.isKilled).length === LAST_SLEEPERS;
  }

  private reportStart(): void {
    const { gameMode, mine, mineGhost } = this.map;
    SdkMgr.inst.reportEvent(Report.START_GAME, gameMode);
    if (mineGhost) SdkMgr.inst.reportEvent(Report.GHOST_SKIN, mineGhost.skin);
    else if (mine) SdkMgr.inst.reportEvent(Report.PLAYER_SKIN, mine.skinIndex + 1);
  }

  private squawkLater(): void {
    this.after(randInt(...SECONDS_BETWEEN_CROWS), () => {
      if (this.map.isPlay) AudioMgr.inst.play(false, Mp3Key.SQUAWK);
      this.squawkLater();
    });
  }
}
