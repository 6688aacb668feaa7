import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { DIR } from '../../../../src/foundation/define/GameDefine';
import { MapMgr } from '../../../../src/offline/map/MapMgr';
import { chooseMode, MODES } from '../../../../src/offline/namedModes';
import { setUpMap } from '../../../../src/offline/orders/start';
import { houseOf } from '../../../../src/offline_scene/map/sleepers/houseOf';
import { ghostAt, hiddenShare, viewFrom } from '../../../../src/offline_scene/map/sleepers/roomView';
import { isInSight } from '../../../balance/sight/Watcher';
import { screensOf } from '../../../balance/sight/screens';
import { loadTables, startAfresh } from '../../../headless/headless';
import { mapProblems } from '../checks';
import { offlineMapFile } from '../convertMap';
import { Plan } from '../Plan';
import { drawn } from './legend';

// node tools/run.mjs tools/content/maps/drafts/search.ts template out seconds
const OUT = { [DIR.RIGHT]: [-1, 0], [DIR.UP]: [0, 1], [DIR.LEFT]: [1, 0], [DIR.DOWN]: [0, -1] };
await loadTables();
const screen = JSON.parse(readFileSync('/tmp/screens.json', 'utf8'))[process.env.MODE ?? 'double'];

const [, , , template = '', out = '', seconds = '60'] = process.argv;
const lines = readFileSync(template, 'utf8').trimEnd().split('\n');
const width = Math.max(...lines.map((line) => line.length));
const grid = lines.map((line) => [...line.padEnd(width, '~')]);
const options: [number, number][] = [];
grid.forEach((line, y) => line.forEach((sign, x) => { if (sign === '?' || sign === '!') { options.push([x, y]); line[x] = sign === '?' ? '_' : '#'; } }));
const BEDS = 'b';
interface State { grid: string[][] }
const text = (g: string[][]) => g.map((line) => line.join('')).join('\n');

function rate(g: string[][]): number {
  const tiled = drawn(text(g));
  if (mapProblems(tiled).length) return 1e9;
  startAfresh(1);
  const map = MapMgr.inst;
  map.reset();
  chooseMode(map, MODES.double);
  setUpMap(map, offlineMapFile(new Plan(tiled)));
  const house = houseOf(map);
  let cost = 0;
  for (const room of map.getRooms()) {
    const free = room.cells.length;
    cost += 4 * Math.max(0, 17 - free) + 0.3 * Math.max(0, 19 - free) + (room.beds.length > 1 ? 2 * Math.max(0, 18 - free) : 0);
    for (const bed of room.beds) {
      const view = viewFrom(bed, room, house, screen);
      for (const { doors: [door] } of map.getRooms()) {
        if (!door) continue;
        const [dx = 0, dy = 0] = OUT[door.arrow];
        const at = ghostAt(map.cellPos({ x: door.x + dx, y: door.y + dy } as never));
        if (!isInSight(at, view, screen)) cost += 10 / room.beds.length;
      }
      let hidden = 0;
      for (const cell of room.cells) {
        const { x, y } = map.cellPos(cell);
        hidden += hiddenShare(x - view.x, y - view.y, screen);
      }
      cost += (1.2 * hidden + Math.max(0, hidden - 3)) / room.beds.length;
      // A bed stands away from the door, and has floor around it.
      const [door] = room.doors;
      if (door && Math.abs(door.x - bed.x) + Math.abs(door.y - bed.y) < 3) cost += 3;
      const around = room.cells.filter((cell) => Math.max(Math.abs(cell.x - bed.x), Math.abs(cell.y - bed.y)) === 1).length;
      cost += 0.4 * (8 - around);
    }
  }
  return cost;
}

const random = (n: number) => Math.floor(Math.random() * n);
function changed(g: string[][]): string[][] {
  const next = g.map((line) => [...line]);
  for (let i = random(2); i >= 0; i--) {
    if (random(2)) {
      const [x, y] = options[random(options.length)] ?? [0, 0];
      const line = next[y];
      if (line && (line[x] === '_' || line[x] === '#')) line[x] = line[x] === '_' ? '#' : '_';
    } else {
      const beds = next.flatMap((line, y) => line.flatMap((sign, x) => (sign === BEDS && line[x - 1] !== BEDS ? [[x, y]] : [])));
      const [x = 0, y = 0] = beds[random(beds.length)] ?? [];
      const size = next[y]?.[x + 1] === BEDS ? 2 : 1;
      const [dx, dy] = [[1, 0], [-1, 0], [0, 1], [0, -1]][random(4)] ?? [0, 0];
      const old = next[y];
      for (let k = 0; k < size; k++) if (old) old[x + k] = '_';
      const to = next[y + (dy ?? 0)];
      let free = Boolean(to);
      for (let k = 0; k < size; k++) if (to?.[x + k + (dx ?? 0)] !== '_') free = false;
      const line = free ? to : old;
      for (let k = 0; k < size; k++) if (line) line[x + k + (free ? (dx ?? 0) : 0)] = BEDS;
    }
  }
  return next;
}
let best = grid;
let least = rate(grid);
let now = best;
let cost = least;
const end = Date.now() + 1000 * Number(seconds);
let count = 0;
const silent = console.log;
while (Date.now() < end) {
  count++;
  const next = changed(now);
  const nextCost = rate(next);
  const heat = (2 * (end - Date.now())) / 1000 / Number(seconds);
  if (nextCost < cost || Math.random() < Math.exp((cost - nextCost) / Math.max(0.05, heat))) { now = next; cost = nextCost; }
  if (cost < least) { least = cost; best = now; }
}
silent(count, least);
silent(text(best));
writeFileSync(out, text(best) + '\n');
process.exit(0);
