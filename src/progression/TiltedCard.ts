import type { Node } from '../engine/tree/Node';
import { BundleName } from '../foundation/define/Const';
import { setLabel } from '../ui/nodes/labels';
import { setProgress } from '../ui/nodes/parts';
import { clearSprite, showFitted, updateVideoIcon } from '../ui/nodes/pictures';

/** In degrees, from card to card. */
const TILTS = [-4, 4, -4, 7, -4, -10];

export type CardMark = 'worn' | 'owned' | 'video' | 'tickets' | 'pieces' | 'trials' | 'hidden';

/** What isn't named here isn't shown: a card keeps nothing of the state before. */
export interface CardState {
  readonly mark?: CardMark;
  /** On the mark of tickets or pieces. */
  readonly price?: string;
  /** A bar below the picture. */
  readonly progress?: readonly [held: number, needed: number];
  /** The piece that the price or the bar counts. */
  readonly pieceId?: number;
  /** A golden ground. */
  readonly isVip?: boolean;
  /** A tag on the upper left corner, such as a level. */
  readonly corner?: string;
}

/** A card of a collection, made with the kit's `tiltedCard`: what it shows, and how far the player is from having it. */
export class TiltedCard {
  /** All that is seen. It leans and jumps, while the node keeps its place in the grid. */
  readonly face: Node;

  constructor(
    readonly node: Node,
    position: number,
  ) {
    this.face = node.child('_face') as Node;
    this.face.angle = TILTS[position % TILTS.length] ?? 0;
    updateVideoIcon(this.part('_marks/_video/imgVideo'));
  }

  /** Without a picture the card has only its name. */
  showLook(name: string, picture?: readonly [bundle: string, path: string]): void {
    setLabel(this.part('_name'), name);
    if (picture) showFitted(this.part('_stand/_picture'), ...picture);
    else clearSprite(this.part('_stand/_picture'));
  }

  showState({ mark, price, progress, pieceId, isVip, corner }: CardState): void {
    showOnly(this.part('_marks'), `_${mark}`);
    showOnly(this.part('_grounds'), mark === 'hidden' ? '_locked' : isVip ? '_vip' : '_plain');
    this.part('_rim').active = mark === 'worn';
    this.part('_corner').active = Boolean(corner);
    setLabel(this.part('_corner/_label'), corner);
    if (mark === 'tickets' || mark === 'pieces') setLabel(this.part(`_marks/_${mark}/_label`), price);
    if (mark === 'pieces') showPiece(this.part('_marks/_pieces/_piece'), pieceId);

    const bar = this.part('_progress');
    bar.active = Boolean(progress);
    if (!progress) return;
    const [held, needed] = progress;
    setProgress(bar, needed ? Math.min(held / needed, 1) : 1);
    setLabel(bar.child('_label'), `${held}/${needed}`);
    showPiece(this.part('_progress/_piece'), pieceId);
  }

  private part(path: string): Node {
    return this.face.find(path) as Node;
  }
}

function showOnly(parent: Node, name: string): void {
  for (const child of parent.children) child.active = child.name === name;
}

function showPiece(holder: Node, pieceId?: number): void {
  holder.active = pieceId !== undefined;
  if (pieceId !== undefined) showFitted(holder.child('_picture') as Node, BundleName.SKIN_PIECE, String(pieceId));
}
