import type { Point } from '../../../engine/tree/geometry';
import { tween } from '../../../engine/tween/tween';
import { Evt } from '../../../foundation/events/Evt';
import { sleeper } from '../../../offline/orders/player';
import { loadSprite } from '../../../shell/field/props';
import { heartOpacity } from '../../../shell/nodes/pulses';
import { ScenePart } from '../ScenePart';
import { leftColumn, rightColumn } from './offered';
import { SkillColumn } from './SkillColumn';

/** Often enough for a cooldown to look smooth, and the lists aren't made anew in every frame. */
const SECONDS_BETWEEN_LOOKS = 0.2;
const SNOWBALL_DEGREES = 720;

/** The buttons at the screen's two edges. What they offer is read from the game, so none has to be told to come or go. */
export class Skills extends ScenePart {
  private right!: SkillColumn;
  private left!: SkillColumn;
  private untilNextLook = 0;
  /** Out of bed, the left column waits until a ghost is at a door. */
  private isDoorAttacked = false;

  override onLoad(): void {
    const { scene } = this;
    const { skillLayoutLeft, skillLayoutRight } = scene.mount('Skills');
    const lookNow = (): void => {
      this.untilNextLook = 0;
    };
    this.left = new SkillColumn(scene, skillLayoutLeft, lookNow);
    this.right = new SkillColumn(scene, skillLayoutRight, lookNow);
    this.on(Evt.ATTACK_DOOR, () => {
      this.isDoorAttacked = true;
    });
    this.on(Evt.PLAYER_GET_UP, () => {
      this.isDoorAttacked = false;
    });
    this.on(
      Evt.USE_PUBLIC_SKILL,
      (_id, seconds, from, to) => seconds && from && to && this.throwSnow(seconds, from, to),
    );
  }

  override lateUpdate(dt: number): void {
    this.untilNextLook -= dt;
    if (this.untilNextLook > 0) return;
    this.untilNextLook = SECONDS_BETWEEN_LOOKS;
    const { map } = this;
    this.right.show(rightColumn(map));
    this.left.show(this.isDoorAttacked || sleeper(map) ? leftColumn(map) : []);
  }

  /** A ring marks where the ball will land. */
  private throwSnow(seconds: number, from: Point, to: Point): void {
    const warning = loadSprite('effect/snowWarning', this.field.effect, to);
    const ball = loadSprite('effect/snowball', this.field.effect, from);
    heartOpacity(warning, 255, 90, seconds / 2);
    tween(ball)
      .to(seconds, { x: to.x, y: to.y, angle: SNOWBALL_DEGREES })
      .call(() => {
        ball.destroy();
        warning.destroy();
      })
      .start();
  }
}
