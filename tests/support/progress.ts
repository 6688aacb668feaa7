import { vi } from 'vitest';
import { EventMgr } from '../../src/foundation/events/EventMgr';
import { DataMgr } from '../../src/foundation/save/DataMgr';
import { defaults } from '../../src/foundation/save/defaults';
import { ConfigMgr } from '../../src/foundation/tables/ConfigMgr';

type Row = Record<string, number | string>;

/** A player who has nothing yet, in a game that has only these tables. */
export function newPlayer(tables: Record<string, Row[]>): void {
  EventMgr.inst.init();
  DataMgr.inst.setGameData(defaults());
  vi.spyOn(ConfigMgr.inst, 'getCfg').mockImplementation((name) => tables[name] ?? null);
}
