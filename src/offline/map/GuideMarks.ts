/*
 * Turns events of the tutorial game into marks and guide steps. The arrows are laid once the
 * actors are placed and go when the player lies down; from the cannon step on, upgrades and builds
 * keep a finger on a free cell of the player's room. Marks are kept here as records and announced
 * by events, and outside the tutorial every public method returns at once.
 */
import { SlotList } from '../../foundation/collections/SlotList';
import { BUILD, DIR } from '../../foundation/define/GameDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { type Cell, cellAt, isSameCell } from '../../foundation/grid/Cell';
import { above } from '../above';
import type { BuildingBase } from '../actors/buildings/BuildingBase';
import type { MapMgr } from './MapMgr';
import { RoomUtils } from './RoomUtils';

export interface FingerBlockRecord extends Cell {
  /**
   * The slot that the list gave to this record; removal goes by it.
   */
  readonly index: number;
}

export interface ArrowGuideRecord extends FingerBlockRecord {
  /** Where the step into this cell came from. */
  readonly dir: DIR;
}

/** The steps of the table "guide". */
export enum GuideStep {
  LIE_DOWN = 1,
  BED,
  DOOR,
  CANNONS,
  HOLD_OUT,
}

/** The tutorial on the map: arrows to the first bed, a finger on the cell to build on, and word to the guide. */
export class GuideMarks {
  readonly _arrowGuides = new SlotList<ArrowGuideRecord>();
  readonly _fingerBlocks = new SlotList<FingerBlockRecord>();

  constructor(private readonly map: MapMgr) {}

  /** Every tutorial begins with its first step, however far an earlier try has come. */
  showWayToBed(): void {
    const { map } = this;
    // Beds are listed row by row from y 0, so this is the one with the lowest y, then the lowest
    // x.
    const [bed] = map.board.layout.beds;
    if (!map.traits.isTutorial || !map.mine || !bed) return;
    let before = map.cellOf(map.mine);
    for (const cell of map.getPath(before, bed)) {
      const arrow = this._arrowGuides.add((index) => ({ ...cell, index, dir: cameFrom(before, cell) }));
      EventMgr.inst.fire(Evt.ADD_ARROW_GUIDE, arrow);
      before = cell;
    }
  }

  onUserInBed(): void {
    if (!this.map.traits.isTutorial) return;
    above.GuideMgr.gotoSkip(GuideStep.LIE_DOWN);
    for (const arrow of this._arrowGuides) {
      this._arrowGuides.remove(arrow.index);
      EventMgr.inst.fire(Evt.DESTROY_ARROW_GUIDE, arrow);
    }
  }

  onUserUpgraded({ group_id }: BuildingBase): void {
    if (!this.map.traits.isTutorial) return;
    if (group_id === BUILD.BED) above.GuideMgr.gotoSkip(GuideStep.BED);
    if (group_id === BUILD.DOOR) above.GuideMgr.gotoSkip(GuideStep.DOOR);
    // Read after the skips above, because this very upgrade may have brought the guide to the
    // cannons. The count keeps a second upgrade from adding another finger.
    if (above.GuideMgr.startId === GuideStep.CANNONS && !this._fingerBlocks.count) this.addFingerBlock();
  }

  onBuilt(cell: Cell): void {
    if (!this.map.traits.isTutorial) return;
    if (above.GuideMgr.startId === GuideStep.CANNONS) {
      for (const finger of this._fingerBlocks) if (isSameCell(finger, cell)) this.destroyFingerBlock(finger);
      // Building elsewhere leaves the old finger in place, so a new one comes only when none is
      // left.
      if (!this._fingerBlocks.count) this.addFingerBlock();
    }
    above.GuideMgr.gotoSkip(GuideStep.CANNONS);
    // The step is read again after the skip: until it is the last one, the finger stays for the
    // next build.
    if (above.GuideMgr.startId !== GuideStep.HOLD_OUT) return;
    for (const finger of this._fingerBlocks) this.destroyFingerBlock(finger);
  }

  private addFingerBlock(): void {
    const room = this.map.mine?.room;
    // Without a sleeper, a room or a free cell, no finger appears.
    const cell = room && RoomUtils.getUnBuildingCellAll(room)[0];
    if (!cell) return;
    const finger = this._fingerBlocks.add((index) => ({ ...cellAt(cell.x, cell.y), index }));
    EventMgr.inst.fire(Evt.ADD_FINGER_BLOCK, finger);
  }

  private destroyFingerBlock(finger: FingerBlockRecord): void {
    this._fingerBlocks.remove(finger.index);
    EventMgr.inst.fire(Evt.DESTROY_FINGER_BLOCK, finger);
  }
}

function cameFrom(before: Cell, cell: Cell): DIR {
  // Rows count downwards: a step from (3, 4) to (3, 5) came from UP, one from (5, 2) to (4, 2)
  // from RIGHT.
  if (cell.y !== before.y) return cell.y > before.y ? DIR.UP : DIR.DOWN;
  return cell.x < before.x ? DIR.RIGHT : DIR.LEFT;
}
