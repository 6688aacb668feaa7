import { Ad } from '../../ads/AdDefine';
import { AdMgr } from '../../ads/AdMgr';
import { SECONDS_TO_INSTALL } from '../../app/desktopShortcut';
import { GameMgr } from '../../app/GameMgr';
import { attempt } from '../../engine/host/report';
import { App } from '../../foundation/channels/App';
import { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { HttpMgr } from '../../foundation/http/HttpMgr';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { lastKnownId } from '../../platform/accountId';
import { host } from '../../platform/host';
import { PlatMgr } from '../../platform/PlatMgr';
import { ViewMgr } from '../../ui/views/ViewMgr';
import type { Menu } from './MainMenu';

/** They make way for an ad at the bottom of the menu, by so many pixels. The columns at the sides stay whole. */
const LIFTED_ABOVE_AD = [
  ...['btnDesktop', 'btnSkin', 'btnSkinName', 'btnBuildAction', 'btnSkill', 'btnPrivacy'],
  ...['btnShop', 'btnGrade', 'btnBattlePass', 'btnGameBox'],
  'mode',
];
const LIFT = 100;
/** By this type Xiaomi knows its box of games. */
const XIAOMI_GRID = 100;

/** What a main menu does for single channels and for the operator. Their buttons are hidden in the prefab. */
export class ChannelExtras {
  constructor(protected readonly view: Menu) {}

  create(): void {
    if (App.players.areRegistered) attempt(() => host.kavo?.Sdk.registered());
    if (!App.ads.isBelowMenu) return;
    for (const name of LIFTED_ABOVE_AD) {
      const node = this.view.entries[name];
      if (node) node.y += LIFT;
    }
  }

  open(): void {
    const { view } = this;
    const { shortcut, isGhostSwitched } = App.menus;
    EventMgr.inst.on(Evt.SET_VIVO_DESKTOP_VIS, (visible) => this.showDesktop(visible), view);
    EventMgr.inst.on(Evt.RELOGIN, relogin, view);
    this.showDesktop(shortcut === 'always');
    if (shortcut === 'unless installed') AdMgr.inst.hasInstallShotcut((installed) => this.showDesktop(!installed));
    this.checkDeskStatus();
    view.ui.btnFollow.active = App.DOUYIN;
    if (isGhostSwitched) view.ui.Node.active = Boolean(GameMgr.inst.getLimitConfig().iscommit);
  }

  /** Each host knows one of these two ways at most. */
  addToDesktop(): void {
    GameMgr.inst.tryAddToDesktopVivo();
    AdMgr.inst.addDesk(() => TimerMgr.inst.once(SECONDS_TO_INSTALL, () => this.checkDeskStatus(), this.view));
  }

  showGameBox(): void {
    const { gameBox } = App.menus;
    if (gameBox === 'portal') AdMgr.inst.ctrlPortalVis(true);
    else if (gameBox === 'icons') AdMgr.inst.showBoxIcon(Ad.ELECT_SUDOKO, XIAOMI_GRID);
    else ViewMgr.inst.show(UI.GAMEBOX_VIEW);
  }

  private checkDeskStatus(): void {
    AdMgr.inst.checkDeskStatus((exists) => this.showDesktop(!exists));
  }

  private showDesktop(visible: boolean): void {
    this.view.ui.btnDesktop.active = visible;
  }
}

/** The smaller menu has room for the privacy notice, sharing and our other games. */
export class SmallMenuExtras extends ChannelExtras {
  override open(): void {
    super.open();
    const { ui } = this.view;
    const sharesClips = App.sharing.sends === 'clip';
    for (const name of ['btnPrivacy', 'boxPrivacyVivo'] as const) ui[name].active = name === App.consent.inMenu;
    ui.btnGameBox.active = App.menus.gameBox === 'portal' ? AdMgr.inst.isValid() : App.SHOW_GAMEBOX;
    ui.btnShare.active = sharesClips && App.RECORD;
    ui.btnNet.active = !sharesClips;
  }
}

/**
 * The game server doesn't know the player, or no longer. Whom the operator has never named is the device's guest there: online
 * rooms must not depend on the operator.
 */
function relogin(): void {
  if (!PlatMgr.inst.namesPlayer) HttpMgr.inst.sendLogin(lastKnownId());
}
