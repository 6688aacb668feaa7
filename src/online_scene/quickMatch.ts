import { UI } from '../foundation/define/UIDefine';
import { LoadMgr } from '../foundation/loading/LoadMgr';
import { RandUtil } from '../foundation/utils/RandUtil';
import { LogicMgr } from '../lockstep/LogicMgr';
import type { OnlineMapFile } from '../lockstep/OnlineMapFile';
import { beginPlay, chooseMap, setUpMatch } from '../net/matchStart';
import { NetMgr } from '../net/NetMgr';
import { ownLooks } from '../net/ownLooks';
import { ROOM_TYPE } from '../net/protocol/MsgDefine';
import type { Room, User } from '../net/protocol/messages';
import { MapMgr } from '../offline/map/MapMgr';
import { ViewMgr } from '../ui/views/ViewMgr';

interface Part {
  readonly type: ROOM_TYPE;
  readonly users: number;
  /** The player's place among the users. In a room with a ghost, the first one is the ghost. */
  readonly own?: number;
}

const PARTS = {
  coop: { type: ROOM_TYPE.NORAMLE, users: 4 },
  boss: { type: ROOM_TYPE.BOSS, users: 4 },
  duel: { type: ROOM_TYPE.SOLE, users: 2 },
  sleeper: { type: ROOM_TYPE.DOUBLE, users: 5, own: 1 },
  ghost: { type: ROOM_TYPE.DOUBLE, users: 5 },
} as const satisfies Record<string, Part>;

const OWN_ID = 1;
const SKINS = 6;

/**
 * For developers and tests: starts an online match without a room server, past all menus, as `match('coop')` or
 * `match('ghost')`. The computer plays the other users, unless somebody else does. Another room id brings another map and
 * another course.
 */
export async function quickMatch(name: string, roomid = 100_001, hasFriends = false): Promise<LogicMgr> {
  const part: Part | undefined = PARTS[name as keyof typeof PARTS];
  if (!part) throw new Error(`"${name}" is no online match (${Object.keys(PARTS).join(' ')})`);
  const { type, own = 0 } = part;
  const front = LogicMgr.inst;
  closeScreens();
  MapMgr.inst.reset();
  front.reset();
  const users = Array.from({ length: part.users }, (_, index) => ({
    ...userAt(index, own, type),
    ai: Number(index !== own && !hasFriends),
  }));
  const room: Room = { roomid, type, users, debug: 1 };
  const choice = chooseMap(room);
  const map = await loadMap(choice.path);
  // A room that was asked for before may have come meanwhile.
  closeScreens();
  if (NetMgr.inst.roomid) NetMgr.inst.exitRoom();
  RandUtil.seed = roomid;
  NetMgr.inst.isSingle = true;
  front.MAP_ID = choice.skin;
  setUpMatch(front, room, map, OWN_ID);
  // The game's own time may stand still.
  while (front.isNet && !ViewMgr.inst.isShow(UI.GAME)) await new Promise((look) => setTimeout(look));
  // Nobody else says how far it may step.
  if (front.realityCore) front.realityCore.stream.serverFrame = Number.MAX_SAFE_INTEGER;
  beginPlay(front, room, choice);
  return front;
}

function closeScreens(): void {
  for (const key of [...ViewMgr.inst.getShowRecords()]) ViewMgr.inst.close(key);
}

function userAt(index: number, own: number, type: ROOM_TYPE): User {
  const isOwn = index === own;
  return {
    userid: isOwn ? OWN_ID : OWN_ID + 1 + index,
    openid: `user${index}`,
    nickName: `梦友${index + 1}`,
    index,
    isMonster: Number(type === ROOM_TYPE.DOUBLE && index === 0),
    camp: Number(type === ROOM_TYPE.SOLE && index === 1),
    ...(isOwn
      ? ownLooks()
      : { skin: index % SKINS, monsterskin: 1 + index, nameSkin: index, grade: 1 + 5 * index, passlv: index }),
  };
}

function loadMap(path: string): Promise<OnlineMapFile> {
  return new Promise((resolve, reject) => {
    const loaded = (error: Error | null, map?: OnlineMapFile): void => (map ? resolve(map) : reject(error));
    LoadMgr.inst.loadAssetFromBundle<OnlineMapFile>('resources', path, loaded, 'json');
  });
}
