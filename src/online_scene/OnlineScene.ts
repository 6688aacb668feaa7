import type { Node } from '../engine/tree/Node';
import { BuildingTaps } from '../game_scene/buildings/BuildingTaps';
import { CellScenes } from '../game_scene/buildings/CellScenes';
import { Earnings } from '../game_scene/buildings/Earnings';
import { ShownBuildings } from '../game_scene/buildings/ShownBuildings';
import { Controls } from '../game_scene/Controls';
import { GameSounds } from '../game_scene/GameSounds';
import { Ground } from '../game_scene/Ground';
import { GhostDeeds } from '../game_scene/ghosts/GhostDeeds';
import { ShownGhosts } from '../game_scene/ghosts/ShownGhosts';
import { LastBlow } from '../game_scene/LastBlow';
import { Overlays } from '../game_scene/Overlays';
import { Scene } from '../game_scene/Scene';
import { CodeWord } from '../game_scene/skills/CodeWord';
import { Decoy } from '../game_scene/skills/Decoy';
import { Spirits } from '../game_scene/skills/Spirits';
import { Pets } from '../game_scene/sleepers/Pets';
import { Sleepers } from '../game_scene/sleepers/Sleepers';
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
export class OnlineScene extends Scene {
  declare readonly game: OnlineGame;
  readonly controls = new Controls(this);
  readonly goneGhost = new GoneGhost(this);
  readonly ground = new Ground(this);
  readonly lastBlow = new LastBlow(this);
  readonly buildings = new ShownBuildings(this);
  readonly taps = new BuildingTaps(this);
  readonly orders = new Orders(this);
  readonly earnings = new Earnings(this);
  readonly sleepers = new Sleepers(this);
  readonly ghosts = new ShownGhosts(this);
  readonly ghostDeeds = new GhostDeeds(this);
  readonly sounds = new GameSounds(this);
  readonly pets = new Pets(this);
  readonly witch = new VisitingWitch(this);
  readonly namePlates = new NamePlates(this);
  readonly spirits = new Spirits(this);
  readonly overlays = new Overlays(this);
  readonly hud = new Hud(this);
  readonly cellScenes = new CellScenes(this);
  readonly decoy = new Decoy(this);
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

  constructor(root: Node, ui: Node, tileSkin: number) {
    super(root, ui, tileSkin);
    this.begin();
  }
}
