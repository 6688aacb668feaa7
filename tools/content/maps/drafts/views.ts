import type { Node } from '../../../../src/engine/tree/Node';
import { DIR } from '../../../../src/foundation/define/GameDefine';
import { MapMgr } from '../../../../src/offline/map/MapMgr';
import { RoomUtils } from '../../../../src/offline/map/RoomUtils';
import { chooseMode, MODES } from '../../../../src/offline/namedModes';
import { setUpMap } from '../../../../src/offline/orders/start';
import type { Scene } from '../../../../src/offline_scene/map/Scene';
import { viewOf } from '../../../../src/offline_scene/map/sleepers/roomView';
import { Camera } from '../../../../src/shell/field/Camera';
import { loadMap, loadTables, startAfresh } from '../../../headless/headless';

// node tools/run.mjs tools/content/maps/drafts/views.ts name...
// What the player sees from each bed: the doors at which he sees a ghost, and the ways to each of them.
const PIECES = [
  [-292, -575, 112, 82],
  [304, -562, 104, 108],
  [-312, 452, 76, 76],
  [-312, 372, 84, 84],
];
const OUT = { [DIR.RIGHT]: [-1, 0], [DIR.UP]: [0, -1], [DIR.LEFT]: [1, 0], [DIR.DOWN]: [0, 1] };
await loadTables();
for (const name of process.argv.slice(3)) {
  startAfresh(1);
  const map = MapMgr.inst;
  map.reset();
  chooseMode(map, MODES.double);
  setUpMap(map, await loadMap(`map/${name}`));
  const camera = new Camera({ x: 0, y: 0, setPosition() {} } as unknown as Node, map.board.layout);
  const ui = {
    active: true,
    hears: () => false,
    children: PIECES.map(([x = 0, y = 0, width, height]) => ({
      active: true,
      hears: () => true,
      children: [],
      toWorld: () => ({ x: x + 360, y: y + 640 }),
      width,
      height,
    })),
  };
  const ways = map.ghostHomes.flatMap((home) =>
    map.getRooms().map(({ doors: [door] }) => (door ? map.getPath(home, door).length - 1 : 0)),
  );
  console.log(
    `${name}: ${map.getRooms().length} rooms, ways ${ways.join(' ')}, mean ${(ways.reduce((a, b) => a + b, 0) / ways.length).toFixed(1)}`,
  );
  for (const room of map.getRooms()) {
    const [bed] = RoomUtils.getRoomBeds(room);
    if (!bed) continue;
    const eye = viewOf(bed, { map, camera, ui } as unknown as Scene);
    const off = (x: number, y: number): string => `${((x - eye.x) / 100).toFixed(1)},${((y - eye.y) / 100).toFixed(1)}`;
    const sees = map.getRooms().map(({ doors: [door] }) => {
      if (!door) return '';
      const [dx = 0, dy = 0] = OUT[door.arrow];
      const x = map.cellPos(door).x + dx * 100 - eye.x;
      const y = map.cellPos(door).y + dy * 100 + 60 - eye.y;
      const isIn =
        Math.abs(x) <= 360 &&
        y >= -640 &&
        y <= 470 &&
        !PIECES.some(([l = 0, t = 0, w = 0, h = 0]) => Math.abs(x - l) < w / 2 && Math.abs(y - t) < h / 2);
      return `${isIn ? '' : 'NO '}${(x / 100).toFixed(1)},${(y / 100).toFixed(1)}`;
    });
    const hiddenCells = room.cells.filter((cell) => {
      const p = map.cellPos(cell);
      return Math.abs(p.x - eye.x) > 370 || p.y - eye.y < -600 || p.y - eye.y > 470;
    }).length;
    console.log(
      `  bed ${bed.x},${bed.y} at ${off(bed.position.x, bed.position.y)}, hidden cells ${hiddenCells}: doorsteps ${sees.join(' | ')}`,
    );
  }
}
process.exit(0);
