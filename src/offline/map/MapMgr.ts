import { BUILD, BUILD_TYPE, OBJ, type SkinIndex } from '../../foundation/define/GameDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { type Cell, cellAt, type Point } from '../../foundation/grid/Cell';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { randArray } from '../../foundation/utils/picks';
import { SelectMapMgr } from '../../tables/SelectMapMgr';
import { above } from '../above';
import type { BuildingBase } from '../actors/buildings/BuildingBase';
import type { Ghost } from '../actors/ghosts/Ghost';
import { GhostPlayer } from '../actors/ghosts/GhostPlayer';
import type { AIRole } from '../actors/roles/AIRole';
import { Role } from '../actors/roles/Role';
import { AirdropMgr } from '../extras/AirdropMgr';
import { EggModeMgr } from '../extras/EggModeMgr';
import { KuiLuoXiaoZiMgr } from '../extras/KuiLuoXiaoZiMgr';
import { UpgradeJumpMgr } from '../extras/UpgradeJumpMgr';
import { Beds } from './Beds';
import { Board } from './Board';
import { Buildings } from './Buildings';
import { Dance } from './Dance';
import { Doors } from './Doors';
import { EggTies } from './EggTies';
import { GameClock } from './GameClock';
import { GameState } from './GameState';
import { type GhostSpawnRequest, Ghosts } from './Ghosts';
import { GroupMgr } from './GroupMgr';
import { GuideMarks } from './GuideMarks';
import { LockedCells } from './LockedCells';
import { MapBuffs } from './MapBuffs';
import type { FogCellRecord } from './MapLayout';
import { ModeRules } from './ModeRules';
import { MonkeyEgg } from './MonkeyEgg';
import type { OfflineMapFile } from './OfflineMapFile';
import { Pets } from './Pets';
import { PlayerActions } from './PlayerActions';
import { RoomUtils } from './RoomUtils';
import type { RoomRecord } from './rooms';
import { Snow } from './Snow';
import { SpecialSkills } from './SpecialSkills';
import { makeGhosts, makeRoommates, placeActors } from './setUp';
import { WaveSkills } from './WaveSkills';
import { Waves } from './Waves';

/**
 * The offline game. It draws nothing: it changes its state and fires events. Each concern has a module, and each game
 * gets new ones, so nothing of one game is left in the next. In the order of a game: `setGameMode`, `setMySkin`,
 * `randUser`, `randGhost`, `init`, `startGame`, `update` in every frame, `reset`.
 */
export class MapMgr extends GameState {
  declare static readonly inst: MapMgr;
  board!: Board;
  clock!: GameClock;
  rules!: ModeRules;
  waves!: Waves;
  dance!: Dance;
  beds!: Beds;
  buildings!: Buildings;
  doors!: Doors;
  ghosts!: Ghosts;
  pets!: Pets;
  buffs!: MapBuffs;
  actions!: PlayerActions;
  lockedCells!: LockedCells;
  eggTies!: EggTies;
  snow!: Snow;
  guideMarks!: GuideMarks;
  monkeyEgg!: MonkeyEgg;
  waveSkills!: WaveSkills;
  specialSkills!: SpecialSkills;
  groups!: GroupMgr;
  crates!: AirdropMgr;
  eggs!: EggModeMgr;
  electricNet!: KuiLuoXiaoZiMgr;
  roulette!: UpgradeJumpMgr;

  /** By player index. The dead keep their places. */
  players: readonly AIRole[] = [];
  /** Where the sleepers start and dance; the last one is the ghost's place in a dance. */
  roleStartPoses: readonly Cell[] = [];
  /** 0 while the player has no ghost. */
  myGhostIndex = 0;
  /** A find lets the player's ghost go twice as fast for one game. */
  hunterEggSpeedUp = false;
  /** The player's sales in this game. */
  destroyBuildingGameCount = 0;
  /** For the debug panel: every wave lasts so many seconds. */
  gmTime = 0;
  private mySkin = 0;

  constructor() {
    super();
    this.renewModules();
  }

  /** The player's sleeper; nothing while he is a ghost. */
  get mine(): Role | undefined {
    const role = this.myIndex < 0 ? undefined : this.players[this.myIndex];
    return role instanceof Role ? role : undefined;
  }

  get mineGhost(): GhostPlayer | undefined {
    const ghost = this.ghosts.get(this.myGhostIndex);
    return ghost instanceof GhostPlayer ? ghost : undefined;
  }

  /** The living ghosts, the oldest first. The list never changes: whoever comes or goes makes a new one. */
  get ghostList(): readonly Ghost[] {
    return this.ghosts.list;
  }
  get singleLevel(): number {
    return this.waves.singleLevel;
  }
  get isDancing(): boolean {
    return this.dance.isDancing;
  }
  get center(): Cell | undefined {
    return this.board.layout.center;
  }
  get ghostHomes(): readonly Cell[] {
    return this.board.layout.ghostHomes;
  }

  // A game from its start to its end

  /** The index of the skin that the player is seen in: a sleeper's or a ghost's. */
  setMySkin(index: SkinIndex): void {
    this.mySkin = index;
  }
  getMySkin(): SkinIndex {
    return this.mySkin;
  }
  randUser(): void {
    this.players = makeRoommates(this);
  }
  randGhost(): void {
    makeGhosts(this);
  }

  /** Needs the tables of this game in `BuildingMgr`. */
  init(file: OfflineMapFile): void {
    this.board = new Board(this, file, {
      hasFog: this.isSingleBossMode(),
      hasSmallRoom: SelectMapMgr.inst.getsmallRoom,
    });
    this.buildings.furnishRooms();
    this.groups.reset();
    this.crates.init();
    this.eggs.init();
    this.ghosts._killCountTime = Date.now();
    this.waves.begin();
    placeActors(this);
    this.monkeyEgg.arm();
    this.guideMarks.showWayToBed();
  }

  startGame(): void {
    this.clock.start();
  }
  update(dt: number): void {
    this.clock.update(dt);
  }
  getGameTime(): number {
    return this.clock.gameTime;
  }

  /** Runs after so many seconds of real time, also behind dialogs, unless this game has been reset by then. */
  delay(seconds: number, then: () => void): void {
    TimerMgr.inst.once(seconds, then, this);
  }

  /** While a video covers the screen, everything waits for its end, the delays too. */
  waitForVideo(isCovered: boolean): void {
    this.setPause('video', isCovered);
    TimerMgr.inst.holdByHost(this, isCovered);
  }

  reset(): void {
    const { hasStarted } = this;
    EventMgr.inst.fire(Evt.RESET_MAP);
    TimerMgr.inst.removeByHost(this);
    // A dialog or a blow that is under way may still hold on to one of them, and must not reach the next game with it.
    for (const actor of [...this.players, ...this.ghostList]) actor.isKilled = true;
    this.buildings.clear();
    this.renewModules();
    this.players = [];
    this.roleStartPoses = [];
    this.myGhostIndex = 0;
    this.hunterEggSpeedUp = false;
    this.destroyBuildingGameCount = 0;
    this.resetState();
    // Whoever leaves before the start still has the trial of a skin before them.
    if (hasStarted) above.SkinMgr.checkUseSkin();
    above.AudioMgr.stopAllEffects();
  }

  // The map

  cellX(column: number): number {
    return this.board.cellX(column);
  }
  cellY(row: number): number {
    return this.board.cellY(row);
  }
  indexX(x: number): number {
    return this.board.indexX(x);
  }
  indexY(y: number): number {
    return this.board.indexY(y);
  }
  cellPos({ x, y }: Cell): Point {
    return { x: this.cellX(x), y: this.cellY(y) };
  }
  cellOf({ x, y }: Readonly<Point>): Cell {
    return cellAt(this.indexX(x), this.indexY(y));
  }
  getCells(): readonly (readonly number[])[] {
    return this.board.layout.tiles;
  }
  getRooms(): readonly RoomRecord[] {
    return this.board.rooms;
  }
  getRoomById(id: number | undefined): RoomRecord | undefined {
    return this.board.rooms.find((room) => room.id === id);
  }
  /** The rooms in which a bed still stands. */
  getHasRoomIdAll(): number[] {
    return this.board.rooms.filter((room) => RoomUtils.isHaveBuilding(room, BUILD.BED)).map((room) => room.id);
  }
  getPath(from: Cell, to: Cell): Cell[] {
    return this.board.paths.getPath(from, to);
  }
  /** A path in pixels, for walking it. */
  getWay(from: Cell, to: Cell): Point[] {
    return this.getPath(from, to).map((cell) => this.cellPos(cell));
  }
  getRandomHostsHomePos(): Cell | undefined {
    return randArray(this.ghostHomes);
  }
  isWall(x: number, y: number): boolean {
    return this.board.isWall(x, y);
  }
  isHome(x: number, y: number): boolean {
    return this.board.walkCode(x, y) === OBJ.HOME;
  }
  /** Whether the cell is still locked. */
  isUnlock(x: number, y: number): boolean {
    return this.board.walkCode(x, y) === OBJ.UNLOCK;
  }
  canCrossWall(x: number, y: number): boolean {
    return this.board.layout.crossWalls[x]?.[y] ?? false;
  }
  getFogCell(x: number, y: number): FogCellRecord | null {
    return this.board.layout.fogCells[x]?.[y] ?? null;
  }

  // What comes and goes in it. Nothing of this costs anything: whoever sells it takes the price

  getBuilding(x: number, y: number): BuildingBase | undefined {
    return this.board.buildingAt(x, y);
  }
  /** The oldest first. As with the ghosts, the list itself never changes. */
  getBuildingAll(): readonly BuildingBase[] {
    return this.buildings.list;
  }
  addBuilding(playerIndex: number, id: number, cell: Cell): BuildingBase | undefined {
    return this.buildings.addBuilding(playerIndex, id, cell);
  }
  upgradeBuilding(building: BuildingBase): void {
    this.buildings.upgradeBuilding(building);
  }
  destroyBuilding(playerIndex: number, building: BuildingBase, by?: Ghost, kind = BUILD_TYPE.normal): void {
    this.buildings.destroyBuilding(playerIndex, building, by, kind);
  }
  addGhost(request: GhostSpawnRequest = {}): void {
    this.ghosts.addGhost(request);
  }
  playerDead(role: AIRole, by?: Ghost): void {
    this.rules.playerDead(role, by);
  }
  ghostDead(ghost: Ghost, notKilled = false): void {
    this.rules.ghostDead(ghost, notKilled);
  }

  private renewModules(): void {
    this.board = new Board(this);
    this.clock = new GameClock(this);
    this.rules = new ModeRules(this);
    this.waves = new Waves(this);
    this.dance = new Dance(this);
    this.beds = new Beds(this);
    this.buildings = new Buildings(this);
    this.doors = new Doors(this);
    this.ghosts = new Ghosts(this);
    this.pets = new Pets(this);
    this.buffs = new MapBuffs();
    this.actions = new PlayerActions(this);
    this.lockedCells = new LockedCells(this);
    this.eggTies = new EggTies(this);
    this.snow = new Snow(this);
    this.guideMarks = new GuideMarks(this);
    this.monkeyEgg = new MonkeyEgg(this);
    this.waveSkills = new WaveSkills(this);
    this.specialSkills = new SpecialSkills(this);
    this.groups = new GroupMgr();
    this.crates = new AirdropMgr(this);
    this.eggs = new EggModeMgr();
    this.electricNet = new KuiLuoXiaoZiMgr(this);
    this.roulette = new UpgradeJumpMgr();
  }
}

Object.assign(globalThis, { MapMgr });
