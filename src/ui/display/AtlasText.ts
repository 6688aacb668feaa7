import { Collage, Piece } from '../../engine/picture/Collage';
import { BundleName } from '../../foundation/define/Const';
import { LoadMgr } from '../../foundation/loading/LoadMgr';

/**
 * A number that changes often, as a row of pictures in the node's colour: no text has to be drawn for it.
 * The other properties and the colour show with the next `value`, so that one comes last.
 */
export class AtlasText extends Collage {
  /** From one character to the next. */
  width = 19;
  /** Whether the row has its middle on the node, or begins there. */
  center = false;
  /** What stands before the character in the name of its picture. */
  path = 'effect/text/';
  private shown: string | number | undefined;

  get value(): string | number | undefined {
    return this.shown;
  }
  set value(value: string | number | undefined) {
    this.shown = value;
    const characters = [...String(value ?? '')];
    const left = this.center ? (-characters.length * this.width) / 2 : 0;
    this.pieces = characters.map((character, i) => this.glyph(character, left + i * this.width));
    this.changed();
  }

  private glyph(character: string, left: number): Piece {
    const glyph = new Piece(character);
    glyph.color = this.node.color;
    LoadMgr.inst.loadSprite(BundleName.GAME, this.path + character, (frame) => {
      glyph.frame = frame;
      glyph.x = left + frame.width / 2;
      this.changed();
    });
    return glyph;
  }
}
