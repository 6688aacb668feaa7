import type { LogicMgr } from '../lockstep/LogicMgr';
import type { MapMgr } from '../offline/map/MapMgr';
import type { ItemMgr } from '../progression/items/ItemMgr';
import type { FlashTextMgr } from '../ui/toasts/FlashTextMgr';

/** All that the tables call outside themselves. They may not import these managers, because both games import them. */
export interface AboveTables {
  readonly MapMgr: MapMgr;
  readonly LogicMgr: Pick<LogicMgr, 'isNet' | 'realityCore'>;
  readonly FlashTextMgr: Pick<typeof FlashTextMgr, 'toast'>;
  readonly ItemMgr: Pick<ItemMgr, 'addItemById' | 'getItemById'>;
}

/** Filled before anything runs, but after the modules are loaded: read it inside functions only. */
export let above: AboveTables;

export function connectTables(managers: AboveTables): void {
  above = managers;
}
