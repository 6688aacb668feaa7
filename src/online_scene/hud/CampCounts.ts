import { BundleName } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import { GroupType } from '../../foundation/define/LogicDefine';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { fmt } from '../../foundation/utils/texts';
import { onChange } from '../../game_scene/hud/showing';
import { setLabel } from '../../ui/nodes/labels';
import type { Binding } from '../../ui/views/binding';
import type { SeenGhost } from '../game/cast/SeenGhost';
import { colourOfCamp } from '../game/colourOf';
import { OnlinePart } from '../OnlinePart';

/** A duel reads as the two colours of its room: over each camp's ghosts, and where they are counted. */
export class CampCounts extends OnlinePart {
  private ui: Binding<'CampCounts'> | undefined;
  private readonly count = onChange((ghosts: readonly SeenGhost[]) => this.showCamps(ghosts));

  override onLoad(): void {
    const { core, scene } = this;
    if (!core.isSoleMode) return;
    this.ui = scene.mount('CampCounts');
    scene.plates.lower.push(this.ui.ghostGroupCount);
  }

  override lateUpdate(): void {
    const { core, game, ui } = this;
    if (!ui) return;
    ui.ghostGroupCount.active = core.countDownTime <= 0;
    this.count(game.ghosts);
  }

  /** A camp that has none keeps the face of its last one. */
  private showCamps(ghosts: readonly SeenGhost[]): void {
    const { ui } = this;
    if (!ui) return;
    const shown = this.scene.ghosts;
    for (const ghost of ghosts) shown.showCamp(ghost, colourOfCamp(ghost.monster.ghostKingGroup).cloth);
    // Their colours tell friend from foe, so nobody waits for a wound to see them.
    shown.showBars(true);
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
