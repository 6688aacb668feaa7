import { App } from '../../foundation/channels/App';
import { SKIN_TYPE } from '../../foundation/define/Const';
import { GameModeType } from '../../foundation/define/GameDefine';
import { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { MapMgr } from '../../offline/map/MapMgr';
import { traitsOf } from '../../offline/map/modeTraits';
import { SkinMgr } from '../../progression/skins/SkinMgr';
import { SelectMapMgr } from '../../tables/SelectMapMgr';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { KeyMgr } from '../keys/KeyMgr';
import { UnlockModeMgr } from '../keys/UnlockModeMgr';

/** The way from a tap on a mode to its matching screen. */

/** What a start costs. */
export interface Price {
  /** The mode's first start may ask for a video instead. */
  readonly unlock?: boolean;
  /** A key from the stock, or from a refill. */
  readonly key?: boolean;
  /** Who has just watched a video isn't offered a skin for another. */
  readonly noTrialAfterVideo?: boolean;
}

const QUESTIONS = [UI.UNLOCK_MODE_VIEW, UI.KEY_VIEW, UI.SKIN_DEMO_VIEW];

/**
 * An earlier start still waits for the player's answer, though its dialog may not cover the buttons yet. It goes by the
 * open screens and not by a flag, because a declined key or unlock never calls back.
 */
export function isStarting(): boolean {
  return QUESTIONS.some((key) => ViewMgr.inst.isShow(key));
}

/** Fires when a game alone is paid for, if it costs anything. A skin may still be offered, and its screens take a while. */
export const PAID_ALONE = 'paidAlone';

/** Takes the price and offers a skin to try. `start` runs whatever becomes of the offer, but not without the price. */
export function payForStart(mode: GameModeType, price: Price, start: () => void): void {
  const paid = (byVideo: boolean): void => {
    EventMgr.inst.fire(PAID_ALONE);
    if (byVideo && price.noTrialAfterVideo) start();
    else SkinMgr.inst.showSkinDemo(skinTypeOf(mode), () => start());
  };
  if (price.unlock && UnlockModeMgr.inst.showUnlockMode(mode, paid)) return;
  if (price.key) KeyMgr.inst.showUseKey(paid);
  else paid(false);
}

/** What a menu's button does for its mode. On some channels players pay nothing and are offered nothing. */
export function startMode(mode: GameModeType, price: Price, start: () => void): void {
  if (isStarting()) return;
  MapMgr.inst.setGameMode(mode);
  if (App.menus.startsAreFree) start();
  else payForStart(mode, price, start);
}

export function skinTypeOf(mode: GameModeType): SKIN_TYPE {
  return traitsOf(mode).playsGhost ? SKIN_TYPE.GHOST : SKIN_TYPE.ROLE;
}

/** Only the single mode has a choice of maps, and that has been made by now. */
export function selectMapOfMode(): void {
  const mode = MapMgr.inst.gameMode as GameModeType;
  if (mode !== GameModeType.SINGLE) SelectMapMgr.inst.setSelectMapId(SelectMapMgr.inst.getCfgByMode(mode)?.id ?? null);
}

export function showMatching(): void {
  ViewMgr.inst.show(MapMgr.inst.traits.hasKings ? UI.MATCH_KING_VIEW : UI.MATCH_VIEW);
}

/** The main menu of this channel. */
export function mainMenuKey(): UI.MAIN_VIEW | UI.MAIN_NO_NET_VIEW {
  return App.SHOW_NEW_MAINUI ? UI.MAIN_NO_NET_VIEW : UI.MAIN_VIEW;
}
