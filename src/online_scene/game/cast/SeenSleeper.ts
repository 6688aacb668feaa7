import { ROLE_OFFSETY } from '../../../foundation/define/GameDefine';
import { Gait } from '../../../game_scene/Gait';
import type { PlayedPet, PlayedSleeper } from '../../../game_scene/playedThings';
import type { Role } from '../../../lockstep/actors/role/Role';
import type { Cast } from './Cast';
import { ShownPlace } from './ShownPlace';

/** A sleeper of the match, as the scene knows him: the player at this device, one of his friends, or the computer's. */
export class SeenSleeper extends ShownPlace implements PlayedSleeper {
  private readonly gait: Gait;

  constructor(
    readonly role: Role,
    private readonly cast: Cast,
  ) {
    super(role);
    this.gait = new Gait(role);
  }

  /** His feet are at his place in the match. */
  override get y(): number {
    return this.isSleep ? super.y : super.y + ROLE_OFFSETY;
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
    const { role } = this;
    return role.isAI ? role.x - this.at.x : role.vx;
  }

  update(dt: number): void {
    const { role } = this;
    this.gait.update(dt);
    if (role.isSleep || role.isKilled) this.leap();
    else if (role.isAI) this.glide(dt);
    else this.reckon(dt, this.cast.isWall);
  }
}
