import type { Node } from '../../engine/tree/Node';
import { FRAMES_A_SECOND } from '../../foundation/define/LogicDefine';
import { AudioMgr } from '../../ui/audio/AudioMgr';
import { setProgress } from '../../ui/nodes/parts';
import { bind } from '../../ui/views/binding';
import { LayerMgr, ViewLayerType } from '../../ui/views/LayerMgr';
import { OnlinePart } from '../OnlinePart';

/** In frames. A shorter absence is made up before anybody could read a word. */
const LONG = 20 * FRAMES_A_SECOND;
const HARDLY_ANY = FRAMES_A_SECOND / 2;

/**
 * Whoever was away for long, or comes back with a new page, sees a picture while his game makes up what he has missed. It
 * lies over everything, and nothing is heard: minutes pass in a second.
 */
export class CatchingUp extends OnlinePart {
  private cover: Node | undefined;
  private from = 0;

  get isOn(): boolean {
    return this.cover !== undefined;
  }

  /** However little he has missed, a new page still has its menu open below the match. */
  override onLoad(): void {
    if (this.core.stream.offsetFrame) this.begin();
  }

  override lateUpdate(): void {
    const { frame, stream } = this.core;
    const { isOver } = this.game;
    if (!this.cover && !isOver && stream.offsetFrame > LONG) this.begin();
    if (!this.cover) return;
    const share = (frame - this.from) / Math.max(1, stream.serverFrame - this.from);
    setProgress(bind<'CatchingUp'>(this.cover).progress, share);
    const isThere = frame > this.from && stream.serverFrame - frame < HARDLY_ANY;
    // The others may play on, but he has seen his end.
    if (isThere || isOver) this.finish();
  }

  protected override onReset(): void {
    this.finish();
  }

  private begin(): void {
    this.from = this.core.frame;
    this.cover = LayerMgr.inst.getLayer(ViewLayerType.MAX_LAYER)?.add(this.scene.make('CatchingUp'));
    AudioMgr.inst.isHushed = true;
  }

  private finish(): void {
    this.cover?.destroy();
    this.cover = undefined;
    AudioMgr.inst.isHushed = false;
  }
}
