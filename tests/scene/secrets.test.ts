import { expect, test } from 'vitest';
import { BUILD, GRID_OUT_CELLS } from '../../src/foundation/define/GameDefine';
import { type Cell, cellAt, isSameCell } from '../../src/foundation/grid/Cell';
import type { BuildingBase } from '../../src/offline/actors/buildings/BuildingBase';
import type { AIRole } from '../../src/offline/actors/roles/AIRole';
import type { Role } from '../../src/offline/actors/roles/Role';
import { useMenuTests } from '../menus/menu';
import { OutOfLuck, type Seeker, seeker } from '../support/seeker';

useMenuTests();

/** The orders belong to the program that runs now. */
const tools = async () => ({
  ...(await import('../../src/offline/orders/building')),
  getUp: (await import('../../src/offline/orders/bed')).getUp,
  ...(await import('../../src/offline/orders/cells')),
  ...(await import('../../src/offline/orders/skills')),
  ...(await import('../../tools/players/purchases')),
  ...(await import('../../tools/players/Plan')),
  ...(await import('../../tools/players/beds')),
  ...(await import('../../src/offline/orders/walking')),
  ...(await import('../../src/tables/PetMgr')),
});
type Hands = Seeker & Awaited<ReturnType<typeof tools>>;

interface Secret {
  readonly name: string;
  /** The id that the screen of a find shows, or how else it is told. */
  readonly found: number | ((hands: Hands) => boolean);
  readonly game: readonly [mode: string, variant?: number];
  /** A lucky one. When the tables change, the next ones are tried. */
  readonly seed?: number;
  prepare?(hands: Hands): void;
  seek(hands: Hands): Promise<unknown>;
}

const MOST_GAMES = 30;
/** The one who is looking for the sleeper of the hidden ending. */
const FATED_GHOST = 13;
const SECONDS_OF_INVESTING = 330;
const [ATTIC, LODGE, CELLAR] = [1, 2, 3];

const block = (x: number, y: number, width: number, height = width): Cell[] =>
  Array.from({ length: width * height }, (_, i) => cellAt(x + (i % width), y + Math.floor(i / width)));

/** From the top of the map down, and from left to right. */
const beds = ({ map }: Hands): BuildingBase[] =>
  map
    .getBuildingAll()
    .filter(({ group_id }) => group_id === BUILD.BED)
    .sort((a, b) => a.y - b.y || a.x - b.x);

async function sleepIn(hands: Hands, place: number): Promise<BuildingBase> {
  const bed = beds(hands).at(place) as BuildingBase;
  await hands.sleepIn(bed);
  return bed;
}

/** He follows a roommate to a double bed, and has to be there before the one who was meant for its other half. */
async function sleepBeside(hands: Hands, isWanted: (role: AIRole) => boolean): Promise<AIRole> {
  const { map } = hands;
  const bedOf = (role: AIRole) =>
    beds(hands).find((bed) => isSameCell(bed, map.cellOf(role.pathPoints.at(-1) ?? role)));
  await playFor(hands, 0.1);
  const roommate = map.players.find((role) => !role.isUser && isWanted(role) && bedOf(role)?.partner);
  const half = roommate && bedOf(roommate)?.partner;
  if (!half) throw new OutOfLuck();
  await hands.sleepIn(half);
  return roommate;
}

function hasPlaymate({ map }: Hands): boolean {
  return [...map.eggTies._eggPetCells].some(({ petIds }) => petIds.some((index) => index === map.mine?.pet?.index));
}

const playFor = (hands: Hands, seconds: number) => hands.playUntil(() => hands.map.getGameTime() >= seconds);

async function playToTheEnd(hands: Hands): Promise<void> {
  await hands.playUntil(() => hands.map.hasEnded || !hands.map.hasStarted);
  await hands.watchEnding();
}

const SECRETS: readonly Secret[] = [
  {
    name: 'skin 22, for five vending machines sold',
    found: 22,
    game: ['single', ATTIC],
    async seek(hands) {
      await sleepIn(hands, 0);
      const cell = hands.freeCells(hands.map)[0] as Cell;
      for (let sold = 0; sold < 5; sold++) {
        await hands.buildAll(BUILD.GAME_MACHINE, [cell]);
        hands.sell(hands.map, hands.map.getBuilding(cell.x, cell.y) as BuildingBase);
      }
    },
  },
  {
    name: 'skin 23, six waves after the ghost of the small room',
    found: 23,
    seed: 4,
    game: ['single', CELLAR],
    async seek(hands) {
      const { map, mine } = hands;
      await hands.playUntil(() => !hands.isSmallRoomClosed(map));
      const isInside = ({ state }: { state?: unknown }): boolean => Boolean(state);
      const cells = hands.ownCells(map).filter(isInside).slice(0, 3);
      const weakest = () =>
        mine()
          .getBuildings(BUILD.CANNON)
          .toSorted((a, b) => a.level - b.level);
      await hands.buildAll(BUILD.CANNON, cells, () => weakest().slice(0, Math.max(0, weakest().length - 5)));
      await hands.playUntil(() => hands.shown.includes(23));
    },
  },
  { name: 'skin 24, at the end of the second dream', found: 24, game: ['dream2'], seek: playToTheEnd },
  {
    name: 'skin 103, for nine equal buildings in the egg mode',
    found: 103,
    game: ['egg'],
    async seek(hands) {
      const bed = await sleepIn(hands, -1);
      const stored = hands.ownBuildings(hands.mine(), BUILD.CANNON).filter(({ y }) => y > bed.y);
      const level = Math.max(...stored.map((cannon) => cannon.level));
      const lagging = () => stored.find((cannon) => cannon.level < level);
      await hands.playUntil(
        () => !lagging(),
        () => hands.upgrade(hands.map, lagging() as BuildingBase),
      );
    },
  },
  {
    name: 'skin 108, for ten piles of snow',
    found: 108,
    game: ['single', LODGE],
    async seek(hands) {
      const bed = await sleepIn(hands, 0);
      await playFor(hands, 120);
      const piles = () => hands.map.getBuildingAll().filter(({ group_id }) => group_id === BUILD.SNOW);
      const inTheWay = () => hands.ownBuildings(hands.mine()).filter((each) => !each.isFixture && each.y <= bed.y + 2);
      await hands.buildAll(BUILD.ICEBOX, block(bed.x + 2, bed.y + 1, 2), inTheWay);
      hands.getUp(hands.map);
      for (const pile of piles()) await hands.walkTo(pile, () => pile.isKilled);
    },
  },
  {
    name: 'skin 109, in the net between four traps',
    found: 109,
    game: ['single', LODGE],
    prepare: (hands) => hands.wear(10),
    async seek(hands) {
      const { map, mine } = hands;
      const bed = await sleepIn(hands, 0);
      await playFor(hands, 150);
      const middle = cellAt(bed.x, bed.y + 1);
      const corners = [-1, 1].flatMap((dx) => [-1, 1].map((dy) => cellAt(middle.x + dx, middle.y + dy)));
      const clutter = () =>
        hands.ownBuildings(mine()).filter((each) => each.group_id === BUILD.TRAP || isSameCell(each, middle));
      await hands.buildAll(BUILD.TRAP, corners, clutter);
      hands.getUp(map);
      await hands.walkTo(middle, () => isSameCell(map.cellOf(mine()), middle));
      await hands.waitFor(() => hands.shown.includes(109), undefined, 12);
    },
  },
  { name: 'skin 110, for the first dream won', found: 110, game: ['dream'], seek: playToTheEnd },
  {
    name: 'look 202, for eight cannons around the bed',
    found: 202,
    game: ['single', LODGE],
    async seek(hands) {
      const bed = await sleepIn(hands, -1);
      const ring = GRID_OUT_CELLS.map(({ x, y }) => cellAt(bed.x + x, bed.y + y));
      // The cannon at the door counts towards the limit.
      await hands.buildAll(BUILD.CANNON, ring, () => hands.mine().getBuildings(BUILD.CANNON));
    },
  },
  {
    name: 'look 402, for a long dance without a bed',
    found: 402,
    game: ['dance'],
    async seek(hands) {
      const { map, mine } = hands;
      // He hides in a room, and shuts its door.
      const bed = hands.chooseBed(mine(), undefined) as BuildingBase;
      await hands.walkTo(bed, () => map.board.contactBed(mine())?.room === bed.room);
      const doorway = bed.room.doors[0] as Cell;
      const inside = bed.room.cells[0] as Cell;
      await hands.walkTo(inside, () => isSameCell(map.cellOf(mine()), inside));
      hands.toggleDoor(map, map.getBuilding(doorway.x, doorway.y) as BuildingBase);
      await hands.waitFor(() => hands.shown.includes(402), undefined, 200);
    },
  },
  {
    name: 'look 602, for three blocks of money boxes',
    found: 602,
    seed: 4,
    game: ['single', CELLAR],
    async seek(hands) {
      const bed = await sleepIn(hands, 0);
      const cells = block(bed.x - 4, bed.y + 1, 9, 3);
      if (!cells.every((cell) => hands.useOf(hands.map, cell) === 'build')) throw new OutOfLuck();
      await playFor(hands, 240);
      await hands.buildAll(BUILD.MINERAL, cells);
    },
  },
  {
    name: 'the hidden ending, behind a door and in a bed of level 10',
    found: (hands) => hands.endings.includes('hiddenEnding'),
    game: ['double'],
    prepare: (hands) => hands.wear(8),
    async seek(hands) {
      const { map } = hands;
      if (map.ghostList[0]?.skin !== FATED_GHOST) throw new OutOfLuck();
      const isReady = (mine: Role): boolean =>
        [BUILD.BED, BUILD.DOOR].every((group) => hands.ownBuildings(mine, group).some(({ level }) => level >= 10));
      // No cannons: the ghost has to live. Once both are good enough, he lets it in.
      const spent = { income: 0, door: 0, weapons: 0 };
      await hands.playUntil(
        () => map.hasEnded || !map.hasStarted,
        (mine) => {
          if (
            isReady(mine) ||
            hands.ownBuildings(mine, BUILD.DOOR).some((door) => door.hp < door.maxHP / 2 && hands.repair(map))
          )
            return;
          const fixture = hands
            .ownBuildings(mine)
            .find((each) => each.isFixture && each.level < 10 && each.canUpgrade(mine));
          if (fixture) hands.upgrade(map, fixture);
          else if (map.getGameTime() < SECONDS_OF_INVESTING)
            new hands.Plan(hands.householdOf(mine)).next({ income: 1, door: 0, weapons: 0 }, spent)?.buy();
        },
      );
    },
  },
  {
    name: 'the scene of a couple in a double bed',
    found: ({ map }) => [...map.eggTies._eggRoleCells].some(({ ids }) => ids.includes(map.myIndex)),
    game: ['double'],
    seed: 31,
    prepare: (hands) => hands.wear(10),
    async seek(hands) {
      const darling = await sleepBeside(hands, (role) => role.skinIndex === 9);
      await hands.waitFor(() => darling.isSleep, undefined, 20);
    },
  },
  {
    name: 'the scene of two pets below a double bed',
    found: hasPlaymate,
    game: ['double'],
    prepare({ PetMgr }) {
      const [pet = 0] = PetMgr.inst.getShowList();
      PetMgr.inst.addUnlockById(pet);
      PetMgr.inst.useSkin(pet);
    },
    async seek(hands) {
      await sleepBeside(hands, (role) => role.pet !== undefined);
      await hands.waitFor(() => hasPlaymate(hands), undefined, 60);
    },
  },
];

test.for(SECRETS)('$name can be found', { timeout: 240_000 }, async ({ found, game, seed = 1, prepare, seek }) => {
  const hands: Hands = { ...(await seeker()), ...(await tools()) };
  const isFound = (): boolean => (typeof found === 'number' ? hands.shown.includes(found) : found(hands));
  prepare?.(hands);
  for (let n = 0; n < MOST_GAMES && !isFound(); n++) {
    await hands.start(seed + n, ...game);
    expect(isFound()).toBe(false);
    await seek(hands).catch((error) => {
      if (!(error instanceof OutOfLuck)) throw error;
    });
  }
  expect(isFound()).toBe(true);
});
