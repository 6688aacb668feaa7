import { oweCoins } from '../../app/purse';
import { DREAM_GHOST_FIND, RED_HAT_FIND } from '../../foundation/define/GameDefine';
import { DataMgr } from '../../foundation/save/DataMgr';
import type { GradeInfo } from '../../foundation/save/GameDataRecord';
import type { GameCore } from '../../lockstep/GameCore';
import { NetMgr } from '../../net/NetMgr';
import { rememberEnd } from '../../net/ownRoom';
import type { MapMgr } from '../../offline/map/MapMgr';
import type { Ending } from '../../offline/map/ModeRules';
import { GradeMgr } from '../../progression/grade/GradeMgr';
import { SkinMgr } from '../../progression/skins/SkinMgr';
import { countForTitles, outcomeOfMatch } from './matchOutcome';
import { type Outcome, outcomeOf } from './outcome';

/** What a game has brought the player. He has it already: the dialogs after the game only show it. */
export interface Settled extends Outcome {
  /** Where he stood before this game's experience, if it has brought any. */
  readonly gradeBefore?: GradeInfo;
  /** The hidden skin that he has found at its end. */
  readonly find?: number;
  /** Of a match: where its friends meet again. */
  readonly roomid?: number;
}

/** By the rules of an offline game, or by the match. Each is settled once, whoever asks first. */
const settled = new WeakMap<object, Settled>();

/**
 * Called as soon as the game is decided, because the player may close it at any moment from then on. Only the coins are
 * still owed to him: he takes them at the results, or finds them at the next start.
 */
export function settleGame(map: MapMgr, ending: Ending = map.rules.ending ?? 'lost'): Settled {
  return once(map.rules, () => {
    const outcome = outcomeOf(map, ending === 'won' || ending === 'hiddenEnding');
    // The tutorial leads to no grade.
    const gradeBefore = map.traits.isTutorial ? undefined : GradeMgr.inst.getInfo();
    if (gradeBefore) GradeMgr.inst.addExp(outcome.coin);
    return { ...outcome, gradeBefore, find: findAtEnd(map, ending) };
  });
}

/**
 * Friends play for titles and pieces. The grade is for those who play alone. Nothing leads back into this match: whoever
 * came back would see its end once more, and be paid again.
 */
export function settleMatch(core: GameCore, isWin: boolean): Settled {
  return once(core, () => {
    const net = NetMgr.inst;
    const { roomid } = net;
    rememberEnd(roomid);
    net.exitGame();
    net.closeConnect();
    countForTitles(core);
    return { ...outcomeOfMatch(core, isWin), roomid };
  });
}

function once(game: object, settle: () => Settled): Settled {
  const known = settled.get(game);
  if (known) return known;
  const result = settle();
  const { coin, pieces } = result;
  oweCoins(coin);
  if (pieces) SkinMgr.inst.addPieces(pieces.id, pieces.count);
  settled.set(game, result);
  // Phones also end a page without a word.
  DataMgr.inst.onSave();
  return result;
}

/** The first victory in the first dream, and the last page of the second. */
function findAtEnd(map: MapMgr, ending: Ending): number | undefined {
  const id = ending === 'dreamEnding' ? DREAM_GHOST_FIND : RED_HAT_FIND;
  const isEarned = ending === 'dreamEnding' || (map.isDreamMode && ending === 'won');
  if (!isEarned || SkinMgr.inst.hasUnlockFindById(id)) return undefined;
  SkinMgr.inst.addUnlockFindById(id);
  return id;
}
