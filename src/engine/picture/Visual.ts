import { awaitedPage, type Frame, type Page } from '../assets/Frame';
import { Component } from '../tree/Component';

/** What a node looks like. A node shows one visual; more of them go on nodes of their own. */
export abstract class Visual extends Component {
  private dull = false;
  private pale = false;

  /** Shown without colour. The colours stay as they are set, for afterwards. */
  get grey(): boolean {
    return this.dull;
  }
  set grey(on: boolean) {
    if (on === this.dull) return;
    this.dull = on;
    this.node?.repaint();
  }

  /** Nearly white in its own shape, as `flashWhite` shows a hit. Goes before `grey`. */
  get white(): boolean {
    return this.pale;
  }
  set white(on: boolean) {
    if (on === this.pale) return;
    this.pale = on;
    this.node?.repaint();
  }

  override attached(): void {
    this.node.repaint();
  }

  override onEnable(): void {
    this.node.repaint();
  }

  override onDisable(): void {
    this.node.repaint();
  }

  /** The pictures that it shows, of those that come from files. */
  get frames(): readonly (Frame | null | undefined)[] {
    return [];
  }

  /** A page that it shows a picture of and that is still to come. */
  awaitedPage(): Page | undefined {
    return this.frames.find(awaitedPage)?.page;
  }

  /** To be called after every change that shows. */
  protected changed(): void {
    this.node?.repaint();
  }
}
