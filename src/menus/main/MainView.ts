import { BundleName, KEY_MAX_COUNT } from '../../foundation/define/Const';
import { GameModeType } from '../../foundation/define/GameDefine';
import { Lg } from '../../foundation/define/Language';
import { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { Utils } from '../../foundation/utils/Utils';
import { NetMgr } from '../../net/NetMgr';
import { MapMgr } from '../../offline/map/MapMgr';
import { UpgradeJumpMgr } from '../../offline/tables/UpgradeJumpMgr';
import { ShareMgr } from '../../platform/share/ShareMgr';
import { SkinMgr } from '../../progression/skins/SkinMgr';
import { FreeADMgr } from '../../progression/tickets/FreeADMgr';
import { GameMgr } from '../../shell/app/GameMgr';
import { SpineMgr } from '../../shell/effects/SpineMgr';
import { GuideMgr } from '../../shell/guide/GuideMgr';
import { CompUtils } from '../../shell/nodes/CompUtils';
import { FlashTextMgr } from '../../shell/toasts/FlashTextMgr';
import { BaseView } from '../../shell/views/BaseView';
import { ViewMgr } from '../../shell/views/ViewMgr';
import { EggTaps } from '../eggs/EggTaps';
import { KeyMgr } from '../keys/KeyMgr';
import { LimitMgr } from '../LimitMgr';
import { isStarting, selectMapOfMode, showMatching, startMode } from '../modes/startRoad';
import { AuthOverlay } from './AuthOverlay';
import { ChannelExtras } from './ChannelExtras';
import { Markers } from './Markers';
import { MenuAds } from './MenuAds';
import { FriendRoom, openOnlineModes } from './online';

const MODES = [
  ['btnHunter', GameModeType.HUNTER],
  ['btnJoin', GameModeType.JOIN],
  ['btnDouble', GameModeType.DOUBLE],
  ['btnInsider', GameModeType.INSIDER],
  ['btnDance', GameModeType.DANCE],
  ['btnEgg', GameModeType.EGG],
  ['btnGhostKing', GameModeType.GHOST_KING],
] as const;

/** Buttons that only open a screen. */
const SCREENS = [
  ['btnDream', UI.DREAM_VIEW],
  ['btnShop', UI.MYSETERY_VIEW],
  ['btnSkinName', UI.SKIN_NAME],
  ['btnBuildAction', UI.BUILD_ACTION],
  ['btnBattlePass', UI.BATTLE_PASS],
  ['btnGrade', UI.GRADE],
  ['btnSetting', UI.SETTING],
  ['btnAddFreeAd', UI.FREE_AD],
  ['btnDouyinVote', UI.DOUYIN_VOTE],
] as const;

const CHARACTER = { skeleton: 'boss6', animation: 'move' };
const ONLINE_REPEAT_SECONDS = 0.3;

/** The main menu: a bedroom with the ways to play, what the player owns, and the doors to all other screens. */
export class MainView extends BaseView<'game/MainView', UI.MAIN_VIEW> {
  static readonly bundleName = BundleName.GAME;
  static readonly viewName = 'game/MainView';

  private readonly extras = new ChannelExtras(this);
  private readonly menuAds = new MenuAds(this);
  private readonly authOverlay = new AuthOverlay(this);
  private readonly friendRoom = new FriendRoom(this);
  private readonly eggs = new EggTaps();
  private markers!: Markers;

  gotoGame(mode: GameModeType): void {
    if (mode !== GameModeType.SINGLE && areModesLocked()) return FlashTextMgr.toast(Lg.GUIDE.UNLOCK_TIPS);
    startMode(mode, { unlock: true, key: true }, () => this.onStartGame());
  }

  /** The choice of a map takes the price. */
  onSingle(): void {
    if (isStarting()) return;
    MapMgr.inst.setGameMode(GameModeType.SINGLE);
    ViewMgr.inst.show(UI.SELECT_MAP, () => this.onStartGame());
  }

  /** The last step of every start. */
  onStartGame(): void {
    selectMapOfMode();
    SpineMgr.inst.deleSpine(this.ui.Node);
    this.onClose();
    showMatching();
  }

  override onClose(): void {
    this.close();
  }

  protected override onCreate(): void {
    this.extras.create();
    this.markers = new Markers(this);
  }

  protected override initButton(): void {
    const { ui, extras } = this;
    for (const [name, mode] of MODES) this.addClick(ui[name], () => this.gotoGame(mode));
    for (const [name, key] of SCREENS) this.addClick(ui[name], () => ViewMgr.inst.show(key));
    this.addClick(ui.btnSingle, this.onSingle);
    this.addClick(ui.btnLimit, this.onClickLimit);
    this.addClick(ui.btnNet, this.onNet);
    this.addClick(ui.btnSkin, this.onSkin);
    this.addClick(ui.btnAddPower, this.onAddPower);
    this.addClick(ui.btnDesktop, () => extras.addToDesktop());
    this.addClick(ui.btnFollow, () => extras.follow());
    this.addClick(ui.btnGameBox, () => extras.showGameBox());
    this.addClick(ui.btnShare, () => ShareMgr.inst.sysShare());
    this.addClick(ui.windowTwinkle, () => this.eggs.onEggCrazyBuff());
    this.addClick(ui.roleNodeTouch, () => this.eggs.onEgg18Ages(ui.Node));
    for (const button of [ui.btnPrivacy, ui.boxPrivacyVivo]) {
      this.addClick(button, () => ViewMgr.inst.show(UI.PRIVACYCONTENT_VIEW, 1));
    }
  }

  protected override initEvent(): void {
    const events = EventMgr.inst;
    for (const key of [Evt.UPDATE_USER_INFO, Evt.UPDATE_LIMIT_NUM, Evt.REFRESH_KEY, Evt.REFRESH_FREE_AD] as const) {
      events.on(key, this.writeCounters, this);
    }
    events.on(Evt.REFRESH_SKIN, this.playCharacter, this);
    events.on(Evt.START_GAME_DREAM, this.onStartGame, this);
  }

  protected override onInit(): void {
    this.writeCounters();
    this.playCharacter();
    this.showLocks();
    this.extras.open();
    this.markers.open();
    this.menuAds.open();
    this.authOverlay.open();
    this.friendRoom.open();
    UpgradeJumpMgr.inst.init();
  }

  protected override onClosed(): void {
    super.onClosed();
    this.authOverlay.destroy();
  }

  private writeCounters(): void {
    const { labCoin, labPower, labFreeAd, labLimitNum } = this.ui;
    CompUtils.setLabel(labCoin, GameMgr.inst.getCurrentProp().coin);
    CompUtils.setLabel(labPower, Utils.fmt(Lg.MAIN.PRO, ...KeyMgr.inst.getKeyPro()));
    CompUtils.setLabel(labFreeAd, FreeADMgr.inst.getFreeAdCount());
    CompUtils.setLabel(labLimitNum, LimitMgr.inst.limitNum());
  }

  private playCharacter(): void {
    const { skeleton, animation } = CHARACTER;
    SpineMgr.inst.deleSpine(this.ui.Node);
    SpineMgr.inst.playAnimation(this.ui.Node, skeleton, animation, { x: 0, y: 0 }, 0, { x: 1, y: 1 }, true);
  }

  /** The hunter's tile keeps its colours behind its lock, as a taste of what is to come. */
  private showLocks(): void {
    const locked = areModesLocked();
    for (const tile of [this.ui.btnNet, ...MODES.map(([name]) => this.ui[name])]) {
      CompUtils.setNodeGrey(tile, locked && tile !== this.ui.btnHunter);
      const lock = tile.child('_lock');
      if (lock) lock.active = locked;
    }
  }

  private onClickLimit(): void {
    if (LimitMgr.inst.limitNum() > 0) ViewMgr.inst.show(UI.LIMIT, () => this.onSingle());
    else FlashTextMgr.toast(Lg.MATCHING.TIP_NO_COUNT);
  }

  private onNet(): void {
    if (this.isRepeated('onNet', ONLINE_REPEAT_SECONDS)) return;
    if (areModesLocked()) FlashTextMgr.toast(Lg.GUIDE.UNLOCK_TIPS);
    else if (!NetMgr.inst.roomid) openOnlineModes();
  }

  private onSkin(): void {
    SkinMgr.inst.openSkin();
    this.markers.showNewSkin();
    ViewMgr.inst.show(UI.SKIN_VIEW);
  }

  private onAddPower(): void {
    if (KeyMgr.inst.hasKey(KEY_MAX_COUNT)) FlashTextMgr.toast(Lg.MAX_VIDEO);
    else ViewMgr.inst.show(UI.KEY_VIEW);
  }
}

/** Until the player has begun one single game after the tutorial. */
function areModesLocked(): boolean {
  return !GuideMgr.inst.isGuideFinish();
}
