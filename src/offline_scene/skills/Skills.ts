import { Widget } from '../../engine/layout/Widget';
import type { Node } from '../../engine/tree/Node';
import { Evt } from '../../foundation/events/Evt';
import { SkillColumn } from '../../game_scene/skills/SkillColumn';
import { sleeper } from '../../offline/orders/player';
import { OfflinePart } from '../OfflinePart';
import { featureSkills, leftColumn, rightColumn } from './offered';

/** Often enough for a cooldown to look smooth, and the lists aren't made anew in every frame. */
const SECONDS_BETWEEN_LOOKS = 0.2;
/** Pixels from the screen's lower edge, where the left column leaves room for the button with which one gets up. */
const ABOVE_GET_UP = 138;

/** The buttons at the screen's two edges. What they offer is read from the game, so none has to be told to come or go. */
export class Skills extends OfflinePart {
  private right!: SkillColumn;
  private left!: SkillColumn;
  private untilNextLook = 0;
  /** Out of bed, the left column waits until a ghost is at a door. */
  private isDoorAttacked = false;

  override onLoad(): void {
    const { scene } = this;
    const { skillLayoutLeft, skillLayoutRight } = scene.mount('Skills');
    const edges = skillLayoutLeft.get(Widget);
    if (edges && this.map.traits.canGetUp) edges.bottom = ABOVE_GET_UP;
    const lookNow = (): void => this.lookNow();
    this.left = new SkillColumn(scene, skillLayoutLeft, lookNow);
    this.right = new SkillColumn(scene, skillLayoutRight, lookNow);
    this.on(Evt.ATTACK_DOOR, () => {
      this.isDoorAttacked = true;
    });
    this.on(Evt.PLAYER_GET_UP, () => {
      this.isDoorAttacked = false;
    });
  }

  lookNow(): void {
    this.untilNextLook = 0;
  }

  get buttons(): readonly Node[] {
    return [...this.left.all, ...this.right.all];
  }

  override lateUpdate(dt: number): void {
    this.untilNextLook -= dt;
    if (this.untilNextLook > 0) return;
    this.untilNextLook = SECONDS_BETWEEN_LOOKS;
    const { map } = this;
    this.right.show([...rightColumn(map), ...featureSkills(this.scene)]);
    this.left.show(this.isDoorAttacked || sleeper(map) ? leftColumn(map) : []);
  }
}
