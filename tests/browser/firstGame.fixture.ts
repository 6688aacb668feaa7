import type { GameConsole } from '../../src/engine/GameConsole';
import { Visual } from '../../src/engine/picture/Visual';
import { stage } from '../../src/engine/Stage';
import type { Point } from '../../src/engine/tree/geometry';
import type { Node } from '../../src/engine/tree/Node';
import { Res } from '../../src/foundation/define/Const';
import { ViewMgr } from '../../src/ui/views/ViewMgr';

const FRAME = 1 / 60;

/** What a player sees, in pixels of the page. The game's time passes only here, and nothing here gives it an order. */
export class Eyes {
  private now = Date.now();
  private finger = { x: Number.NaN, y: Number.NaN };

  constructor(private readonly game: GameConsole) {
    game.step(0);
    // Buttons are throttled by the wall's clock.
    Date.now = () => Math.round(this.now);
    const { touches } = stage;
    for (const how of ['start', 'move'] as const) {
      const tell = touches[how].bind(touches);
      touches[how] = (id, x, y) => {
        this.finger = onPage({ x, y });
        tell(id, x, y);
      };
    }
  }

  hasFingerAt({ x, y }: Point): boolean {
    return Math.hypot(x - this.finger.x, y - this.finger.y) < 1;
  }

  /** Time stands still while a screen is on its way, however slow the machine is. */
  async pass(seconds: number): Promise<void> {
    for (let passed = FRAME / 2; passed < seconds; passed += FRAME) {
      while (this.isScreenComing()) await nextFrame();
      this.now += FRAME * 1000;
      stage.step(FRAME);
    }
    // Only a drawing finds that a screen lacks pictures, and covers it until they have come. A touch would be lost there.
    do {
      this.game.draw();
      await nextFrame();
    } while (this.isScreenComing());
  }

  /** Nothing, unless it shows and is on the screen. */
  placeOf(path: string): Point | undefined {
    const node = this.game.node(path);
    const place = node && middleOf(node);
    return place && isOnPage(place) ? place : undefined;
  }

  /** The nodes that would show a picture if it had come. */
  incomplete(node: Node = stage.root): string[] {
    if (!node.live || node.opacity === 0) return [];
    const own = node.get(Visual)?.awaitedPage() ? [node.name] : [];
    return [...own, ...node.children.flatMap((child) => this.incomplete(child))];
  }

  private isScreenComing(): boolean {
    const views = ViewMgr.inst;
    if (views.getShowRecords().some((key) => !views.existsUI(key))) return true;
    if (!this.game.node('WaitingView')?.active) return false;
    // It is open, and what covers it leaves with the frame that shows it whole.
    this.game.draw();
    return true;
  }

  /** A cell with a plus on it that nothing covers. */
  freeCell(): Point | undefined {
    const marks = this.game.node('roomSelect')?.parent?.children ?? [];
    const isInReach = (mark: Node) => stage.touches.at(mark.toWorld({ x: 0, y: 0 })) === mark;
    return marks
      .filter((mark) => mark.name === 'roomSelect' && mark.opacity > 0 && isInReach(mark))
      .map(middleOf)
      .find(isOnPage);
  }

  /** The tutorial's arrows, from the start to the bed. */
  arrows(): Point[] {
    const marks = this.game.node('field/guide')?.children ?? [];
    return marks.filter(({ name }) => name === Res.ARROW_GUIDE).map(middleOf);
  }
}

/** Whoever draws on without waiting for it fills the graphics card's queue, and a touch waits until all of that is drawn. */
const nextFrame = (): Promise<unknown> => new Promise(requestAnimationFrame);

const middleOf = (node: Node): Point => onPage(node.toWorld({ x: 0, y: 0 }));

const onPage = ({ x, y }: Point): Point => ({ x: x * stage.scale, y: (stage.height - y) * stage.scale });

const isOnPage = ({ x, y }: Point): boolean =>
  x > 0 && x < stage.width * stage.scale && y > 0 && y < stage.height * stage.scale;
