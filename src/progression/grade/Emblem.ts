/*
 * Draws a grade in one of two ways: `show` sets the finished picture at once, while `rankUp` plays
 * the way from one grade to another. The way is one chain of delays and calls on the emblem
 * itself, which starts further tweens on the gold of the stars and on the number. `putOut` clears
 * stars and effects between groups, and `stop` ends all three kinds of tween. Stars and number
 * exclude each other, by the grade's type.
 */
import type { Node } from '../../engine/tree/Node';
import type { Motion } from '../../engine/tween/Motion';
import { stopTweens, tween } from '../../engine/tween/tween';
import { BundleName, Mp3Key, Res } from '../../foundation/define/Const';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { AudioMgr } from '../../ui/audio/AudioMgr';
import { SpineMgr } from '../../ui/effects/SpineMgr';
import { setLabel } from '../../ui/nodes/labels';
import type { Binding } from '../../ui/views/binding';
import type { GradeConfig } from './GradeMgr';

/** The `type` of the grades that show stars. The others show a number. */
const IN_STARS = 1;
const SECONDS = { betweenStars: 0.5, untilReached: 1, lighting: 0.4 };

/** The emblem on the grade screen, with the grade's name and its stars or its number. */
export class Emblem {
  private readonly stars: readonly Node[];

  constructor(private readonly ui: Binding<'GradeView'>) {
    this.stars = ui.stars.children;
  }

  show(grade: GradeConfig): void {
    this.showGroup(grade.gradegroup);
    this.showNameAndKind(grade);
    // Has to come before the stars are lit: it ends fades that still run and sets all gold to 0.
    this.putOut();
    for (const light of this.lights(grade.show)) light.opacity = 255;
    play(this.ui.imgEmblem, Res.GRADE_1, true);
    // `reach` starts the number at scale and opacity 0, so a climb that was stopped halfway would
    // leave it invisible.
    this.ui.labNumber.scale = 1;
    this.ui.labNumber.opacity = 255;
  }

  /** Each group on the way gets all its stars before the next one's emblem shows. */
  rankUp(from: GradeConfig, to: GradeConfig): void {
    const steps = tween<Emblem>(this);
    // Example with five stars, from group 1 with 3 stars to group 3 with 2: group 1 lands all five
    // and lights them, group 2 clears the stars, shows its emblem and does the same, then two
    // stars land for group 3. Its emblem, name and gold follow a second later, in `reach`.
    const all = this.stars.length;
    for (let group = from.gradegroup; group < to.gradegroup; group++) {
      const isFirst = group === from.gradegroup;
      // A first group that is already full has nothing left to fill.
      if (isFirst && from.show === all) continue;
      // The callback runs when the first star lands, not while the chain is built, so the old
      // group stays in sight until then.
      this.landStars(steps, all, () => {
        if (isFirst) return;
        this.putOut();
        this.showGroup(group);
      });
      steps.delay(SECONDS.untilReached).call(() => this.light(all));
    }
    // Within the same group the stars already lit stay lit.
    if (to.type === IN_STARS) this.landStars(steps, to.show, () => to.gradegroup !== from.gradegroup && this.putOut());
    steps.delay(SECONDS.untilReached).call(() => this.reach(to));
    steps.start();
  }

  stop(): void {
    // The chain runs on this object, not on a node, so it has to be stopped by name like the
    // others.
    for (const moving of [this, this.ui.labNumber, ...this.lights()]) stopTweens(moving);
  }

  private landStars(steps: Motion<Emblem>, count: number, beforeFirst: () => void): void {
    for (const [i, star] of this.stars.slice(0, count).entries()) {
      steps.delay(SECONDS.betweenStars).call(() => {
        if (i === 0) beforeFirst();
        play(star.child('_effect'), Res.GRADE_2);
      });
    }
  }

  private reach(grade: GradeConfig): void {
    AudioMgr.inst.play(false, Mp3Key.LEVELUP);
    this.showGroup(grade.gradegroup);
    this.showNameAndKind(grade);
    if (grade.type === IN_STARS) return this.light(grade.show);
    const { labNumber, numberEffect } = this.ui;
    play(numberEffect, Res.GRADE_2);
    // The two tweens below run side by side and both last 0.5 seconds: the number fades in while
    // it grows to 1.5 and settles at 1.
    labNumber.scale = labNumber.opacity = 0;
    tween(labNumber).to(0.5, { opacity: 255 }).start();
    tween(labNumber).to(0.4, { scale: 1.5 }).to(0.1, { scale: 1 }).start();
  }

  private showGroup(group: number): void {
    LoadMgr.inst.setSprite(this.ui.imgEmblem, BundleName.REMOTE, `gradeIcon/icon_${group}`);
  }

  private showNameAndKind({ name, type, show }: GradeConfig): void {
    const { labName, labNumber, stars, number } = this.ui;
    setLabel(labName, name);
    setLabel(labNumber, show);
    stars.active = type === IN_STARS;
    number.active = type !== IN_STARS;
  }

  private light(count: number): void {
    for (const light of this.lights(count)) tween(light).to(SECONDS.lighting, { opacity: 255 }).start();
  }

  /** Stars that have just landed go too. */
  private putOut(): void {
    for (const light of this.lights()) {
      // A fade still running would bring the gold back after it is set to 0.
      stopTweens(light);
      light.opacity = 0;
    }
    for (const holder of [this.ui.numberEffect, ...this.stars.map((star) => star.child('_effect'))]) {
      for (const effect of holder?.children ?? []) effect.active = false;
    }
  }

  /** The gold of the first so many stars. */
  private lights(count?: number): Node[] {
    // Without a count the slice takes every star. A star that has no `_lit` child is left out.
    return this.stars.slice(0, count).flatMap((star) => star.child('_lit') ?? []);
  }
}

function play(node: Node | undefined, skeleton: string, loop = false): void {
  SpineMgr.inst.playAnimation(node, skeleton, 'idle', { x: 0, y: 0 }, 0, { x: 1, y: 1 }, loop);
}
