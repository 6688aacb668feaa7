import { VELOCITY } from '../../foundation/define/GameDefine';
import type { Point } from '../../foundation/grid/Cell';
import type { LogicMgr } from '../../lockstep/LogicMgr';

interface Velocity {
  readonly vx: number;
  readonly vy: number;
}

const STILL: Velocity = { vx: 0, vy: 0 };
/** A smaller turn of the finger isn't worth an action. */
const LEAST_TURN = 8;
const FRAMES_BETWEEN_LOOKS = 3;
const FRAMES_UNTIL_FIRST_LOOK = 2;
/** A figure that doesn't obey for so many looks was never told: the line was lost with the order. */
const LOOKS_UNTIL_DOUBT = 14;

/** The joystick of an online match. A velocity goes out when it has changed, and at most in every third frame. */
export class Steering {
  private wanted = STILL;
  /** The last one that went out. */
  private sent = STILL;
  private untilLook = FRAMES_UNTIL_FIRST_LOOK;
  private looksInDoubt = 0;

  constructor(private readonly front: LogicMgr) {}

  /** Where the finger points, to the left below 0; 0 without a finger. */
  get facing(): number {
    return this.wanted.vx;
  }

  /** Any length gives full speed. */
  point({ x, y }: Readonly<Point>): void {
    const length = Math.hypot(x, y);
    if (!length) return;
    // Adding 0 makes 0 of -0.
    const vx = Math.round((VELOCITY * x) / length) + 0;
    const vy = Math.round((VELOCITY * y) / length) + 0;
    if (Math.max(Math.abs(vx - this.wanted.vx), Math.abs(vy - this.wanted.vy)) >= LEAST_TURN) this.wanted = { vx, vy };
  }

  letGo(): void {
    this.wanted = STILL;
  }

  /** In every frame in which the player moves somebody. That is who obeys. */
  update(figure: Velocity): void {
    if (--this.untilLook > 0) return;
    this.untilLook = FRAMES_BETWEEN_LOOKS;
    const { wanted, sent, front } = this;
    this.looksInDoubt = isSame(figure, sent) ? 0 : this.looksInDoubt + 1;
    if (isSame(wanted, sent) && this.looksInDoubt < LOOKS_UNTIL_DOUBT) return;
    const { link } = front.client;
    // What is dropped on a lost line has to go out later, or the figure runs on after the finger has left.
    if (!link.isSingle && !link.isRoomConnectOK()) return;
    if (front.realityCore?.isMonsterState) front.setMonsterVelocity(wanted.vx, wanted.vy);
    else front.setRoleVelocity(wanted.vx, wanted.vy);
    this.sent = wanted;
    this.looksInDoubt = 0;
  }
}

const isSame = (one: Velocity, other: Velocity): boolean => one.vx === other.vx && one.vy === other.vy;
