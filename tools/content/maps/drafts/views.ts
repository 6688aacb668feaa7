import { readFileSync } from 'node:fs';
import { DIR } from '../../../../src/foundation/define/GameDefine';
import { MapMgr } from '../../../../src/offline/map/MapMgr';
import { chooseMode, MODES } from '../../../../src/offline/namedModes';
import { setUpMap } from '../../../../src/offline/orders/start';
import { houseOf } from '../../../../src/offline_scene/map/sleepers/houseOf';
import { buildingAt, ghostAt, hiddenShare, RoomView } from '../../../../src/offline_scene/map/sleepers/roomView';
import { isInSight } from '../../../balance/sight/Watcher';
import { loadTables, startAfresh } from '../../../headless/headless';
import { mapProblems } from '../checks';
import { offlineMapFile } from '../convertMap';
import { Plan } from '../Plan';
import { drawn } from './legend';

// node tools/run.mjs tools/content/maps/drafts/views.ts file...
const OUT = { [DIR.RIGHT]: [-1, 0], [DIR.UP]: [0, 1], [DIR.LEFT]: [1, 0], [DIR.DOWN]: [0, -1] };
await loadTables();
const screen = JSON.parse(readFileSync('/tmp/screens.json', 'utf8'))[process.env.MODE ?? 'double'];
for (const name of process.argv.slice(3)) {
  startAfresh(1);
  const map = MapMgr.inst;
  map.reset();
  chooseMode(map, MODES.double);
  const tiled = drawn(readFileSync(name, 'utf8'));
  const problems = mapProblems(tiled);
  if (problems.length) console.log(name, problems);
  setUpMap(map, offlineMapFile(new Plan(tiled)));
  const house = houseOf(map);
  const ways = map.ghostHomes.map((home) =>
    map.getRooms().map(({ doors: [door] }) => (door ? map.getPath(home, door).length - 1 : 0)),
  );
  const all = ways.flat();
  console.log(`${name}: ways ${ways.map((each) => each.join(' ')).join(' | ')} mean ${(all.reduce((a, b) => a + b, 0) / all.length).toFixed(1)}`);
  for (const room of map.getRooms()) {
    for (const bed of room.beds) {
      const view = new RoomView(bed as never, room, house, screen).choose();
      const sees = map.getRooms().map(({ doors: [door] }) => {
        if (!door) return '';
        const [dx = 0, dy = 0] = OUT[door.arrow];
        const at = ghostAt(map.cellPos({ x: door.x + dx, y: door.y + dy } as never));
        return isInSight(at, view, screen) ? 'yes' : `NO ${Math.round(at.x - view.x)},${Math.round(at.y - view.y)}`;
      });
      const shown = room.cells.map((cell) => {
        const { x, y } = map.cellPos(cell);
        return { cell, hidden: hiddenShare(buildingAt({ x, y }), view, screen) };
      });
      const hidden = shown.reduce((sum, each) => sum + each.hidden, 0);
      const which = shown.filter((each) => each.hidden > 0.4).map(({ cell }) => `${cell.x},${cell.y}`);
      console.log(
        `  ${bed.x},${bed.y} of ${room.cells.length}: at ${(view.x / 100).toFixed(1)},${(house.height - 1 - view.y / 100).toFixed(1)} hidden ${hidden.toFixed(1)} (${which.join(' ')}): ${sees.join(' | ')}`,
      );
    }
  }
}
process.exit(0);
