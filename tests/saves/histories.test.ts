import { expect, test } from 'vitest';
import { Value } from '../../src/foundation/save/DataDefine';
import { Device, type Network, type Page, World } from './World';

/** For a long run: `HISTORIES=1000 npm run unit -- tests/saves`. */
const HISTORIES = Number(process.env.HISTORIES ?? 24);
const FIRST = Number(process.env.FIRST ?? 1);

const HOUR = 3_600_000;
const PRICE = 20;
const GIFT = 30;
const PIECES_FOR_A_LEVEL = 2;
const NETWORKS: Network[] = ['good', 'good', 'good', 'lost', 'answers lost', 'requests late', 'answers late'];

/** Chance that can be repeated. */
class Dice {
  constructor(private state: number) {}

  below(count: number): number {
    this.state = (Math.imul(this.state ^ (this.state >>> 15), 0x2c1b3c6d) + 0x9e3779b9) | 0;
    const mixed = Math.imul(this.state ^ (this.state >>> 13), 0x297a2d39);
    return ((mixed ^ (mixed >>> 16)) >>> 0) % count;
  }

  isHit(percent: number): boolean {
    return this.below(100) < percent;
  }

  oneOf<T>(list: readonly T[]): T {
    return list[this.below(list.length)] as T;
  }
}

/** What Anna does, and what she must have in the end. Rich enough never to spend the same twice. */
class Life {
  private earned = 5000;
  private found = 200;
  private readonly skins = new Set([0]);
  private readonly gifts = new Set<number>();
  private readonly levels = new Map<number, number>();
  worn = 0;

  constructor(private readonly dice: Dice) {}

  begin(page: Page): void {
    page.earn(this.earned);
    page.data.setValue(Value.SKIN_PIECE, 1, this.found);
  }

  act(page: Page): void {
    const { data } = page;
    const { dice } = this;
    page.touch();
    switch (dice.below(7)) {
      case 0:
      case 1: {
        const coins = 1 + dice.below(50);
        this.earned += coins;
        return page.earn(coins);
      }
      case 2:
        this.found += 3;
        return data.setValue(Value.SKIN_PIECE, 1, (data.getValue(Value.SKIN_PIECE, 1) ?? 0) + 3);
      case 3: {
        const skin = 1 + dice.below(40);
        const owned = data.getValue(Value.SKINS);
        if (owned.includes(skin) || page.coins < PRICE) return;
        this.skins.add(skin);
        data.setValue(Value.SKINS, [...owned, skin]);
        return data.payOnce(`skin ${skin}`, () => page.earn(-PRICE));
      }
      case 4: {
        const gift = dice.below(20);
        const taken = data.getValue(Value.BATTLE_PASS, 'getGiftNormalIds') ?? [];
        if (taken.includes(gift)) return;
        this.gifts.add(gift);
        data.setValue(Value.BATTLE_PASS, 'getGiftNormalIds', [...taken, gift]);
        return data.payOnce(`gift ${gift}`, () => page.earn(GIFT));
      }
      case 5: {
        const skin = dice.below(5);
        const level = data.getValue(Value.SKIN_LEVEL, skin) ?? 0;
        const pieces = data.getValue(Value.SKIN_PIECE, 1) ?? 0;
        if (pieces < PIECES_FOR_A_LEVEL) return;
        this.levels.set(skin, Math.max(level + 1, this.levels.get(skin) ?? 0));
        data.setValue(Value.SKIN_LEVEL, skin, level + 1);
        const pay = (): void => data.setValue(Value.SKIN_PIECE, 1, pieces - PIECES_FOR_A_LEVEL);
        return data.payOnce(`skin ${skin} ${level}`, pay);
      }
      default:
        this.worn = dice.below(1000);
        data.setValue(Value.USE_SKIN, 'role', this.worn);
    }
  }

  get expected(): object {
    const levels = [...this.levels.values()].reduce((sum, level) => sum + level, 0);
    return {
      coins: this.earned - PRICE * (this.skins.size - 1) + GIFT * this.gifts.size,
      pieces: this.found - PIECES_FOR_A_LEVEL * levels,
      skins: sorted(this.skins),
      levels: Object.fromEntries([...this.levels].sort(([a], [b]) => a - b)),
    };
  }
}

const sorted = (numbers: Iterable<number>): number[] => [...numbers].sort((a, b) => a - b);

const stateOf = ({ data, coins }: Page): object => ({
  coins,
  pieces: data.getValue(Value.SKIN_PIECE, 1),
  skins: sorted(data.getValue(Value.SKINS)),
  levels: data.getValue(Value.SKIN_LEVEL),
  worn: data.getValue(Value.USE_SKIN, 'role'),
});

/** A few days of Anna's with bad lines, pages that end without a word, and browsers that die with an old store. */
async function live(seed: number): Promise<{ expected: object; found: object[] }> {
  const dice = new Dice(seed);
  const world = new World(dice.isHit(60));
  const devices = ['phone', 'tablet', 'laptop'].slice(0, 2 + dice.below(2)).map((name) => new Device(world, name));
  if (dice.isHit(30)) for (const device of devices) device.clockError = dice.oneOf([0, 0, HOUR, -HOUR, 48 * HOUR]);
  const life = new Life(dice);

  life.begin(await (devices[0] as Device).open());
  await world.seconds(70);
  devices[0]?.close();

  for (let sitting = 0, count = 4 + dice.below(10); sitting < count; sitting++) {
    const device = dice.oneOf(devices);
    // Sometimes she has left another one running.
    const isAlone = dice.isHit(70);
    if (isAlone) for (const other of devices) if (other !== device) other.close();
    world.network = dice.oneOf(NETWORKS);
    const page = device.page && dice.isHit(80) ? device.page : await device.open();
    const disk = new Map(device.store);
    for (let i = 0, acts = 1 + dice.below(6); i < acts; i++) {
      life.act(page);
      await world.seconds(dice.oneOf([2, 3, 20, 70]));
    }
    const end = dice.below(10);
    if (end < 4) device.close();
    else if (end < 6) device.close(true);
    else if (end === 6 && isAlone && world.isCounting && world.network === 'good' && page.isLoggedIn) {
      // The server has all of it, the disk nothing.
      page.turnAway();
      await world.arrive();
      device.die(disk);
    }
    if (dice.isHit(30)) await world.arrive();
    if (dice.isHit(50)) {
      for (const other of devices) other.close();
      world.now += dice.oneOf([1, 10, 24]) * HOUR;
    }
  }

  world.network = 'good';
  await world.arrive();
  for (const device of devices) device.close();
  const found: object[] = [];
  for (const device of [...devices, ...devices]) {
    world.now += HOUR;
    const page = await device.open();
    await world.seconds(70);
    found.push(stateOf(page));
    device.close();
    await world.arrive();
  }
  // With wrong clocks nobody can tell which of two choices was the later one.
  const worn = devices.some(({ clockError }) => clockError) ? expect.any(Number) : life.worn;
  return { expected: { ...life.expected, worn }, found: found.slice(devices.length) };
}

test('whatever happens to lines, pages and browsers, each device has in the end what was earned on all of them, once', async () => {
  for (let seed = FIRST; seed < FIRST + HISTORIES; seed++) {
    const { expected, found } = await live(seed);
    for (const state of found) expect(state, `history ${seed}`).toEqual(expected);
  }
}, 3_600_000);
