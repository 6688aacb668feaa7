import type { Node } from '../../engine/tree/Node';
import { Mp3Key, Res } from '../../foundation/define/Const';
import type { Point } from '../../foundation/grid/Cell';
import { AudioMgr } from '../../ui/audio/AudioMgr';
import { SpineMgr } from '../../ui/effects/SpineMgr';
import { displaySwitches } from '../field/displaySwitches';
import { GhostBar } from '../field/GhostBar';
import type { GhostFigure } from '../field/GhostFigure';
import type { PlayedGhost } from '../playedThings';
import { type Box, isOver } from '../roomView';
import { ScenePart } from '../ScenePart';
import { GreatFall } from './GreatFall';
import { type HeapPlace, placeInHeap } from './placeInHeap';
import { ShownGhost } from './ShownGhost';

/** With more ghosts than this about, one that bursts hides fewer of the others. */
const CROWD = { from: 3, burst: 0.55 };

/** Ghosts and bosses, from their entrance to their end. */
export class ShownGhosts extends ScenePart {
  private readonly _ghosts = new Map<PlayedGhost, ShownGhost>();
  private bars: GhostBar[] = [];
  private _clickGhostCount = 0;
  private shown: ShownGhost[] = [];
  private readonly inHeap: HeapPlace = { column: 0, crowd: 0 };
  readonly greatFall = new GreatFall(this.scene);
  /** It may still be bursting. */
  lastGone: { readonly ghost: PlayedGhost; readonly figure: GhostFigure } | undefined;

  override onLoad(): void {
    for (const ghost of this.game.ghosts) this.add(ghost);
    this.hear('ghostCame', (ghost) => {
      if (!this._ghosts.has(ghost)) this.add(ghost).figure.enter();
    });
    this.hear('ghostGone', this.remove);
    this.hear('ghostHealth', this.showHealth);
    this.hear('ghostRose', this.showLevel);
    this.hear('ghostStruck', (ghost) => this.figureOf(ghost)?.burstOut('skill1'));
    this.hear('ghostRaged', this.rage);
  }

  override lateUpdate(dt: number): void {
    const { inHeap, shown } = this;
    const { ghosts, boss } = this.game;
    const chief = boss ? ghosts.indexOf(boss) : -1;
    const isBossVisiting = Boolean(boss && this._ghosts.get(boss)?.haunt);
    for (let i = 0; i < ghosts.length; i++) {
      placeInHeap(ghosts, i, inHeap, chief);
      // All make way for him.
      if (isBossVisiting && i !== chief) inHeap.crowd++;
      this._ghosts.get(ghosts[i] as PlayedGhost)?.update(dt, inHeap, shown);
    }
    for (const bar of this.bars) bar.keepOff(this.scene.buildings.fights.bars, dt);
    GhostBar.thinOut(this.bars);
  }

  figureOf(ghost: PlayedGhost): GhostFigure | undefined {
    return this._ghosts.get(ghost)?.figure;
  }

  /** It stands on the ghost's shadow, and is neither mirrored nor scaled. */
  nodeOf(ghost: PlayedGhost): Node | undefined {
    return this.figureOf(ghost)?.node;
  }

  /** Where a shot finds it: in a crowd it is drawn beside its place on the map. Gives what is no ghost back as it is. */
  placeOf(goal: Readonly<Point>): Readonly<Point> {
    return this._ghosts.get(goal as PlayedGhost)?.place ?? goal;
  }

  /** It hangs above the ghost's hat, wherever that is. */
  barOf(ghost: PlayedGhost): Node | undefined {
    return this._ghosts.get(ghost)?.bar.node;
  }

  /** Whether any is drawn behind this piece of the HUD. That may be beside its place on the map. */
  areBehind(piece: Box): boolean {
    const { camera } = this.scene;
    for (const { figure } of this._ghosts.values()) if (isOver(piece, figure.node, figure.size, camera)) return true;
    return false;
  }

  /** Draws a ghost in another place than its own, until it is called without one. */
  haunt(ghost: PlayedGhost, place: Readonly<Point> | undefined): void {
    const shown = this._ghosts.get(ghost);
    if (!shown) return;
    shown.haunt = place;
    shown.update(0);
  }

  /** All that are left burst, one after the other. */
  leave(seconds: number): void {
    const left = [...this._ghosts.keys()];
    for (const [i, ghost] of left.entries()) this.after((seconds * i) / left.length, () => this.remove(ghost));
  }

  showCamp(ghost: PlayedGhost, colour: number): void {
    const bar = this._ghosts.get(ghost)?.bar;
    if (bar) bar.colour = colour;
  }

  /** Whom the next `moveToGhost` will show. */
  get nextToVisit(): PlayedGhost | undefined {
    const { ghosts } = this.game;
    return ghosts[this._clickGhostCount % ghosts.length];
  }

  /** Each call shows another ghost. Gives the one whose turn comes next. */
  moveToGhost(): PlayedGhost | undefined {
    const ghost = this.nextToVisit;
    if (ghost) this.scene.camera.lookAt(ghost);
    this._clickGhostCount++;
    return this.nextToVisit;
  }

  showBars(isShown: boolean): void {
    for (const bar of this.bars) bar.node.active = isShown;
  }

  showFigures(isShown: boolean): void {
    for (const { figure } of this._ghosts.values()) figure.node.active = isShown;
  }

  private add(ghost: PlayedGhost): ShownGhost {
    const bar = new GhostBar(this.field.bars.add(this.scene.make(Res.GHOST_INFO)));
    const shown = new ShownGhost(ghost, bar, this.scene);
    shown.figure.node.active = SpineMgr.inst.showSpine;
    this._ghosts.set(ghost, shown);
    this.shown.push(shown);
    this.bars.push(bar);
    return shown;
  }

  private remove(ghost: PlayedGhost): void {
    const shown = this._ghosts.get(ghost);
    if (!shown) return;
    this._ghosts.delete(ghost);
    this.shown = this.shown.filter((other) => other !== shown);
    this.bars = this.bars.filter((bar) => bar !== shown.bar);
    shown.bar.node.destroy();
    const { figure } = shown;
    figure.die(this._ghosts.size > CROWD.from ? CROWD.burst : 1);
    this.lastGone = { ghost, figure };
  }

  private showHealth(ghost: PlayedGhost, isHurt: boolean): void {
    const shown = this._ghosts.get(ghost);
    if (!shown) return;
    if (displaySwitches._ghostHP) shown.bar.node.active = true;
    shown.bar.health = ghost.hp / ghost.maxHp;
    if (isHurt) shown.figure.hurt();
  }

  private showLevel(ghost: PlayedGhost): void {
    const bar = this._ghosts.get(ghost)?.bar;
    if (!bar) return;
    bar.node.active = true;
    bar.level = ghost.lv;
  }

  private rage(ghost: PlayedGhost, isHeard: boolean): void {
    const figure = this.figureOf(ghost);
    if (!figure) return;
    if (isHeard) AudioMgr.inst.play(false, Mp3Key.BOSS_CRAZY);
    figure.rage();
  }
}
