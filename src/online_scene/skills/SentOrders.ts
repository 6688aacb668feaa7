import type { ACTION } from '../../net/protocol/MsgDefine';
import type { ActionPayload } from '../../net/protocol/messages';
import type { OnlineGame } from '../game/OnlineGame';

/** Actions that have gone out and come back some frames later. Until then a second tap would only send the same again. */
export class SentOrders {
  /** The frame in which each will be carried out. */
  private readonly frames = new Map<string, number>();

  constructor(private readonly game: OnlineGame) {}

  isOnItsWay(action: ACTION, id = 0): boolean {
    return this.game.core.frame <= (this.frames.get(keyOf(action, id)) ?? -1);
  }

  /** False when the rules refuse it now, or the match is over. */
  give(action: ACTION, payload: Partial<ActionPayload>, send: () => void): boolean {
    const { game } = this;
    if (game.isOver || this.isOnItsWay(action, payload.id) || !game.isGranted(action, payload)) return false;
    send();
    this.frames.set(keyOf(action, payload.id), game.core.frame + game.front.DELAY_FRAME);
    return true;
  }
}

const keyOf = (action: ACTION, id = 0): string => `${action}.${id}`;
