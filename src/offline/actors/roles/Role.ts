/*
 * Moves the sleeper by the speed that setV stores, and turns what he touches into events. Each
 * update runs the common work of sleepers, which calls the updateMove below: it steers him first,
 * then feels for a bed and a door at the place that he has reached. Two fields remember the last
 * contact, so that the events mark changes and not frames.
 */
import { EventMgr } from '../../../foundation/events/EventMgr';
import { Evt } from '../../../foundation/events/Evt';
import type { MapMgr } from '../../map/MapMgr';
import type { BuildingBase } from '../buildings/BuildingBase';
import { type Steered, steer } from '../steering';
import { AIRole } from './AIRole';

/** The player's own sleeper. He goes where the thumb points, and tells when he comes near a free bed or a door. */
export class Role extends AIRole implements Steered {
  override v = 0;
  angle = 0;
  private _isContactBed = false;
  private _contactDoor: BuildingBase | undefined;

  constructor(map: MapMgr, skinIndex: number, skinRes: string, roleIndex: number, name: string) {
    super(map, skinIndex, skinRes, roleIndex, name, true);
  }

  setV(v: number): void {
    if (!this.v && v > 0) EventMgr.inst.fire(Evt.ROLE_MOVE, this.roleIndex);
    else if (this.v > 0 && !v) EventMgr.inst.fire(Evt.ROLE_IDLE, this.roleIndex);
    this.v = v;
  }

  isBlockedBy(column: number, row: number): boolean {
    return this.map.isWall(column, row) && !this.map.canCrossWall(column, row);
  }

  override update(dt: number): void {
    // The parent's update also returns early for the dead, but that doesn't end this method, so
    // the check has to stand here too.
    if (this.isKilled) return;
    super.update(dt);
    const { map } = this;
    const net = map.electricNet;
    if (net.isElectricCenter(map.indexX(this.x), map.indexY(this.y))) net.updateStandTime(dt);
    else net.leaveCenter();
  }

  /** The thumb may still be down. */
  override lieDown(bed: BuildingBase): void {
    super.lieDown(bed);
    this.v = 0;
    this._isContactBed = false;
  }

  override leaveBed(): void {
    super.leaveBed();
    // Both contacts are forgotten without an event, so his next step beside a bed or door reports
    // it anew.
    this._isContactBed = false;
    this._contactDoor = undefined;
  }

  protected override updateMove(dt: number): void {
    // setV doesn't ask whether he sleeps, so he may have speed while in bed; isSleep is what keeps
    // him there.
    if (!this.v || this.isSleep) return;
    steer(this, this.v * dt);
    this.feelForBed();
    this.feelForDoor();
    this.map.snow.moveRole(this);
  }

  private feelForBed(): void {
    const bed = this.map.board.contactBed(this);
    // Steps that touch nothing, a bed, the same bed and nothing again fire one CONTECT_BED and one
    // CONTECT_BEDOFF.
    if (Boolean(bed) === this._isContactBed) return;
    this._isContactBed = Boolean(bed);
    if (bed) EventMgr.inst.fire(Evt.CONTECT_BED, bed);
    else EventMgr.inst.fire(Evt.CONTECT_BEDOFF);
  }

  /** From one door straight to the next, he stays with the first. */
  private feelForDoor(): void {
    const door = this.map.board.contactDoor(this);
    const before = this._contactDoor;
    if (Boolean(door) === Boolean(before)) return;
    this._contactDoor = door;
    if (door) EventMgr.inst.fire(Evt.CONTECT_DOOR, door);
    else EventMgr.inst.fire(Evt.CONTECT_DOOROFF, before);
  }
}
