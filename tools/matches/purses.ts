import { ActionStream } from '../../src/lockstep/core/ActionStream';
import type { GameCore } from '../../src/lockstep/GameCore';
import { ACTION } from '../../src/net/protocol/MsgDefine';
import type { Action } from '../../src/net/protocol/messages';
import { coreOf, type MatchRecord, takeSteps } from './replay';

/** All that can be spent in a match, of all players together. */
interface Riches {
  coin: number;
  energy: number;
  exp: number;
}
const KINDS = ['coin', 'energy', 'exp'] as const;

/** What these bring is a gift of the game: each locked cell holds one. */
const GIFTS: readonly ACTION[] = [ACTION.UNLOCK_CELL];

/**
 * Plays a match again and looks into the purses around every action. Actions may spend, and a sale may give back what was
 * spent before; anything beyond that is a fault, which is named.
 */
export function gainByActions(record: MatchRecord): string | undefined {
  const core = coreOf(record);
  const stream = new WatchedStream(core);
  stream.file(record.actions);
  stream.serverFrame = record.frames;
  core.stream = stream;
  takeSteps(core, record.frames);
  return stream.fault;
}

class WatchedStream extends ActionStream {
  fault: string | undefined;
  /** What actions have changed so far: below 0 while more was spent than came back. */
  private readonly balance: Riches = { coin: 0, energy: 0, exp: 0 };

  constructor(private readonly core: GameCore) {
    super();
  }

  override *actionsAt(frame: number): Iterable<Action> {
    for (const action of super.actionsAt(frame)) {
      const before = richesOf(this.core);
      yield action;
      if (!GIFTS.includes(action.action)) this.compare(action, before, richesOf(this.core));
    }
  }

  private compare({ action, frame, roleIndex }: Action, before: Riches, after: Riches): void {
    for (const kind of KINDS) {
      const gain = after[kind] - before[kind];
      this.balance[kind] += gain;
      if (gain <= 0 || (action === ACTION.DESTROY && this.balance[kind] <= 0)) continue;
      this.fault ??= `frame ${frame}: ${ACTION[action]} of user ${roleIndex} made ${gain} ${kind}`;
    }
  }
}

function richesOf({ roles, monsters }: GameCore): Riches {
  const riches = { coin: 0, energy: 0, exp: 0 };
  for (const role of roles) {
    riches.coin += role.coin;
    riches.energy += role.energy;
  }
  for (const ghost of monsters) riches.exp += ghost.exp;
  return riches;
}
