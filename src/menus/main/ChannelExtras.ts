import { Ad } from '../../ads/AdDefine';
import { AdMgr } from '../../ads/AdMgr';
import { attempt } from '../../engine/host/report';
import { App } from '../../foundation/channels/App';
import { Channel } from '../../foundation/channels/Channel';
import { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { HttpMgr } from '../../foundation/http/HttpMgr';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { accountId } from '../../platform/accountId';
import { host } from '../../platform/host';
import { PlatMgr } from '../../platform/PlatMgr';
import { GameMgr } from '../../shell/app/GameMgr';
import { ViewMgr } from '../../shell/views/ViewMgr';
import type { Menu } from './MainMenu';

/** OPPO's ad lies at the bottom of the menu. */
const LIFTED_ON_OPPO = ['btnShop', 'btnSkin', 'btnDesktop', 'btnSkill', 'mode', 'btnGameBox'];
const LIFT = 100;
const QUICK_GAMES = [Channel.VIVO, Channel.OPPO, Channel.OVX, Channel.HW];
/** ByteDance knows of a new shortcut only after a moment. */
const SECONDS_TO_INSTALL = 1;
const XIAOMI_GRID = 100;

/** What a main menu does for single channels and for the operator. Their buttons are hidden in the prefab. */
export class ChannelExtras {
  constructor(protected readonly view: Menu) {}

  create(): void {
    if (this.tellsOperator()) attempt(() => host.kavo?.Sdk.registered());
    if (App.CHANNEL !== Channel.OPPO) return;
    for (const name of LIFTED_ON_OPPO) {
      const node = this.view.entries[name];
      if (node) node.y += LIFT;
    }
  }

  open(): void {
    const { view } = this;
    EventMgr.inst.on(Evt.SET_VIVO_DESKTOP_VIS, (visible) => this.showDesktop(visible), view);
    EventMgr.inst.on(Evt.RELOGIN, relogin, view);
    this.showDesktop(App.CHANNEL === Channel.VIVO);
    if (App.CHANNEL === Channel.OPPO || App.CHANNEL === Channel.HW) {
      AdMgr.inst.hasInstallShotcut((installed) => this.showDesktop(!installed));
    }
    if (App.CHANNEL !== Channel.BYTE) return;
    view.ui.btnFollow.active = App.DOUYIN;
    view.ui.Node.active = Boolean(GameMgr.inst.getLimitConfig().iscommit);
    this.checkDeskStatus();
  }

  addToDesktop(): void {
    if (QUICK_GAMES.includes(App.CHANNEL)) GameMgr.inst.tryAddToDesktopVivo();
    if (App.CHANNEL !== Channel.BYTE) return;
    AdMgr.inst.addDesk(() => TimerMgr.inst.once(SECONDS_TO_INSTALL, () => this.checkDeskStatus(), this.view));
  }

  follow(): void {
    if (App.CHANNEL === Channel.BYTE) AdMgr.inst.openAwemeUserProfile();
  }

  showGameBox(): void {
    if (App.CHANNEL === Channel.OPPO) AdMgr.inst.ctrlPortalVis(true);
    else if (this.hasXiaomiBox()) AdMgr.inst.showBoxIcon(Ad.ELECT_SUDOKO, XIAOMI_GRID);
    else ViewMgr.inst.show(UI.GAMEBOX_VIEW);
  }

  protected tellsOperator(): boolean {
    return App.CHANNEL !== Channel.OVX;
  }

  protected hasXiaomiBox(): boolean {
    return App.CHANNEL === Channel.XM;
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
    const { CHANNEL } = App;
    ui.btnPrivacy.active = CHANNEL === Channel.OPPO;
    ui.boxPrivacyVivo.active = CHANNEL === Channel.VIVO;
    ui.btnGameBox.active = CHANNEL === Channel.OPPO ? AdMgr.inst.isValid() : App.SHOW_GAMEBOX;
    ui.btnShare.active = CHANNEL === Channel.BYTE && App.RECORD;
    ui.btnNet.active = CHANNEL !== Channel.BYTE;
  }

  protected override tellsOperator(): boolean {
    return App.CHANNEL === Channel.OPPO || App.CHANNEL === Channel.VIVO;
  }

  protected override hasXiaomiBox(): boolean {
    return false;
  }
}

/**
 * The game server doesn't know the player, or no longer. Whom the operator has never named is the device's guest there: online
 * rooms must not depend on the operator.
 */
function relogin(): void {
  if (!PlatMgr.inst.namesPlayer) HttpMgr.inst.sendLogin(String(host.kavo?.Sdk.openId || accountId()));
}
