import { expect, test } from 'vitest';
import { loadMap, loadTables, startAfresh } from '../../tools/headless/headless';
import { MapMgr } from '../offline/map/MapMgr';
import { chooseMode, MODES } from '../offline/namedModes';
import { drawMapPath, setUpMap } from '../offline/orders/start';
import { houseOf } from '../offline_scene/game/houseOf';
import { RoomView, type Screen } from './roomView';

/** As in most modes: the heads, the pause button and the ghost's head above, three buttons below. */
const SCREEN: Screen = {
  width: 720,
  height: 1280,
  top: 162,
  buttons: [
    { x: -312, y: 452, width: 76, height: 76 },
    { x: -312, y: 372, width: 84, height: 84 },
    { x: -292, y: -575, width: 112, height: 82 },
    { x: 90, y: -501, width: 110, height: 76 },
    { x: 304, y: -562, width: 104, height: 108 },
  ],
};

test.each(['double', 'single', 'king', 'boss'] as const)(
  'from every bed of "%s" the view is the one that weighing all of them in full would choose',
  async (mode) => {
    await loadTables();
    startAfresh(1);
    const map = MapMgr.inst;
    chooseMode(map, MODES[mode]);
    setUpMap(map, await loadMap(drawMapPath() ?? ''));
    const house = houseOf(map);
    for (const room of map.getRooms()) {
      for (const bed of room.beds) {
        const view = new RoomView(bed, room, house, SCREEN);
        const costs = view.choices().map((choice) => view.costOf(choice));
        expect(view.choose()).toEqual(view.choices()[costs.indexOf(Math.min(...costs))]);
      }
    }
  },
);

test('a tablet shows the whole room beside its buttons, however much there is to see on one side', async () => {
  await loadTables();
  startAfresh(1);
  const map = MapMgr.inst;
  chooseMode(map, MODES.cellar);
  setUpMap(map, await loadMap('map/storeroom'));
  const house = houseOf(map);
  const [room] = map.getRooms();
  const [bed] = room?.beds ?? [];
  if (!room || !bed) throw new Error('no bed');
  const buttons = SCREEN.buttons.map((button) => ({ ...button, x: button.x + 120 * Math.sign(button.x) }));
  const view = new RoomView(bed, room, house, { ...SCREEN, width: 960, buttons }).choose();
  const columns = room.cells.filter(({ x }) => Math.abs(x - bed.x) < 5).map((cell) => house.placeOf(cell).x - view.x);
  expect(Math.max(...columns.map(Math.abs))).toBeLessThanOrEqual(310);
});
