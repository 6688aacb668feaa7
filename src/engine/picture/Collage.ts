import { awaitedPage, type Frame, type Page } from '../assets/Frame';
import { Visual } from './Visual';

/** What a piece is stuck to, in the space of the collage's node. Its angle is given as cosine and sine. */
export interface Carrier {
  readonly x: number;
  readonly y: number;
  readonly cos: number;
  readonly sin: number;
  readonly scaleX: number;
  readonly scaleY: number;
}

export const IN_PLACE: Carrier = { x: 0, y: 0, cos: 1, sin: 0, scaleX: 1, scaleY: 1 };

/** One picture of a collage. */
export class Piece {
  /** Without one it doesn't show. */
  frame: Frame | null = null;
  /** Where the picture's middle lies, seen from the carrier. */
  x = 0;
  y = 0;
  color = 0xffffff;
  opacity = 255;

  constructor(
    readonly name: string,
    public carrier: Carrier = IN_PLACE,
  ) {}
}

/**
 * Many pictures on one node, for what moves all over or changes all the time: a node for each would cost more.
 * Carriers may move and pieces fade at any time. Who changes anything else about a piece calls `changed`.
 */
export class Collage extends Visual {
  /** From back to front. */
  pieces: readonly Piece[] = [];

  override changed(): void {
    super.changed();
  }

  override get frames(): readonly (Frame | null)[] {
    return this.pieces.map(({ frame }) => frame);
  }

  /** Asked after every change, so it makes no list. */
  override awaitedPage(): Page | undefined {
    return this.pieces.find(isAwaited)?.frame?.page;
  }
}

const isAwaited = ({ frame }: Piece): boolean => awaitedPage(frame) !== undefined;
