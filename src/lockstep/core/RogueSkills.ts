/*
 * Runs the duel's skill picks and keeps, for both camps, a record of what was taken. openPick
 * deals offers to the players; a choice, or the timeout in updatePick, goes through take to
 * useRogueSkill, which books the use and then lets act carry out any instant effect. Lasting
 * effects aren't pushed anywhere: other code asks getSkillEffectValue for the current sum. Time
 * left in a record decides whether it still counts, and uses left decide whether it can be offered
 * again.
 */
import { GroupType, SECOUND } from '../../foundation/define/LogicDefine';
import { GameEvent } from '../../foundation/events/GameEvent';
import { LogUtils } from '../../foundation/utils/LogUtils';
import type { Role } from '../actors/role/Role';
import type { GameCore } from '../GameCore';
import { type RogueSkillRow, RogueSkillType, rowById } from '../MatchTables';
import { LogicRoomUtils } from './LogicRoom';

/** A skill that a camp has taken at least once. */
export interface RogueRecord {
  readonly rogueCfg: RogueSkillRow;
  readonly effectValue: number;
  /** Uses left. */
  useLimit: number;
  /** Units; below 0 it lasts for the rest of the match. */
  leftTime: number;
}

const PICK_TIME = 20 * SECOUND;
/**
 * With the one special offer that openPick adds, a player is dealt up to three.
 */
const NORMAL_OFFERS = 2;
/**
 * Sent in place of a skill's id to mean the first offer in the player's hand.
 */
const FIRST_OFFER = 0;

/** The skills that a duel's players pick from at some waves. Most work by a value that buildings and ghosts ask for. */
export class RogueSkills {
  /** A pick is open, for so many units. */
  usePvpSelect = false;
  timeRogueSkillTime = 0;
  private readonly _skillUseData: Readonly<Record<GroupType, RogueRecord[]>> = {
    [GroupType.BLUE]: [],
    [GroupType.RED]: [],
  };

  constructor(private readonly core: GameCore) {}

  clear(): void {
    // Emptied in place, so a list handed out by recordsOf is emptied too.
    for (const records of Object.values(this._skillUseData)) records.length = 0;
    this.usePvpSelect = false;
    this.timeRogueSkillTime = 0;
  }

  recordsOf(camp: GroupType): readonly RogueRecord[] {
    return this._skillUseData[camp];
  }

  /** Skills of one kind add up. */
  getSkillEffectValue(camp: GroupType | undefined, kind: RogueSkillType): number {
    if (!camp) return 0;
    let sum = 0;
    for (const { rogueCfg, leftTime, effectValue } of this.recordsOf(camp)) {
      // Only exactly 0 means run out. Values 10 with 500 units left, 5 with 0 and 7 with -1 add up
      // to 17.
      if (rogueCfg.groupid === kind && leftTime !== 0) sum += effectValue;
    }
    return sum;
  }

  update(dt: number): void {
    for (const record of this._skillUseData[GroupType.BLUE]) runDown(record, dt);
    for (const record of this._skillUseData[GroupType.RED]) runDown(record, dt);
  }

  openPick(): void {
    const { core } = this;
    // The offers come from the shared random source, so the order of players and of the two draws
    // is part of the match's state.
    for (const role of core.roles) {
      const camp = role.ghostKingGroup;
      role.tempPvpSkills = camp
        ? [...this.randomRogueSkill(camp, NORMAL_OFFERS), ...this.randomRogueSkill(camp, 1, true)]
        : [];
      role.tempPvpUseSkill = false;
    }
    this.usePvpSelect = true;
    this.timeRogueSkillTime = PICK_TIME;
    core.fire(GameEvent.PVP_3V3_NEXT_SKILL, true, [...(core.mine?.tempPvpSkills ?? [])]);
  }

  /** Who hasn't picked in time gets the first offer. */
  updatePick(dt: number): void {
    if (!this.usePvpSelect) return;
    this.timeRogueSkillTime -= dt;
    if (this.timeRogueSkillTime > 0) return;
    this.usePvpSelect = false;
    for (const role of this.core.roles) {
      const [first] = role.tempPvpSkills;
      // Who has already picked has no offers left, because take empties them, so he isn't given a
      // second skill.
      if (role.tempPvpUseSkill || first === undefined) continue;
      role.tempPvpUseSkill = true;
      this.take(role, first);
      this.core.fire(GameEvent.PVP_3VP_USE_ROGUE, [first]);
    }
    this.core.fire(GameEvent.PVP_3V3_NEXT_SKILL, false);
  }

  /** One of the offers; the others are gone with it. */
  actionUsePvpSkill(role: Role, id: number): void {
    // If his offers are gone, the id itself is passed on, and useRogueSkill ignores an id without
    // a row.
    this.take(role, id === FIRST_OFFER ? (role.tempPvpSkills[0] ?? id) : id);
    this.core.fire(GameEvent.PVP_3VP_USE_ROGUE, ...(id === FIRST_OFFER ? [] : [[id]]));
  }

  randomRogueSkill(camp: GroupType, count: number, special = false): number[] {
    const isOnOffer = (row: RogueSkillRow): boolean =>
      (row.type !== 0) === special && (this.recordOf(camp, row)?.useLimit ?? 1) >= 1;
    const ids = this.core.tables.rogueSkills.filter(isOnOffer).map(({ id }) => id);
    return this.core.rand.randCountArray(ids, count);
  }

  /**
   * The first use stores a record with limit - 1 uses left, so a limit of 3 leaves 2. A later use
   * lowers that number and restarts the time instead of adding to it. With no uses left nothing
   * happens, not even the instant effect.
   */
  useRogueSkill(role: Role, id: number): void {
    const camp = role.ghostKingGroup;
    const row = rowById(this.core.tables.rogueSkills, id);
    if (!camp || !row) return;
    const leftTime = row.pram2 * SECOUND;
    const record = this.recordOf(camp, row);
    if (!record)
      this._skillUseData[camp].push({ rogueCfg: row, effectValue: row.pram1, useLimit: row.limit - 1, leftTime });
    else if (record.useLimit < 1) return;
    else {
      record.useLimit--;
      record.leftTime = leftTime;
    }
    this.act(role, camp, row);
  }

  private take(role: Role, id: number): void {
    role.tempPvpSkills = [];
    this.useRogueSkill(role, id);
  }

  private recordOf(camp: GroupType, row: RogueSkillRow): RogueRecord | undefined {
    // Compares the row objects themselves, so rows must come from the same table and not be
    // copied.
    return this._skillUseData[camp].find(({ rogueCfg }) => rogueCfg === row);
  }

  /**
   * Kinds without a case here do nothing at once and work only through their recorded value.
   */
  private act(role: Role, camp: GroupType, { groupid, pram1 }: RogueSkillRow): void {
    const { core } = this;
    const { getRoomBeds, getRoomDoor } = LogicRoomUtils;
    switch (groupid) {
      // Upgrades at most one bed and one door, in the player's own room; the shared kind below
      // takes all of them in the camp's room.
      case RogueSkillType.ROGUE_UPGRADE_DOOR_BED_MINE:
        LogUtils.log('upgrade door and bed, camps:', role.ghostKingGroup, camp);
        return core.construction.upgradeAll([
          ...getRoomBeds(role.room).slice(0, 1),
          ...getRoomDoor(role.room).slice(0, 1),
        ]);
      case RogueSkillType.ROGUE_UPGRADE_DOOR_BED_SHARE: {
        const room = core.camps.getRoomByGroup(camp);
        return core.construction.upgradeAll([...getRoomBeds(room), ...getRoomDoor(room)]);
      }
      case RogueSkillType.ROGUE_CALL_GHOST:
        for (let i = 0; i < pram1; i++) core.camps.callGhost(role, role.callGhostLevel, false);
        return;
      case RogueSkillType.ROGUE_RANDOM_STEAL_BUILDING:
        return this.steal(role, pram1);
      case RogueSkillType.ROGUE_GHOST_BACKFIRE:
        return core.fire(GameEvent.PVP_1V1_USE_ROGUE_BACKFIRE, role);
    }
  }

  private steal(thief: Role, count: number): void {
    const { camps, construction, rand, board } = this.core;
    const enemy = camps.getMaster(thief, true);
    if (!enemy) return;
    const loot = rand.randCountArray(LogicRoomUtils.getBuildingAll(enemy.room), count);
    const cells = LogicRoomUtils.getUnBuildingCellAll(thief.room, board);
    for (const [i, building] of loot.entries()) {
      const cell = cells[i];
      // The nth building goes to the nth free cell. With three drawn and two cells free, the third
      // stays with its owner.
      if (!cell || !thief.room || building.isKilled) continue;
      // The new building inherits from the old one before that is destroyed.
      construction.addBuilding(building.config.id, cell, thief.room, thief)?.inheritFrom(building);
      construction.destroyBuilding(building);
    }
  }
}

function runDown(record: RogueRecord, dt: number): void {
  // Stops at 0: 300 units less 500 must not become -200, which would count as lasting for the rest
  // of the match.
  if (record.leftTime > 0) record.leftTime = Math.max(0, record.leftTime - dt);
}
