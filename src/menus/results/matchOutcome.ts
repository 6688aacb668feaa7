import { Lg } from '../../foundation/define/Language';
import { GAME_HARD_INFO } from '../../foundation/define/LogicDefine';
import type { Role } from '../../lockstep/actors/role/Role';
import type { GameCore } from '../../lockstep/GameCore';
import { colourOf } from '../../online_scene/game/colourOf';
import { SkinNameMgr } from '../../progression/titles/SkinNameMgr';
import { GhostMgr } from '../../tables/GhostMgr';
import {
  bossFigures,
  coinsFor,
  endingOf,
  friendsOf,
  housemate,
  type NameTag,
  type Outcome,
  piecesFor,
  titleOf,
} from './outcome';

const NIGHTMARE = GAME_HARD_INFO[4].param;

/** How an online match has ended for the player at this device. The others may play on. */
export function outcomeOfMatch(core: GameCore, isWin: boolean): Outcome {
  const { isMonsterState, isSingleBossMode } = core;
  const reached = core.getWave - 1;
  const haveSleepersWon = isWin !== isMonsterState;
  const tagOf = (role: Role): NameTag => ({ name: role.nickName, colour: colourOf(core, role).cloth });
  return {
    ...endingOf(isWin, isMonsterState, core.mine, [...core.monsters], core.mineMonster),
    isWin,
    coin: coinsFor(isWin, GhostMgr.inst.getSingleLevelConfigs()[reached]),
    pieces: isSingleBossMode
      ? piecesFor(isWin, reached, (row) => GhostMgr.inst.getSingleOnlineBossWaveConfig(row))
      : undefined,
    title: titleOf(isMonsterState, isWin),
    figures: figuresOf(core, isWin),
    rival: core.isSoleMode ? rivalIn(core) : undefined,
    sleepers: core.isCommonMode ? core.roles.map(housemate) : undefined,
    tag: core.mine && haveSleepersWon ? tagOf(core.mine) : undefined,
    friends: friendsOf(core.mine, core.roles, tagOf),
    isEliminated: !haveSleepersWon && !isMonsterState,
  };
}

/**
 * The titles of the two top difficulties count how far a co-op night has come, also when it is lost. The average of three
 * votes is rounded up a little, so nightmare isn't asked for exactly.
 */
export function countForTitles({ isNoramleMode, isHell, gameHard, getWave }: GameCore): void {
  if (!isNoramleMode) return;
  if (isHell) SkinNameMgr.inst.updatePasslvDiyu(getWave);
  else if (gameHard >= NIGHTMARE) SkinNameMgr.inst.updateLevel(getWave);
}

function rivalIn({ mine, roles }: GameCore): Outcome['rival'] {
  const rival = roles.find((role) => role.ghostKingGroup !== mine?.ghostKingGroup);
  return rival && { name: rival.nickName, head: rival.skinRes ?? '', skin: rival.skinConfig?.id };
}

/** Only the hunt counts no waves. */
function figuresOf(core: GameCore, isWin: boolean): Outcome['figures'] {
  const { _killGhostCount, getWave } = core;
  if (core.isCommonMode) return undefined;
  if (core.isSingleBossMode) return bossFigures(isWin, _killGhostCount);
  if (core.isSoleMode) return [[Lg.GHOST.SOLE_RESULT, _killGhostCount]];
  const [waves, beaten] = Lg.GHOST.SINGLE_RESULT;
  return [
    [waves, getWave],
    [beaten, _killGhostCount],
  ];
}
