import type { Node } from '../../engine/tree/Node';
import { BundleName } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import { GroupType } from '../../foundation/define/LogicDefine';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { fmt } from '../../foundation/utils/texts';
import { onChange } from '../../game_scene/hud/showing';
import { setLabel } from '../../shell/nodes/labels';
import { bind } from '../../shell/views/binding';
import type { SeenGhost } from '../cast/SeenGhost';
import { OnlinePart } from '../OnlinePart';

/** In a duel: how many ghosts each camp has out, in the camps' colours. */
export class CampCounts extends OnlinePart {
  private panel: Node | undefined;
  private readonly count = onChange((ghosts: readonly SeenGhost[]) => this.showCamps(ghosts));

  override onLoad(): void {
    if (!this.core.isSoleMode) return;
    this.panel = this.scene.hud.clocks.ui.clocks.add(this.scene.make('CampCounts'));
  }

  override lateUpdate(): void {
    const { core, game, panel } = this;
    if (!panel) return;
    panel.active = core.countDownTime <= 0;
    this.count(game.ghosts);
  }

  /** A camp that has none keeps the face of its last one. */
  private showCamps(ghosts: readonly SeenGhost[]): void {
    if (!this.panel) return;
    const ui = bind<'CampCounts'>(this.panel);
    const isBlue = ({ monster }: SeenGhost): boolean => monster.ghostKingGroup === GroupType.BLUE;
    const camps = [
      [ghosts.filter(isBlue), ui.labGroupCount1, ui.imgGroupIcon1],
      [ghosts.filter((ghost) => !isBlue(ghost)), ui.labGroupCount2, ui.imgGroupIcon2],
    ] as const;
    for (const [members, label, icon] of camps) {
      const last = members.at(-1);
      setLabel(label, fmt(Lg.GAME.COUNT, members.length));
      if (last) LoadMgr.inst.setSprite(icon, BundleName.GAME, `head/boss_${last.skin}`);
    }
  }
}
