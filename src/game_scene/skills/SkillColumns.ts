import type { Node } from '../../engine/tree/Node';
import type { Scene } from '../Scene';
import { ScenePart } from '../ScenePart';
import { type Skill, SkillColumn } from './SkillColumn';

/** Often enough for a cooldown to look smooth, and the lists aren't made anew in every frame. */
const SECONDS_BETWEEN_LOOKS = 0.2;

/** The buttons at the screen's two edges. What they offer is read from the game, so none has to be told to come or go. */
export class SkillColumns extends ScenePart {
  left!: SkillColumn;
  right!: SkillColumn;
  private untilNextLook = 0;

  constructor(
    scene: Scene,
    private readonly offered: { readonly left: readonly Skill[]; readonly right: readonly Skill[] },
  ) {
    super(scene);
  }

  override onLoad(): void {
    const { skillLayoutLeft, skillLayoutRight } = this.scene.mount('Skills');
    const lookNow = (): void => this.lookNow();
    this.left = new SkillColumn(this.scene, skillLayoutLeft, lookNow);
    this.right = new SkillColumn(this.scene, skillLayoutRight, lookNow);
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
    this.right.show(this.offered.right);
    this.left.show(this.offered.left);
  }
}
