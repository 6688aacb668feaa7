import type { Carrier } from '../picture/Collage';
import { BONE, type Pose } from './Pose';
import type { Placement } from './SkeletonData';

const DEG = Math.PI / 180;

/** Where a bone is within the figure. It takes its parent's scales along its own axes, so no picture is ever sheared. */
export class Bone implements Carrier {
  x = 0;
  y = 0;
  angle = 0;
  scaleX = 1;
  scaleY = 1;
  cos = 1;
  sin = 0;
  private rest = { x: 0, y: 0, angle: 0, scale: 1 };

  /** `at` is where a pose has its numbers. */
  constructor(
    private readonly parent: Bone | undefined,
    private readonly at: number,
  ) {}

  restAt({ x = 0, y = 0, angle = 0, scale = 1 }: Placement): void {
    this.rest = { x, y, angle, scale };
  }

  /** The parent has taken the pose already. */
  take({ numbers }: Pose): void {
    const { rest, at } = this;
    const parent = this.parent ?? ORIGIN;
    const x = (rest.x + (numbers[at + BONE.x] as number)) * parent.scaleX;
    const y = (rest.y + (numbers[at + BONE.y] as number)) * parent.scaleY;
    const turn = rest.angle + (numbers[at + BONE.angle] as number);
    this.x = parent.x + x * parent.cos - y * parent.sin;
    this.y = parent.y + x * parent.sin + y * parent.cos;
    // In a mirror everything turns the other way.
    this.angle = parent.angle + (parent.scaleX * parent.scaleY < 0 ? -turn : turn);
    this.scaleX = parent.scaleX * rest.scale * (numbers[at + BONE.scaleX] as number);
    this.scaleY = parent.scaleY * rest.scale * (numbers[at + BONE.scaleY] as number);
    this.cos = turn ? Math.cos(this.angle * DEG) : parent.cos;
    this.sin = turn ? Math.sin(this.angle * DEG) : parent.sin;
  }
}

const ORIGIN = new Bone(undefined, 0);
