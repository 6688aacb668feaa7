import { BundleName } from '../../foundation/define/Const';
import { UI } from '../../foundation/define/UIDefine';
import { ClosableView } from '../../ui/views/ClosableView';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { NetMgr } from '../NetMgr';
import { ROOM_TYPE } from '../protocol/MsgDefine';
import { openNewRoom } from './roomRoads';

const ROOMS = [
  ['btnSingle', ROOM_TYPE.NORAMLE],
  ['btnBoss', ROOM_TYPE.BOSS],
  ['btnCommon', ROOM_TYPE.DOUBLE],
  ['btnSole', ROOM_TYPE.SOLE],
] as const;

/** What friends can play together. Each choice opens a room for it; a friend's room is entered by its number. */
export class SelectNetModeView extends ClosableView<'ui/home/SelectNetModeView', UI.SELECT_NET_MODE> {
  static override readonly bundleName = BundleName.HOME;
  static readonly viewName = 'ui/home/SelectNetModeView';

  protected override initButton(): void {
    for (const [button, type] of ROOMS) this.addClick(this.ui[button], () => this.create(type));
    this.addClick(this.ui.btnJoin, () => {
      this.close();
      ViewMgr.inst.show(UI.JOIN_ROOM);
    });
  }

  private create(type: ROOM_TYPE): void {
    if (type === ROOM_TYPE.SOLE && NetMgr.inst.roomid) return;
    this.close();
    openNewRoom(type);
  }
}
