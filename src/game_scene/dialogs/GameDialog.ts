import type { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { MapMgr } from '../../offline/map/MapMgr';
import { BaseView } from '../../shell/views/BaseView';
import type { PrefabName } from '../../shell/views/binding';

/** A dialog over a running game. It opens above those that are there, and closes when its game is over. */
export abstract class GameDialog<Name extends PrefabName, Key extends UI> extends BaseView<Name, Key> {
  protected readonly map = MapMgr.inst;

  override onClose(): void {
    this.close();
  }

  override update(_dt: number): void {
    if (this.map.hasEnded) this.close();
  }

  protected override initEvent(): void {
    EventMgr.inst.on(Evt.RESET_MAP, this.close, this);
  }

  protected override onShown(): void {
    const { node } = this;
    if (node.parent) node.siblingIndex = node.parent.children.length - 1;
  }
}
