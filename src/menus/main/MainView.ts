/*
 * Runs the fuller main menu, where other modes wait until the guide is finished. Taps on mode
 * buttons meet in `gotoGame`, which checks the lock, lets `startMode` settle the price and ends in
 * the inherited `onStartGame`. The locks are drawn when the menu opens, but each tap asks
 * `areModesLocked` again, so the drawing guards nothing by itself.
 */
import { GuideMgr } from '../../app/guide/GuideMgr';
import { KEY_MAX_COUNT } from '../../foundation/define/Const';
import { GameModeType } from '../../foundation/define/GameDefine';
import { Lg } from '../../foundation/define/Language';
import { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { NetMgr } from '../../net/NetMgr';
import { MODE_BUTTONS } from '../../offline/map/modeTraits';
import { setNodeGrey } from '../../ui/nodes/greying';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { KeyMgr } from '../keys/KeyMgr';
import { startMode } from '../modes/startRoad';
import { ChannelExtras } from './ChannelExtras';
import { MainMenu } from './MainMenu';
import { FullMarkers, type Markers } from './Markers';
import { MenuAds } from './MenuAds';
import { hasOnlineModes, openOnlineModes } from './online';

/** Buttons that only open a screen. */
const SCREENS = [
  ['btnDream', UI.DREAM_VIEW],
  ['btnSkinName', UI.SKIN_NAME],
  ['btnBuildAction', UI.BUILD_ACTION],
  ['btnBattlePass', UI.BATTLE_PASS],
  ['btnGrade', UI.GRADE],
  ['btnDouyinVote', UI.DOUYIN_VOTE],
] as const;

const ONLINE_REPEAT_SECONDS = 0.3;

/** The main menu of most channels: it has every way to play, and keeps them locked for a new player. */
export class MainView extends MainMenu<'game/MainView', UI.MAIN_VIEW> {
  static readonly viewName = 'game/MainView';

  /**
   * Fields of a subclass are set only after the parent's constructor has run, so that constructor
   * must not touch `extras` or `menuAds`.
   */
  protected readonly extras = new ChannelExtras(this);
  protected readonly menuAds = new MenuAds(this);

  gotoGame(mode: GameModeType): void {
    // SINGLE passes even while the rest is locked, since playing it is what lifts the lock.
    if (mode !== GameModeType.SINGLE && areModesLocked()) return FlashTextMgr.toast(Lg.GUIDE.UNLOCK_TIPS);
    startMode(mode, { unlock: true, key: true }, () => this.onStartGame());
  }

  protected makeMarkers(): Markers {
    return new FullMarkers(this);
  }

  protected override initButton(): void {
    super.initButton();
    const { ui } = this;
    for (const { node, mode } of MODE_BUTTONS) this.addClick(ui[node], () => this.gotoGame(mode));
    for (const [name, key] of SCREENS) this.addClick(ui[name], () => ViewMgr.inst.show(key));
    this.addClick(ui.btnNet, this.onNet);
    this.addClick(ui.btnAddPower, this.onAddPower);
  }

  protected override initEvent(): void {
    super.initEvent();
    // `onStartGame` takes no mode, so whoever fires this event must have set the mode in `MapMgr`
    // before.
    EventMgr.inst.on(Evt.START_GAME_DREAM, this.onStartGame, this);
  }

  protected override onInit(): void {
    super.onInit();
    this.showLocks();
    // The same test makes `openOnlineModes` answer a tap with a toast, so the sign and the button
    // agree.
    this.ui.netClosed.active = !hasOnlineModes();
  }

  /** The hunter's tile keeps its colours under the night, as a taste of what is to come. */
  private showLocks(): void {
    const locked = areModesLocked();
    this.ui.chain.active = locked;
    for (const tile of [this.ui.btnNet, ...MODE_BUTTONS.map(({ node }) => this.ui[node])]) {
      // While locked, the hunter's tile gets false here and still shows its `_lock` below. Once
      // unlocked, every tile gets false, so the call must run in both cases and not only to make
      // tiles grey.
      setNodeGrey(tile, locked && tile !== this.ui.btnHunter);
      const lock = tile.child('_lock');
      if (lock) lock.active = locked;
    }
  }

  private onNet(): void {
    // A repeated tap ends here, before it can bring a second toast or ask for the profile again.
    if (this.isRepeated('onNet', ONLINE_REPEAT_SECONDS)) return;
    // The lock is asked first, so a new player reads how to unlock even where no online modes
    // exist. With a room id already set, the tap does nothing.
    if (areModesLocked()) FlashTextMgr.toast(Lg.GUIDE.UNLOCK_TIPS);
    else if (!NetMgr.inst.roomid) openOnlineModes();
  }

  private onAddPower(): void {
    // A player who already holds `KEY_MAX_COUNT` keys gets a toast, and the screen for more stays
    // shut.
    if (KeyMgr.inst.hasKey(KEY_MAX_COUNT)) FlashTextMgr.toast(Lg.MAX_VIDEO);
    else ViewMgr.inst.show(UI.KEY_VIEW);
  }
}

/** Until the player has begun one single game after the tutorial. */
function areModesLocked(): boolean {
  return !GuideMgr.inst.isGuideFinish();
}
