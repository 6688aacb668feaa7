import type { Bundle } from '../src/engine/assets/Bundle';
import { keepBundle } from '../src/engine/assets/bundles';
import { ConfigMgr, TABLES_BUNDLE } from '../src/foundation/tables/ConfigMgr';
import type { GameCore } from '../src/lockstep/GameCore';
import { MapMgr } from '../src/offline/map/MapMgr';
import type { OfflineMapFile } from '../src/offline/map/OfflineMapFile';
import { chooseMode, MODES } from '../src/offline/namedModes';
import { setUpMap } from '../src/offline/orders/start';
import { choosePath } from '../tools/balance/everyHouse';
import { startAfresh, step } from '../tools/headless/startAfresh';
import { digest } from '../tools/matches/digest';
import { type MatchRecord, takeSteps } from '../tools/matches/replay';
import { CATCH_UP_STEPS, checkCrowd, crowdedMatch } from './crowdedMatch';
import { FullGame, SECONDS_TO_DOOR } from './game/FullGame';

/** Runs where there is neither a page nor Node. Each `begin…` sets a game up, which the function below it then moves. */

const FRAMES_A_SECOND = 60;
/** It has six rooms. */
const HOUSE = 17;

let game: FullGame;
let core: GameCore;

/** Gives the path of the game's map. */
export function chooseMap(tables: ArrayBuffer): string {
  const load = (_path: string, _kind: string, answer: (error: null, asset: ArrayBuffer) => void): void =>
    answer(null, tables);
  keepBundle({ name: TABLES_BUNDLE, load } as unknown as Bundle);
  ConfigMgr.inst.loadConfig();
  startAfresh(1);
  chooseMode(MapMgr.inst, MODES.normal);
  return choosePath(undefined, HOUSE);
}

export function beginGame(map: OfflineMapFile): void {
  setUpMap(MapMgr.inst, map);
  MapMgr.inst.startGame();
  game = new FullGame(MapMgr.inst);
  for (let second = 0; second < SECONDS_TO_DOOR; second++) playSecond();
}

export function playSecond(): void {
  for (let frame = 0; frame < FRAMES_A_SECOND; frame++) {
    game.holdOut();
    step(1 / FRAMES_A_SECOND);
  }
}

/** What the ghosts have lost tells whether two engines have played the same. */
export function checkGame(): string {
  game.check();
  return String(MapMgr.inst.ghostList.map(({ hp }) => hp));
}

export function beginMatch(record: MatchRecord): void {
  core = crowdedMatch(record);
}

/** Takes the most steps that one displayed frame makes up. */
export function catchUp(): void {
  takeSteps(core, CATCH_UP_STEPS);
}

export function checkMatch(): string {
  checkCrowd(core);
  return digest(core);
}
