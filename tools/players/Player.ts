import { EventMgr } from '../../src/foundation/events/EventMgr';
import { Evt } from '../../src/foundation/events/Evt';
import type { BuildingBase } from '../../src/offline/actors/buildings/BuildingBase';
import type { GhostPlayer } from '../../src/offline/actors/ghosts/GhostPlayer';
import type { Role } from '../../src/offline/actors/roles/Role';
import type { MapMgr } from '../../src/offline/map/MapMgr';
import { steered } from '../../src/offline/orders/walking';
import { chooseBed } from './beds';
import type { Haunting } from './Haunting';
import { Thumb } from './Thumb';

/** One way of playing. No script watches a video, so none opens a crate, a lock or a building that takes a voucher. */
export interface Script {
  readonly secondsBetweenTaps: number;
  /** Where he goes when he is a ghost. */
  readonly haunting: Haunting;
  /** Each gives one order at most. */
  tapInBed(mine: Role): void;
  tapAsGhost(ghost: GhostPlayer): void;
}

/** How often a player thinks about where he is going. */
const SECONDS_BETWEEN_LOOKS = 0.25;

/** Somebody with a phone in his hand: he runs to a bed at once, and from then on does as his script says. */
export class Player {
  private readonly thumb: Thumb;
  private bed: BuildingBase | undefined;
  private untilLook = SECONDS_BETWEEN_LOOKS;
  private untilTap: number;

  constructor(
    private readonly map: MapMgr,
    private readonly script: Script,
  ) {
    this.thumb = new Thumb(map);
    this.untilTap = script.secondsBetweenTaps;
  }

  /** In every frame, with the seconds that have passed for him. */
  update(dt: number): void {
    if (!this.map.isRunning) return;
    this.untilLook -= dt;
    if (this.untilLook <= 0) this.look();
    this.thumb.update();
    this.untilTap -= dt;
    if (this.untilTap <= 0) this.tap();
  }

  private look(): void {
    const { map, thumb } = this;
    const { mine, mineGhost } = map;
    this.untilLook = SECONDS_BETWEEN_LOOKS;
    if (mineGhost) {
      const goal = this.script.haunting.goalOf(mineGhost, SECONDS_BETWEEN_LOOKS);
      if (goal) thumb.lead(mineGhost, goal);
    } else if (!mine || !steered(map)) {
      this.bed = undefined;
      thumb.letGo();
    } else {
      this.goToBed(mine);
    }
  }

  private goToBed(mine: Role): void {
    this.bed = chooseBed(mine, this.bed);
    if (!this.bed) return this.thumb.letGo();
    const beside = this.map.board.contactBed(mine);
    if (beside?.room !== this.bed.room) return this.thumb.lead(mine, this.bed);
    this.thumb.letGo();
    // Through the scene, if there is one, so that a film's camera settles where a player's would.
    EventMgr.inst.fire(Evt.SET_ROLE_IN_BED, beside);
    this.untilTap = Math.max(this.untilTap, 1);
  }

  private tap(): void {
    const { mine, mineGhost } = this.map;
    this.untilTap = this.script.secondsBetweenTaps;
    if (mineGhost) this.script.tapAsGhost(mineGhost);
    else if (mine?.isSleep) this.script.tapInBed(mine);
  }
}
