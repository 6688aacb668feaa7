/*
 * Shows a text or its placeholder in a child label, and on a tap opens the page's input over the
 * node. While that is open, what is typed comes back through callbacks, is filtered, and is
 * written to both label and input, and each frame moves the input along with the node. `typing` is
 * set just for that time and decides whether a tap opens anything. However the input closes, the
 * way out is its `ended` callback.
 */
import { openTyping, type Typing } from '../host/typing';
import { stage } from '../Stage';
import { Component } from '../tree/Component';
import { Node } from '../tree/Node';
import { Label } from './Label';

const FULL = 255;
/** How much of a placeholder shows. */
const SOFT = 140;

/**
 * A line of text that the player can write. The node fires "editing-began", "text-changed", "editing-return" and
 * "editing-ended".
 */
export class EditBox extends Component {
  /** 0 sets no limit. */
  maxLength = 0;
  /** Into a box for numbers only digits can be typed. */
  kind: 'text' | 'number' = 'text';
  private words = '';
  private hint = '';
  private label!: Label;
  private typing: Typing | null = null;

  get text(): string {
    return this.words;
  }
  /**
   * Also reaches an open input, but fires nothing: "text-changed" is left to what the player
   * types.
   */
  set text(v: string) {
    this.words = v;
    this.typing?.write(v);
    this.show();
  }

  /** Shows while there is no text. */
  get placeholder(): string {
    return this.hint;
  }
  set placeholder(v: string) {
    this.hint = v;
    this.show();
  }

  /** The letters' size. */
  get size(): number {
    return this.label.size;
  }
  set size(v: number) {
    this.label.size = v;
  }

  get color(): number {
    return this.label.node.color;
  }
  set color(v: number) {
    this.label.node.color = v;
  }

  /**
   * Size and colour live in the label made here, so they can't be read or set before.
   */
  override attached(): void {
    this.label = this.node.add(new Node('_text')).addComponent(Label);
    this.label.overflow = 'clip';
    this.label.alignX = 'left';
    this.node.on('sizechange', this.fit, this);
    this.fit();
  }

  override onEnable(): void {
    this.node.on('touchend', this.open, this);
  }

  override onDisable(): void {
    this.node.off('touchend', this.open, this);
    // `typing` isn't cleared here, as the input's `ended` callback leads to `end`, which does that
    // and tells the node.
    this.typing?.close();
  }

  override lateUpdate(): void {
    if (this.typing) this.follow(this.typing);
  }

  private open(): void {
    if (this.typing) return;
    const { node, text, placeholder, size, color } = this;
    this.typing = openTyping({
      text,
      placeholder,
      size,
      color,
      digits: this.kind === 'number',
      typed: (typed) => this.take(typed),
      returned: () => node.emit('editing-return'),
      ended: () => this.end(),
    });
    if (!this.typing) return;
    this.follow(this.typing);
    // The label would show through an input that lies over it, so it stays only when the typing
    // happens elsewhere.
    this.label.node.active = Boolean(this.typing.isElsewhere);
    node.emit('editing-began');
  }

  private take(typed: string): void {
    // Spread into whole code points, so that the cut at `maxLength` can't split an emoji's
    // surrogate pair.
    const letters = [...(this.kind === 'number' ? typed.replace(/\D/g, '') : typed)];
    const text = letters.slice(0, this.maxLength || undefined).join('');
    const changed = text !== this.text;
    // Set even when nothing changed, because this writes the filtered text back and so removes
    // refused letters from the input.
    this.text = text;
    if (changed) this.node.emit('text-changed');
  }

  private end(): void {
    // Cleared before the event, so that a listener may set the text or open the box anew.
    this.typing = null;
    this.label.node.active = true;
    this.node.emit('editing-ended');
  }

  /** Keeps the page's input over the node, wherever that moves. */
  private follow(typing: Typing): void {
    const { width, height, anchorX, anchorY } = this.node;
    // The upper left corner seen from the anchor, with y up: a node of 200 by 40 anchored in its
    // middle has it at -100, 20.
    const left = -anchorX * width;
    const top = (1 - anchorY) * height;
    const { x, y } = this.node.toWorld({ x: left, y: top });
    // The top edge's length in the world against its own width gives the scale of all parents
    // together.
    const scale = (this.node.toWorld({ x: left + width, y: top }).x - x) / width;
    // The page counts y from the top, the world from the bottom.
    typing.place(x * stage.scale, (stage.height - y) * stage.scale, width, height, scale * stage.scale);
  }

  private fit(): void {
    const { width, height, anchorX, anchorY } = this.node;
    const { node } = this.label;
    node.setSize(width, height);
    // The node's middle seen from its anchor: 100, 20 for a node of 200 by 40 anchored at 0, 0.
    node.setPosition((0.5 - anchorX) * width, (0.5 - anchorY) * height);
  }

  private show(): void {
    this.label.text = this.words || this.hint;
    this.label.node.opacity = this.words ? FULL : SOFT;
  }
}
