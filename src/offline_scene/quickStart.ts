import { GameModeType } from '../foundation/define/GameDefine';
import { EventMgr } from '../foundation/events/EventMgr';
import { Evt } from '../foundation/events/Evt';
import { MapMgr } from '../offline/map/MapMgr';
import { makeActors } from '../offline/orders/start';
import { SelectMapMgr } from '../offline/tables/SelectMapMgr';
import { ViewMgr } from '../shell/views/ViewMgr';

/** For developers and tests: starts a game past all menus and offers, as `play('double')` or `play('single', 5)`. */
export function quickStart(modeName: string, variant = 1): Promise<MapMgr> {
  const mode = GameModeType[modeName.toUpperCase() as keyof typeof GameModeType];
  const row = SelectMapMgr.inst.getCfgByMode(mode, variant);
  if (!row) throw new Error(`there is no map for "${modeName}" ${variant}`);
  const map = MapMgr.inst;
  for (const key of [...ViewMgr.inst.getShowRecords()]) ViewMgr.inst.close(key);
  map.reset();
  map.setGameMode(mode);
  SelectMapMgr.inst.setSelectMapId(row.id);
  makeActors(map);
  return new Promise((resolve) => {
    EventMgr.inst.once(Evt.LOADMAP_OVER, () => {
      map.startGame();
      resolve(map);
    });
    EventMgr.inst.fire(Evt.LOAD_MAP);
  });
}
