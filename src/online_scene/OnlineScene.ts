import type { Point } from '../engine/tree/geometry';
import { Scene } from '../game_scene/Scene';
import { CodeWord } from '../game_scene/skills/CodeWord';
import { answerTo } from '../lockstep/core/actions';
import { ACTION } from '../net/protocol/MsgDefine';
import { Ending } from './Ending';
import { RedGhost } from './effects/RedGhost';
import { GoneGhost } from './GoneGhost';
import { Hud } from './hud/Hud';
import { MatchChat } from './hud/MatchChat';
import { NamePlates } from './NamePlates';
import type { OnlineGame } from './OnlineGame';
import { Orders } from './Orders';
import { Finds } from './objects/Finds';
import { Session } from './Session';
import { Choices } from './skills/Choices';
import { Skills } from './skills/Skills';
import { TakenSkills } from './skills/TakenSkills';
import { VisitingWitch } from './skills/VisitingWitch';

/** The scene of an online match: the shared parts, and those that only a match has. */
export class OnlineScene extends Scene<OnlineGame> {
  readonly goneGhost = new GoneGhost(this);
  readonly orders = new Orders(this);
  readonly witch = new VisitingWitch(this);
  readonly namePlates = new NamePlates(this);
  readonly hud = new Hud(this);
  readonly codeWord = new CodeWord(this, {
    isKnown: () => answerTo(this.game.core, ACTION.USE_KUILUOXIAOZI) === true,
    stopGame: () => this.game.halt(),
    raiseAll: () => this.game.front.useKuiLuoXiaoZi(),
  });
  readonly skills = new Skills(this);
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
    return ownGhost?.monster.isAI ? ownGhost : steered;
  }
}
