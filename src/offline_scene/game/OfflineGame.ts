/*
 * Wraps the map of a local game and answers the questions of the shared screens from it. The
 * getters work out their answer at each reading and keep nothing here, so an order can change what
 * the next reading gives. Many questions and orders are plain functions of the offline rules,
 * which withMap supplies with the map as their first argument. News runs the other way: on()
 * passes a listener to the matching entry of NEWS, which ties it to the map's events.
 */
import { GuideMgr } from '../../app/guide/GuideMgr';
import {
  BUILD,
  DREAM_LOWER_HALF_TOP,
  FOG,
  GhostBuff,
  GhostState,
  ROLE_ANI,
  SMALL_ROOM_LEFT,
} from '../../foundation/define/GameDefine';
import { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { type Cell, cellAt, type Point } from '../../foundation/grid/Cell';
import type { Owner } from '../../foundation/Handler';
import type { BuildingAction } from '../../game_scene/field/BuildingFigure';
import type { Lights } from '../../game_scene/field/NightLight';
import type { Pose } from '../../game_scene/field/SleeperFigure';
import type { TileGrid } from '../../game_scene/field/Tiles';
import type { GameNews } from '../../game_scene/GameNews';
import type { Ailment, BossWave, GhostLevel, PlayedGame, WaveCards } from '../../game_scene/PlayedGame';
import type { HeadPlan, Obstacle } from '../../game_scene/playedThings';
import type { House } from '../../game_scene/roomView';
import type { BuildingBase } from '../../offline/actors/buildings/BuildingBase';
import type { Ghost } from '../../offline/actors/ghosts/Ghost';
import { GhostPlayer } from '../../offline/actors/ghosts/GhostPlayer';
import { AIRole } from '../../offline/actors/roles/AIRole';
import { Role } from '../../offline/actors/roles/Role';
import { GuideStep } from '../../offline/map/GuideMarks';
import type { MapMgr } from '../../offline/map/MapMgr';
import { RoomUtils } from '../../offline/map/RoomUtils';
import type { RoomRecord } from '../../offline/map/rooms';
import { lieDown } from '../../offline/orders/bed';
import {
  build,
  isOwn,
  mayOfferRoulette,
  offersFreeUpgrade,
  sell,
  tapBuilding,
  upgrade,
  upgradeForVideo,
} from '../../offline/orders/building';
import { canPayExpansion, expand, isSmallRoomClosed, ownCells, tapCell, useOf } from '../../offline/orders/cells';
import { offerWaveSkills } from '../../offline/orders/choices';
import { buyGhostLevel, buyGhostSkill } from '../../offline/orders/ghost';
import { sleeper } from '../../offline/orders/player';
import { countdown } from '../../offline/orders/start';
import { isDreamClosed, standStill, steered, toggleDoor, walk } from '../../offline/orders/walking';
import { BuildActionMgr } from '../../progression/buildActions/BuildActionMgr';
import { BuildingMgr } from '../../tables/BuildingMgr';
import { type Cost, refundOf } from '../../tables/costs';
import { GhostMgr } from '../../tables/GhostMgr';
import { SelectMapMgr } from '../../tables/SelectMapMgr';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { houseOf } from './houseOf';
import { lightsOf } from './lightsOf';
import { type Listen, NEWS } from './news';

/** What the tutorial's finger points at in each step. */
const LESSONS: Readonly<Partial<Record<number, readonly ['build' | 'upgrade', BUILD]>>> = {
  [GuideStep.BED]: ['upgrade', BUILD.BED],
  [GuideStep.DOOR]: ['upgrade', BUILD.DOOR],
  [GuideStep.CANNONS]: ['build', BUILD.CANNON],
};

/**
 * One shared empty list, so that asking for free beds in vain makes no new array each time.
 */
const NONE: readonly BuildingBase[] = [];
/**
 * No player has this index, so looking it up in the list of players gives undefined, which is an
 * empty slot.
 */
const NOBODY = -1;
/** By player index. The player's head is the last. */
const HEADS = [0, 2, 3, 4, 5, 1];
/**
 * The slots at places 0 and 3 stay empty, and the player's head is again the last.
 */
const KINGS_HEADS = [NOBODY, 0, 2, NOBODY, 3, 1];

/**
 * The mapped type asks for a test for each Ailment: a new one does not compile until it has its
 * line here.
 */
const AILMENTS: { readonly [Each in Ailment]: (ghost: Ghost) => boolean } = {
  rage: (ghost) => ghost.skills.rage,
  dizzy: (ghost) => ghost.dizzy,
  vine: (ghost) => ghost.isBuffActive(GhostBuff.vine),
  bearSpirit: (ghost) => ghost.isBuffActive(GhostBuff.bearSpirit),
};

/** The game on this device, as the shared screens know it. It answers every order at once. */
export class OfflineGame implements PlayedGame {
  /**
   * The fields up to learnGhostSkill are functions bound to this game's map. They can be passed on
   * by themselves, without the object.
   */
  readonly useOf = this.withMap(useOf);
  readonly isOwn = this.withMap(isOwn);
  readonly hasFreeLevel = this.withMap(offersFreeUpgrade);
  readonly canPayForFog = this.withMap(canPayExpansion);

  readonly walk = this.withMap(walk);
  readonly standStill = this.withMap(standStill);
  readonly lieDown = this.withMap(lieDown);
  readonly toggleDoor = this.withMap(toggleDoor);

  readonly tapCell = this.withMap(tapCell);
  readonly tapBuilding = this.withMap(tapBuilding);
  readonly expand = this.withMap(expand);
  readonly upgrade = this.withMap(upgrade);
  readonly upgradeForVideo = this.withMap(upgradeForVideo);
  readonly sell = this.withMap(sell);
  readonly raiseGhost = this.withMap(buyGhostLevel);
  readonly learnGhostSkill = this.withMap(buyGhostSkill);

  constructor(private readonly map: MapMgr) {}

  /** The rules have most answers and orders ready. */
  private withMap<Args extends unknown[], Answer>(ask: (map: MapMgr, ...args: Args) => Answer) {
    // The map is read when the function is called, not when it is made. The fields above may be
    // filled before the constructor has assigned the map, so taking it out of `this` earlier could
    // catch undefined.
    return (...args: Args): Answer => ask(this.map, ...args);
  }

  /**
   * The owner is used twice: it goes along with the registration at the event manager, and it
   * becomes `this` inside the listener. A method can therefore be handed over without binding it
   * first.
   */
  on<News extends keyof GameNews>(news: News, heard: (...args: GameNews[News]) => void, owner: Owner): void {
    const listen: Listen = (event, handler) => EventMgr.inst.on(event, handler, owner);
    NEWS[news](listen, heard.bind(owner), this.map);
  }

  after(seconds: number, then: () => void): void {
    const { map } = this;
    map.delay(seconds, () => {
      // Looked up when the time has run out, not when the delay was ordered: what was still
      // waiting when the game ended is dropped.
      if (!map.hasEnded) then();
    });
  }

  // How it stands

  get isRunning(): boolean {
    return this.map.isRunning;
  }

  get isPlaying(): boolean {
    return this.map.isPlay;
  }

  get isOver(): boolean {
    return this.map.hasEnded;
  }

  get isDancing(): boolean {
    return this.map.isDancing;
  }

  get isMakingUp(): boolean {
    return false;
  }

  get secondsToGhosts(): number {
    return countdown(this.map);
  }

  /** In the second dream, the ghost's level. */
  get wave(): number | undefined {
    return this.map.isSingleType ? this.map.singleLevel : undefined;
  }

  /**
   * Undefined in modes without waves and during the last wave. At level 3 the current row is 2, so
   * asking for row 3 asks whether a fourth level exists.
   */
  get secondsToWave(): number | undefined {
    const { singleLevel, traits, waves } = this.map;
    // The rows are counted from 0.
    const isLast = !GhostMgr.inst.getSingleLevelConfig(singleLevel);
    return traits.hasWaves && !isLast ? waves.singleCountDown : undefined;
  }

  get bossWave(): BossWave | undefined {
    if (!this.map.isSingleBossMode()) return undefined;
    // Here it is the current level's own row: level 5 reads row 4.
    const row = this.map.singleLevel - 1;
    return {
      reward: GhostMgr.inst.getSingleBossNextReward(row),
      rousing: GhostMgr.inst.getSingleLevelConfig(row)?.picture,
    };
  }

  // The house and what stands in it

  get house(): House {
    return houseOf(this.map);
  }

  get tiles(): TileGrid {
    return this.map.getCells();
  }

  get ghostHomes(): readonly Cell[] {
    return this.map.ghostHomes;
  }

  get lights(): Omit<Lights, 'glows'> {
    return lightsOf(this.map);
  }

  get buildings(): readonly BuildingBase[] {
    return this.map.getBuildingAll();
  }

  get obstacles(): Obstacle[] {
    const { lockCells, fogCells } = this.map.board.layout;
    // The grid is kept by columns, so the outer index is x and the inner one y: a lock at
    // fogCells[3][5] becomes a heap on cell (3, 5). Cells without fog or without a lock add
    // nothing.
    const heaps = fogCells.flatMap((column, x) =>
      column.flatMap((fog, y): Obstacle[] =>
        fog?.lock ? [{ kind: fog.lock === FOG.LOCK ? 'heap' : 'looseHeap', cell: cellAt(x, y) }] : [],
      ),
    );
    return [...lockCells.map((cell): Obstacle => ({ kind: 'box', cell })), ...heaps];
  }

  get fog(): Cell[] {
    return [...this.map.board.layout.clouds.values()].flat();
  }

  /** What belongs to nobody stands still, as all things do during a dance. */
  actionOf({ config, role, isKilled }: BuildingBase): BuildingAction | undefined {
    // The test looks at the building's own config, not at the skin's: without an animation there,
    // a skin is not even looked up.
    if (!role || isKilled || !(config.anim || config.attack_anim)) return undefined;
    const actions = BuildActionMgr.inst;
    // Only the player's buildings can wear a skin. If none is found for the group, the building's
    // own config serves, as it does for everybody else.
    return (role.isUser && actions.getCfgById(actions.getUseSkin(config.group_id))) || config;
  }

  // Sleepers and ghosts

  get sleepers(): readonly AIRole[] {
    return this.map.players;
  }

  get ghosts(): readonly Ghost[] {
    return this.map.ghostList;
  }

  get boss(): Ghost | undefined {
    return this.map.ghosts.bossGhost;
  }

  /** The boss sleeps until the last wave. */
  get foe(): Ghost | undefined {
    return this.boss?.isRage ? this.boss : undefined;
  }

  get heads(): HeadPlan {
    const { map } = this;
    const order = map.traits.hasKings ? KINGS_HEADS : HEADS;
    // Mapped and not filtered, so that a missing player leaves a gap and the other heads keep
    // their places. With waves there are no slots at all.
    const slots = map.traits.hasWaves ? [] : order.map((index) => map.players[index]);
    // In the second dream the player's own head is in the corner, and on the boss map its reward.
    const isCornerFree = map.isSingleType && !slots.some(Boolean) && !map.isSingleBossMode();
    // Kings rule out the ghosts' heads before the corner is considered. The corner is used only in
    // the single mode, with every slot empty and no boss map.
    return {
      slots,
      ghosts: map.traits.hasKings ? 'nowhere' : isCornerFree ? 'inCorner' : 'besideThem',
      countsGhosts: map.traits.countsGhosts,
    };
  }

  /**
   * Walking is settled before dancing. While the game is not running, somebody on his way is shown
   * idle, so that he does not tread on the spot.
   */
  poseOf(sleeper: AIRole): Pose {
    const { dance, isRunning } = this.map;
    const isWalking = sleeper.isUser ? sleeper.v > 0 : sleeper.nextPos !== undefined;
    if (isWalking) return isRunning ? ROLE_ANI.WALK : ROLE_ANI.IDLE;
    // A freeze that the player has bought keeps his roommates on the floor.
    const isDancing =
      dance.isDancing && (!dance.isRoleDanceEnd() || (!sleeper.isUser && dance.getDanceFreezingTime() > 0));
    // Once the dance has ended for the roles with 2 seconds of freeze left, the player is idle
    // while the others still dance, as long as the dance itself goes on.
    return isDancing ? ROLE_ANI.DANCE : ROLE_ANI.IDLE;
  }

  bedOf(sleeper: AIRole): BuildingBase | undefined {
    return RoomUtils.getRoleSleepBed(sleeper);
  }

  ownerOf({ role }: BuildingBase): AIRole | undefined {
    return role ?? undefined;
  }

  /** The player and his ghost look where the finger points, also when a wall is in their way. */
  facingOf(actor: AIRole | Ghost): number | undefined {
    // The cosine is the sideways part of the direction: 0 degrees gives 1, 180 gives -1. With a
    // speed of 0 the answer is 0, which names no side.
    if (actor instanceof Role) return actor.v && Math.cos((actor.angle * Math.PI) / 180);
    if (actor instanceof GhostPlayer) return Math.cos((actor.angle * Math.PI) / 180);
    // A distance and not a cosine: from x 100 to x 60 it is -40. Only the sign can be compared
    // with the answers above.
    if (actor instanceof AIRole) return actor.nextPos ? actor.nextPos.x - actor.x : 0;
    return undefined;
  }

  ails(ghost: Ghost, ailment: Ailment): boolean {
    return AILMENTS[ailment](ghost);
  }

  flees(ghost: Ghost): boolean {
    return ghost._state === GhostState.RUN_AWAY;
  }

  // The player

  get ownSleeper(): Role | undefined {
    return this.map.mine;
  }

  get ownGhost(): Ghost | undefined {
    return this.map.mineGhost;
  }

  get isHaunting(): boolean {
    // Index 0 stands for having no ghost of one's own.
    return this.map.myGhostIndex !== 0;
  }

  get isAmongGhosts(): boolean {
    return Boolean(this.map.traits.deadJoinGhosts);
  }

  get steered(): Role | GhostPlayer | undefined {
    return steered(this.map);
  }

  get viewLimits(): PlayedGame['viewLimits'] {
    const isSmallRoomHidden = SelectMapMgr.inst.getsmallRoom && isSmallRoomClosed(this.map);
    // An infinite limit leaves its side open. The bottom is a lowest y, so its open value is the
    // negative one.
    return {
      right: isSmallRoomHidden ? SMALL_ROOM_LEFT : Number.POSITIVE_INFINITY,
      bottom: isDreamClosed(this.map) ? DREAM_LOWER_HALF_TOP : Number.NEGATIVE_INFINITY,
    };
  }

  get coin(): number {
    const { mineGhost, actions } = this.map;
    // A player with a ghost is shown the ghost's coins instead of the sleeper's. Fractions are cut
    // off: 12.9 shows as 12.
    return Math.floor(mineGhost ? actions.getGhostCoin() : actions.getCoin());
  }

  get energy(): number {
    return Math.floor(this.map.actions.getEnergy());
  }

  /** The small room's door leads to nobody's bed. */
  get isDoorwayOpen(): boolean {
    const { map } = this;
    const mine = sleeper(map);
    // A door counts if it has no state set, is exactly as wide as the player's power and has no
    // building on its cell. One such door is enough.
    const isOpen = mine?.room?.doors.some(
      ({ x, y, size, state }) => !state && size === mine.power && !map.getBuilding(x, y),
    );
    // Without a player or a room the search gives undefined, which the comparison turns into
    // false.
    return isOpen === true && map.ghostList.length > 0;
  }

  // Looking for a bed

  get freeBeds(): readonly BuildingBase[] {
    if (!this.isAbout) return NONE;
    return this.map.getBuildingAll().filter((building) => RoomUtils.isFreeBed(building) && !building.room.isLock);
  }

  get bedInReach(): BuildingBase | undefined {
    const { mine, hasStarted, board } = this.map;
    return mine && hasStarted && this.isAbout ? board.contactBed(mine) : undefined;
  }

  /** The tutorial has arrows all the way, and a king finds a room in every corner. */
  waysToBeds(from: Readonly<Point>): Cell[][] {
    const { map } = this;
    if (!map.traits.hasBedSigns || map.isHunting) return [];
    const start = map.cellOf(from);
    // Locked rooms and rooms without a living bed are left out before any path is sought.
    const rooms = map.getRooms().filter((room) => !room.isLock && RoomUtils.getRoomAliveBeds(room).length > 0);
    // Only the first door of a room gets a path, and a room without doors gets none: three rooms,
    // one of them doorless, give two ways.
    return rooms.flatMap(({ doors: [door] }) => (door ? [map.getPath(start, door)] : []));
  }

  canMoveDoor({ isKilled, room }: BuildingBase): boolean {
    return this.map.hasStarted && this.isAbout && !isKilled && !room.isLock;
  }

  /**
   * True while the player steers his own sleeper. The order functions may also name his ghost, or
   * nobody, and then beds and doors are out of his hands.
   */
  private get isAbout(): boolean {
    const { mine } = this.map;
    return mine !== undefined && steered(this.map) === mine;
  }

  // The player's room

  get ownRoom(): RoomRecord | undefined {
    const { mine } = this.map;
    // A killed player still has a room on record, but it no longer counts as his.
    return mine?.isKilled ? undefined : mine?.room;
  }

  get ownCells(): readonly Cell[] {
    return ownCells(this.map);
  }

  get chosenCell(): Cell | undefined {
    const cell = this.map.actions.getSelectCell();
    // The choice holds only while the cell can still be built on. When its use changes, the next
    // reading gives undefined, without anybody clearing the selection.
    return cell && useOf(this.map, cell) === 'build' ? cell : undefined;
  }

  get fogPrice(): readonly Cost[] | undefined {
    return this.map.lockedCells.expansionPrice;
  }

  countOwn(buildingId: number): number {
    return this.map.buildings.getIDTypeBuildNum(buildingId);
  }

  isInOwnRoom(building: BuildingBase): boolean {
    return building.room === this.map.mine?.room;
  }

  canRaise(building: BuildingBase): boolean {
    return building.canUpgrade(this.map.mine);
  }

  lackingFor(building: BuildingBase): string | undefined {
    // Without a next level, or with a level that names no requirement, the id asked about is 0.
    const id = building.getNextLevelConfig()?.levelup_need_id ?? 0;
    // Gives the name of the building that the player still has to own, or undefined if nothing
    // stands in the way.
    return this.map.mine?.ownsAtLeast(id) ? undefined : BuildingMgr.inst.getBuildingByID(id)?.name;
  }

  refundOf(building: BuildingBase): readonly Cost[] {
    return refundOf(building.config);
  }

  isNextLesson(order: 'build' | 'upgrade', group: BUILD): boolean {
    // Outside the tutorial, and in steps without an entry, there is no lesson and the answer is
    // false. In the step GuideStep.BED only an upgrade of a bed is true; building one is not.
    const lesson = this.map.traits.isTutorial ? LESSONS[GuideMgr.inst.startId] : undefined;
    return lesson?.[0] === order && lesson[1] === group;
  }

  // Orders from the bed

  unlock(cell: Cell): void {
    this.map.lockedCells.unlockCell(cell);
  }

  build(id: number, cell: Cell): boolean {
    // The rules give back the new building, or undefined if they refused. The screens only learn
    // whether it worked.
    return build(this.map, id, cell) !== undefined;
  }

  /** The roulette. */
  offerMore(building: BuildingBase): void {
    if (mayOfferRoulette(this.map, building)) ViewMgr.inst.show(UI.UPGRADE_JUMP_VIEW, building);
  }

  goOn(): void {
    this.map.isUpgradePause = false;
  }

  /** The game waits for as long as the player looks at them. */
  dealWaveCards(): WaveCards | undefined {
    const { map } = this;
    const offer = offerWaveSkills(map);
    if (!offer) return undefined;
    const { free, forVideo, take } = offer;
    // The free card comes first and the one for a video second. The game's pause is lifted under
    // the name 'waveSkill' by putAway, so whoever shows the cards has to call it when they go.
    return { cards: [free, forVideo], isSecondSuper: true, take, putAway: () => map.setPause('waveSkill', false) };
  }

  // The player's ghost and its shop

  ghostLevel(level: number): GhostLevel | undefined {
    // The highest level itself still has a row. With a maximum of 10, level 11 gives undefined and
    // the table is not asked.
    return level <= GhostMgr.inst.maxLv ? GhostMgr.inst.getCfgById(level) : undefined;
  }
}
