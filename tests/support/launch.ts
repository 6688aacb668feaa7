import { vi } from 'vitest';
import type { BaseConfig } from '../../src/foundation/channels/BaseConfig';
import type { Gate } from './content';

export interface Launch {
  /** What differs from this build's channel. */
  readonly app?: Partial<BaseConfig>;
  readonly gate?: Gate;
  /** What lies in the device's store; the game writes into it. */
  readonly store?: Map<string, string>;
}

/** Starts the whole program anew, in Node, up to the load hook of its first scene. No frame has passed yet. */
export async function launch({ app, gate, store = new Map() }: Launch = {}) {
  vi.resetModules();
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => store.get(key) ?? null,
    setItem: (key: string, text: string) => store.set(key, text),
    removeItem: (key: string) => store.delete(key),
  });
  // The modules are new, so their singletons are.
  const program = await import('./program');
  Object.assign(program.App, app);
  program.serveContent(gate);
  // A program goes on when its test is over. What it fetches one file after the other would be asked of the next test.
  for (const fetch of ['fetchSoon', 'fetchLater', 'fetchPictures'] as const) {
    program.Bundle.prototype[fetch] = async () => {};
  }
  // Nothing is drawn here, so no screen would ever have all its pictures.
  program.Node.prototype.showWhole = () => {};
  program.registerComponents();
  await program.loadStartBundle();
  program.loadScene('load');
  // The scene has seeded chance with the clock, and a test should meet the same maps and crates in every run.
  program.RandUtil.seed = 1;

  const game = new program.GameConsole({ stop() {}, resume() {}, draw() {} }, () => []);
  /** Lets frames pass and files arrive until something holds. */
  const until = async (holds: () => unknown): Promise<void> => {
    while (!holds()) {
      game.step(1 / 60);
      await new Promise((resolve) => setTimeout(resolve));
    }
  };
  return { ...program, game, until, inGame: () => game.node('Canvas/game') !== undefined };
}
