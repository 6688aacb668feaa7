import { EventMgr } from '../../src/foundation/events/EventMgr';
import { Evt } from '../../src/foundation/events/Evt';
import { randArray } from '../../src/foundation/utils/picks';
import type { Screen } from '../../src/game_scene/roomView';
import { MapMgr } from '../../src/offline/map/MapMgr';
import { chooseMode, MODES, type Mode, type ModeName } from '../../src/offline/namedModes';
import { chooseSpecialSkill, drawSpecialSkills, hasSpecialSkill } from '../../src/offline/orders/choices';
import { drawMapPath, setUpMap } from '../../src/offline/orders/start';
import { loadMap, startAfresh, step } from '../headless/headless';
import { SceneStandIn } from '../headless/SceneStandIn';
import type { PlayerName } from '../players/names';
import { Player } from '../players/Player';
import { scriptOf } from '../players/scripts';
import { choosePath } from './everyHouse';
import { type GameRecord, Recorder } from './GameRecord';

export interface Game {
  readonly mode: ModeName;
  readonly player: PlayerName;
  readonly seed: number | string;
  /** The id of its map. Otherwise the mode draws one. */
  readonly house?: number;
  /** Where the player looks for ghosts. */
  readonly screen?: Screen;
}

const FRAME = 1 / 60;
/** These players have found nothing yet. Once found, red ghosts grow wild in the same game, and the snow stops for good. */
const FINDS_THAT_CHANGE_RULES = [Evt.TWIN_FLOWER, Evt.SHOW_SNOW_ACTION];
const SECONDS_UNTIL_UNDECIDED = 30 * 60;

/** A whole game of a new player's, who has bought and found nothing yet. */
export function playGame(game: Game): Promise<GameRecord> {
  startAfresh(game.seed);
  return playNextGame(game);
}

/** A game of somebody who has played before: only what the game's own reset clears is new. */
export async function playNextGame({ mode, player: name, house, screen }: Omit<Game, 'seed'>): Promise<GameRecord> {
  const map = MapMgr.inst;
  map.reset();
  const path = await setUp(map, MODES[mode], house);
  const scene = new SceneStandIn(map);
  const recorder = new Recorder(map, path.replace('map/', ''), screen);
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

/** All that the menus do. Gives the path of the map. */
async function setUp(map: MapMgr, mode: Mode, house: number | undefined): Promise<string> {
  chooseMode(map, mode);
  const path = choosePath(drawMapPath(), house);
  setUpMap(map, await loadMap(path));
  for (const find of FINDS_THAT_CHANGE_RULES) EventMgr.inst.removeByEvent(find);
  const special = hasSpecialSkill(map) && randArray(drawSpecialSkills());
  if (special) chooseSpecialSkill(special);
  return path;
}
