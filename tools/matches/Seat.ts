import type { PbfReader } from 'pbf';
import { readAction, readActionPack, readFrameInfo, readResponse, writeAction } from '../../generated/msg';
import { isDuring, Line, type LineFaults, type Span } from '../../server/Line';
import type { Relay } from '../../server/Relay';
import { FRAME_INTERVAL } from '../../src/foundation/define/LogicDefine';
import type { Events } from '../../src/foundation/events/EventMgr';
import { GameEvent } from '../../src/foundation/events/GameEvent';
import type { RoomLink } from '../../src/lockstep/above';
import type { Monster } from '../../src/lockstep/actors/monster/Monster';
import type { Role } from '../../src/lockstep/actors/role/Role';
import type { Client } from '../../src/lockstep/Client';
import { type Verdict, verdictOnGhostDead, verdictOnPlayerDead } from '../../src/lockstep/endRules';
import type { GameCore } from '../../src/lockstep/GameCore';
import { LogicMgr } from '../../src/lockstep/LogicMgr';
import { decode, encode, splitCmd } from '../../src/net/protocol/CmdPacket';
import { MSG } from '../../src/net/protocol/MsgDefine';
import type { Action, ActionPack } from '../../src/net/protocol/messages';

/** Somebody at a screen. They may read their core, but act only through their front's senders. */
export interface OnlinePlayer {
  /** Every event of their client. */
  hear<Key extends keyof Events>(event: Key, ...args: Events[Key]): void;
  /** Once for each displayed frame, after the core's steps. */
  tick(): void;
}

/** A screen on which somebody sees the match. It looks on, and nothing that it does may reach the match. */
export interface Onlooker {
  /** The match has been set up. */
  begin(seat: Seat): void;
  hear<Key extends keyof Events>(event: Key, ...args: Events[Key]): void;
  /** Once for each displayed frame, also while the match stands still. */
  frame(seconds: number): void;
  /** The member has left the match. */
  end(): void;
}

export interface SeatPlan {
  /** Of the room's users. */
  readonly index: number;
  readonly onlooker?: Onlooker;
  createPlayer(front: LogicMgr): OnlinePlayer;
  readonly line?: LineFaults;
  /** 60 unless said. */
  readonly displayHz?: number;
  /** The code word's dialog is open: the core stands still, and what the relay sends is lost on it. */
  readonly pauses?: readonly Span[];
  readonly leavesAtMs?: number;
  /** He sends on after his own match has ended, as long as another is there. */
  readonly staysOn?: boolean;
}

/** The core begins to step so long after the match has been set up. */
const START_DELAY_MS = 500;

/** One client of a match without a screen: its front, its line to the relay, and what the scene would do for it. */
export class Seat implements Client {
  readonly front = new LogicMgr(this);
  readonly link: RoomLink;
  /** Once its own end rule has spoken. */
  hasWon: Verdict;
  hasLeft = false;
  resyncs = 0;
  private readonly line: Line;
  private player: OnlinePlayer | undefined;
  private alarms: { readonly due: number; readonly run: () => void }[] = [];
  private now = 0;
  private nextDisplay = 0;

  constructor(
    readonly plan: SeatPlan,
    private readonly relay: Relay,
    seed: number,
  ) {
    const line = new Line(plan.line ?? {}, seed);
    this.line = line;
    this.link = {
      isSingle: false,
      isRoomConnectOK: () => line.isUp,
      sendAction: (action) => {
        const body = write(action);
        if (body) line.carry(() => relay.userAction(plan.index, read(readAction, body) as Action));
      },
      frameSync: (start) => {
        this.resyncs++;
        line.carry(() => relay.frameCheck(plan.index, start));
      },
      reset() {},
    };
  }

  get core(): GameCore {
    if (!this.front.realityCore) throw new Error('the match has not been set up');
    return this.front.realityCore;
  }

  /** Nothing keeps it from following the relay. */
  get shouldStep(): boolean {
    return this.core.isPlay && this.line.isUp;
  }

  /** When its match has been set up. `afterStep` runs after each step of the core. */
  sitDown(afterStep: (core: GameCore) => void): void {
    const { core, front } = this;
    let seen = core.frame;
    this.player = this.plan.createPlayer(front);
    front.renderTimer.frameUpdate(() => {
      if (core.frame !== seen) afterStep(core);
      seen = core.frame;
    });
    this.plan.onlooker?.begin(this);
  }

  fire<Key extends keyof Events>(event: Key, ...args: Events[Key]): void {
    if (event === GameEvent.GHOST_DEAD) this.judge(verdictOnGhostDead(this.core, args[0] as Monster));
    else if (event === GameEvent.PLAYER_DEAD) this.judge(verdictOnPlayerDead(this.core, args[0] as Role));
    this.player?.hear(event, ...args);
    // The match is not set up before he sits down.
    if (this.player) this.plan.onlooker?.hear(event, ...args);
  }

  after(seconds: number, run: () => void): void {
    this.alarms.push({ due: this.now + seconds * 1000, run });
  }

  receive(packet: Uint8Array): void {
    this.line.carry(() => {
      const { type, body } = splitCmd(packet);
      if (type === MSG.FRAME_INFO) this.front.frameInfo(read(readFrameInfo, body));
      else if (type === MSG.USER_ACTION) this.front.userAction(read(readActionPack, body) as ActionPack);
      else this.front.frameSync(read(readResponse, body) as ActionPack);
    });
  }

  update(now: number): void {
    const { plan, front } = this;
    this.now = now;
    this.core.isPlay = now >= START_DELAY_MS && !isDuring(plan.pauses, now);
    this.line.update(now);
    this.ringAlarms();
    const { displayHz = 60, onlooker } = plan;
    for (; this.nextDisplay <= now; this.nextDisplay += 1000 / displayHz) {
      front.update(FRAME_INTERVAL);
      if (front.isPlay) this.player?.tick();
      onlooker?.frame(1 / displayHz);
    }
    this.hasLeft = (this.hasWon !== undefined && !plan.staysOn) || now >= (plan.leavesAtMs ?? Number.POSITIVE_INFINITY);
    if (!this.hasLeft) return;
    this.relay.leave(plan.index);
    onlooker?.end();
  }

  private judge(verdict: Verdict): void {
    if (verdict === undefined) return;
    this.hasWon ??= verdict;
    this.core.isPlay = this.plan.staysOn === true;
  }

  private ringAlarms(): void {
    if (!this.alarms.length) return;
    const due = this.alarms.filter((alarm) => alarm.due <= this.now);
    this.alarms = this.alarms.filter((alarm) => alarm.due > this.now);
    for (const { run } of due) run();
  }
}

/** An altered client may send numbers that no message can hold. */
function write(action: Action): Uint8Array | undefined {
  try {
    return encode(writeAction, action);
  } catch {
    return undefined;
  }
}

/** Nothing on these lines changes a message. */
function read<Message>(reader: (pbf: PbfReader, end?: number) => Message, body: Uint8Array): Message {
  const message = decode(reader, body);
  if (!message) throw new Error('a message is damaged');
  return message;
}
