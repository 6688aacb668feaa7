import { Node } from '../../engine/tree/Node';
import { PropType } from '../../foundation/define/Const';
import { GameEvent } from '../../foundation/events/GameEvent';
import { propFlyAnimation } from '../../ui/nodes/flights';
import type { SeenGhost } from '../game/cast/SeenGhost';
import { OnlinePart } from '../OnlinePart';
import { CALL_GHOST } from './OfferedSkills';

const FLYING_LIGHTS = 3;

/** In a duel, the light of a dead ghost flies to the button that it pays for. */
export class FlyingLight extends OnlinePart {
  /** It has died, and its light is the player's. */
  private brightGhost: SeenGhost | undefined;

  override onLoad(): void {
    if (!this.core.isSoleMode) return;
    this.on(GameEvent.PVP_3V3_UPDATE_LIGHT, (monster) => {
      this.brightGhost = this.game.cast.ghostOf(monster);
    });
  }

  override lateUpdate(): void {
    if (this.brightGhost) this.fly(this.brightGhost);
    this.brightGhost = undefined;
  }

  private fly({ x, y }: SeenGhost): void {
    const button = this.scene.skills.right.buttonOf(CALL_GHOST);
    if (!button?.live) return;
    const from = this.field.effect.add(new Node('light'));
    from.setPosition(x, y);
    propFlyAnimation(from, button, PropType.LIGHT, FLYING_LIGHTS);
    from.destroy();
  }
}
