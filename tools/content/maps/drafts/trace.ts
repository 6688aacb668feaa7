import { readFileSync } from 'node:fs';
import { SelectMapMgr } from '../../../../src/offline/tables/SelectMapMgr';
import { MapMgr } from '../../../../src/offline/map/MapMgr';
import { MODES, type ModeName } from '../../../../src/offline/namedModes';
import { turnsInMode } from '../../../balance/everyHouse';
import { playGame } from '../../../balance/playGame';
import { Watcher } from '../../../balance/sight/Watcher';
import { loadTables } from '../../../headless/headless';

// node tools/run.mjs tools/content/maps/drafts/trace.ts mode seed games: what ghosts do while nobody sees them for long
const [, , , mode = 'insider', seed = '1', games = '10', player = 'steady'] = process.argv;
await loadTables();
SelectMapMgr.inst.init();
const screen = JSON.parse(readFileSync('/tmp/screen.json', 'utf8'));
let gap = 0;
let notes: string[] = [];
const old = Watcher.prototype.look;
Watcher.prototype.look = function (isSeen, deeds) {
  old.call(this, isSeen, deeds);
  const map = MapMgr.inst;
  if (isSeen) {
    if (gap > 80) console.log(`    gap ${gap / 4}s until ${Math.round(map.getGameTime())}: ${summary(notes)}`);
    gap = 0;
    notes = [];
    return;
  }
  gap++;
  const [ghost] = map.ghostList;
  if (!ghost) return;
  const target = ghost.target as { group_id?: number; roleIndex?: number } | undefined;
  notes.push(`${map.indexX(ghost.x)},${map.indexY(ghost.y)} lv${ghost.lv} ${ghost._state}/${ghost._subState}/${ghost._animType} target ${target?.group_id ?? `role${target?.roleIndex}`}`);
};
function summary(all: string[]): string {
  const counts = new Map<string, number>();
  for (const note of all) counts.set(note, (counts.get(note) ?? 0) + 1);
  return [...counts].sort((a, b) => b[1] - a[1]).slice(0, 4).map(([note, n]) => `${n / 4}s ${note}`).join(' | ');
}
for (const turn of turnsInMode(MODES[mode as ModeName], seed, Number(games))) {
  gap = 0;
  const record = await playGame({ ...turn, mode: mode as ModeName, player: player as never, screen });
  const map = MapMgr.inst;
  console.log(`${turn.house} ${record.outcome} ${Math.round(record.seconds)}s bed ${map.mine && `${map.cellOf(map.mine).x},${map.cellOf(map.mine).y}`} alive ${record.survivors}`);
}
process.exit(0);
