import type { WaveCards } from '../../game_scene/PlayedGame';
import { ACTION } from '../../net/protocol/MsgDefine';
import { SingleSkillMgr } from '../../tables/SingleSkillMgr';
import type { OnlineGame } from '../OnlineGame';

const SECONDS_TO_CHOOSE = 10;

/** The cards that the match has dealt the player last. It takes no others from him. */
export function dealtCards(game: OnlineGame): WaveCards | undefined {
  const { core, front } = game;
  const [first, second] = (core.mine?.hands.at(-1) ?? []).map((id) => SingleSkillMgr.inst.getCfgById(id));
  if (!first || !second || !core.mine || core.mine.isKilled) return undefined;
  const end = core.playTime + SECONDS_TO_CHOOSE;
  return {
    cards: [first, second],
    isSecondSuper: false,
    get secondsLeft() {
      return end - core.playTime;
    },
    take: ({ id }) => {
      if (game.isGranted(ACTION.USE_SINGLE_SKILL, { id })) front.useSingleSkill(id);
    },
    putAway: () => {},
  };
}
