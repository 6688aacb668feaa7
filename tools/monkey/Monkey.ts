import { stage } from '../../src/engine/Stage';
import type { Point } from '../../src/engine/tree/geometry';
import { UI } from '../../src/foundation/define/UIDefine';
import type { Cell } from '../../src/foundation/grid/Cell';
import type { GameCore } from '../../src/lockstep/GameCore';
import { LogicMgr } from '../../src/lockstep/LogicMgr';
import { mainMenuKey, selectMapOfMode, showMatching } from '../../src/menus/modes/startRoad';
import { ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import { openNewRoom } from '../../src/net/rooms/roomRoads';
import type { BuildingBase } from '../../src/offline/actors/buildings/BuildingBase';
import { GhostPlayer } from '../../src/offline/actors/ghosts/GhostPlayer';
import type { Role } from '../../src/offline/actors/roles/Role';
import { MapMgr } from '../../src/offline/map/MapMgr';
import { MODES, type Mode, type ModeName } from '../../src/offline/namedModes';
import { steered } from '../../src/offline/orders/walking';
import { SelectMapMgr } from '../../src/tables/SelectMapMgr';
import { ViewMgr } from '../../src/ui/views/ViewMgr';
import { chooseBed } from '../players/beds';
import { CARELESS, Haunting } from '../players/Haunting';
import { Thumb } from '../players/Thumb';
import { anywhere, findButton, isOnScreen, pathOf } from './buttons';
import type { Diary } from './Diary';
import { between, byWeight, chance, oneOf } from './dice';
import { Luck } from './Luck';
import { beginMatch, isInMatch, type MatchFigure, OnlineMatch } from './OnlineMatch';
import { ROOM_TYPES } from './OnlineWorld';
import type { Phone } from './Phone';
import { openDialogs } from './Watch';

const MOVES = { button: 70, anywhere: 6, again: 8, hold: 3, drag: 4, twoFingers: 1, leave: 0.3, wait: 3 };
/** Buttons that stop a game, throw it away or cheat. Only a restless monkey taps them as readily as the others. */
const RASH = /(btnMain|btnSale|btnGetUp|Node_GM|(Matching|HudButtons).*btnClose)$/;
const SHARE_RESTLESS = 0.2;
/** The first two have no button in either menu, and the way to the others is long for a finger without a plan. */
const HIDDEN_MODES: readonly ModeName[] = ['normal', 'hard', 'dream', 'dream2', 'boss'];
const SHARE_OF_HIDDEN_STARTS = 0.04;
/** The way to a room is long, too. */
const SHARE_OF_ROOMS = { usual: 0.04, online: 0.5 };
const MATCHES = ['coop', 'boss', 'duel', 'sleeper', 'ghost'] as const;
const SHARE_OF_MATCHES = 0.08;
/** Frames are long, as on the slowest phone: it takes hours of play to see many endings. */
const LONGEST_FRAME = 0.25;
const WALKING_FRAME = 1 / 15;
const SECONDS_OF_A_WALK = 2;
const STICK_PIXELS = 80;
const FINGER = 0;
const OTHER_FINGER = 1;

/** A finger without a plan. It knows only the way to a bed and to a sleeper, because chance would never find them. */
export class Monkey {
  private readonly map = MapMgr.inst;
  private lastTap = anywhere();
  /** These are new with every game, as its rules are. */
  private game: unknown;
  private isRestless = false;
  private haunting = new Haunting(CARELESS);
  private bed: BuildingBase | undefined;
  private luck = new Luck(this.map);
  private match: OnlineMatch | undefined;

  constructor(
    private readonly phone: Phone,
    private readonly diary: Diary,
    private readonly frame: (dt: number) => Promise<void>,
    private readonly isOnline: boolean,
  ) {}

  /** One touch, and the time until the next. */
  async move(): Promise<void> {
    const { map } = this;
    if (isInMatch()) return this.moveInMatch();
    if (this.game !== map.rules) this.makeUpMind();
    this.luck.help();
    const isOnField = map.isRunning && !openDialogs().length;
    const isInMenu = openDialogs().length === 1 && ViewMgr.inst.isShow(mainMenuKey());
    const figure = isOnField && steered(map);
    if (figure && chance(0.5)) await this.walk(figure);
    else if (isOnField && this.isBedOutOfSight() && chance(0.5)) await this.lookHome();
    else if (isInMenu && chance(SHARE_OF_HIDDEN_STARTS)) this.startHiddenMode();
    else if (isInMenu && chance(SHARE_OF_ROOMS[this.isOnline ? 'online' : 'usual'])) this.openRoom();
    else if (isInMenu && chance(SHARE_OF_MATCHES)) await this.startMatch();
    else await this.doAnything();
    await this.pass(chance(0.2) ? 1 / 60 : between(0.05, isOnField ? 1.5 : 0.4));
  }

  private async moveInMatch(): Promise<void> {
    const core = LogicMgr.inst.realityCore as GameCore;
    if (this.match?.core !== core) this.match = new OnlineMatch(core);
    this.match.help();
    const { figure } = this.match;
    const isOnField = openDialogs().every((key) => key === UI.GAME);
    if (figure && isOnField && chance(0.6)) await this.walkInMatch(this.match, figure);
    else await this.doAnything();
    await this.pass(chance(0.2) ? 1 / 60 : between(0.05, isOnField ? 1.5 : 0.4));
  }

  private makeUpMind(): void {
    this.game = this.map.rules;
    this.isRestless = chance(SHARE_RESTLESS);
    this.haunting = new Haunting(CARELESS);
    this.bed = undefined;
    this.luck = new Luck(this.map);
  }

  private startHiddenMode(): void {
    const name = oneOf(HIDDEN_MODES) ?? 'normal';
    const { type, mapRow }: Mode = MODES[name];
    this.diary.happens(`start of ${name} without a button`);
    ViewMgr.inst.close(mainMenuKey());
    this.map.setGameMode(type);
    // A video may have switched endless coins on, and with those the menu doesn't offer the boss map.
    this.map.setSingleModeInfinite(false);
    if (mapRow) SelectMapMgr.inst.setSelectMapId(mapRow);
    selectMapOfMode();
    showMatching();
  }

  private async startMatch(): Promise<void> {
    const name = oneOf(MATCHES) ?? 'coop';
    const hasBegun = await beginMatch(name, () => this.frame(LONGEST_FRAME));
    this.diary.happens(`start of the online match ${name}${hasBegun ? '' : ' without a map'}`);
    if (!hasBegun) ViewMgr.inst.show(mainMenuKey());
  }

  private openRoom(): void {
    this.diary.happens('room asked for without a button');
    openNewRoom(oneOf(ROOM_TYPES) ?? ROOM_TYPE.NORAMLE);
  }

  private async doAnything(): Promise<void> {
    const move = byWeight(MOVES);
    switch (move) {
      case 'button':
        return this.tap(this.buttonSpot());
      case 'anywhere':
        return this.tap(anywhere());
      // The dialog that was there may be closing, or another one opening.
      case 'again':
        return this.tap(this.lastTap);
      case 'hold':
        return this.drag(move, this.buttonSpot(), undefined, between(0.1, 4));
      case 'drag':
        return this.drag(move, chance(0.5) ? this.buttonSpot() : anywhere(), anywhere(), between(0.05, 1));
      case 'twoFingers':
        return this.tapWithTwo(this.buttonSpot(), this.buttonSpot());
      case 'leave':
        this.press('press, to leave meanwhile,', anywhere());
        this.diary.happens('hidden');
        return this.phone.leaveFor(chance(0.1) ? 24 * 3600 : between(0, 600));
      case 'wait':
        this.tap(anywhere());
        return this.pass(between(1, 8));
    }
  }

  private buttonSpot(): Point {
    const isCareful = !this.isRestless && !chance(0.03);
    return findButton((node) => !isCareful || !RASH.test(pathOf(node)))?.at ?? anywhere();
  }

  private press(what: string, at: Point, finger = FINGER): void {
    this.diary.write(`${what} ${Math.round(at.x)},${Math.round(at.y)} ${pathOf(stage.touches.at(at))}`);
    stage.touches.start(finger, at.x, at.y);
  }

  private tap(at: Point): void {
    this.lastTap = at;
    this.press('tap', at);
    stage.touches.end(FINGER, at.x, at.y);
  }

  private tapWithTwo(first: Point, second: Point): void {
    this.press('one finger', first);
    this.press('other finger', second, OTHER_FINGER);
    stage.touches.end(FINGER, first.x, first.y);
    stage.touches.end(OTHER_FINGER, second.x, second.y);
  }

  private async drag(what: string, from: Point, to = from, seconds = 0): Promise<void> {
    this.press(what, from);
    stage.touches.move(FINGER, (from.x + to.x) / 2, (from.y + to.y) / 2);
    await this.pass(seconds);
    stage.touches.move(FINGER, to.x, to.y);
    stage.touches.end(FINGER, to.x, to.y);
  }

  private async walk(figure: Role | GhostPlayer): Promise<void> {
    const { map } = this;
    const bedButton = figure instanceof GhostPlayer ? undefined : findButton((node) => node.name === 'btnGoBed');
    if (bedButton) return this.tap(bedButton.at);
    const goal = this.goalOf(figure);
    if (!goal) return this.doAnything();
    const from = { x: stage.width / 2, y: stage.height / 3 };
    this.press(`walk to ${goal.x},${goal.y} from`, from);
    let isThere = false;
    const thumb = new Thumb(map, {
      push: ({ x, y }) => {
        const scale = STICK_PIXELS / Math.hypot(x, y);
        stage.touches.move(FINGER, from.x + x * scale, from.y + y * scale);
      },
      release: () => (isThere = true),
    });
    thumb.lead(figure, goal);
    for (let seconds = 0; seconds < SECONDS_OF_A_WALK && !isThere; seconds += WALKING_FRAME) {
      thumb.update();
      await this.frame(WALKING_FRAME);
    }
    stage.touches.cancel(FINGER);
  }

  private async walkInMatch(match: OnlineMatch, figure: MatchFigure): Promise<void> {
    const bedButton = findButton((node) => node.name === 'btnGoBed');
    if (bedButton) return this.tap(bedButton.at);
    const from = { x: stage.width / 2, y: stage.height / 3 };
    this.press('walk from', from);
    const lead = match.thumb(figure, (x, y) => {
      const scale = STICK_PIXELS / (Math.hypot(x, y) || 1);
      stage.touches.move(FINGER, from.x + x * scale, from.y + y * scale);
    });
    for (let seconds = 0; seconds < SECONDS_OF_A_WALK && match.figure === figure; seconds += WALKING_FRAME) {
      lead();
      await this.frame(WALKING_FRAME);
    }
    stage.touches.cancel(FINGER);
  }

  private goalOf(figure: Role | GhostPlayer): Cell | undefined {
    if (figure instanceof GhostPlayer) return this.haunting.goalOf(figure, SECONDS_OF_A_WALK);
    this.bed = chooseBed(figure, this.bed);
    return this.bed;
  }

  /** Where the player's sleeper is on the screen, or beside it. */
  private get home(): Point | undefined {
    const { mine } = this.map;
    return mine && stage.root.find('Canvas/game/field')?.toWorld(mine);
  }

  private isBedOutOfSight(): boolean {
    const { home } = this;
    return home !== undefined && !isOnScreen(home);
  }

  private lookHome(): Promise<void> {
    const middle = { x: stage.width / 2, y: stage.height / 2 };
    const home = this.home ?? middle;
    return this.drag('drag home', middle, { x: 2 * middle.x - home.x, y: 2 * middle.y - home.y });
  }

  private async pass(seconds: number): Promise<void> {
    const frames = Math.ceil(seconds / LONGEST_FRAME);
    for (let n = 0; n < frames; n++) await this.frame(seconds / frames);
  }
}
