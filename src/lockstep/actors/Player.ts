import { Cooldowns } from '../../foundation/collections/Cooldowns';
import { SkillGroup } from '../../foundation/define/GameDefine';
import { type GroupType, SECOUND } from '../../foundation/define/LogicDefine';
import { GameEvent } from '../../foundation/events/GameEvent';
import type { SkillPublicConfig } from '../../tables/SkillMgr';
import type { GameCore } from '../GameCore';
import type { RogueSkillType } from '../MatchTables';
import { Actor } from './Actor';

/** What sleepers and ghosts have in common: a user may play them. */
export abstract class Player<Buff extends number> extends Actor<Buff> {
  isAI = false;
  /** Its side in a duel. */
  ghostKingGroup: GroupType | undefined;
  // For the name plate.
  nickName = '';
  nameSkin = 0;
  passlv = 0;
  grade = 1;

  /** What its camp's picks have made of this kind of skill; 0 outside a duel. */
  rogueValue(kind: RogueSkillType): number {
    return this.core.rogue.getSkillEffectValue(this.ghostKingGroup, kind);
  }
}

/** What a skill's button shows, in units of time. */
export type SkillCD = readonly [remaining: number, total: number];

export function skillCD(cooldowns: Cooldowns<number>, key: number): SkillCD {
  const { remain, total } = cooldowns.status(key);
  return [remain, total];
}

/** Nobody's hands are faster: between two uses he sees the first one, ends its rest and asks for the skill again. */
const SHORTEST_REST = SECOUND;

/** The skills that come with a skin or a room. Sleepers and ghosts have different ones, but rest them alike. */
export abstract class PublicSkills {
  protected readonly _publicSkillCD = new Cooldowns<number>();

  constructor(protected readonly core: GameCore) {}

  useSkillPublic(row: SkillPublicConfig): void {
    this._publicSkillCD.start(row.id, row.cd * SECOUND);
    // These two announce themselves.
    if (row.id !== SkillGroup.SNOW && row.id !== SkillGroup.RED_HAT) this.core.fire(GameEvent.USE_PUBLIC_SKILL, row.id);
    this.applyPublicSkill(row);
  }

  getPublicSkillCD(key: number): SkillCD {
    return skillCD(this._publicSkillCD, key);
  }

  /** A player pays for this at once and as often as he can. An altered client pays nothing, so it wins no more than that. */
  resetPublicSkillCD(key: number): void {
    const { total, remain } = this._publicSkillCD.status(key);
    const left = SHORTEST_REST - (total - remain);
    if (left <= 0) this._publicSkillCD.clear(key);
    else if (left < remain) this._publicSkillCD.start(key, left, SHORTEST_REST);
  }

  protected abstract applyPublicSkill(row: SkillPublicConfig): void;
}
