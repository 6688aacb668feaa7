import type { Point } from '../../engine/tree/geometry';
import type { Node } from '../../engine/tree/Node';
import { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { Singleton } from '../../foundation/Singleton';
import { GuideKey, Value } from '../../foundation/save/DataDefine';
import { DataMgr } from '../../foundation/save/DataMgr';
import { Cfg } from '../../foundation/tables/Cfg';
import { ConfigMgr, type RowOf } from '../../foundation/tables/ConfigMgr';
import { MapMgr } from '../../offline/map/MapMgr';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { Fingers } from './Fingers';
import { isGoalReached } from './goals';

type StepRow = RowOf<typeof Cfg.GUIDE>;

const FIRST_STEP = 1;
/** Between these two, the tutorial game is played and the menu offers the single mode alone. */
const NEW_PLAYER = 1;
const FINISHED = 3;

/**
 * Leads a new player in. The state, which is saved, tells how far the whole introduction has come; the steps, which
 * aren't, are the goals inside the tutorial game.
 */
export class GuideMgr extends Singleton {
  declare static readonly inst: GuideMgr;
  private _startId = FIRST_STEP;
  private _guideCfgMap = new Map<number, StepRow>();
  private readonly fingers = new Fingers();

  init(): void {
    this._guideCfgMap = new Map(ConfigMgr.inst.getCfg(Cfg.GUIDE)?.map((row) => [row.id, row]));
  }

  /** The step that the player is at. */
  get startId(): number {
    return this._startId;
  }

  startGameGuide(): void {
    this._startId = FIRST_STEP;
  }

  /** The player has done something for this step. Later steps whose goals hold already are passed with it. */
  gotoSkip(step: number): void {
    if (step !== this._startId) return;
    // A table whose steps lead in a circle must not freeze the game.
    const passed = new Set<number>();
    while (!passed.has(this._startId) && this.hasFinishTask(this._startId)) {
      passed.add(this._startId);
      this._startId = this.getCfgByNow()?.skip ?? this._startId;
    }
  }

  hasFinishTask(step: number): boolean {
    return isGoalReached(step);
  }

  getCfgByNow(): StepRow | undefined {
    return this._guideCfgMap.get(this._startId);
  }

  /** Shows the tip of the present step, or none when the steps have run out. */
  showGameTips(): void {
    EventMgr.inst.remove(Evt.VIEW_SHOW, this.onViewShow, this);
    if (!MapMgr.inst.traits.isTutorial) return;
    const views = ViewMgr.inst;
    if (views.isShow(UI.GUIDE_GAME_TIPS)) {
      // A window that still loads can't be closed, and would come with the tip that it was opened with.
      if (!views.existsUI(UI.GUIDE_GAME_TIPS)) return EventMgr.inst.on(Evt.VIEW_SHOW, this.onViewShow, this);
      views.close(UI.GUIDE_GAME_TIPS);
    }
    const row = this.getCfgByNow();
    if (row) views.show(UI.GUIDE_GAME_TIPS, row.content);
  }

  /** The tip that shows now. It hides what lies below it on the map. */
  get card(): Node | undefined {
    const views = ViewMgr.inst;
    return views.isShow(UI.GUIDE_GAME_TIPS) ? views.getUI(UI.GUIDE_GAME_TIPS)?.child('card') : undefined;
  }

  getState(): number {
    return DataMgr.inst.getValue(Value.GUIDE, GuideKey.state) || NEW_PLAYER;
  }

  setState(state: number): void {
    DataMgr.inst.setValue(Value.GUIDE, GuideKey.state, state);
  }

  /** Goes on to the next state, but only from this one. */
  gotoSkipState(state: number): void {
    if (this.getState() === state) this.setState(state + 1);
  }

  /** Whether the player has left this state behind. */
  hasState(state: number): boolean {
    return this.getState() > state;
  }

  /** Only a new player has to see the tutorial through: a login may tell late that this one has played before. */
  get holdsPlayer(): boolean {
    return Boolean(MapMgr.inst.traits.isTutorial) && !this.hasState(NEW_PLAYER);
  }

  isGuideFinish(): boolean {
    return this.getState() >= FINISHED;
  }

  /** A button gets its finger after `addClick`, which would take away the listener that ends it. */
  addFinger(node: Node | null | undefined, on: boolean, offset?: Partial<Point>): void {
    if (!node) return;
    if (on) this.fingers.pointAt(node, offset);
    else this.fingers.takeFrom(node);
  }

  /** Takes away the finger that was put up last. */
  reset(): void {
    this.fingers.takeLatest();
  }

  private onViewShow(key: UI): void {
    if (key === UI.GUIDE_GAME_TIPS) this.showGameTips();
  }
}
