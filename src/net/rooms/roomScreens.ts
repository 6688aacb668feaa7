import { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { LogicMgr } from '../../lockstep/LogicMgr';
import { mainMenuKey } from '../../menus/modes/startRoad';
import { MapMgr } from '../../offline/map/MapMgr';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { NetMgr } from '../NetMgr';
import { forgetRoom } from '../ownRoom';
import { ROOM_TYPE } from '../protocol/MsgDefine';
import type { Room } from '../protocol/messages';

export type RoomScreen = UI.ROOM_VIEW | UI.ROOM_MATCH_VIEW | UI.ROOM_SOLE_VIEW;

const ROOM_SCREENS: readonly RoomScreen[] = [UI.ROOM_VIEW, UI.ROOM_MATCH_VIEW, UI.ROOM_SOLE_VIEW];

/** What leads into a game without friends. A skin is offered when that is paid for. */
const LONE_STARTS: readonly UI[] = [
  UI.SKIN_DEMO_VIEW,
  UI.MATCH_VIEW,
  UI.MATCH_KING_VIEW,
  UI.INSIDER_TIPS,
  UI.SPECIALSKILL_SELECT_VIEW,
];

/** As the room server told it last. */
let latest: Room | undefined;
/** The last one that the server has looked for others for. It does so until the match begins, or friends come. */
let seeking = 0;

export function roomScreenOf(type: ROOM_TYPE): RoomScreen {
  if (type === ROOM_TYPE.DOUBLE) return UI.ROOM_MATCH_VIEW;
  return type === ROOM_TYPE.SOLE ? UI.ROOM_SOLE_VIEW : UI.ROOM_VIEW;
}

/** Also for a screen that still loads, and hears of no change. */
export function keepRoom(room: Room): void {
  latest = room;
}

/** The server looks for somebody to play with. A screen that still loads learns it when it opens. */
export function seekOthersFor(room: Room): void {
  seeking = room.roomid;
  const key = roomScreenOf(room.type);
  if (ViewMgr.inst.isShow(key)) EventMgr.inst.fire(Evt.MATCHING, room, true);
  else showRoom(room);
}

export const seeksOthers = ({ roomid, searchOver }: Room): boolean => roomid === seeking && !searchOver;

/** Opens the room's screen, or brings the open one up to date. */
export function showRoom(room: Room): void {
  keepRoom(room);
  const key = roomScreenOf(room.type);
  closeRooms(key);
  if (ViewMgr.inst.isShow(key)) EventMgr.inst.fire(Evt.ENTER_ROOM, room);
  else ViewMgr.inst.show(key, room);
}

/**
 * What a room screen has to show when it opens at last: while it loaded, the room may have changed, or the player may
 * have left it or begun a game of his own. Nothing means that the screen closes again.
 */
export function roomToShow(key: RoomScreen): Room | undefined {
  if (!latest || latest.roomid !== NetMgr.inst.roomid || roomScreenOf(latest.type) !== key) return undefined;
  return playsAlone() || LogicMgr.inst.isNet ? undefined : latest;
}

export function isRoomShown(): boolean {
  return ROOM_SCREENS.some((key) => ViewMgr.inst.isShow(key));
}

/** But for one of them, if named. */
export function closeRooms(except?: RoomScreen): void {
  for (const key of ROOM_SCREENS) if (key !== except) closeIfOpen(key);
}

/** What may still lie under a room that opens late, or over it. */
const MENUS: readonly UI[] = [UI.SELECT_NET_MODE, UI.JOIN_ROOM, UI.KEY_VIEW, UI.SELECT_MAP, UI.SKIN_DEMO_VIEW];

/**
 * A match has begun: everything that led to it closes, and to a game alone that the player was about to choose. So do
 * `others`.
 */
export function closeMenus(others: readonly UI[] = []): void {
  for (const key of [mainMenuKey(), ...MENUS, ...others]) closeIfOpen(key);
  closeRooms();
}

/** A game without friends has begun, or a match without a server, so no room may open over it. */
export function playsAlone(): boolean {
  if (LogicMgr.inst.isNet && NetMgr.inst.isSingle) return true;
  return MapMgr.inst.hasStarted || LONE_STARTS.some((key) => ViewMgr.inst.isShow(key));
}

export function leaveRoomFor(screen: UI): void {
  if (LONE_STARTS.includes(screen)) leaveRoomAlone();
}

/**
 * The player may have paid for a game alone while a room was on its way: then he is in that game, and in no room, though
 * its match may begin at this very moment.
 */
export function leaveRoomAlone(): void {
  forgetRoom();
  if (NetMgr.inst.roomid) {
    closeRooms();
    NetMgr.inst.exitRoom();
  }
  // Also where the debug panel has let the menu count as online.
  if (LogicMgr.inst.isNet) LogicMgr.inst.reset();
}

function closeIfOpen(key: UI): void {
  if (ViewMgr.inst.getView(key)) ViewMgr.inst.close(key);
}
