import { GameModeType } from '../../src/foundation/define/GameDefine';
import { EventMgr, type Events } from '../../src/foundation/events/EventMgr';
import { type Cell, cellAt } from '../../src/foundation/grid/Cell';
import type { BuildingBase } from '../../src/offline/actors/buildings/BuildingBase';
import type { Ghost } from '../../src/offline/actors/ghosts/Ghost';
import type { AIRole } from '../../src/offline/actors/roles/AIRole';
import type { Role } from '../../src/offline/actors/roles/Role';
import type { GhostSpawnRequest } from '../../src/offline/map/Ghosts';
import { MapMgr } from '../../src/offline/map/MapMgr';
import { setUpMap } from '../../src/offline/orders/start';
import { SelectMapMgr } from '../../src/tables/SelectMapMgr';
import { offlineMapFile } from '../../tools/content/maps/convertMap';
import { drawnMap, type Legend } from '../../tools/content/maps/drawnMap';
import { Plan } from '../../tools/content/maps/Plan';
import { loadTables, startAfresh, step } from '../../tools/headless/headless';
import { SceneStandIn } from '../../tools/headless/SceneStandIn';
import type { Screens } from '../../tools/headless/Screens';

await loadTables();

export interface Setting {
  readonly mode?: GameModeType;
  readonly legend?: Legend;
  readonly seed?: number;
  /** The row of "map_manager", for the boss map and the one without flight. */
  readonly mapRow?: number;
  /** Runs when the mode is set and nothing else is: for skins, pets, snow and small rooms. */
  arrange?(map: MapMgr): void;
}

const FRAME = 1 / 60;
/** The tests' own, so that they hold however the countdown is tuned. */
const SECONDS_TO_FIRST_GHOST = 30;

/** A started game on a drawn map (see `drawnMap`), with the real tables. The computer's sleepers go to bed by themselves. */
export function play(drawing: string, setting: Setting = {}): TestGame {
  return playNext(startAfresh(setting.seed ?? 1), drawing, setting);
}

/** The game after one that the test has reset. Record, timers, listeners and chance go on as they are. */
export function playNext(
  screens: Screens,
  drawing: string,
  { mode = GameModeType.SINGLE, legend, mapRow, arrange }: Setting = {},
): TestGame {
  const game = new TestGame(drawing, screens);
  const { map } = game;
  SelectMapMgr.inst.setSelectMapId(mapRow);
  SelectMapMgr.inst.setMapSnow(false);
  SelectMapMgr.inst.setSmallRoom(false);
  map.setGameMode(mode);
  map.setMySkin(0);
  arrange?.(map);
  if (!map.isHunting && !map.isGhostKingMode) map.ghostStartTime = SECONDS_TO_FIRST_GHOST;
  map.randUser();
  map.randGhost();
  setUpMap(map, offlineMapFile(new Plan(drawnMap(drawing, legend))));
  map.startGame();
  return game;
}

export class TestGame {
  readonly map = MapMgr.inst;
  readonly scene = new SceneStandIn(this.map);
  private readonly lines: string[];

  constructor(
    drawing: string,
    readonly screens: Screens,
  ) {
    this.lines = drawing.trim().split(/\s+/);
  }

  get mine(): Role {
    return there(this.map.mine, "the player's sleeper");
  }

  /** The oldest one. */
  get ghost(): Ghost {
    return there(this.map.ghostList[0], 'a ghost');
  }

  /** Where a sign stands in the drawing, in the order of reading. */
  cells(sign: string): Cell[] {
    return this.lines.flatMap((line, y) => [...line].flatMap((each, x) => (each === sign ? [cellAt(x, y)] : [])));
  }

  cell(sign: string, nth = 0): Cell {
    return there(this.cells(sign)[nth], `the sign ${sign}`);
  }

  building(sign: string, nth = 0): BuildingBase {
    const { x, y } = this.cell(sign, nth);
    return there(this.map.getBuilding(x, y), `a building on ${sign}`);
  }

  sleep(bed = this.building('b'), role: AIRole = this.mine): this {
    this.map.beds.putToBed(role, bed);
    return this;
  }

  /** For free. */
  build(id: number, cell = this.cell('_'), role: AIRole = this.mine): BuildingBase {
    return there(this.map.addBuilding(role.roleIndex, id, cell), `the building ${id}`);
  }

  /** At once, past the queue. */
  spawn(request: GhostSpawnRequest = {}): Ghost {
    this.map.ghosts.newGhost(request);
    return there(this.map.ghostList.at(-1), 'the new ghost');
  }

  seconds(seconds: number): this {
    for (let frame = 0; frame < Math.round(seconds / FRAME); frame++) step(FRAME);
    return this;
  }

  /** Fills with what the event carries, from now on. */
  heard<Key extends keyof Events>(key: Key): Events[Key][] {
    const calls: Events[Key][] = [];
    EventMgr.inst.on(key, (...args) => calls.push(args));
    return calls;
  }
}

function there<T>(thing: T | undefined, what: string): T {
  if (thing === undefined) throw new Error(`${what} is missing`);
  return thing;
}
