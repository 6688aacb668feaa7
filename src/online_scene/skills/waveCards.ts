import { SECOUND } from '../../foundation/define/LogicDefine';
import type { WaveCards } from '../../game_scene/PlayedGame';
import { ACTION } from '../../net/protocol/MsgDefine';
import { SingleSkillMgr } from '../../tables/SingleSkillMgr';
import type { OnlineGame } from '../OnlineGame';

const SECONDS_TO_CHOOSE = 10;
/** Of the match. A card that it hasn't played by then was lost with the line, and is sent again. */
const SECONDS_TO_ARRIVE = 2;

/** The cards that the match has dealt the player last. It takes no others from him. */
export function dealtCards(game: OnlineGame): WaveCards | undefined {
  const { core, front } = game;
  const hand = core.mine?.hands.at(-1) ?? [];
  const [first, second] = hand.map((id) => SingleSkillMgr.inst.getCfgById(id));
  if (!first || !second || !core.mine || core.mine.isKilled) return undefined;
  const end = core.playTime + SECONDS_TO_CHOOSE;
  const play = (id: number): void => {
    if (!core.mine?.hands.includes(hand) || !game.isGranted(ACTION.USE_SINGLE_SKILL, { id })) return;
    front.useSingleSkill(id);
    game.afterMatchTime(SECONDS_TO_ARRIVE * SECOUND, () => play(id));
  };
  return {
    cards: [first, second],
    isSecondSuper: false,
    get secondsLeft() {
      return end - core.playTime;
    },
    take: ({ id }) => play(id),
    putAway: () => {},
  };
}
