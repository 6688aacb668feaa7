import { EventMgr } from '../foundation/events/EventMgr';
import { Evt } from '../foundation/events/Evt';
import { MapMgr } from '../offline/map/MapMgr';
import { chooseMode, isModeName, MODE_NAMES, MODES, type Mode } from '../offline/namedModes';
import { SelectMapMgr } from '../tables/SelectMapMgr';
import { ViewMgr } from '../ui/views/ViewMgr';

/**
 * For developers and tests: starts a game past all menus and offers, as `play('double')` or `play('boss')`. A number
 * chooses another of the mode's maps: `play('single', 3)`.
 */
export async function quickStart(modeName: string, variant?: number): Promise<MapMgr> {
  const map = await quickLoad(modeName, variant);
  map.startGame();
  return map;
}

/** Goes as far as the matching screen does: the map is drawn, and the game is yet to be started. */
export function quickLoad(modeName: string, variant?: number): Promise<MapMgr> {
  const mode = modeOf(modeName, variant);
  const map = MapMgr.inst;
  for (const key of [...ViewMgr.inst.getShowRecords()]) ViewMgr.inst.close(key);
  map.reset();
  chooseMode(map, mode);
  return new Promise((resolve) => {
    EventMgr.inst.once(Evt.LOADMAP_OVER, () => resolve(map));
    EventMgr.inst.fire(Evt.LOAD_MAP);
  });
}

function modeOf(name: string, variant?: number): Mode {
  if (!isModeName(name)) throw new Error(`"${name}" is no mode (${MODE_NAMES.join(' ')})`);
  const mode = MODES[name];
  if (variant === undefined) return mode;
  const row = SelectMapMgr.inst.getCfgByMode(mode.type, variant);
  if (!row) throw new Error(`there is no map for "${name}" ${variant}`);
  return { ...mode, mapRow: row.id };
}
