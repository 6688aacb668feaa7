import { spCustomUi } from '../ads/weChat/spCustomUi';
import { GameMgr } from '../app/GameMgr';
import { GuideMgr } from '../app/guide/GuideMgr';
import { FrameCounter } from '../engine/FrameCounter';
import { attempt } from '../engine/host/report';
import { stage } from '../engine/Stage';
import { Component } from '../engine/tree/Component';
import { App } from '../foundation/channels/App';
import { UI } from '../foundation/define/UIDefine';
import { EventMgr } from '../foundation/events/EventMgr';
import { HttpMgr } from '../foundation/http/HttpMgr';
import { DataMgr } from '../foundation/save/DataMgr';
import { TimerMgr } from '../foundation/time/TimerMgr';
import { RandUtil } from '../foundation/utils/RandUtil';
import { LogicMgr } from '../lockstep/LogicMgr';
import { MsgMgr } from '../net/MsgMgr';
import { followLink } from '../platform/friendLink';
import { host } from '../platform/host';
import { PlatMgr } from '../platform/PlatMgr';
import { printTime } from '../ui/nodes/diagnostics';
import { loadScene } from '../ui/scenes';
import { FlashTextMgr } from '../ui/toasts/FlashTextMgr';
import { LayerMgr, ViewLayerType } from '../ui/views/LayerMgr';
import { ViewMgr } from '../ui/views/ViewMgr';
import { connectSimulations } from './connect';
import { Downloads, fetchRest } from './Downloads';
import { awaitConsent, awaitNativeLogin } from './gates';
import { LoadingPage } from './LoadingPage';
import { AGREED_MANAGERS, FIRST_MANAGERS, initInTurns, initManagers, OTHER_MANAGERS } from './managers';
import { startOperator } from './operator';
import { REGISTRY } from './registry';
import { initVersion } from './version';

const FRAME_RATE = 60;

/**
 * The first scene: takes the program from a bare engine to the game. Downloads and the native login hold the save record
 * and the managers that read it; those and the player's consent hold the change of scene. They come in any order.
 */
export class Load extends Component {
  private page!: LoadingPage;
  private _isLoadingFinish = false;
  private _isLoginSucess = false;
  private isLeaving = false;

  private readonly downloads = new Downloads(
    {
      failed: () => this.page.showFailure(true),
      finished: (isFirst) => {
        this._isLoadingFinish = true;
        void fetchRest(isFirst);
        this.askForConsent();
        void this.onFinishLoading();
      },
    },
    isFirstGame,
  );

  override onLoad(): void {
    stage.frameRate = FRAME_RATE;
    stage.touches.multi = false;
    if (App.DEBUG && import.meta.env.DEV) FrameCounter.show(stage.root);
    // Before anything else, or they would forget what the hosts and a quick login have left with them.
    EventMgr.inst.init();
    TimerMgr.inst.init();
    connectSimulations();
    // From the game scene on, that one listens.
    attempt(() => App.host.app()?.onShow(followLink));
    RandUtil.seed = Date.now();
    MsgMgr.inst.init();
    HttpMgr.inst.init(App.SERVER_URL);
    if (App.host.hasDebugMode && App.DEBUG) attempt(debugQuickGame);
    this.init();
  }

  override start(): void {
    LayerMgr.inst.init();
    printTime('ready_init');
    this.downloads.fetch();
    const { friendRoomId } = LogicMgr.inst;
    initManagers(FIRST_MANAGERS);
    // The link that has started the game is older than one that was tapped since.
    if (friendRoomId) LogicMgr.inst.friendRoomId = friendRoomId;
    this.page.showNotice();
    this.askForConsent();
    awaitNativeLogin(() => this.onLoginSuccess(), this);
  }

  override update(dt: number): void {
    this.page.showProgress(this.downloads.share);
    TimerMgr.inst.update(dt);
    FlashTextMgr.inst.update();
  }

  override onDestroy(): void {
    console.log('[Loading component] onDestroy');
    attempt(() => App.host.app()?.offShow(followLink));
  }

  private init(): void {
    printBuild();
    ViewMgr.inst.UIConfig = { ...REGISTRY };
    if (App.ads.areCustom) App.SP_CUSTOM_UI = spCustomUi();
    this.page = new LoadingPage(this.node, () => {
      this.downloads.retry();
      this.askForConsent();
    });
    initVersion(this.node);
  }

  /** Runs again whenever more files may have come: the screen that asks may have failed to load. */
  private askForConsent(): void {
    if (GameMgr.inst.popUPClose || ViewMgr.inst.isShow(UI.PRIVACY_VIEW)) return;
    awaitConsent(() => {
      if (!GameMgr.inst.popUPClose) {
        initManagers(AGREED_MANAGERS);
        startOperator();
      }
      GameMgr.inst.popUPClose = true;
      this.changeToGame();
    });
  }

  private onLoginSuccess(): void {
    console.log('onLoginSuccess');
    this._isLoginSucess = true;
    void this.onFinishLoading();
  }

  private async onFinishLoading(): Promise<void> {
    if (!this._isLoadingFinish) return console.log('_isLoadingFinish:', false);
    if (!this._isLoginSucess) return console.log('_isLoginSucess:', false);
    printTime('doShowLastReady_start');
    DataMgr.inst.getGameData();
    await initInTurns(OTHER_MANAGERS);
    printTime('doShowLastReady_ok');
    GameMgr.inst.loadFinish = true;
    this.changeToGame();
  }

  private changeToGame(): void {
    const { loadFinish, popUPClose } = GameMgr.inst;
    if (!loadFinish || !popUPClose || this.isLeaving) return;
    this.isLeaving = true;
    LayerMgr.inst.getLayer(ViewLayerType.BOTTOM_LAYER)?.removeChildren();
    if (App.players.mustLogIn) return this.logIn();
    attempt(() => PlatMgr.inst.login(null));
    enterGame();
  }

  /** A late success still counts, unless another login has begun the game. */
  private logIn(): void {
    PlatMgr.inst.login((succeeded) => {
      console.log('hw_____login', succeeded);
      if (!this.isValid) return;
      if (!succeeded) return ViewMgr.inst.show(UI.LOGIN);
      if (ViewMgr.inst.isShow(UI.LOGIN)) ViewMgr.inst.close(UI.LOGIN);
      enterGame();
    });
  }
}

/** A new player goes straight into the tutorial. Where a login comes first, nobody knows yet who is playing. */
const isFirstGame = (): boolean => !App.CHECK_LOGIN && GuideMgr.inst.getState() === 1;

function enterGame(): void {
  loadScene('game', () => console.log('[tekr]welcome to game scene.'));
}

function debugQuickGame(): void {
  host.quickGame?.setEnableDebug?.({ enableDebug: true, success: () => console.log('QuickGame setEnableDebug: true') });
}

/** In every build, so that a player's console tells which one it is. */
function printBuild(): void {
  console.warn('debug:', App.DEBUG);
  console.warn('version:', App.VERSION);
  console.warn('log:', App.LOG);
  console.warn('plat:', App.CHANNEL);
  console.warn('app name:', App.APPNAME);
  console.warn('server url:', App.SERVER_URL);
  console.warn('App.NOTCHED_HEIGHT:', App.NOTCHED_HEIGHT);
}
