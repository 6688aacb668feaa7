/*
 * Sends orders for either side of the match, with arguments that are mostly sensible and sometimes
 * absurd. Unless a sleeper makes an honest purchase, a tap builds a list of closures and runs one
 * of them. The arguments are drawn inside the closure, so only the chosen order spends random
 * numbers on them. Numbers pass through `numberOf` and places through `cellOf`, which swap in
 * nonsense now and then. Pace, bedtime and temper are drawn once at the start and stay fixed.
 */
import { AIRoleSkillInfo, GhostSkillList, VELOCITY } from '../../../src/foundation/define/GameDefine';
import { GAME_HARD_VOTES } from '../../../src/foundation/define/LogicDefine';
import { type Cell, cellAt } from '../../../src/foundation/grid/Cell';
import type { Monster } from '../../../src/lockstep/actors/monster/Monster';
import type { Role } from '../../../src/lockstep/actors/role/Role';
import type { GameCore } from '../../../src/lockstep/GameCore';
import type { SingleSkillRow } from '../../../src/lockstep/MatchTables';
import type { Senders } from '../../../src/lockstep/Senders';
import type { RandEx } from '../../../src/lockstep/tools/RandEx';
import { CAREFUL, Haunting, RASH } from './Haunting';
import type { Script } from './Player';
import { isAffordable, purchases } from './purchases';

type Tap = () => void;

/** One in so many: of the players who never go to bed, of the arguments that are nonsense, of the taps meant for the other side. */
const SLEEPLESS = 12;
const NONSENSE = 8;
const WRONG_SIDE = 10;
const LONGEST_DAWDLE_SECONDS = 8;
/**
 * Among them are both ends of the signed 32-bit range, the first number beyond 16 bits, and a
 * fraction.
 */
const NONSENSE_NUMBERS = [0, -1, 1, 7, 99, 101, 65_536, 2 ** 31 - 1, -(2 ** 31), 0.5];
const ROLE_SKILLS = Object.keys(AIRoleSkillInfo).map(Number);

/** A stranger with a client of his own: he sends whatever can be sent, asks no purse and waits for no cooldown. */
export class Random implements Script {
  readonly secondsBetweenTaps: number;
  readonly secondsBeforeBed: number;
  readonly haunting: Haunting;

  constructor(
    private readonly front: Senders,
    private readonly rand: RandEx,
  ) {
    // Gives 0.5, 1, 1.5 or 2 seconds.
    this.secondsBetweenTaps = rand.randInt(1, 4) / 2;
    // Match time never reaches infinity, so a sleepless player isn't led to a bed, though a random
    // `setRoleInBed` can still be sent for him.
    this.secondsBeforeBed = this.oneIn(SLEEPLESS) ? Number.POSITIVE_INFINITY : rand.randInt(0, LONGEST_DAWDLE_SECONDS);
    this.haunting = new Haunting(this.oneIn(2) ? CAREFUL : RASH, rand);
  }

  chooseCard(cards: readonly SingleSkillRow[]): SingleSkillRow | undefined {
    return this.rand.randArray(cards);
  }

  tapAsSleeper(mine: Role): void {
    const { core, room } = mine;
    // Half of his taps are honest purchases, or he would never see the later waves.
    const purchase = this.oneIn(2) && this.rand.randArray(purchases(mine).filter((each) => isAffordable(mine, each)));
    // A lost toss gives false and a lack of affordable purchases undefined; both fall through to
    // the random orders.
    if (purchase) return purchase.buy(this.front);
    // Without a room there are no cells of his own to aim at, so the doors and beds of the whole
    // map serve as places.
    const places = room
      ? [...room.cells, ...room.doors, ...room.beds]
      : [...core.config.arrDoors, ...core.config.arrBeds];
    const taps = this.oneIn(WRONG_SIDE) ? this.ghostTaps() : this.sleeperTaps(core, places, mine.npcSkillId);
    this.rand.randArray([...taps, ...this.commonTaps(core)])?.();
  }

  tapAsGhost({ core }: Monster): void {
    const taps = this.oneIn(WRONG_SIDE) ? this.sleeperTaps(core, core.config.arrDoors, 0) : this.ghostTaps();
    this.rand.randArray([...taps, ...this.commonTaps(core)])?.();
  }

  private sleeperTaps({ tables, config }: GameCore, places: readonly Cell[], potion: number): Tap[] {
    const { front } = this;
    // A function and not a cell, so that the order picks its place when it runs.
    const place = (): Cell => this.cellOf(places);
    return [
      () => front.setRoleVelocity(this.speed(), this.speed()),
      () => front.setRoleInBed(this.cellOf(config.arrBeds)),
      () => front.addBuilding(this.idOf(tables.buildings.filter(({ level }) => level === 1)), place()),
      () => front.upgradeBuilding(place()),
      () => front.upgradeBuildingFree(place()),
      () => front.destroyBuilding(place()),
      () => front.UnlockCell(this.cellOf(config.unlocks)),
      () => front.expandCell(place()),
      () => front.useSkill(this.numberOf(ROLE_SKILLS)),
      () => front.useSingleSkill(this.idOf(tables.singleSkills)),
      () => front.useSpecialSkill(this.idOf(tables.specialSkills)),
      () => front.selNPCSkill(this.idOf(tables.potions)),
      () => front.useNPCSkill(this.numberOf([potion])),
      () => front.useKuiLuoXiaoZi(),
      () => front.selHard(this.numberOf(GAME_HARD_VOTES)),
      () => front.usePvpSkill(this.idOf(tables.rogueSkills)),
      () => front.addPvpMonster(),
    ];
  }

  private ghostTaps(): Tap[] {
    const { front } = this;
    return [
      () => front.setMonsterVelocity(this.speed(), this.speed()),
      () => front.checkMonsterLevel(),
      () => front.unlockMonsterSkill(this.numberOf(GhostSkillList)),
      () => front.useMonsterSkill(this.numberOf(GhostSkillList)),
    ];
  }

  private commonTaps({ tables, config }: GameCore): Tap[] {
    const { front, rand } = this;
    return [
      () => front.dealDoor(this.cellOf(config.arrDoors), this.oneIn(2)),
      () => front.useSkillPublic(this.idOf(tables.publicSkills)),
      () => front.resetSkillPublicCD(this.idOf(tables.publicSkills)),
      () => front.addLevel(this.numberOf([1, 5])),
      () => front.addCoin(this.numberOf([10 ** rand.randInt(1, 5)])),
    ];
  }

  private speed(): number {
    // The list of one gives a speed the same one-in-eight chance of nonsense as the other numbers.
    return this.numberOf([this.rand.randInt(-VELOCITY, VELOCITY)]);
  }

  private cellOf(sensible: readonly Cell[]): Cell {
    // `undefined` comes from the nonsense toss or from an empty list, and either way a made-up
    // cell takes its place.
    const cell = this.oneIn(NONSENSE) ? undefined : this.rand.randArray(sensible);
    // Runs from -2 to 50, but `numberOf` tosses again for each coordinate, so one in eight of
    // these is a nonsense number instead.
    const anywhere = (): number => this.numberOf([this.rand.randInt(-2, 50)]);
    return cell ?? cellAt(anywhere(), anywhere());
  }

  private idOf(rows: readonly { readonly id: number }[]): number {
    return this.numberOf(rows.map(({ id }) => id));
  }

  /**
   * An empty list yields 0, so callers may pass filtered rows without checking that some are left.
   */
  private numberOf(sensible: readonly number[]): number {
    return this.rand.randArray(this.oneIn(NONSENSE) ? NONSENSE_NUMBERS : sensible) ?? 0;
  }

  private oneIn(count: number): boolean {
    return this.rand.randInt(1, count) === 1;
  }
}
