import { VELOCITY } from '../src/foundation/define/GameDefine';
import { FRAME_INTERVAL, GAME_HARD_INFO, SECOUND } from '../src/foundation/define/LogicDefine';
import { ACTION } from '../src/net/protocol/MsgDefine';
import { type Action, type ActionPack, type FrameInfo, NO_PAYLOAD } from '../src/net/protocol/messages';

export type RelayMessage =
  | { readonly type: 'USER_ACTION' | 'FRAME_CHECK'; readonly body: ActionPack }
  | { readonly type: 'FRAME_INFO'; readonly body: FrameInfo };

export interface RelayOptions {
  /** The indexes of the users who are there at the start. */
  readonly members: readonly number[];
  /** The debug panel's actions pass. */
  readonly isDebug?: boolean;
  send(member: number, message: RelayMessage): void;
}

const FRAMES_PER_SECOND = SECOUND / FRAME_INTERVAL;
const FRAMES_PER_ANNOUNCEMENT = 2;
const VOTES: readonly number[] = Object.values(GAME_HARD_INFO).map(({ param }) => param);

/**
 * One match's side of the room server: it puts all players' actions into one order and tells everybody how far they may
 * step. It knows no socket, no clock and no rule of the game.
 */
export class Relay {
  /** Clients may have stepped every frame below this one, so no action may be given an earlier frame. */
  frame = 0;
  readonly actions: Action[] = [];
  private readonly members: Set<number>;

  constructor(private readonly options: RelayOptions) {
    this.members = new Set(options.members);
  }

  /** With the time since the match began. */
  update(milliseconds: number): void {
    const frame = Math.floor((milliseconds * FRAMES_PER_SECOND) / 1000);
    if (frame < this.frame + FRAMES_PER_ANNOUNCEMENT) return;
    this.frame = frame;
    // Never an empty pack: without the count of actions, a client that lost a pack would step past what was in it.
    this.tellAll({ type: 'FRAME_INFO', body: { frame, actionIndex: this.actions.length } });
  }

  /** `sender` is who the connection belongs to, whatever the action claims. */
  userAction(sender: number, action: Action): void {
    if (this.members.has(sender) && this.isSendable(action)) this.relay(sender, action);
  }

  frameCheck(sender: number, start: number): void {
    if (!this.members.has(sender) || !isInt32(start) || start < 0) return;
    this.options.send(sender, { type: 'FRAME_CHECK', body: { frame: this.frame, actions: this.actions.slice(start) } });
  }

  leave(member: number): void {
    if (this.members.delete(member)) this.relay(member, { ...NO_PAYLOAD, frame: this.frame, action: ACTION.USER_EXIT });
  }

  private relay(roleIndex: number, sent: Omit<Action, 'msgIndex' | 'roleIndex'>): void {
    const { action, x, y, id, vx, vy, param1 } = sent;
    const frame = Math.max(sent.frame, this.frame);
    const relayed = { msgIndex: this.actions.length, frame, action, roleIndex, x, y, id, vx, vy, param1 };
    this.actions.push(relayed);
    this.tellAll({ type: 'USER_ACTION', body: { frame: this.frame, actions: [relayed] } });
  }

  /** Whether a client of ours could have made it. */
  private isSendable({ frame, action, x, y, id, vx, vy, param1 }: Action): boolean {
    if (![frame, action, x, y, id, vx, vy, param1].every(isInt32)) return false;
    if (Math.abs(vx) > VELOCITY || Math.abs(vy) > VELOCITY) return false;
    switch (action) {
      case ACTION.HARD:
        return VOTES.includes(x);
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

  private tellAll(message: RelayMessage): void {
    for (const member of this.members) this.options.send(member, message);
  }
}

function isInt32(value: unknown): boolean {
  return typeof value === 'number' && (value | 0) === value;
}
