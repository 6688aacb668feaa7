import type { Node } from '../../engine/tree/Node';
import { BundleName } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { fmt } from '../../foundation/utils/texts';
import { setLabel } from '../../ui/nodes/labels';
import { addClick } from '../../ui/nodes/touches';
import type { Binding } from '../../ui/views/binding';
import type { PlayedBuilding, PlayedGhost, PlayedSleeper } from '../playedThings';
import { ScenePart } from '../ScenePart';
import { Head } from './Head';
import { onChange } from './showing';

/**
 * The roommates' heads and a ghost's. A tap on one takes the camera there. Where the player has no head of his own, his face
 * follows that of the last ghost, and leads back to him.
 */
export class Heads extends ScenePart {
  ui!: Binding<'Heads'>;
  private readonly heads = new Map<PlayedSleeper, Head>();
  private ghost!: Head;
  private hasGhosts = false;
  private ghostSkin = 1;
  /** All ghosts have been looked at. */
  private isPlayerNext = false;
  private readonly showGhosts = onChange((ghosts: readonly PlayedGhost[]) => {
    setLabel(this.ui.labGhostCount, fmt(Lg.GHOST.CURRENT_COUNT, ghosts.length));
    this.showNext();
  });

  override onLoad(): void {
    this.ui = this.scene.mount('Heads');
    const { ui, scene } = this;
    scene.plates.top.push(ui.heads);
    this.ghost = new Head(ui.headGhost);
    const { slots, ghosts, countsGhosts } = this.game.heads;
    this.hasGhosts = ghosts !== 'nowhere';
    // All heads share a page, and the HUD shows only from the start.
    LoadMgr.inst.preloadPictures(BundleName.GAME, 'head/boss_1', 'frame', () => {});
    for (const [slot, head] of ui.heads.children.entries()) this.seat(head, slots[slot]);
    if (ghosts === 'inCorner') {
      ui.corner.add(ui.headGhost);
      ui.cornerCount.add(ui.ghostCount).setPosition(0, 0);
    } else if (this.game.wave === undefined) ui.gap.add(ui.headGhost);
    ui.labTips.active = !countsGhosts;
    ui.ghostCount.active = countsGhosts;
    addClick(ui.headGhost, () => this.visitNext());
    this.hear('sleeperDied', (sleeper) => {
      const head = this.heads.get(sleeper);
      if (head) head.isDead = true;
    });
    this.hear('buildingHit', this.takeBlow);
  }

  override lateUpdate(): void {
    const { game, ui } = this;
    ui.heads.active = !game.isHaunting && this.heads.size > 0;
    ui.headGhost.active = !game.isHaunting && this.hasGhosts;
    this.showGhosts(game.ghosts);
  }

  faceOf(sleeper: PlayedSleeper): Node | undefined {
    return this.heads.get(sleeper)?.face;
  }

  private seat(node: Node, sleeper: PlayedSleeper | undefined): void {
    node.active = sleeper !== undefined;
    if (!sleeper) return;
    const head = new Head(node);
    this.heads.set(sleeper, head);
    head.picture = sleeper.skinRes;
    if (sleeper === this.game.ownSleeper) node.add(this.ui.labYou).active = true;
    addClick(node, () => this.scene.camera.lookAt(sleeper));
  }

  private visitNext(): void {
    const { game, scene } = this;
    const { ownSleeper } = game;
    const hasOwnHead = ownSleeper !== undefined && this.heads.has(ownSleeper);
    if (!hasOwnHead && (this.isPlayerNext || !game.ghosts.length)) {
      scene.sleepers.buttons.showPlayer();
      this.isPlayerNext = false;
    } else this.isPlayerNext = scene.ghosts.moveToGhost() === game.ghosts[0] && !hasOwnHead;
    this.showNext();
  }

  /** While no ghost is about, the last face stays, crossed out. */
  private showNext(): void {
    const { game, scene } = this;
    const ghost = scene.ghosts.nextToVisit;
    this.ghost.isDead = !ghost;
    this.ghostSkin = ghost?.skin ?? this.ghostSkin;
    const player = ghost && this.isPlayerNext && game.ownSleeper;
    this.ghost.picture = player ? player.skinRes : `boss_${this.ghostSkin}`;
  }

  /** Whoever sleeps there shares the danger. */
  private takeBlow(building: PlayedBuilding): void {
    const owner = this.game.ownerOf(building);
    for (const [sleeper, head] of this.heads) {
      if (sleeper === owner || this.game.bedOf(sleeper)?.room === building.room) head.takeBlow(building);
    }
  }
}
