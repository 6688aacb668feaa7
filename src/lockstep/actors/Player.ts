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

/** No host shows a shorter one to the end. */
const SHORTEST_VIDEO = 6 * SECOUND;
/** A bad line brings several at once, and where there are no ads, a player pays without any. */
const VIDEOS_AHEAD = 3;

/** The skills that come with a skin or a room. Sleepers and ghosts have different ones, but rest them alike. */
export abstract class PublicSkills {
  private readonly _publicSkillCD = new Cooldowns<number>();
  /** The length of all videos that the player says he has watched, less the time that he has had for them. */
  private videoTime = 0;

  constructor(protected readonly core: GameCore) {}

  update(dt: number): void {
    this._publicSkillCD.step(dt);
    this.videoTime = Math.max(0, this.videoTime - dt);
  }

  useSkillPublic(row: SkillPublicConfig): void {
    this._publicSkillCD.start(row.id, row.cd * SECOUND);
    if (row.video) this.videoTime += SHORTEST_VIDEO;
    // These two announce themselves.
    if (row.id !== SkillGroup.SNOW && row.id !== SkillGroup.RED_HAT) this.core.fire(GameEvent.USE_PUBLIC_SKILL, row.id);
    this.applyPublicSkill(row);
  }

  getPublicSkillCD(key: number): SkillCD {
    return skillCD(this._publicSkillCD, key);
  }

  /** Whether a video would still bring the skill back sooner. */
  canEndRest(key: number): boolean {
    return this.missingTime < this._publicSkillCD.status(key).remain;
  }

  /** For a video. An altered client watches none, so the skill rests until somebody who did could have it again. */
  resetPublicSkillCD(key: number): void {
    if (!this.canEndRest(key)) return;
    const { missingTime } = this;
    if (missingTime) this._publicSkillCD.start(key, missingTime, this._publicSkillCD.status(key).total);
    else this._publicSkillCD.clear(key);
    this.videoTime += SHORTEST_VIDEO;
  }

  /** The time that is missing for that many videos. */
  private get missingTime(): number {
    return Math.max(0, this.videoTime - VIDEOS_AHEAD * SHORTEST_VIDEO);
  }

  protected abstract applyPublicSkill(row: SkillPublicConfig): void;
}
