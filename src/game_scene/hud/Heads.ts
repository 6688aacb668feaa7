import type { Node } from '../../engine/tree/Node';
import { tween } from '../../engine/tween/tween';
import { BundleName } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { fmt } from '../../foundation/utils/texts';
import { setLabel } from '../../shell/nodes/labels';
import { addClick } from '../../shell/nodes/touches';
import type { Binding } from '../../shell/views/binding';
import type { PlayedBuilding, PlayedGhost, PlayedSleeper } from '../playedThings';
import { ScenePart } from '../ScenePart';
import { onChange } from './showing';

const BLINK = { opacity: 100, seconds: 0.1 };

/** The roommates' heads and a ghost's. A tap on one takes the camera there. */
export class Heads extends ScenePart {
  ui!: Binding<'Heads'>;
  private readonly heads = new Map<PlayedSleeper, Node>();
  private hasGhosts = false;
  private readonly blinking = new Set<Node>();
  private readonly showGhosts = onChange((ghosts: readonly PlayedGhost[]) => {
    setLabel(this.ui.labGhostCount, fmt(Lg.GHOST.CURRENT_COUNT, ghosts.length));
    this.showGhost(this.scene.ghosts.nextToVisit);
  });

  override onLoad(): void {
    this.ui = this.scene.mount('Heads');
    const { ui, scene } = this;
    scene.plates.top.push(ui.heads);
    const { slots, ghosts, countsGhosts } = this.game.heads;
    this.hasGhosts = ghosts !== 'nowhere';
    // All heads share a page, and the HUD shows only from the start.
    LoadMgr.inst.preloadPictures(BundleName.GAME, 'head/boss_1', 'frame', () => {});
    for (const [slot, head] of ui.heads.children.entries()) this.seat(head, slots[slot]);
    if (ghosts === 'inCorner') ui.corner.add(ui.headGhost);
    ui.labTips.active = !countsGhosts;
    ui.labGhostCount.active = countsGhosts;
    addClick(ui.headGhost, () => this.showGhost(scene.ghosts.moveToGhost()));
    this.hear('sleeperDied', (sleeper) => markDead(this.heads.get(sleeper), true));
    this.hear('buildingHit', this.blinkOwner);
  }

  override lateUpdate(): void {
    const { game, ui } = this;
    ui.heads.active = !game.isHaunting && this.heads.size > 0;
    ui.headGhost.active = !game.isHaunting && this.hasGhosts;
    this.showGhosts(game.ghosts);
  }

  faceOf(sleeper: PlayedSleeper): Node | undefined {
    return this.heads.get(sleeper)?.child('icon');
  }

  private seat(head: Node, sleeper: PlayedSleeper | undefined): void {
    head.active = sleeper !== undefined;
    if (!sleeper) return;
    this.heads.set(sleeper, head);
    LoadMgr.inst.setSprite(head.child('icon'), BundleName.GAME, `head/${sleeper.skinRes}`);
    addClick(head, () => this.scene.camera.lookAt(sleeper));
  }

  /** While no ghost is about, the last face stays, crossed out. */
  private showGhost(ghost: PlayedGhost | undefined): void {
    const { headGhost } = this.ui;
    markDead(headGhost, !ghost);
    if (ghost) LoadMgr.inst.setSprite(headGhost.child('icon'), BundleName.GAME, `head/boss_${ghost.skin}`);
  }

  private blinkOwner(building: PlayedBuilding): void {
    const owner = this.game.ownerOf(building);
    const head = owner && this.heads.get(owner);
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
