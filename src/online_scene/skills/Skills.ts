import { Node } from '../../engine/tree/Node';
import { PropType } from '../../foundation/define/Const';
import { GameEvent } from '../../foundation/events/GameEvent';
import { SkillColumn } from '../../game_scene/skills/SkillColumn';
import { propFlyAnimation } from '../../ui/nodes/flights';
import type { SeenGhost } from '../game/cast/SeenGhost';
import { OnlinePart } from '../OnlinePart';
import { CALL_GHOST, OfferedSkills } from './OfferedSkills';

/** Often enough for a cooldown to look smooth, and the lists aren't made anew in every frame. */
const SECONDS_BETWEEN_LOOKS = 0.2;
const FLYING_LIGHTS = 3;

/** The buttons at the screen's two edges. What they offer is read from the match, so none has to be told to come or go. */
export class Skills extends OnlinePart {
  private readonly offered = new OfferedSkills(this.scene);
  private right!: SkillColumn;
  private left!: SkillColumn;
  private untilNextLook = 0;
  /** It has died, and its light is the player's. */
  private brightGhost: SeenGhost | undefined;

  override onLoad(): void {
    const { scene, core } = this;
    const { skillLayoutLeft, skillLayoutRight } = scene.mount('Skills');
    const lookNow = (): void => {
      this.untilNextLook = 0;
    };
    this.left = new SkillColumn(scene, skillLayoutLeft, lookNow);
    this.right = new SkillColumn(scene, skillLayoutRight, lookNow);
    if (!core.isSoleMode) return;
    this.on(GameEvent.PVP_3V3_UPDATE_LIGHT, (monster) => {
      this.brightGhost = this.game.cast.ghostOf(monster);
    });
  }

  get buttons(): readonly Node[] {
    return [...this.left.all, ...this.right.all];
  }

  override lateUpdate(dt: number): void {
    this.untilNextLook -= dt;
    if (this.untilNextLook <= 0) {
      this.untilNextLook = SECONDS_BETWEEN_LOOKS;
      this.right.show(this.offered.right);
      this.left.show(this.offered.left);
    }
    if (this.brightGhost) this.flyLight(this.brightGhost);
    this.brightGhost = undefined;
  }

  private flyLight({ x, y }: SeenGhost): void {
    const button = this.right.buttonOf(CALL_GHOST);
    if (!button?.live) return;
    const from = this.field.effect.add(new Node('light'));
    from.setPosition(x, y);
    propFlyAnimation(from, button, PropType.LIGHT, FLYING_LIGHTS);
    from.destroy();
  }
}
