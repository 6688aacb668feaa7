import { RED_GHOST_FIND } from '../../foundation/define/GameDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { Value } from '../../foundation/save/DataDefine';
import { DataMgr } from '../../foundation/save/DataMgr';
import { above } from '../above';
import type { BuildingBase } from '../actors/buildings/BuildingBase';
import type { MapMgr } from '../map/MapMgr';
import { closeDoorsBehind, lieDown } from './bed';
import { releaseDancers, startDance } from './dance';
import { findAwake, findInRing, findInSnow, findInSquare, findSkin } from './finds';
import { dream, sendRedSoul, sendTwinSoul } from './ghost';
import { layEggs } from './gifts';
import { playedKind } from './player';
import { leaveDoor } from './walking';

const SECONDS_UNTIL_SKIN_IS_USED_UP = 1;
/** Coins come in all the time, and each may be the one that a price was waiting for. */
const SECONDS_BETWEEN_LOOKS_AT_PRICES = 0.9;

/**
 * What a game answers to the events of its own rules, on a screen and without one. It hears them before the screen does,
 * which only draws what has become of them. The answers end with the game.
 */
export function answerEvents(map: MapMgr): void {
  const events = EventMgr.inst;
  let contactDoor: BuildingBase | undefined;
  events.removeByHost(map);
  events.on(Evt.RESET_MAP, () => events.removeByHost(map), map);
  events.on(Evt.START_GAME, () => onGameStarted(map), map);
  events.on(Evt.ROLE_INBED, (_, info) => closeDoorsBehind(map, info), map);
  events.on(Evt.SET_ROLE_IN_BED, (bed) => lieDown(map, bed), map);
  events.on(Evt.CONTECT_DOOR, (door) => (contactDoor = door), map);
  events.on(Evt.PLAYER_LIES_DOWN, () => (contactDoor = undefined), map);
  const leave = (): void => {
    leaveDoor(map, contactDoor);
    contactDoor = undefined;
  };
  events.on(Evt.CONTECT_DOOROFF, leave, map);
  events.on(Evt.DANCE_OPEN, () => startDance(map), map);
  events.on(Evt.ROLE_DANCE_END, () => releaseDancers(map), map);
  events.on(Evt.EGG_RANDOM, (event) => layEggs(map, event), map);
  events.on(Evt.SHUANGSH, (ghostIndex) => sendRedSoul(map, ghostIndex), map);
  events.on(Evt.MONSTER_SKILL, () => sendTwinSoul(map), map);
  events.on(Evt.DREAM_SHE, () => dream(map), map);
  events.on(Evt.SHOW_SNOW_ACTION, (collected) => findInSnow(map, collected), map);
  events.on(Evt.ADD_EGG_CELL, (square) => findInSquare(map, square), map);
  events.on(Evt.ADD_BUILDING, (building) => findInRing(map, building), map);
  events.on(Evt.EGG_BUILD_ACTION, (role) => findAwake(map, role), map);
  events.on(Evt.TWIN_FLOWER, (id) => id === RED_GHOST_FIND && findSkin(map, id), map);
  const lookAtPrices = priceWatch(map);
  events.on(Evt.ADDCOIN, lookAtPrices, map);
  events.on(Evt.ADDCOIN_LOGIC_POS, lookAtPrices, map);
}

/** The door's free upgrade is there again, and a lent skin has had its one game. */
function onGameStarted(map: MapMgr): void {
  DataMgr.inst.setValue(Value.DOOR, false);
  const kind = playedKind(map);
  map.delay(SECONDS_UNTIL_SKIN_IS_USED_UP, () => {
    if (!above.LogicMgr.isNet) above.SkinMgr.resetNextDomeSkin(kind);
  });
  if (map.traits.hasKings) sendKingsToBed(map);
}

/** At the end of the countdown. It waits by real time, and the game may have stood still meanwhile. */
function sendKingsToBed(map: MapMgr): void {
  const seconds = map.ghostStartTime - map.getGameTime();
  if (seconds > 0) map.delay(seconds, () => sendKingsToBed(map));
  else map.beds.bedInAll();
}

/** By the game's clock: the wall's would give one seed different games. */
function priceWatch(map: MapMgr): () => void {
  let nextLook = 0;
  return () => {
    const now = map.getGameTime();
    if (now < nextLook) return;
    nextLook = now + SECONDS_BETWEEN_LOOKS_AT_PRICES;
    map.buildings.checkBuildingUpgrade();
  };
}
