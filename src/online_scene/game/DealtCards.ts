import { FRAME_INTERVAL, SECOUND } from '../../foundation/define/LogicDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { GameEvent } from '../../foundation/events/GameEvent';
import type { WaveCards } from '../../game_scene/PlayedGame';
import { ACTION } from '../../net/protocol/MsgDefine';
import { SingleSkillMgr } from '../../tables/SingleSkillMgr';
import type { OnlineGame } from './OnlineGame';

const SECONDS_TO_CHOOSE = 10;
/** Of the match. A card that it hasn't played by then was lost with the line, and is sent again. */
const SECONDS_TO_ARRIVE = 2;

/**
 * The cards that the match has dealt the player last. It takes no others from him. When his time is up he plays the first,
 * also if he has never seen them.
 */
export class DealtCards {
  /** Until he has taken one. */
  latest: WaveCards | undefined;

  constructor(private readonly game: OnlineGame) {
    EventMgr.inst.on(GameEvent.SHOW_SINGLE_SKILL, this.deal, this);
  }

  end(): void {
    EventMgr.inst.removeByHost(this);
  }

  private deal(): void {
    const { game } = this;
    const { core } = game;
    const hand = core.mine?.hands.at(-1) ?? [];
    const [first, second] = hand.map((id) => SingleSkillMgr.inst.getCfgById(id));
    this.latest = undefined;
    if (!first || !second || core.mine?.isKilled) return;
    const end = core.playTime + SECONDS_TO_CHOOSE;
    let isTaken = false;
    const cards: WaveCards = {
      cards: [first, second],
      isSecondSuper: false,
      get secondsLeft() {
        return end - core.playTime;
      },
      get isWaiting() {
        return game.isWaiting;
      },
      take: ({ id }) => {
        if (isTaken) return;
        isTaken = true;
        if (this.latest === cards) this.latest = undefined;
        this.play(hand, id);
      },
      putAway: () => {},
    };
    this.latest = cards;
    game.afterMatchTime(SECONDS_TO_CHOOSE * SECOUND, () => cards.take(first));
  }

  /**
   * What is sent comes back behind all that the match has to make up. By then this hand may be gone, or have been played by an
   * earlier copy, and the card would be taken from the hand that the player still looks at.
   */
  private play(hand: readonly number[], id: number): void {
    const { game } = this;
    const { mine, stream } = game.core;
    if (!mine?.hands.includes(hand) || !game.isGranted(ACTION.USE_SINGLE_SKILL, { id })) return;
    if (!game.isMakingUp) game.front.useSingleSkill(id);
    const toMakeUp = stream.offsetFrame * FRAME_INTERVAL;
    game.afterMatchTime(toMakeUp + SECONDS_TO_ARRIVE * SECOUND, () => this.play(hand, id));
  }
}
