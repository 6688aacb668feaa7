/*
 * Runs the clock of the waves and sends their ghosts, with warnings, boss strikes and losses in
 * the player's room. begin sets the clock, but updateSingle lets it run only after the ghosts'
 * start time; at 0 nextWave raises `singleLevel`, sets the clock again and sends the new ghosts.
 * On the boss map the boss comes first and wave 1 follows on entering, elsewhere wave 1 is sent at
 * once. Beside this, the death of the small room's ghost starts a count of waves that decides the
 * skin of new ghosts and when the red find is told.
 */
import { RED_SKIN, SHOW_SMALL_ROOM_COUNT, SKIN } from '../../foundation/define/Const';
import {
  BOSS_LEVEL,
  BossSkill,
  BUILD,
  GHOST_TYPE,
  GhostBuff,
  GhostKingGroupType,
  GhostSkill,
  GhostSkillInfo,
  RED_GHOST_FIND,
  ROOM_GHOST_CELL,
  ROOM_GHOST_LEVEL,
  RULES,
} from '../../foundation/define/GameDefine';
import { Lg } from '../../foundation/define/Language';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { randArray, randCountArray } from '../../foundation/utils/picks';
import { GhostMgr, type SingleLevelConfig } from '../../tables/GhostMgr';
import { SelectMapMgr } from '../../tables/SelectMapMgr';
import type { Ghost } from '../actors/ghosts/Ghost';
import type { GhostSpawnRequest } from './Ghosts';
import type { MapMgr } from './MapMgr';
import { RoomUtils } from './RoomUtils';

/**
 * Level, cell and skin are fixed here and don't come from a wave's row; the type is what
 * onGhostDead knows it by.
 */
const ROOM_GHOST: GhostSpawnRequest = {
  level: ROOM_GHOST_LEVEL,
  group: GhostKingGroupType.group1,
  pos: ROOM_GHOST_CELL,
  type: GHOST_TYPE.room,
  skin: SKIN,
};

/** The waves of the modes in which the player is alone, with the boss and the ghost of the small room. */
export class Waves {
  /** Counted from 1. In the second dream it is the ghost's level. */
  singleLevel = 1;
  /** Seconds until the next wave, and the whole ones that were last told. */
  singleTime = 0;
  singleCountDown = 0;
  private hasEntered = false;
  private hasWarned = false;
  /**
   * Set when the small room's ghost is killed and cleared when the find is told; the waves are
   * counted only in between.
   */
  private isRoomGhostKilled = false;
  private wavesSinceRoomGhost = 0;

  constructor(private readonly map: MapMgr) {}

  /** The skin of all new ghosts, for some waves after the small room was won. */
  get smallRoomSkin(): number | undefined {
    // The count picks the skin: if wavesOfMourning were 2 and wavesToRedFind 5, counts 0 to 2
    // would give SKIN, 3 to 5 RED_SKIN, and from 6 on none.
    if (!this.isRoomGhostKilled || this.wavesSinceRoomGhost > RULES.wavesToRedFind) return undefined;
    return this.wavesSinceRoomGhost <= RULES.wavesOfMourning ? SKIN : RED_SKIN;
  }

  /** The first wave waits at home until the ghosts' time has come; on the boss map only the boss does. */
  begin(): void {
    const first = waveOf(1);
    if (!first) return;
    this.singleTime = this.map.gmTime || first.time;
    this.singleCountDown = first.time;
    if (this.map.isSingleBossMode()) this.map.addGhost({ level: BOSS_LEVEL, type: GHOST_TYPE.singleBoss });
    else if (this.map.isSingleType) this.send(first);
  }

  updateSingle(dt: number): void {
    if (!this.hasEntered && this.map.getGameTime() >= this.map.ghostStartTime) this.enter();
    if (!this.hasEntered || this.singleTime <= 0) return;
    // Held at 0, so that the test for exactly 0 below is met even when a long step overshoots.
    // Once no wave follows, the 0 stays and the check above ends each later update.
    this.singleTime = Math.max(0, this.singleTime - dt);
    // Listeners hear of whole seconds only: from 30, a step of 0.1 leaves 29.9 and tells 29, and
    // the next event comes when the clock falls below 29.
    if (Math.floor(this.singleTime) !== this.singleCountDown) {
      this.singleCountDown = Math.floor(this.singleTime);
      EventMgr.inst.fire(Evt.SINGLE_COUNT_DOWN, this.singleCountDown);
    }
    if (!this.hasWarned && this.singleTime <= RULES.waveWarningSeconds) this.warn();
    if (this.singleTime === 0) this.nextWave();
  }

  onGhostDead(ghost: Ghost, notKilled: boolean): void {
    if (!notKilled && ghost.ghostType === GHOST_TYPE.room) this.isRoomGhostKilled = true;
    // The find needs the count to stand exactly at wavesToRedFind, and then the death of whichever
    // ghost comes next tells it, even one that wasn't killed. Clearing the flag keeps it from
    // being told twice.
    if (!this.isRoomGhostKilled || this.wavesSinceRoomGhost !== RULES.wavesToRedFind) return;
    this.isRoomGhostKilled = false;
    EventMgr.inst.fire(Evt.TWIN_FLOWER, RED_GHOST_FIND);
  }

  bossSkill(strike: BossSkill): void {
    const { map } = this;
    if (strike === BossSkill.STUN) {
      const { time } = GhostSkillInfo[GhostSkill.SKILL2];
      for (const building of map.getBuildingAll()) if (building.group_id !== BUILD.DOOR) building.hitDizzy(time);
    } else if (strike === BossSkill.SMASH) {
      for (let i = 0; i < RULES.buildingsSmashed; i++) {
        // The list is drawn up again for each blow, as the one before has changed what stands.
        // With nothing left but fixtures, the blow falls on nothing.
        const building = randArray(map.getBuildingAll().filter((other) => !other.isFixture));
        if (building) map.destroyBuilding(map.myIndex, building);
      }
    } else if (strike === BossSkill.HASTE) {
      for (const ghost of map.ghostList) ghost.addBuff(GhostBuff.accelerated, RULES.hasteSeconds);
    }
    const boss = map.ghosts.bossGhost;
    if (boss) EventMgr.inst.fire(Evt.GHOST_USE_SKILL, boss.ghostIndex, GhostSkill.SKILL2, true);
    EventMgr.inst.fire(Evt.NEXT_WAVE_WARNING, Lg.GAME.SINGLE_TIPS3);
    EventMgr.inst.fire(Evt.BOSS_HOWL);
  }

  private enter(): void {
    this.hasEntered = true;
    const first = waveOf(1);
    // Elsewhere begin has already sent wave 1, and sending it here as well would double it.
    if (!first || !this.map.isSingleBossMode()) return;
    this.send(first);
    EventMgr.inst.fire(Evt.NEXT_WAVE, true);
  }

  private warn(): void {
    // Set before the row is looked at, so a wave that needs no warning is looked up once and not
    // at every update.
    this.hasWarned = true;
    const next = waveOf(this.singleLevel + 1);
    if (!next?.if_dabo) return;
    const destroys = next.if_super && this.map.hasEndlessCoins;
    EventMgr.inst.fire(Evt.NEXT_WAVE_WARNING, destroys ? Lg.GAME.SINGLE_TIPS2 : Lg.GAME.SINGLE_TIPS1);
  }

  /** After the last wave the clock stays at 0, until the ghosts or the player are dead. */
  private nextWave(): void {
    const { map } = this;
    const wave = waveOf(this.singleLevel + 1);
    if (!wave) return;
    const isBossMap = map.isSingleBossMode();
    this.singleLevel++;
    this.hasWarned = false;
    this.singleTime = map.gmTime || wave.time;
    // Raised before the ghosts are sent, so that smallRoomSkin already goes by the new wave's
    // count when they are made.
    if (this.isRoomGhostKilled) this.wavesSinceRoomGhost++;
    this.send(wave);
    EventMgr.inst.fire(Evt.NEXT_WAVE, isBossMap);
    if (isBossMap && wave.boss_skill) this.bossSkill(wave.boss_skill);
    if (wave.if_dabo) EventMgr.inst.fire(Evt.NEXT_SKILL);
    const room = map.mine?.room;
    if (room && wave.destroy)
      for (const building of randCountArray(RoomUtils.getBuildingAll(room), wave.destroy)) building.destroy();
    if (this.singleLevel === SHOW_SMALL_ROOM_COUNT && SelectMapMgr.inst.getsmallRoom) map.ghosts.newGhost(ROOM_GHOST);
    // `singleLevel` has been raised by now, so this asks for the wave after the one just sent; if
    // there is none, the last has begun.
    if (isBossMap && !waveOf(this.singleLevel + 1)) this.wakeBoss();
  }

  private send(wave: SingleLevelConfig): void {
    const type = wave.if_super ? GHOST_TYPE.superSingle : GHOST_TYPE.common;
    for (let i = 0; i < wave.boss_num; i++) this.map.addGhost({ level: wave.boss_level, type });
  }

  private wakeBoss(): void {
    const boss = this.map.ghosts.bossGhost;
    if (boss) boss.isRage = true;
    EventMgr.inst.fire(Evt.BOSS_HOWL);
    EventMgr.inst.fire(Evt.NEXT_WAVE_WARNING, Lg.GAME.SINGLE_TIPS4);
  }
}

function waveOf(number: number): SingleLevelConfig | undefined {
  // Waves count from 1 and the lookup from 0, so wave 1 asks for 0. Past the end callers get
  // undefined and take it that no wave is left.
  return GhostMgr.inst.getSingleLevelConfig(number - 1);
}
