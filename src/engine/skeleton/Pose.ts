import type { SkeletonData } from './SkeletonData';

/** The numbers of one bone, in the order in which a pose keeps them. */
export const BONE = { x: 0, y: 1, angle: 2, scaleX: 3, scaleY: 4 } as const;
export const PER_BONE = 5;

/** What the animations make of a skeleton at one moment. */
export class Pose {
  private constructor(
    /** How far each bone is from its rest, then the opacity of each slot. */
    readonly numbers: Float64Array,
    /** The name of each slot's picture. */
    readonly pictures: (string | null)[],
  ) {}

  static atRest({ bones, slots }: SkeletonData): Pose {
    return new Pose(
      Float64Array.from([...bones.flatMap(() => [0, 0, 0, 1, 1]), ...slots.map(() => 255)]),
      slots.map(({ picture }) => picture ?? null),
    );
  }

  /** Where the numbers have a slot's opacity. */
  static opacityAt(data: SkeletonData, slot: number): number {
    return data.bones.length * PER_BONE + slot;
  }

  /** Another pose that begins as this one is. */
  twin(): Pose {
    return new Pose(this.numbers.slice(), [...this.pictures]);
  }

  copy({ numbers, pictures }: Pose): void {
    this.numbers.set(numbers);
    for (let i = 0; i < pictures.length; i++) this.pictures[i] = pictures[i] as string | null;
  }

  /** Goes a share of the way to another pose. Pictures have nothing in between, so they stay. */
  lean(other: Pose, share: number): void {
    const { numbers } = this;
    for (let i = 0; i < numbers.length; i++) {
      const own = numbers[i] as number;
      numbers[i] = own + ((other.numbers[i] as number) - own) * share;
    }
  }
}
