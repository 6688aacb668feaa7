import type { AskVideo } from '../../foundation/define/AskVideo';
import { BUILD } from '../../foundation/define/GameDefine';
import { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { above } from '../above';
import type { MapMgr } from '../map/MapMgr';
import { holdForVideo } from './player';
import { standStill } from './walking';

/** `draw` runs while everybody still has his bed, his room and his buildings. */
export function startDance(map: MapMgr, draw?: () => void): void {
  map.dance.isDancing = true;
  above.ViewMgr.close(UI.BUILDING_VIEW);
  above.ViewMgr.close(UI.UPGRADE_VIEW);
  standStill(map);
  draw?.();
  vacateRooms(map);
  for (const role of map.players) {
    const start = map.roleStartPoses[role.roleIndex];
    role.leaveBed();
    map.eggTies.releaseRole(role);
    if (start && !role.isKilled) role.standOn(start);
  }
  const [ghost] = map.ghostList;
  const place = map.roleStartPoses.at(-1);
  if (!ghost || !place) return;
  ghost.standOn(place);
  ghost.setPath(map.getWay(place, place));
  ghost.idleGhost();
}

/** A freeze that the player has bought holds his roommates too. */
export function releaseDancers(map: MapMgr): void {
  const freeze = map.dance.getDanceFreezingTime();
  if (freeze) map.delay(freeze, () => map.beds.setAiBedPos());
  else map.beds.setAiBedPos();
}

/** For a video all others stay longer on the floor. */
export function buyDanceFreeze(map: MapMgr, video: AskVideo, bought?: () => void): void {
  if (map.dance.getDanceFreezingTime()) return;
  holdCurtainFor(map, video, () => {
    map.dance.setDanceFreeZingTime();
    bought?.();
  });
}

/** For a video the next fall of the player's door starts a dance instead. */
export function buyDanceSkill(map: MapMgr, video: AskVideo, bought?: () => void): void {
  const { mine } = map;
  if (!mine || mine.canUseDanceSkill) return;
  holdCurtainFor(map, video, () => {
    mine.canUseDanceSkill = true;
    bought?.();
  });
}

function vacateRooms(map: MapMgr): void {
  for (const building of map.getBuildingAll()) {
    // A dead sleeper's door takes no blows: with hit points it would stop the ghosts for ever.
    if (building.group_id === BUILD.DOOR && !building.isKilled) building.hp = building.maxHP;
    building.showUpgradeMark(false);
    building.role = null;
  }
  for (const room of map.getRooms()) {
    room.isLock = false;
    map.doors.dealDoor(room, false);
  }
}

function holdCurtainFor(map: MapMgr, video: AskVideo, grant: () => void): void {
  const tellCurtain = (isHeld: boolean): void => {
    if (map.isDancing && !map.dance.isRoleDanceEnd()) EventMgr.inst.fire(isHeld ? Evt.DANCE_PAUSE : Evt.DANCE_RESUME);
  };
  holdForVideo(map, video, tellCurtain, grant);
}
