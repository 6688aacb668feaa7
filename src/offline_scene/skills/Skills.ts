import { Widget } from '../../engine/layout/Widget';
import type { Node } from '../../engine/tree/Node';
import { Evt } from '../../foundation/events/Evt';
import type { Skill } from '../../game_scene/skills/SkillColumn';
import { SkillColumns } from '../../game_scene/skills/SkillColumns';
import { sleeper } from '../../offline/orders/player';
import { OfflinePart } from '../OfflinePart';
import { featureSkills, leftColumn, rightColumn } from './offered';

/** Pixels from the screen's lower edge, where the left column leaves room for the button with which one gets up. */
const ABOVE_GET_UP = 138;

/** What the skill buttons offer in a game on this device. */
export class Skills extends OfflinePart {
  private readonly columns = new SkillColumns(this.scene, this);
  /** Out of bed, the left column waits until a ghost is at a door. */
  private isDoorAttacked = false;

  override onLoad(): void {
    this.on(Evt.PLAYER_LIES_DOWN, () => this.columns.lookNow());
    this.on(Evt.ATTACK_DOOR, () => {
      this.isDoorAttacked = true;
    });
    this.on(Evt.PLAYER_GET_UP, () => {
      this.isDoorAttacked = false;
    });
  }

  override onStart(): void {
    const edges = this.columns.left.node.get(Widget);
    if (edges && this.map.traits.canGetUp) edges.bottom = ABOVE_GET_UP;
  }

  get right(): readonly Skill[] {
    return [...rightColumn(this.map), ...featureSkills(this.scene)];
  }

  get left(): readonly Skill[] {
    return this.isDoorAttacked || sleeper(this.map) ? leftColumn(this.map) : [];
  }

  get buttons(): readonly Node[] {
    return this.columns.buttons;
  }
}
