import { offerEgg } from '../../ads/continueClick/offerEgg';
import { OppoMgr } from '../../ads/oppo/OppoMgr';
import { VivoMgr } from '../../ads/vivo/VivoMgr';
import { WxCustomAdMgr } from '../../ads/weChat/WxCustomAdMgr';
import { GameMgr } from '../../app/GameMgr';
import { GuideMgr } from '../../app/guide/GuideMgr';
import { payOwedCoins } from '../../app/purse';
import { awaitsPicture } from '../../engine/picture/awaitsPicture';
import { App } from '../../foundation/channels/App';
import { BundleName, EGG_SKIN, Mp3Key } from '../../foundation/define/Const';
import type { SkinId } from '../../foundation/define/GameDefine';
import { Lg } from '../../foundation/define/Language';
import { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { HttpMgr } from '../../foundation/http/HttpMgr';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { LogicMgr } from '../../lockstep/LogicMgr';
import { NetMgr } from '../../net/NetMgr';
import type { ROOM_TYPE } from '../../net/protocol/MsgDefine';
import { openNewRoom, turnBack } from '../../net/rooms/roomRoads';
import { roomScreenOf } from '../../net/rooms/roomScreens';
import { MapMgr } from '../../offline/map/MapMgr';
import { ShareMgr } from '../../platform/share/ShareMgr';
import { AudioMgr } from '../../ui/audio/AudioMgr';
import { FlashTextMgr, type Span } from '../../ui/toasts/FlashTextMgr';
import { BaseView } from '../../ui/views/BaseView';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { MainMenu } from '../main/MainMenu';
import { mainMenuKey } from '../modes/startRoad';
import { drawOutcome } from './drawOutcome';
import { cheeringPicture, type Outcome } from './outcome';
import { type Settled, settleGame, settleMatch } from './settle';

const GAME_SCREENS = [
  UI.UPGRADE_VIEW,
  UI.UPGRADE_JUMP_VIEW,
  UI.BUILDING_VIEW,
  UI.UPGRADE_GHOST_VIEW,
  UI.GAME,
  UI.USE_SKILL,
  UI.UNLOCK_CELL,
  UI.ROGUE_SKILL,
];
/** The guide's state during the tutorial. */
const IN_TUTORIAL = 1;
const TIMES_FOR_A_SHARE = 3;
/** How long the results can be read before a dialog covers them. */
const SECONDS_TO_READ = 1.5;
/** From the middle of the title to the upper edge of its ribbon. */
const HALF_RIBBON = 55;
/** The night's waltz is in another key, and leaves first. */
const SECONDS_OF_SILENCE = 0.4;

/** The end of every game: who has won, and the coins that the player takes back to the menu. */
export class ResultsView extends BaseView<'game/ResultsView', UI.RESULTS_VIEW> {
  static readonly viewName = 'game/ResultsView';

  private outcome!: Settled;
  /** Opens what follows the results, while they can still be read. */
  private goOn: (() => void) | undefined;
  /** Of the online match that has ended. Another one with the same friends is a tap away. */
  private roomType: ROOM_TYPE | undefined;
  /** The game that has ended is still there. */
  private hasField = false;
  /** On a slow phone that takes a while. */
  private canBeRead = false;
  private _eggZixiaWin = false;
  /** OPPO's players are offered a shortcut on the desktop, once in a run. */
  private _desktopState = true;
  /** Toasts may cover the stars for a second, but neither who dances there nor what he has earned. */
  private readonly allBelowStars = (): Span => ({
    bottom: Number.NEGATIVE_INFINITY,
    top: this.ui.imgTitle.y + HALF_RIBBON,
  });

  /** Its large pages are decoded when a game is over, not while one is played. */
  static readonly picturesToAwait = () => [];

  /** The winner is another from game to game, so the screen's first opening can't wait for him. */
  static preload(winner: SkinId): void {
    LoadMgr.inst.preloadPictures(BundleName.DIALOG, cheeringPicture(winner), 'frame', () => {});
  }

  /** The game is decided, and while the last blow can be seen, the results get their pictures ready. */
  static prepare({ title, winner, friends }: Outcome): void {
    const load = LoadMgr.inst;
    load.preloadPictures(ResultsView.bundleName, ResultsView.viewName, 'prefab', () => {});
    for (const picture of [title, winner, ...friends.map(({ skin }) => cheeringPicture(skin))])
      load.preloadPictures(BundleName.DIALOG, picture, 'frame', () => {});
  }

  protected override initButton(): void {
    this.addClick(this.ui.btnGet, this.clickGet);
    this.addClick(this.ui.btnTake, this.clickGet);
    this.addClick(this.ui.btnShareGet, this.clickShareGet);
    this.addClick(this.ui.btnAgain, this.clickAgain);
  }

  protected override initEvent(): void {
    EventMgr.inst.on(Evt.VIEW_SHOW, this.makeWay, this);
  }

  protected override onInit(isWin: boolean, _unused?: undefined, isHiddenEnding = false): void {
    const map = MapMgr.inst;
    const match = LogicMgr.inst.isNet ? LogicMgr.inst.realityCore : undefined;
    // The player may have left while the screen loaded.
    if (!match && !map.hasStarted) return this.close();
    this._eggZixiaWin = isHiddenEnding;
    this.outcome = match ? settleMatch(match, isWin) : settleGame(map, isWin ? 'won' : 'lost');
    this.roomType = match?.gameMode;
    this.goOn = undefined;
    this.canBeRead = false;
    if (!match) NetMgr.inst.exitGame();
    map.isPlay = false;
    for (const key of GAME_SCREENS) if (ViewMgr.inst.isShow(key)) ViewMgr.inst.close(key);
    const { btnShareGet, btnGet, btnTake, btnAgain, choices } = this.ui;
    const canMeetAgain = match !== undefined && HttpMgr.inst.hasServer;
    btnAgain.active = btnTake.active = canMeetAgain;
    btnGet.active = !canMeetAgain;
    btnShareGet.active = App.REALLY_SHARE;
    choices.active = btnShareGet.active || canMeetAgain;
    this.offerMore(map, match !== undefined);
    this.changeAds();
  }

  protected override onShown(): void {
    AudioMgr.inst.fadeMusicOut();
    drawOutcome(this.ui, this.outcome, this._eggZixiaWin);
    this.hasField = true;
    this.takeItsPlace();
    MainMenu.preload();
  }

  protected override onClosed(): void {
    this.endGame();
    if (FlashTextMgr.inst.keepsClear === this.allBelowStars) FlashTextMgr.inst.keepsClear = undefined;
    if (!App.menus.offersShortcutAfterGame || !this._desktopState) return;
    this._desktopState = false;
    GameMgr.inst.tryAddToDesktopVivo();
  }

  /** The field stays until the results hide it, on a bad line to their end: without both, the screen would be dark. */
  private takeItsPlace(): void {
    const { dawnSky, nightSky } = this.ui;
    const isHidden = this.node.wholeUntil === null && !awaitsPicture(dawnSky) && !awaitsPicture(nightSky);
    if (!isHidden) return void TimerMgr.inst.once(0, this.takeItsPlace, this);
    this.endGame();
    // Not before: until its end the game says what they keep clear, and its reset stops every sound.
    FlashTextMgr.inst.keepsClear = this.allBelowStars;
    if (this.outcome.isEliminated) FlashTextMgr.showBelowDialogs(Lg.RESULT.ELIMINATED);
    this.canBeRead = true;
    if (this.goOn) this.giveTimeToRead();
    // A friend's link has been opened. The menu follows it.
    EventMgr.inst.on(Evt.NOTIFY_ENTER_NET_ROOM, () => this.leave(0, true), this);
    TimerMgr.inst.once(SECONDS_OF_SILENCE, this.playTune, this);
  }

  /** For the room of the next match. */
  private makeWay(screen: UI): void {
    if (this.roomType !== undefined && screen === roomScreenOf(this.roomType)) this.leave(0, true);
  }

  private endGame(): void {
    if (!this.hasField) return;
    this.hasField = false;
    MapMgr.inst.reset();
    LogicMgr.inst.reset();
  }

  /** The dialogs that open over the results, one after the other. The tutorial brings none of them but the share. */
  private offerMore({ traits, isDreamMode }: MapMgr, isMatch: boolean): void {
    if (traits.isTutorial) GuideMgr.inst.gotoSkipState(IN_TUTORIAL);
    const { coin, pieces, find, gradeBefore } = this.outcome;
    const views = ViewMgr.inst;
    const showGrade = (): void => {
      if (gradeBefore) views.show(UI.GRADE, coin, gradeBefore);
    };
    const showFinds = (): void => {
      if (pieces) views.show(UI.GET_PIECE, pieces.id, pieces.count, showGrade);
      else if (find && isDreamMode) views.show(UI.SKIN_EGG, EGG_SKIN.SKIN, find, showGrade);
      else showGrade();
    };
    if (traits.isTutorial || !(pieces || gradeBefore)) return GameMgr.inst.gotoShare();
    // The share is answered late, when a quick player may be in the next game.
    const goOn = this.opening.guard(() => this.afterReading(isMatch ? showFinds : () => offerEgg(showFinds)));
    // Everywhere else the player shares the clip of his game first.
    const isAtOnce = isMatch || isDreamMode;
    GameMgr.inst.gotoShare(isAtOnce ? undefined : goOn);
    if (isAtOnce) goOn();
  }

  /** Whoever has read enough gets to the next dialog with his tap, and not past it. */
  private afterReading(next: () => void): void {
    this.goOn = () => {
      this.goOn = undefined;
      next();
    };
    if (this.canBeRead) this.giveTimeToRead();
  }

  private giveTimeToRead(): void {
    TimerMgr.inst.once(SECONDS_TO_READ, () => this.goOn?.(), this);
  }

  private playTune(): void {
    AudioMgr.inst.play(false, this.outcome.isWin ? Mp3Key.GAME_RESULT : Mp3Key.GAME_LOST);
  }

  private changeAds(): void {
    WxCustomAdMgr.inst.hideMatrixAd();
    OppoMgr.inst.hideGameNative();
    VivoMgr.inst.setInsertState(true);
    if (App.ads.interstitialAfter === 'screens' && App.host.app()) GameMgr.inst.showWXInsertAd(this.uiKey);
  }

  private clickGet(): void {
    if (this.goOn) this.goOn();
    else this.leave();
  }

  private clickShareGet(): void {
    const answered = (shared: boolean): void => {
      if (shared) this.leave(this.outcome.coin * (TIMES_FOR_A_SHARE - 1));
    };
    ShareMgr.inst.sysReallyShare(null, this.opening.guard(answered));
  }

  /** Until the new room is there, nothing else leads back to the friends, so this very button stays. */
  private clickAgain(): void {
    // On a slow phone it may still lie below, and no room opens over a match.
    this.endGame();
    if (this.roomType !== undefined && !NetMgr.inst.roomid) openNewRoom(this.roomType, this.outcome.roomid);
  }

  /** To the menu, or past it into a new room, with the coins that show and so many more. */
  private leave(more = 0, isGoingOn = false): void {
    this.opening.answer(() => {
      payOwedCoins();
      GameMgr.inst.addProp(more);
      if (!isGoingOn) {
        // He may have asked for another match before.
        turnBack();
        GameMgr.inst.checkIsShowHWGuideView();
      }
      ViewMgr.inst.show(mainMenuKey());
    });
  }
}
