/*
 * Ties the smaller main menu to its ways into a game. Each mode button goes through `startMode`
 * with a price, and the callback runs the inherited `onStartGame`, which picks the map, calls
 * `prepareGame` here and then closes the menu. The online button takes its own road through
 * `enterOnlineRoom`.
 */
import { GameModeType } from '../../foundation/define/GameDefine';
import { UI } from '../../foundation/define/UIDefine';
import { MapMgr } from '../../offline/map/MapMgr';
import { MODE_BUTTONS } from '../../offline/map/modeTraits';
import { makeActors } from '../../offline/orders/start';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { type Price, startMode } from '../modes/startRoad';
import { SmallMenuExtras } from './ChannelExtras';
import { MainMenu } from './MainMenu';
import { Markers } from './Markers';
import { SmallMenuAds } from './MenuAds';
import { enterOnlineRoom } from './online';

const KEY: Price = { key: true, noTrialAfterVideo: true };
const TO_UNLOCK = [GameModeType.DOUBLE, GameModeType.GHOST_KING];

/** Buttons that only open a screen. */
const SCREENS = [
  ['btnSkill', UI.SPECIALSKILL_VIEW],
  ['btnAddPower', UI.KEY_VIEW],
  ['btnStartGame', UI.MORE_MODE],
] as const;

/** The smaller main menu, for channels with `SHOW_NEW_MAINUI`: fewer ways to play, and none of them locked. */
export class MainNoNetView extends MainMenu<'game/MainNoNetView', UI.MAIN_NO_NET_VIEW> {
  static readonly viewName = 'game/MainNoNetView';

  protected readonly extras = new SmallMenuExtras(this);
  protected readonly menuAds = new SmallMenuAds(this);

  /**
   * `onStartGame` calls this after `selectMapOfMode`, so `MapMgr` has the mode and map by the time
   * it is handed over.
   */
  protected override prepareGame(): void {
    makeActors(MapMgr.inst);
  }

  protected makeMarkers(): Markers {
    return new Markers(this);
  }

  protected override initButton(): void {
    super.initButton();
    const { ui } = this;
    for (const { node, mode } of MODE_BUTTONS) {
      // Each button gets its own copy of `KEY`: `unlock` is true for DOUBLE and GHOST_KING, and
      // false for any other mode.
      const [button, price] = [this.entries[node], { ...KEY, unlock: TO_UNLOCK.includes(mode) }];
      // A mode without a button in this menu is passed over.
      if (button) this.addClick(button, () => startMode(mode, price, () => this.onStartGame()));
    }
    for (const [name, key] of SCREENS) this.addClick(ui[name], () => ViewMgr.inst.show(key));
    this.addClick(ui.btnNet, enterOnlineRoom);
  }
}
