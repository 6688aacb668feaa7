import { Buffed, BuffStore } from '../foundation/collections/BuffStore';
import { SlotList } from '../foundation/collections/SlotList';
import { SHOW_SMALL_ROOM_COUNT } from '../foundation/define/Const';
import { GHOST_START_TIME, HardCfgType } from '../foundation/define/GameDefine';
import { BOSS_MAX_LEVEL, type GameBuff, MONSTER_TYPE, SECOUND, UserType } from '../foundation/define/LogicDefine';
import type { Events } from '../foundation/events/EventMgr';
import { GameEvent } from '../foundation/events/GameEvent';
import { ROOM_TYPE } from '../net/protocol/MsgDefine';
import type { User } from '../net/protocol/messages';
import { BuildingTable } from '../tables/BuildingTable';
import type { Building } from './actors/building/Building';
import type { Monster } from './actors/monster/Monster';
import type { Npc } from './actors/Npc';
import type { Pet } from './actors/Pet';
import type { Role } from './actors/role/Role';
import { ActionStream, type ReplayRecord } from './core/ActionStream';
import { applyAction } from './core/actions';
import { Beds } from './core/Beds';
import { Board } from './core/Board';
import { Camps } from './core/Camps';
import { Construction } from './core/Construction';
import { Deaths } from './core/Deaths';
import { Doors } from './core/Doors';
import { EggCells } from './core/EggCells';
import { Fog } from './core/Fog';
import { Paths } from './core/Paths';
import { RogueSkills } from './core/RogueSkills';
import { Spawning } from './core/Spawning';
import { seatUsers } from './core/seating';
import { Vote } from './core/Vote';
import { Waves } from './core/Waves';
import { Witch } from './core/Witch';
import type { MatchTables, MonsterRow, WaveRow } from './MatchTables';
import type { OnlineMapFile } from './OnlineMapFile';
import { EventUtils } from './tools/EventUtils';
import { type Draw, RandEx } from './tools/RandEx';
import { TimerUtils } from './tools/TimerUtils';

export interface MatchSetup {
  /** The room's id. */
  readonly seed: number;
  readonly map: OnlineMapFile;
  readonly tables: MatchTables;
  /** Only the room's users take part; otherwise the computer fills the free places. */
  readonly filterAI: boolean;
  /** The debug panel's actions work. It is the room's, so that all clients agree. */
  readonly isDebug?: boolean;
}

/** Who watches a core. It may read the core and send actions, but change nothing in it except `isPlay`. */
export interface Audience {
  fire<Key extends keyof Events>(event: Key, ...args: Events[Key]): void;
  onDraw?(draw: Draw): void;
}

const NOBODY: Audience = { fire() {} };
const GHOST_QUEUE_INTERVAL = SECOUND / 4;

/**
 * One online match. Every client runs its own from the same seed, map, tables, users and actions, and all of them are
 * equal after every step. So it counts in whole units, draws from `rand` alone, reads no clock and shares nothing that
 * changes with another core. The rules are in the modules of core/ and in the actors.
 */
export class GameCore extends Buffed<GameBuff> {
  // What differs from client to client. It may choose and fill events, but no rule may depend on it.
  stream = new ActionStream();
  isPlay = false;
  isRecord = true;
  record: ReplayRecord | undefined;
  /** The player's place among the room's users, among the roles and among the monsters; -1 for what they don't play. */
  roleIndex = 0;
  myindex = 0;
  mymonsterindex = 0;
  isMonsterState = false;

  // What no step changes.
  readonly config: OnlineMapFile;
  readonly tables: MatchTables;
  readonly buildingTable: BuildingTable;
  readonly filterAI: boolean;
  readonly isDebug: boolean;
  readonly ghostStartTime = GHOST_START_TIME;
  gameMode = ROOM_TYPE.NORAMLE;
  /** By a user's index: what they play, and its place in that list. */
  readonly roleIndexMap = new Map<number, readonly [UserType, number]>();

  /** Steps taken so far. */
  frame = 0;
  /** Whole seconds. */
  playTime = 0;
  /** Waves begun so far. */
  _wave = 0;
  _killGhostCount = 0;
  boss: Monster | undefined;
  /** A dead sleeper keeps its place; all others give theirs up. */
  readonly roles: Role[] = [];
  readonly monsters = new SlotList<Monster>();
  readonly buildings = new SlotList<Building>();
  readonly pets = new SlotList<Pet>();
  readonly npcs = new SlotList<Npc>();

  readonly rand: RandEx;
  readonly timer = new TimerUtils();
  readonly event = new EventUtils();
  readonly board: Board;
  readonly fog: Fog;
  readonly paths: Paths;
  readonly construction = new Construction(this);
  readonly doors = new Doors(this);
  readonly beds = new Beds(this);
  readonly eggs = new EggCells(this);
  readonly spawning = new Spawning(this);
  readonly deaths = new Deaths(this);
  readonly waves = new Waves(this);
  readonly vote = new Vote(this);
  readonly witch = new Witch(this);
  readonly camps = new Camps(this);
  readonly rogue = new RogueSkills(this);
  protected readonly buffs = new BuffStore<GameBuff>();
  private isStepping = false;
  private isResetDue = false;

  constructor(
    { seed, map, tables, filterAI, isDebug = false }: MatchSetup,
    private readonly audience = NOBODY,
  ) {
    super();
    this.config = map;
    this.tables = tables;
    this.buildingTable = new BuildingTable(tables.buildings);
    this.filterAI = filterAI;
    this.isDebug = isDebug;
    this.rand = new RandEx(seed, audience.onDraw);
    this.board = new Board(map);
    this.fog = new Fog(this);
    this.paths = new Paths(this.board);
    this.timer.loop(SECOUND, this.updatePlayTime, this);
    this.timer.loop(GHOST_QUEUE_INTERVAL, this.spawning.checkNewMonster, this.spawning);
    for (const room of this.board.rooms) this.construction.furnish(room);
    if (map.fogCells?.length) this.spawning.addMonster(BOSS_MAX_LEVEL, MONSTER_TYPE.boss);
  }

  initModeData(type: ROOM_TYPE): void {
    this.gameMode = type;
    if (this.isSingleBossMode) this.waves.waveTime = this.ghostStartTime * SECOUND;
  }

  initUsers(users: readonly User[], myIndex: number | undefined): void {
    seatUsers(this, users, myIndex);
  }

  /** One step, if the server allows it. The order of its stages is part of the rules. */
  update(dt: number): void {
    if (!this.isPlay || !this.stream.allows(this.frame)) return;
    this.isStepping = true;
    this.timer.update(dt);
    for (const action of this.stream.actionsAt(this.frame)) applyAction(this, action);
    this.frame++;
    if (this.isSoleMode) this.rogue.update(dt);
    if (!this.isCommonMode) this.waves.updateWaveTime(dt);
    if (this.isNoramleMode) this.vote.closeWhenDue();
    this.rogue.updatePick(dt);
    this.witch.update(dt);
    this.buffs.step(dt);
    this.updateActors(dt);
    this.doors.lockWhenDue();
    this.isStepping = false;
    if (this.isResetDue) this.reset();
  }

  /** Empties the match for good. The results ask for this at a death, in the middle of a step: that step is finished first. */
  reset(): void {
    this.isPlay = false;
    this.isResetDue = this.isStepping;
    if (this.isStepping) return;
    for (const companion of [...this.pets, ...this.npcs]) companion.setSkilled();
    for (const part of [this.monsters, this.buildings, this.pets, this.npcs, this.roleIndexMap]) part.clear();
    for (const part of [this.timer, this.buffs, this.board, this.fog, this.eggs, this.vote, this.rogue]) part.clear();
    this.stream = new ActionStream();
    this.roles.length = this.frame = this.playTime = this._killGhostCount = this.waves.waveTime = 0;
    this.spawning.monsterWaitingList.length = 0;
    this._wave = 1;
    this.boss = undefined;
    this.rand.seed = 0;
  }

  fire<Key extends keyof Events>(event: Key, ...args: Events[Key]): void {
    this.audience.fire(event, ...args);
  }

  get isNoramleMode(): boolean {
    return this.gameMode === ROOM_TYPE.NORAMLE;
  }

  get isCommonMode(): boolean {
    return this.gameMode === ROOM_TYPE.DOUBLE;
  }

  get isSoleMode(): boolean {
    return this.gameMode === ROOM_TYPE.SOLE;
  }

  get isSingleBossMode(): boolean {
    return this.gameMode === ROOM_TYPE.BOSS;
  }

  get mine(): Role | undefined {
    return this.roles[this.myindex];
  }

  get mineMonster(): Monster | undefined {
    return this.monsters.get(this.mymonsterindex);
  }

  get curaction(): number {
    return this.stream.curaction;
  }

  get getWave(): number {
    return this._wave;
  }

  /** The duel's name for the same count. */
  get pvp3v3WaveCount(): number {
    return this._wave;
  }

  get waveTime(): number {
    return this.waves.waveTime;
  }

  /** Seconds until the doors lock and the ghosts set out. */
  get countDownTime(): number {
    return Math.max(0, this.ghostStartTime - this.playTime);
  }

  get gameHard(): number {
    return this.vote.gameHard;
  }

  get isHell(): boolean {
    return this.vote.isHell;
  }

  /** Before that wave nobody builds in the small room, nor on its door. */
  get isSmallRoomOpen(): boolean {
    return this._wave >= SHOW_SMALL_ROOM_COUNT;
  }

  get monsterConfigs(): readonly WaveRow[] {
    return this.tables.monsterConfigsList[this.isHell ? HardCfgType.hell : HardCfgType.normal] ?? [];
  }

  get ghostConfig(): readonly MonsterRow[] {
    return this.tables.ghostConfigList[this.isHell ? HardCfgType.hell : HardCfgType.normal] ?? [];
  }

  getMonsterCfgById(level: number): MonsterRow | undefined {
    return this.ghostConfig[level - 1];
  }

  ghost3v3BatSpecialCfg(level: number): MonsterRow | undefined {
    return this.tables.monsterSpecialConfigs[level - 1];
  }

  ghost3v3BatSpecialCfgLength(): number {
    return this.tables.monsterSpecialConfigs.length;
  }

  /** A duel's wave, counted from 1. */
  getMonsterBatCfgById(wave: number): WaveRow | undefined {
    return this.isSoleMode ? this.monsterConfigs[wave - 1] : undefined;
  }

  isLastWave(wave: number): boolean {
    return wave >= this.monsterConfigs.length;
  }

  getUser(userIndex: number): Role | Monster | undefined {
    return this.getRole(userIndex) ?? this.getMonster(userIndex);
  }

  getRole(userIndex: number): Role | undefined {
    const seat = this.roleIndexMap.get(userIndex);
    return seat?.[0] === UserType.role ? this.roles[seat[1]] : undefined;
  }

  getMonster(userIndex: number): Monster | undefined {
    const seat = this.roleIndexMap.get(userIndex);
    return seat?.[0] === UserType.monster ? this.monsters.get(seat[1]) : undefined;
  }

  getBuilding(x: number, y: number): Building | undefined {
    return this.board.cellAt(x, y)?.building;
  }

  getBuildingAll(): Building[] {
    return [...this.buildings];
  }

  addBuff(type: GameBuff, seconds: number, ...params: number[]): void {
    this.buffs.add(type, seconds * SECOUND, params);
    this.fire(GameEvent.GAME_BUFF, this, type, seconds);
  }

  private updatePlayTime(): void {
    this.playTime++;
  }

  /** Actors come and go on the way: one is stepped if it holds its place when that place's turn comes. */
  private updateActors(dt: number): void {
    for (const role of this.roles) role.update(dt);
    stepEach(this.buildings.places, dt);
    stepEach(this.monsters.places, dt);
    stepEach(this.pets.places, dt);
    stepEach(this.npcs.places, dt);
  }
}

function stepEach(places: readonly ({ update(dt: number): void } | null)[], dt: number): void {
  for (let i = 0; i < places.length; i++) places[i]?.update(dt);
}
