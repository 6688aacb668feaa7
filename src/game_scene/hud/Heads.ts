import type { Node } from '../../engine/tree/Node';
import { tween } from '../../engine/tween/tween';
import { BundleName } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import { Evt } from '../../foundation/events/Evt';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { fmt } from '../../foundation/utils/texts';
import type { BuildingBase } from '../../offline/actors/buildings/BuildingBase';
import type { AIRole } from '../../offline/actors/roles/AIRole';
import { OfflinePart } from '../../offline_scene/map/OfflinePart';
import { setLabel } from '../../shell/nodes/labels';
import { addClick } from '../../shell/nodes/touches';
import type { Binding } from '../../shell/views/binding';
import type { PlayedGhost } from '../PlayedGame';
import { onChange } from './showing';

const NOBODY = -1;
/** Whose head stands in each slot, by player index. The player's is the last. */
const HEAD_REFLECT = [0, 2, 3, 4, 5, 1];
const KINGS_HEAD_REFLECT = [NOBODY, 0, 2, NOBODY, 3, 1];
const BLINK = { opacity: 100, seconds: 0.1 };

/** The roommates' heads and a ghost's. A tap on one takes the camera there. */
export class Heads extends OfflinePart {
  ui!: Binding<'Heads'>;
  private readonly heads = new Map<AIRole, Node>();
  private readonly blinking = new Set<Node>();
  private readonly showGhosts = onChange((ghosts: readonly PlayedGhost[]) => {
    setLabel(this.ui.labGhostCount, fmt(Lg.GHOST.CURRENT_COUNT, ghosts.length));
    this.showGhost(this.scene.ghosts.nextToVisit);
  });

  override onLoad(): void {
    this.ui = this.scene.mount('Heads');
    const { map, ui } = this;
    // All heads share a page, and the HUD shows only from the start.
    LoadMgr.inst.preloadPictures(BundleName.GAME, 'head/boss_1', 'frame', () => {});
    const reflect = map.isGhostKingMode ? KINGS_HEAD_REFLECT : HEAD_REFLECT;
    for (const [slot, head] of ui.heads.children.entries()) this.seat(head, map.players[reflect[slot] ?? NOBODY]);
    // The boss map shows its reward there.
    if (map.isSingleType && !map.isSingleBossMode()) ui.corner.add(ui.headGhost);
    ui.labTips.active = !map.traits.countsGhosts;
    ui.labGhostCount.active = map.traits.countsGhosts;
    addClick(ui.headGhost, () => this.showGhost(this.scene.ghosts.moveToGhost()));
    this.on(Evt.PLAYER_DEAD, (role) => markDead(this.heads.get(role), true));
    this.on(Evt.SUB_BUILDING_HP, this.blinkOwner);
  }

  override lateUpdate(): void {
    const { map, ui } = this;
    ui.heads.active = !map.myGhostIndex && !map.hasWaves;
    ui.headGhost.active = !map.myGhostIndex && !map.isGhostKingMode;
    this.showGhosts(map.ghostList);
  }

  faceOf(role: AIRole): Node | undefined {
    return this.heads.get(role)?.child('icon');
  }

  private seat(head: Node, role: AIRole | undefined): void {
    head.active = role !== undefined;
    if (!role) return;
    this.heads.set(role, head);
    LoadMgr.inst.setSprite(head.child('icon'), BundleName.GAME, `head/${role.skinRes}`);
    addClick(head, () => this.scene.controls.moveToUser(role.roleIndex));
  }

  /** While no ghost is about, the last face stays, crossed out. */
  private showGhost(ghost: PlayedGhost | undefined): void {
    const { headGhost } = this.ui;
    markDead(headGhost, !ghost);
    if (ghost) LoadMgr.inst.setSprite(headGhost.child('icon'), BundleName.GAME, `head/boss_${ghost.skin}`);
  }

  private blinkOwner({ role }: BuildingBase): void {
    const head = role && this.heads.get(role);
    if (!head || this.blinking.has(head)) return;
    const { opacity, seconds } = BLINK;
    this.blinking.add(head);
    tween(head)
      .to(seconds, { opacity })
      .to(seconds, { opacity: 255 })
      .to(seconds, { opacity })
      .to(seconds, { opacity: 255 })
      .call(() => this.blinking.delete(head))
      .start();
  }
}

function markDead(head: Node | undefined, isDead: boolean): void {
  const mark = head?.child('dead');
  if (mark) mark.active = isDead;
}
