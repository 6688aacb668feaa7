import type { Node } from '../../engine/tree/Node';
import { Evt } from '../../foundation/events/Evt';
import { canGetUp, getUp } from '../../offline/orders/bed';
import { GameUtils } from '../../ui/nodes/GameUtils';
import { OfflinePart } from '../OfflinePart';

/** The button with which the player leaves his bed, in the modes where he can. */
export class GetUp extends OfflinePart {
  private button!: Node;

  override onLoad(): void {
    const { map, scene } = this;
    this.button = scene.mount('GetUp').btnGetUp;
    GameUtils.addClick(this.button, () => getUp(map));
    this.on(Evt.PLAYER_GET_UP, () => scene.buildings.select(undefined));
  }

  override lateUpdate(): void {
    this.button.active = canGetUp(this.map);
  }
}
