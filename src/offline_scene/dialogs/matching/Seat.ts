import type { Node } from '../../../engine/tree/Node';
import { BundleName } from '../../../foundation/define/Const';
import { Lg } from '../../../foundation/define/Language';
import { LoadMgr } from '../../../foundation/loading/LoadMgr';
import { CompUtils } from '../../../ui/nodes/CompUtils';
import { clearSprite } from '../../../ui/nodes/pictures';

/** The place of one sleeper or ghost on a matching screen. It is covered until somebody comes. */
export class Seat {
  constructor(
    readonly node: Node,
    private readonly icon: Node,
    private readonly cover: Node,
    private readonly label: Node,
  ) {}

  /** So that nobody's window is empty when its cover goes. */
  static preload(portrait: string): void {
    LoadMgr.inst.preloadPictures(BundleName.DIALOG, portrait, 'frame', () => {});
  }

  clear(): void {
    clearSprite(this.icon);
    this.icon.active = false;
    this.cover.active = true;
    CompUtils.setLabel(this.label, Lg.MATCHING.UNKNOWN);
  }

  show(name: string, portrait: string): void {
    LoadMgr.inst.setSprite(this.icon, BundleName.DIALOG, portrait);
    this.icon.active = true;
    this.cover.active = false;
    CompUtils.setLabel(this.label, name);
  }
}
