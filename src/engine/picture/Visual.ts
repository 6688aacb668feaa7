import { awaitedPage, type Frame, type Page } from '../assets/Frame';
import { Component } from '../tree/Component';

/** What a node looks like. A node shows one visual; more of them go on nodes of their own. */
export abstract class Visual extends Component {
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
