import { RichText } from '../../engine/text/RichText';
import type { Node } from '../../engine/tree/Node';
import { stopTweens, tween } from '../../engine/tween/tween';
import { BundleName, type PropType } from '../../foundation/define/Const';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { PoolMgr } from '../../foundation/pools/PoolMgr';
import { Singleton } from '../../foundation/Singleton';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { fmt } from '../../foundation/utils/texts';
import { LayerMgr, ViewLayerType } from '../views/LayerMgr';
import { FlashTextView } from './FlashTextView';

export interface ToastTask {
  /** May hold the marks of a rich text. */
  readonly content: string;
  /** Its icon follows the text. */
  readonly propType?: PropType;
  /** Seconds that it rises. */
  readonly dur: number;
  /** Usually above everything. */
  readonly layer?: ViewLayerType;
}

/** Part of the screen's height, counted upwards from its middle. */
export interface Span {
  readonly bottom: number;
  readonly top: number;
}

/** The name of the prefab and of its pool. */
const BUBBLE = 'FlashTextView';
const TOAST_SECONDS = 0.9;
const SECONDS_BETWEEN = 0.5;
const RISE = 100;
const LAST_OPACITY = 230;

/** Short texts that rise from the middle of the screen, one after the other. */
export class FlashTextMgr extends Singleton {
  declare static readonly inst: FlashTextMgr;

  /** What the player has to see around the middle of the screen. Toasts rise beside it, not across it. */
  keepsClear: (() => Span | undefined) | undefined;
  private _queueTask: ToastTask[] = [];
  /** A toast may start now. */
  private _flyFlag = false;

  /** For the game's own texts, which may hold marks. What a player has typed goes through `toastWithNames`. */
  static toast(content: string, propType?: PropType): void {
    FlashTextMgr.show(content, TOAST_SECONDS, propType);
  }

  /** Fills "{0}", "{1}" and so on with names, which show as they were typed, whatever marks stand in them. */
  static toastWithNames(template: string, ...names: readonly string[]): void {
    FlashTextMgr.toast(fmt(template, ...names.map(RichText.escape)));
  }

  static show(content: string, dur = 1, propType?: PropType): void {
    FlashTextMgr.inst.addTask({ content, propType, dur });
  }

  /** A dialog that opens meanwhile lies over it. */
  static showBelowDialogs(content: string, dur = TOAST_SECONDS): void {
    FlashTextMgr.inst.addTask({ content, dur, layer: ViewLayerType.BOTTOM_LAYER });
  }

  init(): void {
    this._queueTask = [];
    this._flyFlag = true;
  }

  addTask(task: ToastTask): void {
    this._queueTask.push(task);
  }

  /** Called by the scene in every frame. */
  update(): void {
    const task = this._flyFlag && this._queueTask.shift();
    if (!task) return;
    this._flyFlag = false;
    TimerMgr.inst.once(SECONDS_BETWEEN, this.allowNext, this);
    const bubble = PoolMgr.inst.get(BUBBLE);
    if (bubble) this.fly(bubble, task);
    else LoadMgr.inst.loadPrefab(BundleName.COMMON, BUBBLE, (made) => this.fly(made, task));
  }

  private allowNext(): void {
    this._flyFlag = true;
  }

  private fly(bubble: Node, { content, propType, dur, layer }: ToastTask): void {
    LayerMgr.inst.getLayer(layer ?? ViewLayerType.MAX_LAYER)?.add(bubble);
    bubble.get(FlashTextView)?.init(content, propType);
    const start = startBeside(this.keepsClear?.(), bubble.height / 2);
    bubble.setPosition(0, start);
    stopTweens(bubble);
    tween(bubble)
      .to(dur, { y: start + RISE, opacity: LAST_OPACITY })
      .call(() => PoolMgr.inst.createPool(BUBBLE).put(bubble))
      .start();
  }
}

/** From the middle, if nothing is in the way, or else as near to it as can be. */
function startBeside(span: Span | undefined, half: number): number {
  if (!span || span.bottom >= RISE + half || span.top <= -half) return 0;
  const below = span.bottom - half - RISE;
  const above = span.top + half;
  return above < -below ? above : below;
}
