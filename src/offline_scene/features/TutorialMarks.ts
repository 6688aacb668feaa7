import { GuideMgr } from '../../app/guide/GuideMgr';
import type { Node } from '../../engine/tree/Node';
import { Res } from '../../foundation/define/Const';
import { DIR } from '../../foundation/define/GameDefine';
import { UI } from '../../foundation/define/UIDefine';
import { Evt } from '../../foundation/events/Evt';
import { loadSprite } from '../../game_scene/field/props';
import type { ArrowGuideRecord, FingerBlockRecord } from '../../offline/map/GuideMarks';
import { heartBreathe } from '../../ui/nodes/pulses';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { OfflinePart } from '../OfflinePart';

/** By the side that the way comes from. The arrow's picture points up. */
const ARROW_ANGLES = { [DIR.RIGHT]: 90, [DIR.UP]: 180, [DIR.LEFT]: 270, [DIR.DOWN]: 0 };
/** A swell runs along the arrows towards the bed. */
const SWELL = { size: 0.14, radiansASecond: 6, radiansAnArrow: 1 };

/** The tutorial on the map: a thumb that shows how to walk, arrows to the bed, and a finger on the cell to build on. */
export class TutorialMarks extends OfflinePart {
  /** By the index of their mark. */
  private readonly _guidePathArrows: (Node | undefined)[] = [];
  private readonly _fingerBlocks: (Node | undefined)[] = [];
  private dragHint: Node | undefined;
  private seconds = 0;

  override onLoad(): void {
    for (const arrow of this.map.guideMarks._arrowGuides) this.onAddArrowGuide(arrow);
    this.on(Evt.ADD_ARROW_GUIDE, this.onAddArrowGuide);
    this.on(Evt.DESTROY_ARROW_GUIDE, ({ index }) => takeAway(this._guidePathArrows, index));
    this.on(Evt.ADD_FINGER_BLOCK, this.onAddFingerBlock);
    this.on(Evt.DESTROY_FINGER_BLOCK, ({ index }) => takeAway(this._fingerBlocks, index));
    this.on(Evt.GAME_DECIDED, this.endLessons);
  }

  override onStart(): void {
    if (this.map.traits.isTutorial) this.dragHint = this.scene.ui.add(this.scene.make('DragHint'));
  }

  override lateUpdate(dt: number): void {
    const { mine } = this.map;
    if (this.dragHint && (mine?.v || mine?.isSleep)) this.dragHint.active = false;
    this.seconds += dt;
    const { size, radiansASecond, radiansAnArrow } = SWELL;
    for (let index = 0; index < this._guidePathArrows.length; index++) {
      const arrow = this._guidePathArrows[index];
      if (arrow) arrow.scale = 1 + size * Math.sin(this.seconds * radiansASecond - index * radiansAnArrow);
    }
  }

  private endLessons(): void {
    if (!this.map.traits.isTutorial) return;
    GuideMgr.inst.reset();
    for (const index of this._fingerBlocks.keys()) takeAway(this._fingerBlocks, index);
    if (ViewMgr.inst.existsUI(UI.GUIDE_GAME_TIPS)) ViewMgr.inst.close(UI.GUIDE_GAME_TIPS);
  }

  private onAddArrowGuide(mark: ArrowGuideRecord): void {
    takeAway(this._guidePathArrows, mark.index);
    const arrow = loadSprite(Res.ARROW_GUIDE, this.field.guide, this.map.cellPos(mark));
    arrow.angle = ARROW_ANGLES[mark.dir];
    this._guidePathArrows[mark.index] = arrow;
  }

  /** The hand reaches over the cells beside its own, so it lies above the buildings. */
  private onAddFingerBlock(mark: FingerBlockRecord): void {
    takeAway(this._fingerBlocks, mark.index);
    const finger = this.field.bars.add(this.scene.make(Res.FINGER));
    const { x, y } = this.map.cellPos(mark);
    finger.name = Res.FINGER_BLOCK;
    finger.setPosition(x, y);
    heartBreathe(finger);
    this._fingerBlocks[mark.index] = finger;
  }
}

function takeAway(marks: (Node | undefined)[], index: number): void {
  marks[index]?.destroy();
  marks[index] = undefined;
}
