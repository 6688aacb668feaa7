import { FRAME_INTERVAL, GAME_HARD_VOTES, SECOUND } from '../src/foundation/define/LogicDefine';
import { ACTION } from '../src/net/protocol/MsgDefine';
import { type Action, type ActionPack, type FrameInfo, NO_PAYLOAD } from '../src/net/protocol/messages';
import { isInt32, isWellFormed } from '../src/net/protocol/wellFormed';
import { Allowance } from './Allowance';
import { LIMITS, type Limits } from './limits';

export type RelayMessage =
  | { readonly type: 'USER_ACTION' | 'FRAME_CHECK'; readonly body: ActionPack }
  | { readonly type: 'FRAME_INFO'; readonly body: FrameInfo };

export interface RelayOptions {
  /** The indexes of the users who are there at the start. */
  readonly members: readonly number[];
  /** The debug panel's actions pass. */
  readonly isDebug?: boolean;
  readonly limits?: Limits;
  send(members: readonly number[], message: RelayMessage): void;
}

/** An altered client could keep everybody busy, so each may only send so much. */
interface Member {
  readonly actions: Allowance;
  /** What came too fast, as a line does that was stuck for a while: it waits here for its turn. */
  readonly held: Action[];
  /** Counts what a member is sent, not how often he asks: on a bad line he often misses a little. */
  readonly answers: Allowance;
}

const FRAMES_PER_SECOND = SECOUND / FRAME_INTERVAL;
const FRAMES_PER_ANNOUNCEMENT = 2;
/** Clients stamp their actions 20 frames ahead at most. Farther ahead, a whole minute's actions could meet in one frame. */
const MOST_FRAMES_AHEAD = 32;
const MOST_HELD = 100;
/** In actions. */
const COST_OF_ANSWER = 20;
const MOVEMENTS: readonly ACTION[] = [ACTION.MOVE, ACTION.MONSTER_MOVE];

/**
 * One match's side of the room server: it puts all players' actions into one order and tells everybody how far they may
 * step. It knows no socket, no clock and no rule of the game.
 */
export class Relay {
  /**
   * Clients may have stepped every frame below this one, so no action may be given an earlier frame. It is never 0, by
   * which a client would take the match for one that hasn't started.
   */
  frame = 1;
  readonly actions: Action[] = [];
  /** How many of them everybody has been told. */
  private told = 0;
  private readonly members: Map<number, Member>;

  constructor(private readonly options: RelayOptions) {
    const { ACTIONS, ANSWERS } = options.limits ?? LIMITS;
    const newMember = (): Member => ({ actions: new Allowance(ACTIONS), held: [], answers: new Allowance(ANSWERS) });
    this.members = new Map(options.members.map((member) => [member, newMember()]));
  }

  /**
   * With the time since the match began. Actions wait for the next announcement and are part of it: with a message for
   * each of them, a server would spend most of its time on messages.
   */
  update(milliseconds: number): void {
    const frame = Math.floor((milliseconds * FRAMES_PER_SECOND) / 1000);
    if (frame < this.frame + FRAMES_PER_ANNOUNCEMENT) return;
    this.frame = frame;
    for (const [index, member] of this.members) this.release(index, member);
    const actions = this.actions.slice(this.told);
    this.told = this.actions.length;
    // Never an empty pack: without the count of actions, a client that lost a pack would step past what was in it.
    const message: RelayMessage = actions.length
      ? { type: 'USER_ACTION', body: { frame, actions } }
      : { type: 'FRAME_INFO', body: { frame, actionIndex: this.told } };
    this.options.send([...this.members.keys()], message);
  }

  /** `sender` is who the connection belongs to, whatever the action claims. */
  userAction(sender: number, action: Action): void {
    const member = this.members.get(sender);
    if (!member || !this.isSendable(action)) return;
    hold(member.held, action);
    this.release(sender, member);
  }

  frameCheck(sender: number, start: number): void {
    const body = this.since(sender, start);
    if (body) this.options.send([sender], { type: 'FRAME_CHECK', body });
  }

  /**
   * All actions from `start` on that have been announced: the next announcement begins behind them. Nothing for who
   * isn't a member, or asks too much.
   */
  since(sender: number, start: number): ActionPack | undefined {
    const member = this.members.get(sender);
    if (!member || !isInt32(start) || start < 0) return undefined;
    const missing = Math.max(0, this.told - start);
    if (!member.answers.overdraw(this.seconds, COST_OF_ANSWER + missing)) return undefined;
    return { frame: this.frame, actions: this.actions.slice(start, this.told) };
  }

  leave(member: number): void {
    if (this.members.delete(member)) this.relay(member, { ...NO_PAYLOAD, frame: this.frame, action: ACTION.USER_EXIT });
  }

  private get seconds(): number {
    return this.frame / FRAMES_PER_SECOND;
  }

  private release(sender: number, { held, actions }: Member): void {
    while (held[0] && actions.take(this.seconds)) this.relay(sender, held.shift() as Action);
  }

  private relay(roleIndex: number, sent: Omit<Action, 'msgIndex' | 'roleIndex'>): void {
    const { action, x, y, id, vx, vy, param1 } = sent;
    const frame = Math.min(Math.max(sent.frame, this.frame), this.frame + MOST_FRAMES_AHEAD);
    this.actions.push({ msgIndex: this.actions.length, frame, action, roleIndex, x, y, id, vx, vy, param1 });
  }

  /** Whether a client of ours could have made it. Anything may come over a line, even nothing. */
  private isSendable(sent: Action | null | undefined): sent is Action {
    if (!sent) return false;
    const { frame, action, x } = sent;
    if (!isInt32(frame) || !isInt32(action) || !isWellFormed(sent)) return false;
    switch (action) {
      case ACTION.HARD:
        return GAME_HARD_VOTES.includes(x);
      case ACTION.ADD_COIN:
      case ACTION.ADD_LEVEL:
        return this.options.isDebug === true;
      case ACTION.REPAIR:
      case ACTION.USER_EXIT:
        return false;
      default:
        return action in ACTION;
    }
  }
}

/** Of a finger's movements only the last one still counts. */
function hold(held: Action[], action: Action): void {
  if (MOVEMENTS.includes(action.action) && held.at(-1)?.action === action.action) held.pop();
  if (held.length < MOST_HELD) held.push(action);
}
