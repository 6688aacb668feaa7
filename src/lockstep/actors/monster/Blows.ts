/*
 * Carries out a ghost's blows on sleepers and buildings. A strike notes the target, and if the
 * ghost is alive, rested and near enough, it deals the damage, starts the pause before the next
 * blow and brings experience. Afterwards a fallen victim sends the hunt on to a new target, and
 * too long a streak makes it start over. The counters for rage, for red skins and for streaks are
 * separate and are reset at different moments.
 */
import { PK_COUNT, RED_SKIN } from '../../../foundation/define/Const';
import { RULES } from '../../../foundation/define/GameDefine';
import {
  GameBuff,
  LogicGhostSubState,
  MONSTER_TYPE,
  MonsterBuff,
  per1024,
  scale1024,
} from '../../../foundation/define/LogicDefine';
import { GameEvent } from '../../../foundation/events/GameEvent';
import type { RoomRecord } from '../../core/Board';
import { LogicRoomUtils } from '../../core/LogicRoom';
import { RogueSkillType } from '../../MatchTables';
import { type LogicPoint, LogicUtils } from '../../tools/LogicUtils';
import { Building } from '../building/Building';
import type { Role } from '../role/Role';
import { scaleCoarsely } from '../scaleCoarsely';
import type { Monster } from './Monster';

export type Victim = Role | Building;

const REACH = LogicUtils.sceneToLogic(99);
/** Per 1024 of the time between two blows. */
const SLOW_SKILL = 500;
/** Seconds: after a longer streak of blows the ghost tries elsewhere. */
const LONGEST_STREAK = 15;

export function pointOf(victim: Victim): LogicPoint {
  // A building's own x and y are a cell, while a sleeper's are already a point. Mixing them up
  // would spoil every distance.
  return victim instanceof Building ? victim.point : victim;
}

/** How a ghost strikes, whoever steers it. */
export class Blows {
  target: Victim | undefined;
  /** The room of what it hit last. */
  room: RoomRecord | undefined;
  isAttackCool = false;
  /** Blows in these five seconds: each makes a raging ghost quicker. */
  private _attackCount = 0;
  /** Seconds of the match: the last blow, and the first of its streak. */
  private _attackTime = 0;
  private _fristAttackTime = 0;
  private pkcount = 0;

  constructor(private readonly ghost: Monster) {}

  /** Seconds without a blow, from when the ghosts set out. */
  get pause(): number {
    const { playTime, ghostStartTime } = this.ghost.core;
    // Before the first blow the start counts: if the ghosts set out at 30 and it is 40 now, the
    // pause is 10 and not 40.
    return playTime - Math.max(this._attackTime, ghostStartTime);
  }

  isAttackRange(victim: Victim): boolean {
    // Both sides are squared, which spares a root. A victim at exactly the reach is out of it.
    return LogicUtils.lenPow(this.ghost, pointOf(victim)) < REACH * REACH;
  }

  /** Turns to the victim, and hits it if it can. */
  strike(victim: Victim): void {
    // Set even when the blow can't land yet, and the state below changes too, so a resting ghost
    // still faces its victim.
    this.target = victim;
    if (!this.ghost.isKilled && !this.isAttackCool && this.isAttackRange(victim)) this.attack(victim);
    this.ghost.setSubState(LogicGhostSubState.ATTACK);
  }

  calmDown(): void {
    this._attackCount = 0;
  }

  private attack(victim: Victim): void {
    const { ghost } = this;
    this.room = victim.room;
    this._attackCount++;
    // The room and the count must be set before this: the icebox is looked up in that room, and a
    // raging ghost's first blow already counts as one.
    const pause = this.pauseAfterBlow();
    ghost.addExp(ghost.config.attack_exp);
    this.isAttackCool = true;
    // Only this timer ends the rest, so a strike in the meantime deals nothing.
    ghost.core.timer.delay(pause, () => (this.isAttackCool = false), this);
    if (victim instanceof Building) this.hitBuilding(victim);
    else victim.subHP(this.damage());
    this.pkcount++;
    if (ghost.skin === RED_SKIN) this.seeRed();
    // So that the scene hears of every blow.
    ghost._subState = LogicGhostSubState.IDLE;
    ghost.setSubState(LogicGhostSubState.ATTACK);
    // Both kinds of victim have taken their damage by now, so this sees whether the blow felled
    // them.
    if (victim.isKilled) this.moveOnFrom(victim);
    this.countStreak();
  }

  private pauseAfterBlow(): number {
    const { ghost } = this;
    const { attack_speed, attack_acceleration } = ghost.config;
    const [frost = 0] = ghost.core.getBuffParams(GameBuff.frozen);
    const [awe = 0] = ghost.getBuffParams(MonsterBuff.bearSpirit);
    // Each addition is reckoned from the plain attack speed, so they add up instead of
    // multiplying. With a speed of 1000, a frost of 20 adds about 195 and an awe of 3000 adds 300,
    // which makes about 1495.
    let pause = attack_speed + scale1024(attack_speed, frost * 10) + Math.floor((attack_speed * awe) / 10_000);
    if (ghost.isBuffActive(MonsterBuff.rage)) pause -= attack_acceleration * this._attackCount;
    if (LogicRoomUtils.haveIceBox(this.room)) pause += scale1024(attack_speed, per1024(RULES.iceboxPerCent));
    if (ghost.core.isBuffActive(GameBuff.slow)) pause += scale1024(attack_speed, SLOW_SKILL);
    return pause;
  }

  private damage(): number {
    const { ghost } = this;
    // A room's own ghost has a fixed strength, whatever its level or picks.
    if (ghost.monsterType === MONSTER_TYPE.room) return RULES.roomGhostAttack;
    const damage = scale1024(ghost.config.attack, ghost.ratio.attack);
    const more =
      ghost.rogueValue(RogueSkillType.ROGUE_GHOST_CALL_ATK_NO_CD) +
      ghost.rogueValue(RogueSkillType.ROGUE_GHOST_CALL_ATK_CD);
    // Two picks of 15 make 30, so 300 of 1024 comes on top: 200 becomes about 258.
    return damage + scaleCoarsely(damage, 10 * more);
  }

  private hitBuilding(building: Building): void {
    const { ghost } = this;
    // The ghost goes along because the building may answer: a door with its state set kills the
    // one who breaks it.
    building.subHP(this.damage(), ghost);
    if (!ghost.core.isSoleMode) return;
    const backfire = LogicRoomUtils.getRoomRoles(building.room)[0]?.rogueValue(RogueSkillType.ROGUE_GHOST_BACKFIRE);
    // Taken from the ghost's full health, not from the damage dealt: 5 costs it 50 of 1024, about
    // a twentieth. The ghost may die of its own blow here.
    if (backfire) ghost.subHP(scaleCoarsely(ghost.maxHP, 10 * backfire));
  }

  private seeRed(): void {
    const { ghost } = this;
    // Blows are counted for every skin, but only a red one gets here to spend them.
    if (this.pkcount >= PK_COUNT) {
      this.pkcount = 0;
      ghost.skills.useSkillSSHua();
      ghost.monsterType = MONSTER_TYPE.super;
    }
    if (!ghost.isMine && !ghost.core.isCommonMode) ghost.core.fire(GameEvent.SHUANGSH_NET, { x: ghost.x, y: ghost.y });
  }

  private moveOnFrom(fallen: Victim): void {
    const { hunt } = this.ghost;
    // Behind a broken building the room's first sleeper becomes the prey. If nobody sleeps there,
    // the old prey stays.
    if (fallen instanceof Building) hunt.prey = LogicRoomUtils.getRoomRoles(fallen.room)[0] ?? hunt.prey;
    this.target = undefined;
    hunt.checkTarget();
  }

  private countStreak(): void {
    const { core, hunt } = this.ghost;
    const now = core.playTime;
    // A long enough gap begins a new streak. Otherwise its first blow stays the mark: from 100, a
    // blow at 115 is still fine, and one at 116 makes the ghost start over.
    if (now - this._attackTime > RULES.streakSeconds) this._fristAttackTime = now;
    else if (!core.isNoramleMode && now - this._fristAttackTime > LONGEST_STREAK) hunt.startOver();
    // Stored last, because the gap above is measured from the previous blow.
    this._attackTime = now;
  }
}
