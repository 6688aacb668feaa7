/*
 * Turns events of the game into sights and sounds at the ghosts' figures: tips, a trap, ice, the
 * boss's bursts, and a howl with its quake. `onLoad` sets up the listeners. What comes after a
 * delay looks up the ghost's node when its time has come, and does nothing if there is none.
 */
import { Mp3Key, Res } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { AudioMgr } from '../../ui/audio/AudioMgr';
import { SpineMgr } from '../../ui/effects/SpineMgr';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import { playSprite } from '../field/props';
import { SHOT_SECONDS } from '../field/Shot';
import type { PlayedGhost } from '../playedThings';
import { ScenePart } from '../ScenePart';
import { quake } from './quake';

/** The boss draws breath first. */
const SECONDS_TO_ROAR = 0.42;

/** What the ghosts do and suffer besides fighting: their skills, the boss's waves and howls, traps, ice, and the debug panel's switches. */
export class GhostDeeds extends ScenePart {
  override onLoad(): void {
    const { game, scene } = this;
    this.hear('ghostSkillTold', (skill) => {
      const tip = Lg.GHOST.SKILL_TIPS[skill];
      if (tip) FlashTextMgr.toast(tip);
    });
    this.hear('ghostSnared', (ghost, seconds) => this.after(SHOT_SECONDS, () => this.snare(ghost, seconds)));
    // Only shown here: `ShownGhost` takes the ice off again once the ghost is no longer frozen.
    this.hear('ghostFroze', (ghost) => scene.ghosts.figureOf(ghost)?.marks.show('ice', true));
    this.hear('bossHowled', this.howl);
    // The boss waves each wave in.
    this.hear('waveBegan', () => game.boss && scene.ghosts.figureOf(game.boss)?.burstOut('skill1'));
    const events = EventMgr.inst;
    events.on(Evt.GM_GHOSTHP, (isShown) => scene.ghosts.showBars(isShown), this);
    events.on(Evt.GM_SPINE, this.showFigures, this);
  }

  howl(ghost: PlayedGhost): void {
    AudioMgr.inst.play(false, Mp3Key.BOSS_HOWL);
    this.scene.ghosts.figureOf(ghost)?.burstOut(Res.HOWL);
    // The quake starts from where the ghost is drawn after the breath, not from where it began to
    // howl.
    this.after(SECONDS_TO_ROAR, () => {
      const at = this.scene.ghosts.nodeOf(ghost);
      if (at) quake(this.field.map, at, ghost.ratio);
    });
  }

  private snare(ghost: PlayedGhost, seconds: number): void {
    const node = this.scene.ghosts.nodeOf(ghost);
    // As a child of the ghost's node the trap moves along with it, and goes back to its pool after
    // `seconds`.
    if (node) playSprite(Res.TRAP, seconds, node);
  }

  private showFigures(isShown: boolean): void {
    SpineMgr.inst.showSpine = isShown;
    this.scene.ghosts.showFigures(isShown);
  }
}
