import { BundleName } from '../../foundation/define/Const';
import { UI } from '../../foundation/define/UIDefine';
import { ViewMgr } from '../../ui/views/ViewMgr';
import type { Scene } from '../Scene';
import { ScenePart } from '../ScenePart';

/** The lights' clip is joined so many seconds after its start, when they are all on. */
const LIGHTS_FROM = 3;

interface CodeWordRules {
  /** The player wears the skin that knows the word, and lies in bed. */
  isKnown(): boolean;
  /** Gives what lets the game go on. */
  stopGame(): () => void;
  raiseAll(): void;
}

/** The skill of the skin from the electric net: once in a game, who knows the code word raises all his buildings. */
export class CodeWord extends ScenePart {
  private isUsed = false;
  /** There while the game waits for the puzzle. */
  private resume: (() => void) | undefined;

  constructor(
    scene: Scene,
    private readonly rules: CodeWordRules,
  ) {
    super(scene);
  }

  get isOffered(): boolean {
    return !this.isUsed && this.rules.isKnown();
  }

  ask(): void {
    this.resume = this.rules.stopGame();
    const answered = (isSolved: boolean): void => {
      if (isSolved && !this.isOver && !this.game.isOver) this.celebrate();
    };
    ViewMgr.inst.show(UI.WRITEL_YRICS_VIEW, answered);
  }

  /** The game goes on when the puzzle is gone: answered, closed by somebody else, or never loaded. */
  override lateUpdate(): void {
    if (!this.resume || ViewMgr.inst.isShow(UI.WRITEL_YRICS_VIEW)) return;
    this.resume();
    this.resume = undefined;
  }

  protected override onReset(): void {
    if (this.resume) ViewMgr.inst.close(UI.WRITEL_YRICS_VIEW);
  }

  private celebrate(): void {
    this.isUsed = true;
    const { overlays } = this.scene;
    const bundle = BundleName.KUILUOXIAOXI;
    overlays.play(bundle, 'prefab/skillShowEffect', 'skillShowEffect');
    overlays.play(bundle, 'prefab/SaltBlinkEffect', 'saltBlink');
    overlays.play(bundle, 'prefab/DanceLayer', 'dancelayer', LIGHTS_FROM);
    this.rules.raiseAll();
  }
}
