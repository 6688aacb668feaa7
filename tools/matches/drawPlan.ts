import type { LineFaults, Span } from '../../server/Line';
import { SKIN_TYPE } from '../../src/foundation/define/Const';
import { MAX_ROLE_COUNT, MAX_ROLE_COUNT_COMMON } from '../../src/foundation/define/LogicDefine';
import { Cfg } from '../../src/foundation/tables/Cfg';
import type { LogicMgr } from '../../src/lockstep/LogicMgr';
import { RandEx } from '../../src/lockstep/tools/RandEx';
import { ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import type { Room, User } from '../../src/net/protocol/messages';
import { rowsOf } from '../../src/tables/rows';
import { createPlayer, type OnlinePlayerName } from '../players/online';
import type { MatchPlan } from './Match';
import type { OnlinePlayer, SeatPlan } from './Seat';

/** What a seed makes of a match: who plays, how well, on what kind of device and line, and what disturbs them. */

export const ROOM_TYPES = {
  coop: ROOM_TYPE.NORAMLE,
  ghost: ROOM_TYPE.DOUBLE,
  duel: ROOM_TYPE.SOLE,
  boss: ROOM_TYPE.BOSS,
} as const;
export type RoomName = keyof typeof ROOM_TYPES;
export const ROOM_NAMES = Object.keys(ROOM_TYPES) as RoomName[];

export interface DrawnPlan extends Omit<MatchPlan, 'map'> {
  /** Who plays each user, such as "steady", "computer" or "random ghost". */
  readonly players: readonly string[];
}

const PLAYERS: readonly OnlinePlayerName[] = ['steady', 'steady', 'steady', 'beginner', 'random'];
const DISPLAY_RATES = [24, 30, 60, 60, 90, 120];
/** Pauses, outages and leavers come within this time, which most matches outlast. */
const TROUBLE_MS = 6 * 60_000;
const HOSTILE_MINUTES = 10;
/** He stays after his own death, or the others would soon be rid of him. */
const VILLAIN = { staysOn: true, leavesAtMs: HOSTILE_MINUTES * 60_000 };
/** What the debug panel's buttons send. */
const DEBUG_COINS = 1_000_000;
const DEBUG_WAVES = 10;

/** The room types take turns. */
export function roomNameOf(seed: number): RoomName {
  return ROOM_NAMES[(seed + ROOM_NAMES.length - 1) % ROOM_NAMES.length] as RoomName;
}

/** With a hostile member, he spoils the match for so long and then leaves it, and the others know how to play. */
export function drawPlan(seed: number, isHostile = false): DrawnPlan {
  const dice = new Dice(seed);
  const type = ROOM_TYPES[roomNameOf(seed)];
  const roomid = dice.randInt(100_000, 999_999);
  const room: Room = { roomid, type, users: drawUsers(dice, type), debug: Number(dice.chance(0.3)) };
  const names = room.users.map(({ ai }) => (ai ? undefined : dice.pick(PLAYERS)));
  if (isHostile) return hostilePlan(dice, room);
  return {
    room,
    seats: names.flatMap((name, index) => (name ? [drawSeat(dice, index, name)] : [])),
    players: room.users.map(({ index, isMonster }) => `${names[index] ?? 'computer'}${isMonster ? ' ghost' : ''}`),
  };
}

function hostilePlan(dice: Dice, { roomid, type, users }: Room): DrawnPlan {
  const humans = users.filter(({ ai }) => !ai);
  const villain = humans.at(-1);
  const nameOf = (user: User): OnlinePlayerName => (user === villain ? 'hostile' : 'steady');
  return {
    room: { roomid, type, users },
    seats: humans.map((user) => {
      const seed = dice.getUint();
      const createSeat = (front: LogicMgr) => createPlayer(nameOf(user), front, seed);
      return { index: user.index, createPlayer: createSeat, line: { delayMs: 20 }, ...(user === villain && VILLAIN) };
    }),
    players: users.map((user) => `${user.ai ? 'computer' : nameOf(user)}${user.isMonster ? ' ghost' : ''}`),
  };
}

class Dice extends RandEx {
  chance(share: number): boolean {
    return this.getFloat() < share;
  }

  pick<T>(list: readonly T[]): T {
    return this.randArray(list) as T;
  }

  /** None, one or two stretches of time. */
  spans(longestMs: number): Span[] {
    return Array.from({ length: this.randInt(0, 2) }, () => {
      const from = this.randInt(0, TROUBLE_MS);
      return { from, until: from + this.randInt(100, longestMs) };
    });
  }
}

function drawUsers(dice: Dice, type: ROOM_TYPE): User[] {
  const hasGhost = type === ROOM_TYPE.DOUBLE;
  const count = type === ROOM_TYPE.SOLE ? 2 : dice.randInt(2, hasGhost ? MAX_ROLE_COUNT_COMMON + 1 : MAX_ROLE_COUNT);
  const seats = Array.from({ length: count }, (_, index) => index);
  const ghost = hasGhost ? dice.pick(seats) : undefined;
  const blue = dice.pick(seats);
  // It takes two clients to disagree.
  const sureHumans = dice.randCountArray(seats, 2);
  return seats.map((index) => ({
    userid: 1000 + index,
    openid: `player${index}`,
    nickName: `玩家${index + 1}`,
    index,
    owner: Number(index === 0),
    ai: Number(!sureHumans.includes(index) && dice.chance(0.4)),
    isMonster: Number(index === ghost),
    camp: Number(type === ROOM_TYPE.SOLE && index === blue),
    skin: drawSkin(dice, SKIN_TYPE.ROLE),
    monsterskin: drawSkin(dice, SKIN_TYPE.GHOST),
    ...drawPet(dice),
  }));
}

/** Few skins bring a skill, so they get half of the draws. */
function drawSkin(dice: Dice, type: SKIN_TYPE): number {
  const skins = rowsOf(Cfg.Skin).filter((skin) => skin.type === type);
  const skilled = skins.filter((skin) => skin.skill);
  return dice.pick(skilled.length && dice.chance(0.5) ? skilled : skins).order - 1;
}

function drawPet(dice: Dice): Pick<User, 'petid' | 'petlv'> {
  const pet = dice.pick(rowsOf(Cfg.Pet));
  return dice.chance(0.5) ? { petid: pet.id, petlv: dice.randInt(1, pet.lv_max) } : {};
}

function drawSeat(dice: Dice, index: number, name: OnlinePlayerName): SeatPlan {
  const seed = dice.getUint();
  const debugsAtFrame = dice.chance(0.7) ? dice.randInt(2000, 8000) : undefined;
  const skipsWaves = dice.chance(0.3);
  const watchesVideos = dice.chance(0.5);
  return {
    index,
    createPlayer(front) {
      const player = createPlayer(name, front, seed, { watchesVideos });
      return debugsAtFrame ? withDebugPanel(player, front, debugsAtFrame, skipsWaves) : player;
    },
    line: drawLine(dice),
    displayHz: dice.pick(DISPLAY_RATES),
    pauses: dice.spans(15_000),
    leavesAtMs: dice.chance(0.1) ? dice.randInt(0, TROUBLE_MS) : undefined,
  };
}

function drawLine(dice: Dice): LineFaults {
  return {
    delayMs: dice.pick([0, 20, 60, 250]),
    jitterMs: dice.pick([0, 0, 20, 150]),
    loss: dice.pick([0, 0, 0.01, 0.05]),
    repeats: dice.pick([0, 0, 0.02]),
    outages: dice.spans(20_000),
  };
}

/** The player tries the debug panel once. Whether anything comes of it is the relay's business. */
function withDebugPanel(player: OnlinePlayer, front: LogicMgr, frame: number, skipsWaves: boolean): OnlinePlayer {
  let hasTried = false;
  return {
    hear: (event, ...args) => player.hear(event, ...args),
    tick() {
      player.tick();
      if (hasTried || (front.realityCore?.frame ?? 0) < frame) return;
      hasTried = true;
      front.addCoin(DEBUG_COINS);
      if (skipsWaves) front.addLevel(DEBUG_WAVES);
    },
  };
}
