import type { BaseView } from '../../ui/views/BaseView';
import { hwGmaeMgr } from '../huawei/hwGmaeMgr';
import { OppoMgr } from '../oppo/OppoMgr';
import { VivoMgr } from '../vivo/VivoMgr';
import { xmAdMgr } from '../xiaomi/xmAdMgr';

/** The ads of the phone makers. Each manager acts on its own channel only, by its own tables of screens. */
export function showOppoNative(view: BaseView): void {
  OppoMgr.inst.showOppoNative(view);
  VivoMgr.inst.showBanner(view, view.uiKey);
  VivoMgr.inst.showInsertNative(view.uiKey);
  hwGmaeMgr.inst.showOppoNative(view);
  hwGmaeMgr.inst.showInsert(view.uiKey);
  xmAdMgr.inst.showInsert(view);
  xmAdMgr.inst.showBanner(view);
}

export function hideOppoNative(view: BaseView): void {
  OppoMgr.inst.hideOppoNative(view);
  VivoMgr.inst.hideInserNative(view.uiKey);
  VivoMgr.inst.hideBanner(view.uiKey);
  hwGmaeMgr.inst.hideOppoNative(view);
  hwGmaeMgr.inst.hideShowInsert(view.uiKey);
  xmAdMgr.inst.hideBanner(view);
  xmAdMgr.inst.hideInsert(view);
}
