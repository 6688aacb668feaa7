import { relayed } from '../../server/packets';
import { Relay } from '../../server/Relay';
import type { GameCore } from '../../src/lockstep/GameCore';
import type { OnlineMapFile } from '../../src/lockstep/OnlineMapFile';
import { setUpMatch } from '../../src/net/matchStart';
import type { Room } from '../../src/net/protocol/messages';
import { Difference, Referee } from './Referee';
import type { MatchRecord } from './replay';
import { Seat, type SeatPlan } from './Seat';

export interface MatchPlan {
  readonly room: Room;
  readonly map: OnlineMapFile;
  /** One for each user who has a client; the computer's have none. */
  readonly seats: readonly SeatPlan[];
  /** After each step of each core, before it is compared. */
  afterStep?(seat: Seat): void;
}

const TICK_MS = 8;
const LONGEST_MATCH_MS = 40 * 60_000;
/** A client that should be stepping and hasn't for so long is stuck. */
const STUCK_MS = 60_000;

/** A whole match in one process: a core for each player, joined by a relay. It has its own time, as fast as it can go. */
export class Match {
  readonly relay: Relay;
  readonly seats: readonly Seat[];
  now = 0;
  private readonly lastStepAt = new Map<Seat, number>();

  constructor(
    private readonly plan: MatchPlan,
    readonly referee = new Referee(),
  ) {
    const { room, map } = plan;
    this.relay = new Relay({
      members: plan.seats.map(({ index }) => index),
      isDebug: room.debug === 1,
      send: (members, message) => {
        const packet = relayed(message);
        for (const seat of this.seats) if (members.includes(seat.plan.index)) seat.receive(packet);
      },
    });
    this.seats = plan.seats.map((seat) => new Seat(seat, this.relay, room.roomid * room.users.length + seat.index));
    for (const seat of this.seats) {
      setUpMatch(seat.front, room, map, room.users[seat.plan.index]?.userid ?? 0);
      seat.sitDown((core: GameCore) => {
        this.lastStepAt.set(seat, this.now);
        plan.afterStep?.(seat);
        referee.check(core);
      });
    }
  }

  get isOver(): boolean {
    return this.seats.every((seat) => seat.hasLeft || seat.plan.staysOn);
  }

  /** The core that has come farthest. */
  get foremost(): GameCore {
    return this.seats.map(({ core }) => core).reduce((best, core) => (core.frame > best.frame ? core : best));
  }

  /** What has been played so far. */
  get record(): MatchRecord {
    const { room, map } = this.plan;
    const { tables, filterAI, isDebug, frame } = this.foremost;
    return {
      setup: { seed: room.roomid, map, tables, filterAI, isDebug },
      room,
      actions: this.relay.actions,
      frames: frame,
    };
  }

  /** Until everybody has left, or for so many seconds. Throws what went wrong. */
  play(seconds = Number.POSITIVE_INFINITY): this {
    const end = this.now + seconds * 1000;
    while (!this.isOver && this.now < end) this.tick();
    return this;
  }

  private tick(): void {
    this.now += TICK_MS;
    this.relay.update(this.now);
    for (const seat of this.seats) {
      if (seat.hasLeft) continue;
      seat.update(this.now);
      if (!seat.shouldStep) this.lastStepAt.set(seat, this.now);
      if (this.now - (this.lastStepAt.get(seat) ?? 0) > STUCK_MS) {
        throw new Error(`frame ${seat.core.frame}: user ${seat.plan.index} is stuck`);
      }
    }
    if (this.now > LONGEST_MATCH_MS) throw new Error(`frame ${this.relay.frame}: the match has no end`);
  }
}

/** Plays a match to its end. If its cores part, it is played again to find the frame and the field. */
export function playMatch(plan: MatchPlan, seconds?: number): { readonly match: Match; readonly fault?: Error } {
  const match = new Match(plan);
  const fault = faultOf(match, seconds);
  if (!(fault instanceof Difference)) return { match, fault };
  return { match, fault: faultOf(new Match(plan, new Referee(fault.frame)), seconds) ?? fault };
}

function faultOf(match: Match, seconds: number | undefined): Error | undefined {
  try {
    match.play(seconds);
    return undefined;
  } catch (error) {
    return error instanceof Error ? error : new Error(String(error));
  }
}
