import { mkdir } from 'node:fs/promises';
import sharp from 'sharp';
import { type Box, before, buildingAt, ghostAt, RoomView } from '../../../src/game_scene/roomView';
import { Board } from '../../../src/lockstep/core/Board';
import { MapMgr } from '../../../src/offline/map/MapMgr';
import { chooseMode, isModeName, MODES } from '../../../src/offline/namedModes';
import { setUpMap } from '../../../src/offline/orders/start';
import { houseOf } from '../../../src/offline_scene/game/houseOf';
import { houseOfMatch } from '../../../src/online_scene/game/houseOf';
import { loadMap, loadOnlineMap, loadTables, startAfresh } from '../../headless/headless';
import { choosePath, turnsInMode, turnsInRoom } from '../everyHouse';
import { ONLINE_ROOM_NAMES, ONLINE_ROOMS } from '../online/rooms';
import { screensOf } from './screens';
import { isInSight } from './Watcher';

/**
 * `npm run views -- double` draws into `out/views/` what one sees from each bed of the mode's houses. The own room is
 * light, the HUD white, and a ghost at a door green if it can be seen.
 */

const name = process.argv[3] ?? '';
const room = ONLINE_ROOM_NAMES.find((each) => each === name);
const mode = isModeName(name) ? name : 'double';
if (!room && mode !== name) throw new Error(`"${name}" is no mode and no online room`);

await loadTables();
startAfresh(1);
const { [mode]: screen } = await screensOf([mode]);
const MORE_THAN_HOUSES = 20;
const turns = room
  ? turnsInRoom(ONLINE_ROOMS[room].type, '', MORE_THAN_HOUSES)
  : turnsInMode(MODES[mode], '', MORE_THAN_HOUSES);
const pictures: Promise<Buffer>[] = [];
for (const path of new Set(turns.map(({ house }) => choosePath(undefined, house)))) {
  const house = room ? await onlineHouse(path) : await offlineHouse(path);
  for (const own of house.rooms) for (const bed of own.beds.slice(0, 1)) pictures.push(draw(path, house, own, bed));
}
await mkdir('out/views', { recursive: true });
const drawn = await Promise.all(pictures);
await (drawn.length > 1 ? sharp(drawn, { join: { across: 8, shim: 4 } }) : sharp(drawn[0])).toFile(
  `out/views/${name}.png`,
);
process.exit();

async function offlineHouse(path: string) {
  const map = MapMgr.inst;
  map.reset();
  chooseMode(map, MODES[mode]);
  setUpMap(map, await loadMap(path));
  return { ...houseOf(map), rooms: map.getRooms() };
}

async function onlineHouse(path: string) {
  const file = await loadOnlineMap(path);
  return houseOfMatch(file, new Board(file), ONLINE_ROOMS[room ?? 'online-coop'].type);
}

type DrawnHouse = Awaited<ReturnType<typeof onlineHouse | typeof offlineHouse>>;
type Bedroom = DrawnHouse['rooms'][number];

function draw(title: string, house: DrawnHouse, own: Bedroom, bed: Bedroom['beds'][number]): Promise<Buffer> {
  const { width, height, top, buttons } = screen;
  const view = new RoomView(bed, own, house, screen).choose();
  const rect = (box: Box, colour: string, { x, y } = view): string =>
    `<rect x="${width / 2 + box.x - x - box.width / 2}" y="${height / 2 - box.y + y - box.height / 2}"
      width="${box.width}" height="${box.height}" fill="${colour}"/>`;
  const built = (cell: typeof bed, colour: string): string => rect(buildingAt(house.placeOf(cell)), colour);
  const ghosts = house.rooms.flatMap(({ doors }) => doors.map((door) => ghostAt(before(door, house))));
  const middle = { x: 0, y: 0 };
  const svg = [
    ...house.rooms.flatMap((each) => each.cells.map((cell) => built(cell, each === own ? '#ca7' : '#754'))),
    ...house.rooms.flatMap(({ doors }) => doors.map((door) => built(door, '#fc4'))),
    built(bed, '#48f'),
    ...ghosts.map((ghost) => rect(ghost, isInSight(ghost, view, screen) ? '#4c4c' : '#f33c')),
    ...[{ x: 0, y: (height - top) / 2, width, height: top }, ...buttons].map((box) => rect(box, '#fff8', middle)),
    `<text x="10" y="50" font-size="40" fill="white">${title} ${bed.x},${bed.y}</text>`,
  ];
  const picture = `<svg width="${width / 2}" height="${height / 2}" viewBox="0 0 ${width} ${height}"
    xmlns="http://www.w3.org/2000/svg"><rect width="100%" height="100%" fill="#223"/>${svg.join('')}</svg>`;
  return sharp(Buffer.from(picture)).png().toBuffer();
}
