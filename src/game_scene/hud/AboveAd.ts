import { gameAd } from '../../ads/gameAd';
import { Widget } from '../../engine/layout/Widget';
import { ScenePart } from '../ScenePart';

const AT_LOWER_EDGE = ['Skills', 'GetUp', 'TaskPanel', 'Signs', 'Goal'];

/** What the HUD has at its lower edge stands above an ad that is there. */
export class AboveAd extends ScenePart {
  private isRaised = false;

  override lateUpdate(): void {
    // Most games have no ad. Above one, pieces of the HUD that come later are raised as well.
    if (!gameAd.height && !this.isRaised) return;
    this.isRaised = gameAd.height > 0;
    for (const name of AT_LOWER_EDGE) {
      const edges = this.scene.ui.child(name)?.get(Widget);
      if (edges && edges.bottom !== gameAd.height) edges.bottom = gameAd.height;
    }
  }
}
