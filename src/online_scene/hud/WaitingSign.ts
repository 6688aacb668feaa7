import type { Node } from '../../engine/tree/Node';
import { LogicMgr } from '../../lockstep/LogicMgr';
import { mainMenuKey } from '../../menus/modes/startRoad';
import { NetMgr } from '../../net/NetMgr';
import { addClick } from '../../ui/nodes/touches';
import { bind } from '../../ui/views/binding';
import { LayerMgr, ViewLayerType } from '../../ui/views/LayerMgr';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { OnlinePart } from '../OnlinePart';

const SECONDS_UNTIL_WAY_OUT = 60;

/**
 * A small sign while the match waits for the room server. Whoever waits for a minute finds a way to the menu. It pays
 * nothing, or pulling the plug would.
 */
export class WaitingSign extends OnlinePart {
  private sign!: Node;
  /** Above all that the match was asking when it stopped. */
  private wayOut: Node | undefined;

  override onLoad(): void {
    this.sign = this.scene.mount('WaitingSign').sign;
  }

  override lateUpdate(): void {
    const { isWaiting, secondsWaited } = this.game;
    this.sign.active = isWaiting;
    // Who has lost his room already reads so in a dialog.
    const isStranded = secondsWaited > SECONDS_UNTIL_WAY_OUT && NetMgr.inst.roomid !== 0;
    if (!isStranded) this.closeWayOut();
    else if (!this.wayOut) this.openWayOut();
  }

  protected override onReset(): void {
    this.closeWayOut();
  }

  private openWayOut(): void {
    this.wayOut = LayerMgr.inst.getLayer(ViewLayerType.MAX_LAYER)?.add(this.scene.make('WayOut'));
    if (this.wayOut) addClick(bind<'WayOut'>(this.wayOut).btnLeave, leave);
  }

  private closeWayOut(): void {
    this.wayOut?.destroy();
    this.wayOut = undefined;
  }
}

/** His room is forgotten, too: no later page leads back there. */
function leave(): void {
  NetMgr.inst.exitGame();
  LogicMgr.inst.reset();
  ViewMgr.inst.show(mainMenuKey());
}
