/*
 * Puts together the scene of one online match from parts that are made along with it and get the
 * scene itself. RenderGame makes a new one for each match, starts it once it has begun, and ends
 * it with the match. The fields are set from top to bottom after the constructor of Scene has run,
 * which OnlinePart relies on: its constructor already reads the core from scene.game.
 */
import type { Point } from '../engine/tree/geometry';
import { Scene } from '../game_scene/Scene';
import { CodeWord } from '../game_scene/skills/CodeWord';
import { SkillColumns } from '../game_scene/skills/SkillColumns';
import { answerTo } from '../lockstep/core/actions';
import { ACTION } from '../net/protocol/MsgDefine';
import { Choices } from './dialogs/Choices';
import { Ending } from './features/Ending';
import { Finds } from './features/Finds';
import { OrderedCells } from './features/OrderedCells';
import { RedGhost } from './features/RedGhost';
import { VisitingWitch } from './features/VisitingWitch';
import type { OnlineGame } from './game/OnlineGame';
import { GoneGhost } from './hud/GoneGhost';
import { Hud } from './hud/Hud';
import { MatchChat } from './hud/MatchChat';
import { NamePlates } from './hud/NamePlates';
import { Session } from './Session';
import { FlyingLight } from './skills/FlyingLight';
import { OfferedSkills } from './skills/OfferedSkills';
import { TakenSkills } from './skills/TakenSkills';

/** The scene of an online match: the shared parts, and those that only a match has. */
export class OnlineScene extends Scene<OnlineGame> {
  readonly goneGhost = new GoneGhost(this);
  readonly orderedCells = new OrderedCells(this);
  readonly witch = new VisitingWitch(this);
  readonly namePlates = new NamePlates(this);
  /**
   * RenderGame reads catchingUp from it in its update, and steps the match several times in a
   * frame while that is on and the match is behind.
   */
  readonly hud = new Hud(this);
  readonly codeWord = new CodeWord(this, {
    // Only true itself counts as known; any other answer, even a truthy one, does not.
    isKnown: () => answerTo(this.game.core, ACTION.USE_KUILUOXIAOZI) === true,
    stopGame: () => this.game.halt(),
    raiseAll: () => this.game.front.useKuiLuoXiaoZi(),
  });
  readonly skills = new SkillColumns(this, new OfferedSkills(this));
  readonly light = new FlyingLight(this);
  readonly takenSkills = new TakenSkills(this);
  /** Its panel lies over all buttons. */
  readonly chat = new MatchChat(this);
  readonly choices = new Choices(this);
  readonly redGhost = new RedGhost(this);
  readonly finds = new Finds(this);
  readonly session = new Session(this);
  readonly ending = new Ending(this);

  /** The player watches his ghost also when the computer has taken it over. */
  override get followed(): Readonly<Point> | undefined {
    const { ownGhost, steered } = this.game;
    // Without a ghost of his own, or while he plays it himself, this is whatever he steers, which
    // may be nothing.
    return ownGhost?.monster.isAI ? ownGhost : steered;
  }
}
