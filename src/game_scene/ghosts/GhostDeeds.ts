import { Mp3Key, Res } from '../../foundation/define/Const';
import { Evt } from '../../foundation/events/Evt';
import type { Ghost } from '../../offline/actors/ghosts/Ghost';
import { OfflinePart } from '../../offline_scene/map/OfflinePart';
import { AudioMgr } from '../../shell/audio/AudioMgr';
import { SpineMgr } from '../../shell/effects/SpineMgr';
import { playSprite } from '../field/props';
import { SHOT_SECONDS } from '../field/Shot';

/** What the ghosts do and suffer besides fighting: the boss's waves and howls, traps, ice, and the debug panel's switches. */
export class GhostDeeds extends OfflinePart {
  override onLoad(): void {
    const { ghosts } = this.scene;
    this.on(Evt.GHOST_TRAP, (seconds, _trap, ghost) => this.after(SHOT_SECONDS, () => this.snare(ghost, seconds)));
    this.on(Evt.BOSS_HOWL, this.onBossHowl);
    this.on(Evt.NEXT_WAVE, () => this.letBoss('skill1'));
    this.on(Evt.FREEZE_ONE_GHOST, (ghost, isFrozen) => isFrozen && this.coverWithIce([ghost]));
    this.on(Evt.FREEZE_GHOST, (isFrozen) => isFrozen && this.coverWithIce(this.map.ghostList));
    this.on(Evt.DANCE_OPEN, () => ghosts.showBars(false));
    this.on(Evt.GM_GHOSTHP, (isShown) => ghosts.showBars(isShown));
    this.on(Evt.GM_SPINE, (isShown) => {
      SpineMgr.inst.showSpine = isShown;
      ghosts.showFigures(isShown);
    });
  }

  private snare(ghost: Ghost, seconds: number): void {
    const node = this.scene.ghosts.nodeOf(ghost);
    if (node) playSprite(Res.TRAP, seconds, node);
  }

  private onBossHowl(): void {
    if (this.map.ghosts.bossGhost) AudioMgr.inst.play(false, Mp3Key.BOSS_HOWL);
    this.letBoss(Res.HOWL);
  }

  /** The boss waves each wave in. */
  private letBoss(clip: 'skill1' | typeof Res.HOWL): void {
    const boss = this.map.ghosts.bossGhost;
    if (boss) this.scene.ghosts.figureOf(boss)?.burstOut(clip);
  }

  /** Each ghost sheds its ice by itself, when nothing holds it any more. */
  private coverWithIce(ghosts: readonly Ghost[]): void {
    for (const ghost of ghosts) this.scene.ghosts.figureOf(ghost)?.marks.show('ice', true);
  }
}
