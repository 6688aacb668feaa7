import { BOSS_SKIN, Def } from '../../foundation/define/Const';
import {
  BUILD,
  CELL_WIDTH,
  GHOST_SKIN_COUNT,
  GHOST_TYPE,
  type GhostNumber,
  GhostSkill,
  RULES,
  SingleSkill,
} from '../../foundation/define/GameDefine';
import { Lg } from '../../foundation/define/Language';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import type { Cell, Point } from '../../foundation/grid/Cell';
import { getDistance } from '../../foundation/utils/geometry';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { randInt } from '../../foundation/utils/picks';
import { GhostMgr } from '../../tables/GhostMgr';
import { MatchingMgr } from '../../tables/MatchingMgr';
import { Ghost } from '../actors/ghosts/Ghost';
import { GhostPlayer } from '../actors/ghosts/GhostPlayer';
import type { AIRole } from '../actors/roles/AIRole';
import type { Camp } from './GroupMgr';
import type { MapMgr } from './MapMgr';

/** A ghost that is to come. Without anything it is a common one of level 1, in any skin, at any of the homes. */
export interface GhostSpawnRequest {
  readonly level?: number;
  readonly group?: Camp;
  readonly pos?: Cell;
  /** The ghost king who sends it. */
  readonly role?: AIRole;
  readonly type?: GHOST_TYPE;
  readonly skin?: GhostNumber;
}

const SECONDS_BETWEEN_GHOSTS = 0.5;
const BOSS_NAME = 'BOSS';
const SECONDS_TO_SHOW_INFO = 1;

/** The ghosts of a game, and the queues through which new ones enter: one for each camp, one ghost at a time. */
export class Ghosts {
  list: readonly Ghost[] = [];
  bossGhost: Ghost | undefined;
  ghostDeadCount = 0;
  /** In the hard mode new ghosts begin at the highest level that any has reached. */
  highestLevel = 1;
  /** How often a red ghost has sent its souls flying, and the wall clock when it last did. */
  _killCount = 0;
  _killCountTime = 0;
  private readonly byIndex = new Map<number, Ghost>();
  private readonly ghostWaitMap = new Map<number, GhostSpawnRequest[]>();
  private ghostEnterWaitTime = 0;

  constructor(private readonly map: MapMgr) {}

  get(ghostIndex: number): Ghost | undefined {
    return this.byIndex.get(ghostIndex);
  }

  add(ghost: Ghost): void {
    this.byIndex.set(ghost.ghostIndex, ghost);
    this.list = [...this.list, ghost];
  }

  remove(ghost: Ghost): void {
    this.byIndex.delete(ghost.ghostIndex);
    this.list = this.list.filter((other) => other !== ghost);
  }

  clear(): void {
    for (const ghost of this.list) this.remove(ghost);
    this.map.myGhostIndex = 0;
  }

  addUserGhost(skin: GhostNumber): GhostPlayer {
    const ghost = GhostPlayer.create(this.map, skin, Lg.ME);
    this.add(ghost);
    this.map.myGhostIndex = ghost.ghostIndex;
    return ghost;
  }

  /** Of two that are equally near, the older one. */
  searchGhostMinDis(from: Readonly<Point>): Ghost | undefined {
    let nearest: Ghost | undefined;
    let least = Number.POSITIVE_INFINITY;
    for (const ghost of this.list) {
      const distance = getDistance(from, ghost);
      if (distance >= least) continue;
      least = distance;
      nearest = ghost;
    }
    return nearest;
  }

  updateGhostHighLv(level: number): void {
    this.highestLevel = Math.max(this.highestLevel, level);
  }

  getghostWaitList(): GhostSpawnRequest[] {
    return [...this.ghostWaitMap.values()].flat();
  }

  /** Where nobody has entered lately, the ghost enters at once. */
  addGhost(request: GhostSpawnRequest): void {
    // A ghost that can't be made must not wait: while one does, the game can't be won.
    if (!this.levelFor(request)) return;
    const key = request.group ?? Def.INVALID;
    const queue = this.ghostWaitMap.get(key);
    if (queue) queue.push(request);
    else this.ghostWaitMap.set(key, [request]);
    this.updateNewGhost(0);
  }

  updateNewGhost(dt: number): void {
    if (this.ghostEnterWaitTime > 0) this.ghostEnterWaitTime -= dt;
    if (this.ghostEnterWaitTime > 0 || !this.ghostWaitMap.size) return;
    this.ghostEnterWaitTime = SECONDS_BETWEEN_GHOSTS;
    for (const [key, queue] of [...this.ghostWaitMap]) {
      const request = queue.shift();
      if (!queue.length) this.ghostWaitMap.delete(key);
      if (request) this.newGhost(request);
    }
  }

  /** Makes a ghost without queueing. Before the game has started it gets its place with all the others. */
  newGhost(request: GhostSpawnRequest): void {
    const { map } = this;
    const { group, role, type } = request;
    const level = this.levelFor(request);
    if (!level) return;
    const isBoss = type === GHOST_TYPE.singleBoss;
    const ghost = Ghost.create(
      map,
      this.skinFor(request),
      isBoss ? BOSS_NAME : MatchingMgr.inst.getRandName(),
      level,
      type,
    );
    if (isBoss) this.bossGhost = ghost;
    map.groups.addGroupGhost(ghost, group);
    this.add(ghost);
    ghost.setFrozen('waveSkill', map.waveSkills.isActive(SingleSkill.STOP_GHOST));
    const rageRate = map.traits.hasKings && role?.getBuilding(BUILD.CRUCIBLE)?.config.king_pram;
    if (rageRate) ghost.skills.setSkillRate(GhostSkill.SKILL1, rageRate);
    if (map.hasStarted) this.enter(ghost, request.pos ?? map.getRandomHostsHomePos());
  }

  /** Nothing where the mode has no such level. */
  private levelFor(request: GhostSpawnRequest): number | undefined {
    const level = this.map.traits.hasEscape && this.map.hasStarted ? this.highestLevel : request.level || 1;
    if (GhostMgr.inst.getCfgById(level)) return level;
    LogUtils.error('[MapMgr] no ghost of level', level);
    return undefined;
  }

  private skinFor({ type, skin }: GhostSpawnRequest): number {
    if (type === GHOST_TYPE.singleBoss) return BOSS_SKIN;
    const { traits, waves } = this.map;
    return waves.smallRoomSkin ?? (skin || (traits.isDream ? RULES.dreamSkin : randInt(1, GHOST_SKIN_COUNT)));
  }

  private enter(ghost: Ghost, cell: Cell | undefined): void {
    if (cell) ghost.standOn(cell);
    if (this.map.isSingleBossMode()) {
      // They all come from one home, and would look like one ghost.
      ghost.x += randInt(-CELL_WIDTH, CELL_WIDTH);
      ghost.y += randInt(-CELL_WIDTH, CELL_WIDTH);
    }
    EventMgr.inst.fire(Evt.ADD_GHOST, ghost.ghostIndex);
    EventMgr.inst.fire(Evt.GHOST_NEW_IN);
    this.map.delay(SECONDS_TO_SHOW_INFO, () => {
      if (!ghost.isKilled) ghost.refreshInfo();
    });
  }
}
