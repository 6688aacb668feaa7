import { GuideMgr } from '../../app/guide/GuideMgr';
import { onBack } from '../../engine/host/page';
import { attempt } from '../../engine/host/report';
import { stage } from '../../engine/Stage';
import { Component } from '../../engine/tree/Component';
import { BundleName } from '../../foundation/define/Const';
import { GameModeType } from '../../foundation/define/GameDefine';
import { Lg } from '../../foundation/define/Language';
import { Report } from '../../foundation/define/Report';
import { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { PoolMgr } from '../../foundation/pools/PoolMgr';
import { DataMgr } from '../../foundation/save/DataMgr';
import type { SaveNews } from '../../foundation/save/ServerCopy';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { LogicMgr } from '../../lockstep/LogicMgr';
import { mainMenuKey } from '../../menus/modes/startRoad';
import { MapMgr } from '../../offline/map/MapMgr';
import { followLink } from '../../platform/friendLink';
import { host, isPlainPage } from '../../platform/host';
import type { LaunchOptions } from '../../platform/MiniGameHost';
import { SdkMgr } from '../../platform/sdk/SdkMgr';
import { SelectMapMgr } from '../../tables/SelectMapMgr';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { addDebugCorner } from './debugCorner';
import { goBack } from './goBack';
import { createPools } from './pools';
import { watchShowAndHide } from './showAndHide';

/** The offline and the online scene, from back to front. */
const BOARDS = ['game', 'gamenet'];
/** Longer than other toasts, because each comes only once. */
const SECONDS_TO_READ = 4;

/** The scene that runs from the end of the loading page on: it holds both boards and drives toasts, game and timers. */
export class Game extends Component {
  private stopWatching?: () => void;
  private stopGuarding?: () => void;
  private hasWarnedOfSaving = false;
  private readonly toldNews = new Set<SaveNews>();

  override onLoad(): void {
    ViewMgr.inst.init();
    attempt(() => host.kuaishou?.readyGo());
    attempt(() => {
      this.stopWatching = watchShowAndHide(onGameShow, onGameHide);
    });
    if (isPlainPage()) this.stopGuarding = onBack(goBack);
  }

  override start(): void {
    SdkMgr.inst.reportOnceEvent(Report.LOAD_GAME[1]);
    createPools();
    addDebugCorner();
    this.addBoard('game', openFirstScreen);
    this.addBoard('gamenet');
  }

  override update(dt: number): void {
    this.warnOfSaving();
    this.tellSaveNews();
    FlashTextMgr.inst.update();
    MapMgr.inst.update(dt);
    TimerMgr.inst.update(dt);
    stage.isQuiet = !MapMgr.inst.isRunning && !LogicMgr.inst.isPlay;
  }

  override onDestroy(): void {
    console.warn('[Game]onDestroy call');
    PoolMgr.inst.destroy();
    EventMgr.inst.clear();
    TimerMgr.inst.clear();
    this.stopWatching?.();
    this.stopGuarding?.();
  }

  private warnOfSaving(): void {
    if (this.hasWarnedOfSaving || !DataMgr.inst.cannotSave) return;
    this.hasWarnedOfSaving = true;
    FlashTextMgr.show(Lg.CANNOT_SAVE, SECONDS_TO_READ);
  }

  private tellSaveNews(): void {
    const news = DataMgr.inst.takeNews();
    if (!news || this.toldNews.has(news)) return;
    // Two players may take turns. The others would come back every minute while two phones are played at a time.
    if (news !== 'otherPlayer') this.toldNews.add(news);
    const mayLeave = MapMgr.inst.traits.isTutorial && !GuideMgr.inst.holdsPlayer;
    FlashTextMgr.show(Lg.PROGRESS[news] + (mayLeave ? Lg.CAN_LEAVE_TUTORIAL : ''), SECONDS_TO_READ);
  }

  private addBoard(name: string, added?: () => void): void {
    LoadMgr.inst.loadPrefab(BundleName.GAME, name, (board) => {
      this.node.add(board);
      // They may arrive in any order.
      for (const [place, each] of BOARDS.flatMap((other) => this.node.child(other) ?? []).entries()) {
        each.siblingIndex = place;
      }
      added?.();
    });
  }
}

/** A new player goes straight into the tutorial. */
function openFirstScreen(): void {
  if (GuideMgr.inst.getState() !== 1) {
    return ViewMgr.inst.show(mainMenuKey());
  }
  MapMgr.inst.setGameMode(GameModeType.GUIDE);
  SelectMapMgr.inst.setSelectMapId(SelectMapMgr.inst.getCfgByMode(GameModeType.GUIDE, 1)?.id);
  ViewMgr.inst.show(UI.MATCH_VIEW);
  tellNewcomer();
}

/** Who follows a friend's link before he has ever played learns to play first. The menu after that takes him there. */
function tellNewcomer(): void {
  if (GuideMgr.inst.holdsPlayer && LogicMgr.inst.friendRoomId) FlashTextMgr.show(Lg.ROOM.FRIENDS_WAIT, SECONDS_TO_READ);
}

function onGameShow(launch?: LaunchOptions): void {
  LogUtils.log('[Game]onGameShow', launch);
  DataMgr.inst.onShow();
  EventMgr.inst.fire(Evt.GAME_SHOW);
  if (!followLink(launch)) return;
  tellNewcomer();
  EventMgr.inst.fire(Evt.NOTIFY_ENTER_NET_ROOM);
}

function onGameHide(): void {
  LogUtils.log('[Game]onGameHide');
  EventMgr.inst.fire(Evt.GAME_HIDE);
  DataMgr.inst.onHide();
}
