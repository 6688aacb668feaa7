import { BuildingMgr } from '../../tables/BuildingMgr';
import { SelectMapMgr } from '../../tables/SelectMapMgr';
import { SingleSkillMgr } from '../../tables/SingleSkillMgr';
import { above } from '../above';
import type { MapMgr } from '../map/MapMgr';
import type { OfflineMapFile } from '../map/OfflineMapFile';
import { answerEvents } from './answers';
import { playedKind } from './player';

/**
 * From the menu's choice of mode and map to the ghosts' coming, in this order: `switchSide` if wanted, `makeActors`,
 * `drawMapPath`, `setUpMap`, and `startGame` of the map.
 */

const DEFAULT_MAP = 'map/map';

export function canSwitchSide(map: MapMgr): boolean {
  return Boolean(map.traits.canSwitchSide) && !map.players.length;
}

/** From sleeper to ghost, or back. */
export function switchSide(map: MapMgr): void {
  if (canSwitchSide(map)) map.setGhostState(!map.isGhostState);
}

/** The index of the skin that the player will have: a ghost's where he hunts. A dream knows only the first one. */
export function skinToPlay(map: MapMgr): number {
  return map.traits.isDream ? 0 : above.SkinMgr.getUseSkinGame(playedKind(map));
}

export function makeActors(map: MapMgr): void {
  map.setMySkin(skinToPlay(map));
  map.randUser();
  map.randGhost();
}

/** Draws one of the maps that the menu's choice allows; nothing where the tables lack it. */
export function drawMapPath(): string | undefined {
  const maps = SelectMapMgr.inst;
  const row = maps.getCfgById(maps.selectMapId);
  return row ? maps.getMapPathById(row.id) : DEFAULT_MAP;
}

export function setUpMap(map: MapMgr, file: OfflineMapFile): void {
  BuildingMgr.inst.init();
  SingleSkillMgr.inst.init();
  map.init(file);
  answerEvents(map);
}

/** Whole seconds until the ghosts come. In the tutorial it stands at its most until the player has found a bed. */
export function countdown(map: MapMgr): number {
  const seconds = Math.ceil(map.ghostStartTime - map.getGameTime());
  return Math.max(0, Math.min(seconds, map.traits.ghostStartTime));
}
