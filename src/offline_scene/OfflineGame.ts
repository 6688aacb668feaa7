/*
 * Answers the questions of the shared screens about a running game by reading the `MapMgr` it was
 * given, and passes their orders on to the order functions, to the map's own helpers or to a view.
 * It keeps no state of its own besides that reference, so one instance can serve game after game:
 * each getter looks at the map again when it is asked. News travels the other way, from the event
 * manager through `NEWS` to the handler of an owner.
 */
import { BUILD, FOG, GhostBuff } from '../foundation/define/GameDefine';
import { UI } from '../foundation/define/UIDefine';
import { EventMgr } from '../foundation/events/EventMgr';
import { type Cell, cellAt } from '../foundation/grid/Cell';
import type { Owner } from '../foundation/Handler';
import type { BuildingAction } from '../game_scene/field/BuildingFigure';
import type { Lights } from '../game_scene/field/NightLight';
import type { TileGrid } from '../game_scene/field/Tiles';
import type { Ailment, GameNews, HeadPlan, Obstacle, PlayedGame } from '../game_scene/PlayedGame';
import type { House } from '../game_scene/roomView';
import type { BuildingBase } from '../offline/actors/buildings/BuildingBase';
import type { Ghost } from '../offline/actors/ghosts/Ghost';
import { GhostPlayer } from '../offline/actors/ghosts/GhostPlayer';
import { GuideStep } from '../offline/map/GuideMarks';
import type { MapMgr } from '../offline/map/MapMgr';
import { build, mayOfferRoulette, offersFreeUpgrade, sell, upgrade, upgradeForVideo } from '../offline/orders/building';
import { type CellUse, canPayExpansion, expand, ownCells, tapCell, useOf } from '../offline/orders/cells';
import type { AskVideo } from '../offline/orders/player';
import { BuildActionMgr } from '../progression/buildActions/BuildActionMgr';
import { GuideMgr } from '../shell/guide/GuideMgr';
import { ViewMgr } from '../shell/views/ViewMgr';
import { BuildingMgr } from '../tables/BuildingMgr';
import { type Cost, refundOf } from '../tables/costs';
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
 * Used as an index into `map.players`: an array has nothing at -1, so the slot comes out undefined
 * and the places of the others don't shift.
 */
const NOBODY = -1;
/** By player index. The player's head is the last. */
const HEADS = [0, 2, 3, 4, 5, 1];
/**
 * The same lookup for ghost king mode: the first and fourth slots stay empty, the second shows
 * player 0 and the last again player 1.
 */
const KINGS_HEADS = [NOBODY, 0, 2, NOBODY, 3, 1];

/**
 * The mapped type demands one test for each `Ailment`, so a new ailment doesn't compile until it
 * has an entry here, and `ails` needs no fallback.
 */
const AILMENTS: { readonly [Each in Ailment]: (ghost: Ghost) => boolean } = {
  rage: (ghost) => ghost.skills.rage,
  dizzy: (ghost) => ghost.dizzy,
  vine: (ghost) => ghost.isBuffActive(GhostBuff.vine),
  bearSpirit: (ghost) => ghost.isBuffActive(GhostBuff.bearSpirit),
};

/** The game on this device, as the shared screens know it. It answers every order at once. */
export class OfflineGame implements PlayedGame {
  constructor(private readonly map: MapMgr) {}

  on<News extends keyof GameNews>(news: News, heard: (...args: GameNews[News]) => void, owner: Owner): void {
    // The owner is needed twice: the event manager registers the handler under it, and `heard` is
    // bound to it because `NEWS` receives a bare function that would otherwise lose its `this`.
    const listen: Listen = (event, handler) => EventMgr.inst.on(event, handler, owner);
    NEWS[news](listen, heard.bind(owner), this.map);
  }

  after(seconds: number, then: () => void): void {
    const { map } = this;
    // The end of the game is checked when the delay runs out, not when it is asked for, so a
    // callback still waiting at that moment is dropped without notice.
    map.delay(seconds, () => {
      if (!map.hasEnded) then();
    });
  }

  get house(): House {
    return houseOf(this.map);
  }

  get tiles(): TileGrid {
    return this.map.getCells();
  }

  get ghostHomes(): readonly Cell[] {
    return this.map.ghostHomes;
  }

  /**
   * One bit for each player who is asleep and alive, at the place of his `roleIndex`. If players 0
   * and 2 sleep, the result is 1 | 4 = 5; nobody asleep gives 0. A shift works on 32 bits, so
   * indices have to stay below 32 or two players would share a bit.
   */
  get whoSleeps(): number {
    let bits = 0;
    for (const role of this.map.players) if (role.isSleep && !role.isKilled) bits |= 1 << role.roleIndex;
    return bits;
  }

  get lights(): Omit<Lights, 'glows'> {
    return lightsOf(this.map);
  }

  get buildings(): readonly BuildingBase[] {
    return this.map.getBuildingAll();
  }

  get ghosts(): readonly Ghost[] {
    return this.map.ghostList;
  }

  get heads(): HeadPlan {
    const { map } = this;
    const order = map.isGhostKingMode ? KINGS_HEADS : HEADS;
    // The boss map shows its reward in the corner.
    const isCornerFree = map.isSingleType && !map.isSingleBossMode();
    // Slots hold players in display order, so the second of `HEADS` shows player 2 and the last
    // player 1; an index without a player leaves undefined in its slot. A map with waves has no
    // slots at all. Ghost king mode is tested first, and so hides the ghosts' heads even where the
    // corner is free.
    return {
      slots: map.hasWaves ? [] : order.map((index) => map.players[index]),
      ghosts: map.isGhostKingMode ? 'nowhere' : isCornerFree ? 'inCorner' : 'besideThem',
      countsGhosts: map.traits.countsGhosts,
    };
  }

  /**
   * `fogCells` is read by column and then by row, so the two indices are the cell's x and y. A
   * place without fog, or with a `lock` of zero, yields an empty list, which `flatMap` removes.
   * `FOG.LOCK` makes a heap and any other non-zero lock a loose one.
   */
  get obstacles(): Obstacle[] {
    const { lockCells, fogCells } = this.map.board.layout;
    const heaps = fogCells.flatMap((column, x) =>
      column.flatMap((fog, y): Obstacle[] =>
        fog?.lock ? [{ kind: fog.lock === FOG.LOCK ? 'heap' : 'looseHeap', cell: cellAt(x, y) }] : [],
      ),
    );
    return [...lockCells.map((cell): Obstacle => ({ kind: 'box', cell })), ...heaps];
  }

  get fog(): Cell[] {
    // The clouds are kept in groups; one level of flattening turns them into a single new list of
    // cells.
    return [...this.map.board.layout.clouds.values()].flat();
  }

  get isDancing(): boolean {
    return this.map.isDancing;
  }

  get isPlaying(): boolean {
    return this.map.isPlay;
  }

  get isOver(): boolean {
    return this.map.hasEnded;
  }

  get isHaunting(): boolean {
    // Index 0 means that the player has no ghost.
    return this.map.myGhostIndex !== 0;
  }

  get ownGhost(): Ghost | undefined {
    return this.map.mineGhost;
  }

  get coin(): number {
    const { mineGhost, actions } = this.map;
    // A player with a ghost of his own is shown the ghost's coins instead of the sleeper's.
    // Rounding down keeps the display from promising a coin that isn't complete: 12.9 reads as 12.
    return Math.floor(mineGhost ? actions.getGhostCoin() : actions.getCoin());
  }

  get energy(): number {
    return Math.floor(this.map.actions.getEnergy());
  }

  get ownRoom(): object | undefined {
    const { mine } = this.map;
    // Undefined covers three cases: there is no player, he has no room, or he has been killed,
    // even if his role still refers to a room.
    return mine?.isKilled ? undefined : mine?.room;
  }

  get ownCells(): readonly Cell[] {
    return ownCells(this.map);
  }

  get chosenCell(): Cell | undefined {
    const cell = this.map.actions.getSelectCell();
    // A selected cell counts only while something can be built on it. With any other use it reads
    // as undefined here, though the selection itself is left as it is.
    return cell && useOf(this.map, cell) === 'build' ? cell : undefined;
  }

  get fogPrice(): readonly Cost[] | undefined {
    return this.map.lockedCells.expansionPrice;
  }

  /**
   * In this and the methods like it, the bare name inside the body is the imported function, not
   * the method; with `this.` in front, the method would call itself without end.
   */
  useOf(cell: Cell): CellUse | undefined {
    return useOf(this.map, cell);
  }

  ails(ghost: Ghost, ailment: Ailment): boolean {
    return AILMENTS[ailment](ghost);
  }

  /** The player's ghost looks where the finger points, also when a wall is in its way. */
  facingOf(ghost: Ghost): number | undefined {
    // The cosine gives the horizontal part of the direction: 1 at 0 degrees, -1 at 180 and about 0
    // at 90. Ghosts that the player doesn't steer get undefined.
    return ghost instanceof GhostPlayer ? Math.cos((ghost.angle * Math.PI) / 180) : undefined;
  }

  isFriend(ghost: Ghost): boolean {
    const { isGhostKingMode, mine } = this.map;
    // Groups count only in ghost king mode; elsewhere no ghost is a friend.
    return isGhostKingMode && ghost.ghostKingGroup === mine?.ghostKingGroup;
  }

  countOwn(buildingId: number): number {
    return this.map.buildings.getIDTypeBuildNum(buildingId);
  }

  /** What belongs to nobody stands still, as all things do during a dance. */
  actionOf({ config, role, isKilled }: BuildingBase): BuildingAction | undefined {
    // The building's own config decides whether there is an action at all, so a skin can't animate
    // a building that has neither animation.
    if (!role || isKilled || !(config.anim || config.attack_anim)) return undefined;
    const actions = BuildActionMgr.inst;
    // Only the user's own buildings wear the chosen skin. If that skin has no row in the table,
    // the building's config is used, as it is for the other players.
    return (role.isUser && actions.getCfgById(actions.getUseSkin(config.group_id))) || config;
  }

  isInOwnRoom(building: BuildingBase): boolean {
    return building.room === this.map.mine?.room;
  }

  canRaise(building: BuildingBase): boolean {
    return building.canUpgrade(this.map.mine);
  }

  lackingFor(building: BuildingBase): string | undefined {
    // Without a next level, or without a need in its row, the id is 0 and goes through the same
    // check.
    const id = building.getNextLevelConfig()?.levelup_need_id ?? 0;
    return this.map.mine?.ownsAtLeast(id) ? undefined : BuildingMgr.inst.getBuildingByID(id)?.name;
  }

  refundOf(building: BuildingBase): readonly Cost[] {
    return refundOf(building.config);
  }

  hasFreeLevel(building: BuildingBase): boolean {
    return offersFreeUpgrade(this.map, building);
  }

  isNextLesson(order: 'build' | 'upgrade', group: BUILD): boolean {
    // Outside the tutorial, and in steps without an entry, `lesson` is undefined and the
    // comparison below is false. In step `GuideStep.DOOR` only an upgrade of a door matches.
    const lesson = this.map.isGuideMode ? LESSONS[GuideMgr.inst.startId] : undefined;
    return lesson?.[0] === order && lesson[1] === group;
  }

  tapCell(cell: Cell): CellUse | undefined {
    return tapCell(this.map, cell);
  }

  expand(cell: Cell): void {
    expand(this.map, cell);
  }

  unlock(cell: Cell): void {
    this.map.lockedCells.unlockCell(cell);
  }

  build(id: number, cell: Cell): boolean {
    // The order hands back undefined when nothing was built; the screens learn only whether it
    // worked.
    return build(this.map, id, cell) !== undefined;
  }

  upgrade(building: BuildingBase): boolean {
    return upgrade(this.map, building);
  }

  /**
   * Unlike the plain upgrade this returns nothing: the outcome arrives later through `raised`.
   */
  upgradeForVideo(door: BuildingBase, video: AskVideo, raised: (hasRisen: boolean) => void): void {
    upgradeForVideo(this.map, door, video, raised);
  }

  sell(building: BuildingBase): boolean {
    return sell(this.map, building);
  }

  canPayForFog(): boolean {
    return canPayExpansion(this.map);
  }

  /** The roulette. */
  offerMore(building: BuildingBase): void {
    if (mayOfferRoulette(this.map, building)) ViewMgr.inst.show(UI.UPGRADE_JUMP_VIEW, building);
  }

  goOn(): void {
    // Clears the pause for upgrades and leaves `isGamePause` alone.
    this.map.isUpgradePause = false;
  }
}
