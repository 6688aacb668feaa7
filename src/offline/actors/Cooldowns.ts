import { BuffStore } from '../../foundation/collections/BuffStore';

/** What a skill's button shows, in seconds. */
export interface CooldownStatus {
  readonly total: number;
  readonly remain: number;
}

/** How long each of an actor's skills still has to rest. */
export class Cooldowns<Skill extends number> {
  private readonly resting = new BuffStore<Skill>();

  start(skill: Skill, seconds: number): void {
    this.resting.remove(skill);
    this.resting.add(skill, seconds, [seconds]);
  }

  clear(skill: Skill): void {
    this.resting.remove(skill);
  }

  isReady(skill: Skill): boolean {
    return this.resting.timeLeft(skill) <= 0;
  }

  /** Both are 0 for a skill that is ready. */
  status(skill: Skill): CooldownStatus {
    return { total: this.resting.params(skill)[0] ?? 0, remain: this.resting.timeLeft(skill) };
  }

  step(dt: number): void {
    this.resting.step(dt);
  }
}
