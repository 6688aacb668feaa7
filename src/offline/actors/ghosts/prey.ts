import { GHOST_TYPE } from '../../../foundation/define/GameDefine';
import { randArray, randInt } from '../../../foundation/utils/picks';
import type { MapMgr } from '../../map/MapMgr';
import { RoomUtils } from '../../map/RoomUtils';
import type { RoomRecord } from '../../map/rooms';
import { BuildingBase } from '../buildings/BuildingBase';
import type { Ghost } from './Ghost';
import type { Prey } from './Hunt';

/** How often a ghost comes for the player where there are others to go for. */
const USER_PERCENT = 20;

/** Whoever is still up comes first; otherwise a bed. A ghost that is `forced` avoids the room that it has been at. */
export function choosePrey(ghost: Ghost, forced: boolean, before: Prey | undefined): Prey | undefined {
  const { map } = ghost;
  const [smallRoomDoor] = ghost.ghostType === GHOST_TYPE.room ? RoomUtils.getBuildingDoorAll(map.getRooms()[0]) : [];
  if (smallRoomDoor) return smallRoomDoor;
  if (map.traits.hasKings) {
    const enemy = map.groups.searchRoleIdx(ghost.ghostKingGroup);
    return enemy === undefined ? undefined : RoomUtils.randBed(map.players[enemy]?.room);
  }
  const avoided = forced && before instanceof BuildingBase ? before : undefined;
  return searchGhostTargetPlayer(map) ?? RoomUtils.randBed(chooseRoom(map, avoided));
}

function searchGhostTargetPlayer(map: MapMgr): Prey | undefined {
  return map.players.find((role) => !role.isKilled && !role.isSleep);
}

function chooseRoom(map: MapMgr, avoided: BuildingBase | undefined): RoomRecord | undefined {
  const { mine } = map;
  const ids = map.getHasRoomIdAll();
  if (!mine) return map.getRoomById(randArray(ids));
  if (map.isInsiderSingle) return mine.room;
  const isSpared = avoided !== undefined && RoomUtils.isMine(avoided);
  if (!isSpared && (map.traits.isSiege || randInt(0, 100) <= USER_PERCENT)) return mine.room;
  const leftOut = avoided?.room ?? mine.room;
  return map.getRoomById(randArray(ids.filter((id) => id !== leftOut?.id))) ?? mine.room;
}
