import { report } from '../../engine/host/report';
import { ScrollView } from '../../engine/layout/ScrollView';
import { Label } from '../../engine/text/Label';
import { Node } from '../../engine/tree/Node';
import { stopTweens } from '../../engine/tween/tween';
import { Lg } from '../../foundation/define/Language';
import type { UI } from '../../foundation/define/UIDefine';
import { FrameLimitMgr } from '../../foundation/tasks/FrameLimitMgr';
import { setLabel } from '../../ui/nodes/labels';
import { ClosableView } from '../../ui/views/ClosableView';
import { PrivacyHW, User } from './legalTexts';

const NOTICE = 1;
/** Milliseconds of a frame for making lines. */
const BUDGET = 2;
const HEADING = /^[一二三四五六七八九十]+、/;

/** One of the legal texts, to be scrolled through. It fills in line by line while the player already reads. */
export class PrivacyContentView extends ClosableView<'PrivacyContentView', UI.PRIVACYCONTENT_VIEW> {
  static readonly viewName = 'PrivacyContentView';

  /**
   * Each line is drawn on a picture of its own, which together would take more of the graphics memory than the game
   * itself. So only those near the window have one.
   */
  override lateUpdate(): void {
    const { content } = this.ui;
    const view = content.parent;
    const { y: top } = view?.get(ScrollView)?.offset ?? { y: 0 };
    const height = view?.height ?? 0;
    for (const line of content.children) {
      const label = line.get(Label);
      const upper = -line.y - (1 - line.anchorY) * line.height;
      const isNear = upper < top + 2 * height && upper + line.height > top - height;
      if (label && label.enabled !== isNear) label.enabled = isNear;
    }
  }

  protected override onInit(kind?: number): void {
    const { content, labTitle } = this.ui;
    const isNotice = Number(kind) === NOTICE;
    setLabel(labTitle, isNotice ? Lg.CONSENT.NOTICE : Lg.CONSENT.AGREEMENT);
    this.clear();
    content.parent?.get(ScrollView)?.scrollToTop();
    FrameLimitMgr.inst.loadFrame(this.write(isNotice ? PrivacyHW : User), BUDGET, content).catch(report);
  }

  protected override onClosed(): void {
    this.clear();
  }

  /** Also ends a text that is still filling in. */
  private clear(): void {
    const { content } = this.ui;
    stopTweens(content);
    for (const line of [...content.children]) line.destroy();
  }

  private *write(lines: readonly string[]): Generator {
    for (const line of lines) {
      this.ui.content.add(lineLike(this.ui.Label, line));
      yield;
    }
  }
}

/** A copy of the template with other words. It isn't drawn before its place is known. */
function lineLike(template: Node, text: string): Node {
  const { width, color, anchorX, anchorY } = template;
  const node = Object.assign(new Node('line'), { width, color, anchorX, anchorY });
  const label = node.addComponent(Label);
  label.enabled = false;
  const { size, lineHeight, alignX, overflow } = template.get(Label) ?? label;
  return Object.assign(label, { size, lineHeight, alignX, overflow, text, bold: HEADING.test(text) }).node;
}
