import { Sprite } from '../../engine/picture/Sprite';
import { Component } from '../../engine/tree/Component';
import { Node } from '../../engine/tree/Node';
import { BundleName } from '../../foundation/define/Const';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { PoolMgr } from '../../foundation/pools/PoolMgr';

/** The pool that each glyph goes back to. */
const poolKeys = new WeakMap<Node, string>();

/**
 * A number that changes often, as a row of pictures in the node's colour: no text has to be drawn for it.
 * The other properties and the colour show with the next `value`, so that one comes last.
 */
export class AtlasText extends Component {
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
    this.clear();
    const { node, width } = this;
    const characters = [...String(value ?? '')];
    const left = this.center ? (-characters.length * width) / 2 : 0;
    for (const [i, character] of characters.entries()) {
      const glyph = node.add(takeGlyph(this.path + character));
      glyph.active = true;
      glyph.scale = 1;
      glyph.anchorX = 0;
      glyph.color = node.color;
      glyph.setPosition(left + i * width, 0);
    }
  }

  private clear(): void {
    for (const child of [...this.node.children]) {
      const key = poolKeys.get(child);
      if (key) PoolMgr.inst.createPool(key).put(child);
      else child.remove();
    }
  }
}

function takeGlyph(key: string): Node {
  const glyph = PoolMgr.inst.get(key) ?? new Node('glyph');
  poolKeys.set(glyph, key);
  const sprite = glyph.get(Sprite) ?? glyph.addComponent(Sprite);
  // One from the pool may be empty too, when its picture failed to load.
  if (!sprite.frame) LoadMgr.inst.setSprite(glyph, BundleName.GAME, key);
  return glyph;
}
