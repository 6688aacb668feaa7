import type { GameCore } from '../../src/lockstep/GameCore';
import { digest, type Field, fieldsOf, firstDifference } from './digest';

export const FRAMES_BETWEEN_CHECKS = 64;

export class Difference extends Error {
  constructor(
    readonly frame: number,
    what: string,
  ) {
    super(`frame ${frame}: ${what}`);
  }
}

/** Holds the clients of one match against each other. They come to a frame at different times: the first one sets the mark. */
export class Referee {
  /** Of the latest frame that was checked. */
  lastDigest = '';
  /** By frame. */
  readonly digests = new Map<number, string>();
  private readonly fields = new Map<number, readonly Field[]>();

  /** `suspect` is a frame at which an earlier run had parted: the frames before it are compared field by field. */
  constructor(private readonly suspect?: number) {}

  /** After each step of each client. */
  check(core: GameCore): void {
    const { frame } = core;
    const { suspect } = this;
    if (suspect !== undefined && frame <= suspect && frame > suspect - FRAMES_BETWEEN_CHECKS) this.compareFields(core);
    if (frame % FRAMES_BETWEEN_CHECKS) return;
    const own = digest(core);
    const mark = this.digests.get(frame);
    if (mark && mark !== own) throw new Difference(frame, `digest ${mark}, ${own}`);
    if (mark) return;
    this.digests.set(frame, own);
    this.lastDigest = own;
  }

  private compareFields(core: GameCore): void {
    const own = fieldsOf(core);
    const mark = this.fields.get(core.frame) ?? own;
    this.fields.set(core.frame, mark);
    const difference = firstDifference(mark, own);
    if (difference) throw new Difference(core.frame, difference);
  }
}
