import { GameConsole } from '../src/engine/GameConsole';
import { EventMgr } from '../src/foundation/events/EventMgr';
import { Evt } from '../src/foundation/events/Evt';
import { MapMgr } from '../src/offline/map/MapMgr';

/** Built into the players' game for the benchmark: it leads a newcomer through his first game. */
const game = new GameConsole({ stop() {}, resume() {}, draw() {} }, () => []);

const newcomer = {
  /** By the page's clock, in milliseconds. */
  firstPicture: 0,
  /** What had come when his first game could begin. Then the rest follows. */
  files: [] as string[],
  sees: (path: string): boolean => game.node(path) !== undefined,
  tap: (path: string): void => game.tap(path),
  isPlaying: (): boolean => MapMgr.inst.isRunning,
  win: (): void => MapMgr.inst.rules.end('won'),
};

function awaitGame(): void {
  if (!game.node('MatchingView')) return void requestAnimationFrame(awaitGame);
  EventMgr.inst.once(Evt.LOADMAP_OVER, () => {
    newcomer.files = performance.getEntriesByType('resource').map(({ name }) => name);
  });
}
awaitGame();

// The page's own picture leaves when the game has drawn its first.
new MutationObserver(() => {
  if (document.querySelector('#splash') || newcomer.firstPicture) return;
  newcomer.firstPicture = performance.now();
  performance.mark('first picture');
}).observe(document, { childList: true, subtree: true });

Object.assign(globalThis, { newcomer });
