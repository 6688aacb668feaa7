import { ROLE_OFFSETY } from '../../foundation/define/GameDefine';
import { Gait } from '../../game_scene/Gait';
import type { PlayedPet, PlayedSleeper } from '../../game_scene/playedThings';
import type { Role } from '../../lockstep/actors/role/Role';
import type { Cast } from './Cast';
import { ShownPlace } from './ShownPlace';

/** A sleeper of the match, as the scene knows him: the player at this device, one of his friends, or the computer's. */
export class SeenSleeper implements PlayedSleeper {
  private readonly place: ShownPlace;
  private readonly gait: Gait;

  constructor(
    readonly role: Role,
    private readonly cast: Cast,
  ) {
    this.place = new ShownPlace(role);
    this.gait = new Gait(role);
  }

  get x(): number {
    return this.place.x;
  }

  /** His feet are at his place in the match. */
  get y(): number {
    return this.isSleep ? this.place.y : this.place.y + ROLE_OFFSETY;
  }

  get skinRes(): string {
    return this.role.skinRes ?? '';
  }

  get car(): number {
    return this.role.car;
  }

  get isSleep(): boolean {
    return this.role.isSleep;
  }

  get isKilled(): boolean {
    return this.role.isKilled;
  }

  get pet(): PlayedPet | undefined {
    const { pet } = this.role;
    return pet && this.cast.petOf(pet);
  }

  /** A player's is under way as long as he wants to, also against a wall. */
  get isWalking(): boolean {
    const { isAI, vx, vy } = this.role;
    return isAI ? this.gait.isWalking : vx !== 0 || vy !== 0;
  }

  /** To the left below 0, to the right above it. */
  get facing(): number {
    const { role, place } = this;
    return role.isAI ? role.x - place.logicX : role.vx;
  }

  update(dt: number): void {
    const { role, place } = this;
    this.gait.update(dt);
    if (role.isSleep || role.isKilled) place.leap();
    else if (role.isAI) place.glide(dt);
    else place.reckon(dt, this.cast.isWall);
  }
}
