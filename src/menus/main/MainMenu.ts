import { AdMgr } from '../../ads/AdMgr';
import { tellOfNewDay } from '../../app/daily';
import { GameMgr } from '../../app/GameMgr';
import { payOwedCoins } from '../../app/purse';
import { attempt } from '../../engine/host/report';
import type { Touch } from '../../engine/touch/Touch';
import type { Node } from '../../engine/tree/Node';
import { BundleName } from '../../foundation/define/Const';
import { GameModeType } from '../../foundation/define/GameDefine';
import { Lg } from '../../foundation/define/Language';
import { UI, UIKey } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { RECORD_REPLACED } from '../../foundation/save/DataMgr';
import { Utils } from '../../foundation/utils/Utils';
import { MapMgr } from '../../offline/map/MapMgr';
import { ShareMgr } from '../../platform/share/ShareMgr';
import { SkinMgr } from '../../progression/skins/SkinMgr';
import { FreeADMgr } from '../../progression/tickets/FreeADMgr';
import { AudioMgr } from '../../ui/audio/AudioMgr';
import { SpineMgr } from '../../ui/effects/SpineMgr';
import { setLabel } from '../../ui/nodes/labels';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import type { Binding } from '../../ui/views/binding';
import { ClosableView } from '../../ui/views/ClosableView';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { EggTaps } from '../eggs/EggTaps';
import { KeyMgr } from '../keys/KeyMgr';
import { LimitMgr } from '../LimitMgr';
import { isStarting, mainMenuKey, selectMapOfMode, showMatching } from '../modes/startRoad';
import { AuthOverlay } from './AuthOverlay';
import type { ChannelExtras } from './ChannelExtras';
import type { Markers } from './Markers';
import { FriendRoom } from './online';

/** The nodes that both menus have. */
type MenuNodes = Pick<Binding<'game/MainView'>, keyof Binding<'game/MainView'> & keyof Binding<'game/MainNoNetView'>>;

/** Either menu, as its parts see it. */
export type Menu = ClosableView & { readonly ui: MenuNodes };

/** Buttons that only open a screen. */
const SCREENS = [
  ['btnShop', UI.MYSETERY_VIEW],
  ['btnSetting', UI.SETTING],
  ['btnAddFreeAd', UI.FREE_AD],
] as const;

const CHARACTER = { skeleton: 'boss6', animation: 'move' };

/** What both main menus are: a bedroom with the single game, what the player owns, and the doors to other screens. */
export abstract class MainMenu<
  Name extends 'game/MainView' | 'game/MainNoNetView',
  Key extends UI.MAIN_VIEW | UI.MAIN_NO_NET_VIEW,
> extends ClosableView<Name, Key> {
  declare ui: Binding<Name> & MenuNodes;

  protected abstract readonly extras: ChannelExtras;
  protected abstract readonly menuAds: { open(): void; close(): void };
  private readonly authOverlay = new AuthOverlay(this);
  private readonly friendRoom = new FriendRoom(this);
  private readonly eggs = new EggTaps();
  private markers!: Markers;

  /** For whoever leads here: the ghost at the window would come late, and to make the menu takes a while. */
  static preload(): void {
    const load = LoadMgr.inst;
    load.preloadPictures(BundleName.SPINE, CHARACTER.skeleton, 'skeleton', () => {});
    const key = mainMenuKey();
    const { bundleName = '', viewName = '' } = ViewMgr.inst.UIConfig[key]?.[UIKey.CLASS] ?? {};
    // By itself, as the results have just ended the game.
    load.preloadPictures(bundleName, viewName, 'prefab', () => setTimeout(() => ViewMgr.inst.prepare(key)));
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
    this.prepareGame();
    SpineMgr.inst.deleSpine(this.ui.Node);
    this.onClose();
    showMatching();
  }

  protected abstract makeMarkers(): Markers;

  /** Mode and map are chosen, and the menu is about to close. */
  protected prepareGame(): void {}

  protected override onCreate(): void {
    this.extras.create();
    this.markers = this.makeMarkers();
  }

  /** What opens while a start's question still loads would stay open over the game. */
  protected override addClick(node: Node, cb: (touch: Touch) => void): void {
    super.addClick(node, (touch) => {
      if (!isStarting()) cb.call(this, touch);
    });
  }

  protected override initButton(): void {
    const { ui, extras } = this;
    for (const [name, key] of SCREENS) this.addClick(ui[name], () => ViewMgr.inst.show(key));
    this.addClick(ui.btnSingle, this.onSingle);
    this.addClick(ui.btnLimit, this.onClickLimit);
    this.addClick(ui.btnSkin, this.onSkin);
    this.addClick(ui.btnDesktop, () => extras.addToDesktop());
    this.addClick(ui.btnFollow, () => AdMgr.inst.openAwemeUserProfile());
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
    events.on(RECORD_REPLACED, this.writeCounters, this);
    events.on(Evt.REFRESH_SKIN, this.playCharacter, this);
    events.on(Evt.GAME_SHOW, tellOfNewDay, this);
  }

  protected override onInit(): void {
    // Of a game whose results the player has never got to.
    payOwedCoins();
    AudioMgr.inst.keepMusicOn();
    this.writeCounters();
    this.playCharacter();
    tellOfNewDay();
    // They ask the host, and what it does wrong must not keep the menu away.
    const { extras, markers, menuAds, authOverlay, friendRoom } = this;
    for (const part of [extras, markers, menuAds, authOverlay, friendRoom]) attempt(() => part.open());
  }

  protected override onClosed(): void {
    this.menuAds.close();
    this.authOverlay.destroy();
  }

  private writeCounters(): void {
    const { labCoin, labPower, labFreeAd, labLimitNum } = this.ui;
    setLabel(labCoin, GameMgr.inst.getCurrentProp().coin);
    setLabel(labPower, Utils.fmt(Lg.MAIN.PRO, ...KeyMgr.inst.getKeyPro()));
    setLabel(labFreeAd, FreeADMgr.inst.getFreeAdCount());
    setLabel(labLimitNum, LimitMgr.inst.limitNum());
  }

  private playCharacter(): void {
    const { skeleton, animation } = CHARACTER;
    SpineMgr.inst.deleSpine(this.ui.Node);
    SpineMgr.inst.playAnimation(this.ui.Node, skeleton, animation, { x: 0, y: 0 }, 0, { x: 1, y: 1 }, true);
  }

  private onClickLimit(): void {
    if (LimitMgr.inst.limitNum() > 0) ViewMgr.inst.show(UI.LIMIT, () => this.onSingle());
    else FlashTextMgr.toast(Lg.MATCHING.TIP_NO_COUNT);
  }

  private onSkin(): void {
    SkinMgr.inst.openSkin();
    this.markers.showNewSkin();
    ViewMgr.inst.show(UI.SKIN_VIEW);
  }
}
