import { SKIN_TYPE } from '../../foundation/define/Const';
import {
  GHOST_COUNT,
  GHOST_DANCE_POS,
  GHOST_SKIN_COUNT,
  ghostNumberOf,
  NPC_CAR,
  START_POS,
} from '../../foundation/define/GameDefine';
import { Lg } from '../../foundation/define/Language';
import { type Cell, cellAt } from '../../foundation/grid/Cell';
import { EggKey, Value } from '../../foundation/save/DataDefine';
import { DataMgr } from '../../foundation/save/DataMgr';
import {
  isHitPer100,
  mixArray,
  randArray,
  randArrayByWeight,
  randInt,
  randomSortArray,
} from '../../foundation/utils/picks';
import { CarMgr } from '../../tables/CarMgr';
import { MatchingMgr } from '../../tables/MatchingMgr';
import { PetMgr } from '../../tables/PetMgr';
import { above } from '../above';
import { Ghost } from '../actors/ghosts/Ghost';
import { AIRole } from '../actors/roles/AIRole';
import { Role } from '../actors/roles/Role';
import type { MapMgr } from './MapMgr';

/** In the double mode a sleeper of the first skin meets a ghost of the second half of the time. Both count from 1. */
const FATED_GHOSTS: Readonly<Partial<Record<number, number>>> = { 7: 9, 9: 13 };
const FATED_PERCENT = 50;
const PET_PERCENT = 30;
/** So often another costume is drawn for a roommate. After that the tables have too few for all. */
const COSTUME_DRAWS = 50;

export function makeRoommates(map: MapMgr): AIRole[] {
  const worn = new Set(map.myIndex < 0 ? [] : [map.getMySkin()]);
  return Array.from({ length: map.playerCount }, (_, index) =>
    index === map.myIndex ? makeUser(map) : makeComputer(map, index, drawCostume(worn)),
  );
}

/** No two look alike, or the player couldn't tell himself from the others. */
function drawCostume(worn: Set<number>): number {
  let costume = above.SkinMgr.getNpcPlayerSkinIdx();
  for (let draws = 1; worn.has(costume) && draws < COSTUME_DRAWS; draws++)
    costume = above.SkinMgr.getNpcPlayerSkinIdx();
  worn.add(costume);
  return costume;
}

function makeUser(map: MapMgr): Role {
  const { SkinMgr } = above;
  const skinIndex = map.getMySkin();
  // A dream knows no skin's skills, but the player still looks like himself.
  const picture = map.traits.isDream
    ? SkinMgr.getSkinRes(SkinMgr.getUseSkinId(SKIN_TYPE.ROLE) ?? 0)
    : SkinMgr.getSkinResIndex(SKIN_TYPE.ROLE, skinIndex);
  const role = new Role(map, skinIndex, picture ?? String(skinIndex + 1), map.myIndex, Lg.MYSELF);
  role.car = CarMgr.inst.getUseSkin();
  return role;
}

function makeComputer(map: MapMgr, index: number, skinIndex: number): AIRole {
  const role = new AIRole(map, skinIndex, String(skinIndex + 1), index, MatchingMgr.inst.getRandName());
  role.car = randArrayByWeight(NPC_CAR).result?.id ?? 0;
  return role;
}

/** The ghosts that are there from the start. */
export function makeGhosts(map: MapMgr): void {
  map.ghosts.clear();
  if (map.isHunting) {
    // A menu and the matching screen may both prepare the same game, so only `reset` takes the gift away.
    if (DataMgr.inst.getValue(Value.Egg, EggKey.crazy)) map.hunterEggSpeedUp = true;
    DataMgr.inst.setValue(Value.Egg, EggKey.crazy, 0);
    map.ghosts.addUserGhost(ghostNumberOf(map.getMySkin()));
    return;
  }
  if (!map.traits.startsWithGhosts) return;
  for (let i = 0; i < GHOST_COUNT; i++) {
    const fated = map.traits.hasDarlings ? FATED_GHOSTS[map.getMySkin() + 1] : undefined;
    const skin = fated && isHitPer100(FATED_PERCENT) ? fated : randInt(1, GHOST_SKIN_COUNT);
    map.ghosts.add(Ghost.create(map, skin, MatchingMgr.inst.getRandName()));
  }
}

/** Puts everybody on the map, and sends the computer's sleepers to their beds: the shared rooms are filled first. */
export function placeActors(map: MapMgr): void {
  const rooms = map.getRooms();
  const singleBeds = mixArray(rooms.filter((room) => room.beds.length === 1).flatMap((room) => room.beds));
  const beds = [...singleBeds, ...rooms.filter((room) => room.beds.length > 1).flatMap((room) => room.beds)];
  map.roleStartPoses = startCells(map);
  for (const role of map.players) {
    const start = map.roleStartPoses[role.roleIndex];
    if (!start) continue;
    role.standOn(start);
    if (role.isUser) {
      const { petid, petlv } = PetMgr.inst.getNetPet();
      map.pets.addPet(role, petid, petlv);
    } else {
      role.walkToBed(beds.pop());
      if (isHitPer100(PET_PERCENT)) map.pets.addPet(role, randArray(PetMgr.inst.getShowList()) ?? 0, 1);
    }
  }
  const homes = randomSortArray(map.ghostHomes);
  for (const [index, ghost] of map.ghostList.entries()) {
    const home = homes[index % homes.length];
    if (home) ghost.standOn(home);
  }
}

function startCells(map: MapMgr): Cell[] {
  const { start } = map.board.layout;
  const beside = ({ x, y }: Cell): Cell => cellAt(start.x + x, start.y + y);
  const around = map.isSingleBossMode() ? [] : START_POS.map(beside);
  return [...mixArray([start, ...around]), beside(GHOST_DANCE_POS)];
}
