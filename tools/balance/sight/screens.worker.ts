import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { setImmediate as promisesSettled } from 'node:timers/promises';
import { stage } from '../../../src/engine/Stage';
import { RandUtil } from '../../../src/foundation/utils/RandUtil';
import { screenOf } from '../../../src/game_scene/hud/screenOf';
import type { Screen } from '../../../src/game_scene/roomView';
import { MapMgr } from '../../../src/offline/map/MapMgr';
import type { ModeName } from '../../../src/offline/namedModes';
import { lieDown } from '../../../src/offline/orders/bed';
import { Map as GameMap } from '../../../src/offline_scene/Map';
import { quickStart } from '../../../src/offline_scene/quickStart';
import { registerComponents } from '../../../src/start/components';
import { loadScene, loadStartBundle } from '../../../src/ui/scenes';
import { chooseBed } from '../../players/beds';

/** A process that runs the whole game without drawing it, and tells for each mode what its HUD leaves of the screen. */

console.warn = () => {};
const BUILT = join(import.meta.dirname, '../../generated/public');
const FRAME = 1 / 60;
/** By then the buttons of the bed have come, and the task panel hasn't made way for the view yet. */
const FRAMES_IN_BED = 5;

Object.assign(globalThis, {
  fetch: async (url: string) => new Response(await readFile(join(BUILT, url))),
  createImageBitmap: async () => ({}),
  localStorage: { getItem: () => null, setItem() {}, removeItem() {} },
});
registerComponents();
await loadStartBundle();
loadScene('load');
while (!stage.root.find('Canvas/game')) await frame();

process.on('message', async (mode: ModeName) => process.send?.(await screenIn(mode)));
process.send?.({});

async function screenIn(mode: ModeName): Promise<Screen> {
  const map = MapMgr.inst;
  RandUtil.seed = 1;
  const loaded = quickStart(mode);
  while (!map.hasStarted) await frame();
  await loaded;
  const bed = map.mine && chooseBed(map.mine, undefined);
  if (bed) lieDown(map, bed);
  for (let n = 0; n < FRAMES_IN_BED; n++) await frame();
  const scene = stage.root.find('Canvas/game')?.get(GameMap)?.scene;
  if (!scene) throw new Error(`"${mode}" has no scene`);
  return screenOf(scene);
}

async function frame(): Promise<void> {
  stage.step(FRAME);
  await promisesSettled();
}
