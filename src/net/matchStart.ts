import { App } from '../foundation/channels/App';
import { SKIN_TYPE } from '../foundation/define/Const';
import { GameModeType } from '../foundation/define/GameDefine';
import { Evt } from '../foundation/events/Evt';
import { GameEvent } from '../foundation/events/GameEvent';
import { RandUtil } from '../foundation/utils/RandUtil';
import { isSeated } from '../lockstep/core/seating';
import type { LogicMgr } from '../lockstep/LogicMgr';
import type { OnlineMapFile } from '../lockstep/OnlineMapFile';
import { tablesFor } from '../lockstep/tablesFor';
import { FileMgr } from '../menus/debug/FileMgr';
import { SkinMgr } from '../progression/skins/SkinMgr';
import { SelectMapMgr } from '../tables/SelectMapMgr';
import type { Room } from './protocol/messages';

const FALLBACK_MAP = 'map/netmap';

export interface MapChoice {
  /** In the bundle "resources". */
  readonly path: string;
  /** The map skin, from 1. Unlike the path it may differ from player to player. */
  readonly skin: number;
}

/** Draws the room's map from the room's id, so that all its members load the same one. */
export function chooseMap({ roomid, type }: Room): MapChoice {
  RandUtil.seed = roomid;
  const maps = SelectMapMgr.inst;
  const row = maps.getCfgByMode(GameModeType.NET, type);
  return {
    path: (row && maps.getMapPathById(row.id)) ?? FALLBACK_MAP,
    skin: row?.map_skin || SkinMgr.inst.getUseSkin(SKIN_TYPE.MAP) + 1,
  };
}

/** Who starts late must count those who have left the match meanwhile, or he plays another one. */
function countSleepers({ users }: Room): number {
  return users.filter((user) => isSeated(user) && !user.isMonster).length;
}

/**
 * Sets the match up once its map is loaded. It stands still until `beginPlay`. With the `frame` that the others have
 * reached, whoever comes late knows at once that there is much to make up.
 */
export function setUpMatch(front: LogicMgr, room: Room, map: OnlineMapFile, userid: number, frame = 0): void {
  front.isNet = true;
  const tables = tablesFor(room.type, countSleepers(room));
  front.init({ seed: room.roomid, map, tables, filterAI: true, isDebug: Boolean(room.debug) });
  front.initMode(room.type);
  front.initRole(room.users, room.users.find((user) => user.userid === userid)?.index);
  if (front.realityCore) front.realityCore.stream.offsetFrame = frame;
  front.client.fire(GameEvent.START_GAME);
  front.client.fire(Evt.START_GAME);
}

/** Lets the match run, unless the player has left it since the set-up. Debug builds record it from here on. */
export function beginPlay(front: LogicMgr, room: Room, { path }: MapChoice): void {
  const core = front.realityCore;
  if (!core || !front.isNet) return;
  core.isPlay = true;
  if (!App.DEBUG) return;
  FileMgr.inst.record = [];
  core.isRecord = true;
  core.record = {
    seed: room.roomid,
    path,
    users: room.users.map((user) => ({ ...user })),
    playerLength: room.users.filter(({ exit }) => !exit).length,
    roomtype: room.type,
    roomid: room.roomid,
    debug: room.debug,
    actions: [],
    serverFrame: 0,
    roleIndex: core.roleIndex,
  };
}
