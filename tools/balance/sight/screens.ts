import { join } from 'node:path';
import type { Screen } from '../../../src/game_scene/roomView';
import type { ModeName } from '../../../src/offline/namedModes';
import { inWorkers } from '../workers';

/** What the real HUD of each mode leaves of a phone's screen. */
export async function screensOf<Name extends ModeName>(modes: readonly Name[]): Promise<Record<Name, Screen>> {
  const names = [...new Set(modes)];
  const screens = await inWorkers<Name, Screen>(join(import.meta.dirname, 'screens.worker.ts'), names, 1);
  return Object.fromEntries(names.map((name, index) => [name, screens[index]])) as Record<Name, Screen>;
}
