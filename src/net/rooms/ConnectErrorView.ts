import { Lg } from '../../foundation/define/Language';
import { UI, UIKey } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { GameEvent } from '../../foundation/events/GameEvent';
import { LogicMgr } from '../../lockstep/LogicMgr';
import { mainMenuKey } from '../../menus/modes/startRoad';
import { setLabel } from '../../ui/nodes/labels';
import { BaseView } from '../../ui/views/BaseView';
import { ViewLayerType } from '../../ui/views/LayerMgr';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { NetMgr } from '../NetMgr';
import { closeRooms } from './roomScreens';

/** The line to the room is gone for good. The one button ends all that is online and leads to the main menu. */
export class ConnectErrorView extends BaseView<'ConnectErrorView', UI.CONNECT_ERROR> {
  static readonly viewName = 'ConnectErrorView';

  protected override initButton(): void {
    this.addClick(this.ui.btnMain, this.main);
  }

  protected override onInit(message: string = Lg.ROOM.LINE_LOST): void {
    setLabel(this.ui.labMessage, message);
  }

  /** The match may still end behind it, and then its results lead on. */
  protected override initEvent(): void {
    EventMgr.inst.on(GameEvent.RESET_GAME, this.leaveRoom, this);
  }

  /** What the match was asking lies on a higher layer, and may even open now. Nobody would see why it stands still. */
  override update(): void {
    const views = ViewMgr.inst;
    const isAbove = (key: UI): boolean => views.UIConfig[key]?.[UIKey.LAYER] !== ViewLayerType.BOTTOM_LAYER;
    for (const key of [...views.getShowRecords()]) if (isAbove(key) && views.getView(key)) views.close(key);
  }

  private leaveRoom(): void {
    this.close();
    NetMgr.inst.closeConnect();
  }

  private main(): void {
    const views = ViewMgr.inst;
    this.close();
    LogicMgr.inst.reset();
    NetMgr.inst.closeConnect();
    for (const key of [UI.GAME, UI.SELECT_NET_MODE, UI.JOIN_ROOM]) views.close(key);
    closeRooms();
    views.show(mainMenuKey());
  }
}
