import type { AskVideo } from '../../foundation/define/AskVideo';
import {
  BUILD,
  type CellUse,
  FOG,
  type GhostSkill,
  ROLE_ANI,
  ROLE_OFFSETY,
  SNOW,
} from '../../foundation/define/GameDefine';
import { Lg } from '../../foundation/define/Language';
import {
  BuildingBuff,
  FRAME_INTERVAL,
  FRAMES_A_SECOND,
  LogicGhostState,
  MonsterBuff,
  RoleBuff,
  SECOUND,
} from '../../foundation/define/LogicDefine';
import { type Cell, cellAt, isSameCell, type Point } from '../../foundation/grid/Cell';
import type { Owner } from '../../foundation/Handler';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import type { BuildingAction } from '../../game_scene/field/BuildingFigure';
import type { Lights } from '../../game_scene/field/NightLight';
import type { Pose } from '../../game_scene/field/SleeperFigure';
import type { TileGrid } from '../../game_scene/field/Tiles';
import type { GameNews } from '../../game_scene/GameNews';
import type { Ailment, BossWave, GhostLevel, PlayedGame, WaveCards } from '../../game_scene/PlayedGame';
import type { HeadPlan, Obstacle } from '../../game_scene/playedThings';
import type { House } from '../../game_scene/roomView';
import type { Building } from '../../lockstep/actors/building/Building';
import type { Monster } from '../../lockstep/actors/monster/Monster';
import type { Role } from '../../lockstep/actors/role/Role';
import { answerTo } from '../../lockstep/core/actions';
import type { RoomRecord } from '../../lockstep/core/Board';
import { LogicRoomUtils } from '../../lockstep/core/LogicRoom';
import { Paths } from '../../lockstep/core/Paths';
import type { GameCore } from '../../lockstep/GameCore';
import type { LogicMgr } from '../../lockstep/LogicMgr';
import type { RoomCell } from '../../lockstep/OnlineMapFile';
import { LogicUtils } from '../../lockstep/tools/LogicUtils';
import { NetMgr } from '../../net/NetMgr';
import { ACTION } from '../../net/protocol/MsgDefine';
import type { ActionPayload } from '../../net/protocol/messages';
import { BuildActionMgr } from '../../progression/buildActions/BuildActionMgr';
import { BuildingMgr } from '../../tables/BuildingMgr';
import { type Cost, parseCosts } from '../../tables/costs';
import { GhostMgr } from '../../tables/GhostMgr';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import { Cast } from './cast/Cast';
import type { SeenGhost } from './cast/SeenGhost';
import { SeenSleeper } from './cast/SeenSleeper';
import { DealtCards } from './DealtCards';
import { houseOfMatch } from './houseOf';
import { lightsOf } from './lightsOf';
import { MatchNews } from './MatchNews';
import { SentVouchers } from './SentVouchers';
import { Steering } from './Steering';

const { sceneToLogic } = LogicUtils;
const NO_BEDS: readonly Building[] = [];
const NO_CELLS: readonly RoomCell[] = [];
const SECONDS_UNTIL_NOTICED = 1;
const OLD_FRAMES = 5 * FRAMES_A_SECOND;
/** In the field's pixels. The small room lies beyond it. */
const SMALL_ROOM_FROM = 2000;

const AILMENTS: { readonly [Each in Ailment]: (ghost: Monster) => boolean } = {
  rage: (ghost) => ghost.isBuffActive(MonsterBuff.rage),
  dizzy: (ghost) => ghost.isBuffActive(MonsterBuff.dizzy),
  vine: (ghost) => ghost.isBuffActive(MonsterBuff.vine),
  bearSpirit: (ghost) => ghost.isBuffActive(MonsterBuff.bearSpirit),
};

/**
 * An online match, as the shared screens know it. It reads the match and never changes it. An order goes out if the rules
 * would allow it now, and the scene is told so at once; the match answers when the order has come back from the server.
 */
export class OnlineGame implements PlayedGame {
  readonly core: GameCore;
  readonly cast: Cast;
  readonly house: House;
  readonly tiles: TileGrid;
  readonly steering: Steering;
  /** Its index may be another ghost's once it is dead. */
  readonly ownMonster: Monster | undefined;
  readonly news: MatchNews;
  private readonly vouchers = new SentVouchers(this);
  private readonly waveCards = new DealtCards(this);
  isOver = false;
  private lastFrame = 0;
  /** All that it had to make up went by since the last picture. */
  private hasLeapt = false;
  /** Seconds for which the match has been standing still until the room server is heard again. */
  secondsWaited = 0;

  constructor(readonly front: LogicMgr) {
    const core = front.realityCore;
    if (!core) throw new Error('no match has been set up');
    this.core = core;
    this.cast = new Cast(core);
    this.house = houseOfMatch(core.config, core.board, core.gameMode);
    // The match counts its rows from the bottom.
    this.tiles = core.config.arrRes.map((column) => [...column].reverse());
    this.steering = new Steering(front);
    this.ownMonster = core.isMonsterState ? core.mineMonster : undefined;
    this.news = new MatchNews(this);
  }

  on<News extends keyof GameNews>(news: News, heard: (...args: GameNews[News]) => void, owner: Owner): void {
    this.news.hear(news, heard, owner);
  }

  after(seconds: number, then: () => void): void {
    TimerMgr.inst.once(seconds, () => !this.isOver && then(), this);
  }

  /** In its own units, which stand still while the match does. */
  afterMatchTime(units: number, then: () => void): void {
    const due = this.core.frame + units / FRAME_INTERVAL;
    // The timer also runs while the match waits for the server.
    const look = (): void => {
      const left = due - this.core.frame;
      if (left > 0) this.front.renderTimer.delay(left * FRAME_INTERVAL, look, this);
      else then();
    };
    look();
  }

  /** Once in every frame, after the steps of the match. */
  update(dt: number): void {
    // After the last step nobody runs on.
    this.cast.update(this.isRunning ? dt : 0);
    const { frame, isPlay } = this.core;
    this.secondsWaited = isPlay && frame === this.lastFrame ? this.secondsWaited + dt : 0;
    this.hasLeapt = frame - this.lastFrame > OLD_FRAMES;
    this.lastFrame = frame;
    this.news.tellNotes();
  }

  /** After the frame's touches: what the finger wants goes out. */
  steer(): void {
    const figure = this.isPlaying ? this.steeredActor : undefined;
    if (figure) this.steering.update(figure);
  }

  /** While the player is at a puzzle. The others play on, and he catches up with them afterwards. Gives what ends it. */
  halt(): () => void {
    const { core } = this;
    if (!core.isPlay) return () => {};
    core.isPlay = false;
    return () => {
      if (!this.isOver) core.isPlay = true;
    };
  }

  end(): void {
    this.isOver = true;
    this.news.tell('left');
    this.news.end();
    this.vouchers.end();
    this.waveCards.end();
    TimerMgr.inst.removeByHost(this);
  }

  // How it stands

  /** Whoever would wait for a shorter time needn't know. */
  get isWaiting(): boolean {
    return this.secondsWaited > SECONDS_UNTIL_NOTICED;
  }

  get isRunning(): boolean {
    return this.core.isPlay;
  }

  get isPlaying(): boolean {
    return this.core.isPlay;
  }

  get isDancing(): boolean {
    return false;
  }

  get isMakingUp(): boolean {
    return this.hasLeapt || this.core.stream.offsetFrame > OLD_FRAMES;
  }

  get secondsToGhosts(): number {
    return this.core.countDownTime;
  }

  get wave(): number | undefined {
    const { isCommonMode, isSingleBossMode, getWave } = this.core;
    if (isCommonMode) return undefined;
    // The boss is there before its first wave.
    return isSingleBossMode ? Math.max(1, getWave) : getWave;
  }

  get secondsToWave(): number | undefined {
    const { core } = this;
    if (!core.isNoramleMode && !core.isSoleMode) return undefined;
    return Math.max(0, Math.floor(core.waveTime / SECOUND));
  }

  get bossWave(): BossWave | undefined {
    const { core } = this;
    if (!core.isSingleBossMode) return undefined;
    const row = core.getWave - 1;
    return {
      reward: GhostMgr.inst.getSingleBossOnlineNextReward(row),
      rousing: GhostMgr.inst.getSingleOnlineBossWaveConfig(row)?.picture,
    };
  }

  // The house and what stands in it

  get ghostHomes(): readonly Cell[] {
    return this.core.config.homes;
  }

  get lights(): Omit<Lights, 'glows'> {
    return lightsOf(this.core);
  }

  get buildings(): readonly Building[] {
    return this.core.getBuildingAll();
  }

  get obstacles(): Obstacle[] {
    const { config, fog, board } = this.core;
    const heaps = fog.fogCells.flatMap((column, x) =>
      column.flatMap((cell, y): Obstacle[] =>
        cell?.lock ? [{ kind: cell.lock === FOG.LOCK ? 'heap' : 'looseHeap', cell: cellAt(x, y) }] : [],
      ),
    );
    const boxes = config.unlocks.filter(({ x, y }) => board.isUnlock(x, y));
    return [...boxes.map((cell): Obstacle => ({ kind: 'box', cell })), ...heaps];
  }

  get fog(): Cell[] {
    return [...this.core.fog.clouds.values()].flat();
  }

  /** Its owner has chosen how it moves. What belongs to nobody stands still. */
  actionOf({ config, role, isKilled }: Building): BuildingAction | undefined {
    if (!role || isKilled || !(config.anim || config.attack_anim)) return undefined;
    return BuildActionMgr.inst.getCfgById(role.buildActions[config.group_id] ?? 0) ?? config;
  }

  // Sleepers and ghosts

  get sleepers(): readonly SeenSleeper[] {
    return this.cast.sleepers;
  }

  get ghosts(): readonly SeenGhost[] {
    return this.cast.ghosts;
  }

  get boss(): SeenGhost | undefined {
    const { boss } = this.core;
    return boss && !boss.isKilled ? this.cast.ghostOf(boss) : undefined;
  }

  /** Against waves and in a duel there is none. */
  get foe(): SeenGhost | undefined {
    const { isSoleMode, isNoramleMode } = this.core;
    return this.isHaunting || isSoleMode || isNoramleMode ? undefined : (this.boss ?? this.ghosts[0]);
  }

  /** The co-op room shows its friends in its own way, and a duel counts its ghosts by their camps. */
  get heads(): HeadPlan {
    const { core, cast } = this;
    return {
      slots: core.isNoramleMode ? [] : cast.sleepers,
      ghosts: core.isSoleMode ? 'nowhere' : 'besideThem',
      countsGhosts: !core.isSoleMode,
    };
  }

  poseOf(sleeper: SeenSleeper): Pose {
    return sleeper.isWalking && this.isRunning ? ROLE_ANI.WALK : ROLE_ANI.IDLE;
  }

  bedOf({ role }: SeenSleeper): Building | undefined {
    return LogicRoomUtils.getRoleSleepBed(role);
  }

  ownerOf({ role }: Building): SeenSleeper | undefined {
    return this.cast.sleeperOf(role);
  }

  /** The player's own look where the finger points, before the match has moved them. */
  facingOf(actor: SeenSleeper | SeenGhost): number | undefined {
    const isOwn = actor === this.steered && this.steering.facing !== 0;
    if (isOwn) return this.steering.facing;
    return actor instanceof SeenSleeper ? actor.facing : undefined;
  }

  ails({ monster }: SeenGhost, ailment: Ailment): boolean {
    return AILMENTS[ailment](monster);
  }

  flees({ monster }: SeenGhost): boolean {
    return monster._state === LogicGhostState.RUN_AWAY;
  }

  // The player

  get ownSleeper(): SeenSleeper | undefined {
    return this.cast.sleeperOf(this.core.mine);
  }

  get ownGhost(): SeenGhost | undefined {
    return this.ownMonster && !this.ownMonster.isKilled ? this.cast.ghostOf(this.ownMonster) : undefined;
  }

  get isHaunting(): boolean {
    return this.core.isMonsterState;
  }

  get isAmongGhosts(): boolean {
    return this.isHaunting && this.ghosts.length > 1;
  }

  get steered(): SeenSleeper | SeenGhost | undefined {
    const actor = this.steeredActor;
    return actor && (actor === this.ownMonster ? this.ownGhost : this.ownSleeper);
  }

  get viewLimits(): PlayedGame['viewLimits'] {
    const { board, isSmallRoomOpen } = this.core;
    const isHidden = board.hasSmallRoom && !isSmallRoomOpen;
    return { right: isHidden ? SMALL_ROOM_FROM : Number.POSITIVE_INFINITY, bottom: Number.NEGATIVE_INFINITY };
  }

  get coin(): number {
    return Math.floor(this.ownMonster ? this.ownMonster.exp : (this.core.mine?.coin ?? 0));
  }

  get energy(): number {
    return Math.floor(this.core.mine?.energy ?? 0);
  }

  get isDoorwayOpen(): boolean {
    return this.core.monsters.count > 0 && LogicRoomUtils.isOpen(this.sleeping?.room);
  }

  /** Who obeys the finger. A ghost that the computer has taken over doesn't. */
  private get steeredActor(): Role | Monster | undefined {
    const { ownMonster: ghost, core } = this;
    if (core.isMonsterState) return ghost && !ghost.isKilled && !ghost.isAI ? ghost : undefined;
    return this.walking;
  }

  private get walking(): Role | undefined {
    const { mine } = this.core;
    return mine && !mine.isSleep && !mine.isKilled ? mine : undefined;
  }

  private get sleeping(): Role | undefined {
    const { mine } = this.core;
    return mine?.isSleep && !mine.isKilled ? mine : undefined;
  }

  // Looking for a bed

  get freeBeds(): readonly Building[] {
    if (!this.walking) return NO_BEDS;
    return this.core.board.rooms.flatMap((room) => LogicRoomUtils.getRoomAliveBeds(room).filter((bed) => !bed.isSleep));
  }

  get bedInReach(): Building | undefined {
    const { walking, core } = this;
    return walking && core.isPlay ? core.beds.contactBed(walking) : undefined;
  }

  waysToBeds(from: Readonly<Point>): (readonly Cell[])[] {
    const { board } = this.core;
    // Doors open and close, and the match's own paths are a part of its state.
    const paths = new Paths(board);
    const start = LogicUtils.cellOf({ x: sceneToLogic(from.x), y: sceneToLogic(from.y - ROLE_OFFSETY) });
    return board.rooms.flatMap((room) => {
      const [door] = room.doors;
      const hasBed = LogicRoomUtils.getRoomAliveBeds(room).some((bed) => !bed.isSleep);
      return door && hasBed && !room.isLock ? [paths.getPath(start, door)] : [];
    });
  }

  canMoveDoor({ isKilled, isLock }: Building): boolean {
    return this.core.isPlay && this.walking !== undefined && !isKilled && !isLock;
  }

  // The player's room

  get ownRoom(): RoomRecord | undefined {
    return this.sleeping?.room;
  }

  get ownCells(): readonly RoomCell[] {
    return this.sleeping?.room?.cells ?? NO_CELLS;
  }

  get chosenCell(): Cell | undefined {
    const { selectCell } = this.front;
    return selectCell && this.useOf(selectCell) === 'build' ? selectCell : undefined;
  }

  get fogPrice(): readonly Cost[] | undefined {
    const price = this.core.fog.nextPrice;
    return price && parseCosts(price.consume);
  }

  useOf(cell: Cell): CellUse | undefined {
    const { core } = this;
    const { x, y } = cell;
    const own = this.ownCells.find((each) => isSameCell(each, cell));
    if (!own) return undefined;
    const fog = core.fog.getFogCell(x, y)?.lock;
    if (fog === FOG.EXCAVATE) return 'expand';
    if (fog === FOG.LOCK) return 'expandLater';
    if (core.getBuilding(x, y)) return undefined;
    if (core.board.isUnlock(x, y)) return 'unlock';
    return own.state && !core.isSmallRoomOpen ? 'buildLater' : 'build';
  }

  countOwn(buildingId: number): number {
    const { mine } = this.core;
    return mine ? LogicRoomUtils.getBuildingCount(mine, buildingId) : 0;
  }

  isInOwnRoom({ room }: Building): boolean {
    return room === this.core.mine?.room;
  }

  isOwn(building: Building): boolean {
    return this.sleeping !== undefined && LogicRoomUtils.isMine(building);
  }

  canRaise(building: Building): boolean {
    const { mine } = this.core;
    return mine !== undefined && building.canUpgrade(mine);
  }

  lackingFor(building: Building): string | undefined {
    const { mine } = this.core;
    return mine && building.lackingFor(mine)?.name;
  }

  refundOf(building: Building): readonly Cost[] {
    return building.isFixture ? [] : building.refund;
  }

  hasFreeLevel(building: Building): boolean {
    return building.groupid === BUILD.DOOR && this.core.mine?.hasFreeUpgrade === true;
  }

  isNextLesson(): boolean {
    return false;
  }

  // Orders of who is up

  /** Before the ghosts set out, a player's ghost stays where it is. */
  walk(way: Readonly<Point>): void {
    if (!this.core.isMonsterState || this.core.countDownTime <= 0) this.steering.point(way);
  }

  standStill(): void {
    this.steering.letGo();
  }

  lieDown(bed: Building): void {
    if (this.isGranted(ACTION.SLEEP, bed.cell)) this.front.setRoleInBed(bed);
  }

  toggleDoor(door: Building): void {
    if (this.isGranted(ACTION.DOOR, { ...door.cell, param1: door.closed ? 0 : 1 })) {
      this.front.dealDoor(door, !door.closed);
    }
  }

  // Orders from the bed

  tapCell(cell: Cell): CellUse | undefined {
    const use = this.isPlaying ? this.useOf(cell) : undefined;
    if (use === 'build') this.front.selectCell = cell;
    if (use === 'expandLater') FlashTextMgr.toast(Lg.BUILD.EXPAND_LATER);
    else if (use === 'buildLater') FlashTextMgr.toast(Lg.BUILD.SMALL_ROOM_CLOSED);
    else return use;
    return undefined;
  }

  /** While the one-tap skill lasts, the tap itself raises it. */
  tapBuilding(building: Building): boolean {
    const { mine, isSmallRoomOpen } = this.core;
    // The cannons that a skill has put on the walls can't be touched.
    const isLent = building.isBuffActive(BuildingBuff.destroy);
    if (!mine || !this.isPlaying || building.isKilled || isLent || !this.isOwn(building)) return false;
    if (building.isFixture && building.config.level >= building.config.max_level) return refuse(Lg.BUILD.IS_AT_TOP);
    if (mine.isBuffActive(RoleBuff.oneClickUpgrade)) {
      this.upgrade(building);
      return false;
    }
    if (building.state && !isSmallRoomOpen) return refuse(Lg.BUILD.SMALL_ROOM_CLOSED);
    return building.config.id !== SNOW;
  }

  expand(cell: Cell): void {
    const price = this.fogPrice ?? [];
    if (this.isGranted(ACTION.EXPAND_CELL, cell)) this.send(() => this.front.expandCell(cell), cell, price);
  }

  unlock(cell: Cell): void {
    if (this.isGranted(ACTION.UNLOCK_CELL, cell)) this.send(() => this.front.UnlockCell(cell), cell);
  }

  build(id: number, cell: Cell): boolean {
    const row = this.core.buildingTable.getBuildingByID(id);
    if (!row || BuildingMgr.inst.lacksVoucher(row)) return false;
    if (!this.isGranted(ACTION.BUILD, { id, x: cell.x, y: cell.y })) return false;
    const order = (): void => {
      this.vouchers.send(id, cell);
      this.front.addBuilding(id, cell);
    };
    return this.send(order, cell, row.costs);
  }

  upgrade(building: Building): boolean {
    const { cell } = building;
    if (building.isKilled) return refuse(Lg.BUILD.IS_DESTROYED);
    const price = building.getNextLevelConfig()?.costs;
    if (!price) return refuse(Lg.BUILD.HAS_REACHED_TOP);
    return this.isGranted(ACTION.UPGRADE, cell) && this.send(() => this.front.upgradeBuilding(cell), cell, price);
  }

  /** The match goes on behind the video, and the door may fall meanwhile. */
  upgradeForVideo(door: Building, video: AskVideo, raised: (hasRisen: boolean) => void): void {
    if (!this.isGranted(ACTION.UPGRADE_FREE, door.cell)) return;
    video((isWatched) => {
      if (!isWatched) return;
      if (this.isOver) return false;
      const isGranted = this.isGranted(ACTION.UPGRADE_FREE, door.cell);
      const isSent = isGranted && this.send(() => this.front.upgradeBuildingFree(door), door.cell);
      if (!isGranted && door.isKilled) FlashTextMgr.toast(Lg.BUILD.BROKE_MEANWHILE);
      raised(isSent);
      return isSent;
    });
  }

  sell(building: Building): boolean {
    if (building.isKilled) return refuse(Lg.BUILD.IS_DESTROYED);
    return this.isGranted(ACTION.DESTROY, building.cell) && this.send(() => this.front.destroyBuilding(building));
  }

  canPayForFog(): boolean {
    const cell = this.ownCells.find((each) => this.useOf(each) === 'expand');
    return cell !== undefined && this.isGranted(ACTION.EXPAND_CELL, cell);
  }

  /** Nothing online. */
  offerMore(): void {}

  /** It never stopped. */
  goOn(): void {}

  dealWaveCards(): WaveCards | undefined {
    return this.waveCards.latest;
  }

  // The player's ghost and its shop

  ghostLevel(level: number): GhostLevel | undefined {
    return this.core.getMonsterCfgById(level);
  }

  raiseGhost(): boolean {
    return this.isGranted(ACTION.MONSTER_CHECK_LEVEL) && this.send(() => this.front.checkMonsterLevel());
  }

  learnGhostSkill(id: GhostSkill): boolean {
    return this.isGranted(ACTION.UNLOCK_MONSTER_SKILL, { id }) && this.send(() => this.front.unlockMonsterSkill(id));
  }

  /** Whether the rules would allow it now. If something is missing, the player is told. */
  isGranted(action: ACTION, payload: Partial<ActionPayload> = {}): boolean {
    if (!this.isPlaying) return false;
    const answer = answerTo(this.core, action, payload);
    if (typeof answer === 'string') refuse(answer);
    return answer === true;
  }

  /** On a line that is down it would be lost, and yet look paid. */
  private send(order: () => void, cell?: Cell, price: readonly Cost[] = []): boolean {
    if (NetMgr.inst.isAway) return refuse(Lg.CONNECTING);
    order();
    if (cell) this.news.tell('ordered', cell, price);
    return true;
  }
}

function refuse(word: string): false {
  FlashTextMgr.toast(word);
  return false;
}
