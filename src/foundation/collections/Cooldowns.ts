import { BuffStore } from './BuffStore';

/** What a skill's button shows, in the unit of time of the skill's owner. */
export interface CooldownStatus {
  readonly total: number;
  readonly remain: number;
}

/** How long each of an actor's skills still has to rest. */
export class Cooldowns<Skill extends number> {
  private readonly resting = new BuffStore<Skill>();

  /** `total` is what the button's bar is measured against. */
  start(skill: Skill, time: number, total = time): void {
    this.resting.remove(skill);
    this.resting.add(skill, time, [total]);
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
