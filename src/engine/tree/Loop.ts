import { report } from '../host/report';
import { Component } from './Component';

/**
 * One frame's order: updates, then late updates. Only components that have a hook of their own are visited.
 * A hook that throws is logged and the others go on.
 */
export class Loop {
  private readonly updaters = new Set<Component>();
  private readonly lateUpdaters = new Set<Component>();

  add(part: Component): void {
    const base = Component.prototype;
    if (part.update !== base.update || part.start !== base.start) this.updaters.add(part);
    if (part.lateUpdate !== base.lateUpdate) this.lateUpdaters.add(part);
  }

  drop(part: Component): void {
    this.updaters.delete(part);
    this.lateUpdaters.delete(part);
  }

  update(dt: number): void {
    for (const part of this.updaters) {
      try {
        part.step(dt);
      } catch (error) {
        report(error);
      }
    }
  }

  lateUpdate(dt: number): void {
    for (const part of this.lateUpdaters) {
      try {
        part.lateUpdate(dt);
      } catch (error) {
        report(error);
      }
    }
  }
}
