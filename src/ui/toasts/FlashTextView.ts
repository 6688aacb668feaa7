import { RichText } from '../../engine/text/RichText';
import { Component } from '../../engine/tree/Component';
import type { PropType } from '../../foundation/define/Const';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { PathMgr } from '../../foundation/loading/PathMgr';
import { setLabel } from '../nodes/labels';
import { type Binding, bind } from '../views/binding';

/** Pixels above and below the text together. */
const PADDING = 26;
/** Left and right of it. The bubble is no wider, for it rises in front of the player. */
const SIDES = 72;
const LEAST_HEIGHT = 70;

/** The bubble of one toast, which grows with its text. It is no screen: the toast manager pools it. */
export class FlashTextView extends Component {
  ui!: Binding<'FlashTextView'>;
  /** How many toasts it has shown: an icon may come when the bubble has gone on to the next. */
  private uses = 0;

  override onLoad(): void {
    this.ui = bind(this.node);
    // Placing the prefab's sample text would be wasted time.
    setLabel(this.ui.RichText, '');
  }

  /** The text shows at once; the prop's icon, if it has one, follows when it is there. */
  init(content: string, propType?: PropType): void {
    const use = ++this.uses;
    const text = `<color=#ffffff>${content}</color>`;
    this.write(text);
    const icon = propType && PathMgr.inst.getProp(propType);
    if (!icon?.url) return;
    LoadMgr.inst.loadSprite(icon.bundleName, icon.url, (frame) => {
      const label = this.ui.RichText.get(RichText);
      if (!label || use !== this.uses) return;
      label.pictures = new Map([[String(propType), frame]]);
      this.write(`${text} <img src='${propType}'/>`);
    });
  }

  private write(text: string): void {
    setLabel(this.ui.RichText, text);
    this.node.width = this.ui.RichText.width + SIDES;
    this.node.height = Math.max(this.ui.RichText.height + PADDING, LEAST_HEIGHT);
  }
}
