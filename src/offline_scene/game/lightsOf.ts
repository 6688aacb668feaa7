import type { Lights } from '../../game_scene/field/NightLight';
import type { MapMgr } from '../../offline/map/MapMgr';
import { RoomUtils } from '../../offline/map/RoomUtils';

/** Where light falls in the offline game's night. Free beds shine only while the player looks for one. */
export function lightsOf(map: MapMgr): Omit<Lights, 'glows'> {
  const { mine, mineGhost, players } = map;
  const room = mine?.isKilled ? undefined : mine?.room;
  const beds = map.getRooms().flatMap((each) => RoomUtils.getRoomAliveBeds(each));
  // A ghost must see where somebody is left, and the cannons that it is up against.
  const prey = new Set(mineGhost ? players.filter((role) => !role.isKilled).map((role) => role.room) : []);
  const openRooms = mine && !mine.room ? map.getRooms().filter((each) => !each.isLock) : [];
  return {
    ownRoom: room ? [...room.cells, ...room.beds, ...room.doors] : [],
    ownDoors: room?.doors ?? [],
    way: mine?.room ? [] : [...map.guideMarks._arrowGuides],
    dimRooms: [...prey].flatMap((each) => each?.cells ?? []),
    takenBeds: beds.filter((bed) => RoomUtils.isRoleRoom(bed)),
    freeBeds: mine && !mine.room ? beds.filter(RoomUtils.isFreeBed) : [],
    openDoors: openRooms.flatMap((each) => each.doors),
  };
}
