import { randArray } from '../../src/foundation/utils/picks';
import { MapMgr } from '../../src/offline/map/MapMgr';
import { chooseMode, MODES, type Mode, type ModeName } from '../../src/offline/namedModes';
import { chooseSpecialSkill, drawSpecialSkills, hasSpecialSkill } from '../../src/offline/orders/choices';
import { drawMapPath, setUpMap } from '../../src/offline/orders/start';
import { loadMap, startAfresh, step } from '../headless/headless';
import { SceneStandIn } from '../headless/SceneStandIn';
import type { PlayerName } from '../players/names';
import { Player } from '../players/Player';
import { scriptOf } from '../players/scripts';
import { type GameRecord, Recorder } from './GameRecord';

export interface Game {
  readonly mode: ModeName;
  readonly player: PlayerName;
  readonly seed: number | string;
}

const FRAME = 1 / 60;
const SECONDS_UNTIL_UNDECIDED = 30 * 60;

/** A whole game of a new player's, who has bought and found nothing yet. */
export function playGame(game: Game): Promise<GameRecord> {
  startAfresh(game.seed);
  return playNextGame(game);
}

/** The same for whoever has played before: only what the game's own reset clears is new. */
export async function playNextGame({ mode, player: name }: Omit<Game, 'seed'>): Promise<GameRecord> {
  const map = MapMgr.inst;
  map.reset();
  await setUp(map, MODES[mode]);
  const scene = new SceneStandIn(map);
  const recorder = new Recorder(map);
  const player = new Player(map, scriptOf(name, map, scene));
  map.startGame();
  while (!map.hasEnded && recorder.seconds < SECONDS_UNTIL_UNDECIDED) {
    step(FRAME);
    recorder.afterFrame(FRAME);
    player.update(FRAME);
    recorder.afterPlayer();
  }
  return recorder.finish();
}

/** All that the menus do. */
async function setUp(map: MapMgr, mode: Mode): Promise<void> {
  chooseMode(map, mode);
  setUpMap(map, await loadMap(drawMapPath() ?? ''));
  const special = hasSpecialSkill(map) && randArray(drawSpecialSkills());
  if (special) chooseSpecialSkill(special);
}
