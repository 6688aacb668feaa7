import { ProgressBar } from '../../engine/picture/ProgressBar';
import type { Node } from '../../engine/tree/Node';
import { tween } from '../../engine/tween/tween';
import { BundleName } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { fmt } from '../../foundation/utils/texts';
import { onChange } from '../../game_scene/hud/showing';
import { setLabel } from '../../shell/nodes/labels';
import { type Binding, bind } from '../../shell/views/binding';
import type { SeenGhost } from '../cast/SeenGhost';
import { OnlinePart } from '../OnlinePart';

const SECONDS_TO_WANDER = 1;

/**
 * Below the clocks, how far the night is. Against waves the moon wanders towards the sun. Where one ghost has to fall, its
 * health shows, too, and that ghost's player reads how many good dreams are left.
 */
export class Night extends OnlinePart {
  private ui!: Binding<'Night'>;
  private readonly showWave = onChange((wave: number) => this.wander(wave / this.core.monsterConfigs.length));
  private readonly showPrey = onChange((sleepers: number) =>
    setLabel(this.ui.labPrey, fmt(Lg.GAME.DREAMS_LEFT, sleepers)),
  );
  private readonly showFace = onChange((skin: number) =>
    LoadMgr.inst.setSprite(this.ui.foeIcon, BundleName.GAME, `head/boss_${skin}`),
  );

  override onLoad(): void {
    const node = this.scene.hud.clocks.ui.clocks.add(this.scene.make('Night'));
    this.ui = bind<'Night'>(node);
  }

  /** Before the ghosts come, the countdown has this place. */
  override lateUpdate(): void {
    const { core, game, ui } = this;
    const hasBegun = core.countDownTime <= 0;
    const foe = game.isHaunting || core.isSoleMode || core.isNoramleMode ? undefined : (game.boss ?? game.ghosts[0]);
    ui.night.active = hasBegun && !core.isCommonMode;
    ui.foe.active = hasBegun && foe !== undefined;
    ui.prey.active = hasBegun && game.isHaunting;
    if (ui.night.active) {
      this.showWave(core.getWave);
      // No other wave follows the last one.
      if (core.isLastWave(core.getWave)) this.scene.hud.clocks.ui.imgTimeLabBg.active = false;
    }
    if (ui.foe.active && foe) this.showFoe(foe);
    if (ui.prey.active) this.showPrey(countAwake(core.roles));
  }

  private wander(share: number): void {
    const { moon, nightBar } = this.ui;
    const { width } = nightBar;
    setShare(nightBar, share);
    tween(moon)
      .to(SECONDS_TO_WANDER, { x: width * (share - 0.5) })
      .start();
  }

  private showFoe(foe: SeenGhost): void {
    this.showFace(foe.skin);
    setShare(this.ui.foeBar, foe.hp / foe.maxHp);
  }
}

function setShare(node: Node, share: number): void {
  const bar = node.get(ProgressBar);
  if (bar && bar.progress !== share) bar.progress = share;
}

function countAwake(roles: readonly { readonly isKilled: boolean }[]): number {
  let left = 0;
  for (const { isKilled } of roles) if (!isKilled) left++;
  return left;
}
