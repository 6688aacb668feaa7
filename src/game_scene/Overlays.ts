/*
 * Lays nodes into the scene's UI as the game's news asks for them, each at the very back, so that
 * the HUD stays on top. Frost remains until the next word of it, while the crack and its rings
 * destroy themselves when their tweens end. The other shows are prefabs that have to be loaded
 * first. Each path has at most one entry in a map, by which a show is replaced, stopped early, or
 * turned away if it arrives too late.
 */
import { FrameAnimation } from '../engine/picture/FrameAnimation';
import type { Node } from '../engine/tree/Node';
import { ease } from '../engine/tween/ease';
import { tween } from '../engine/tween/tween';
import { BundleName, Res } from '../foundation/define/Const';
import { SkillGroup } from '../foundation/define/GameDefine';
import { EventMgr } from '../foundation/events/EventMgr';
import { Evt } from '../foundation/events/Evt';
import { LoadMgr } from '../foundation/loading/LoadMgr';
import { displaySwitches } from './field/displaySwitches';
import { spriteNode } from './field/props';
import { ScenePart } from './ScenePart';

const SKIN_SHOWS: Readonly<Partial<Record<SkillGroup, { readonly prefab: string; readonly clip: string }>>> = {
  [SkillGroup.VINE_VORTEX]: { prefab: 'vineVortex', clip: 'teng' },
  [SkillGroup.BEAR_SPIRIT]: { prefab: 'bearSpirit', clip: 'xiong' },
};
const SECONDS_AFTER_CLIP = 1;
const WOLF = { prefab: 'prefab/skillLangEffect', clip: 'skillLangEffect' };
/**
 * `seconds` is the crack's whole life, with `hit` and `fade` inside it: 2 - 0.12 - 1.1 leaves 0.78
 * seconds in which it just stands. The two together mustn't exceed the whole.
 */
const CRACK = { seconds: 2, hit: 0.12, fade: 1.1 };
const RING = { from: 0.6, to: 6, seconds: 0.8, apart: 0.25, times: 3 };

/** What lies over the whole screen for a while, under the HUD: frost, the boss's crack, and the shows of the skins' skills. */
export class Overlays extends ScenePart {
  private frost: Node | undefined;
  /** By their prefab's path. One that is still on its way has no node yet. */
  private readonly shows = new Map<string, { node?: Node }>();

  override onLoad(): void {
    this.hear('frostChanged', this.onFreezeGhost);
    this.hear('bossHowled', this.crackScreen);
    this.hear('skinSkill', this.onSkinSkill);
    this.hear('wolvesCalled', () => this.play(BundleName.DREAM_ANI, WOLF.prefab, WOLF.clip));
    this.field.effect.active = displaySwitches._effect;
    EventMgr.inst.on(Evt.GM_EFFECT, (isShown) => (this.field.effect.active = isShown), this);
  }

  private onFreezeGhost(isFrozen: boolean): void {
    // The old frost goes in either case, so that two words of frost in a row don't leave two
    // layers.
    this.frost?.destroy();
    this.frost = isFrozen ? this.lay(this.scene.make('Frost')) : undefined;
  }

  private crackScreen(): void {
    const crack = this.lay(spriteNode(Res.CRACK, BundleName.GAME_IMAGE));
    crack.scale = 0.5;
    tween(crack)
      .to(CRACK.hit, { scale: 1.15 }, ease.backOut)
      .delay(CRACK.seconds - CRACK.hit - CRACK.fade)
      .to(CRACK.fade, { opacity: 0 })
      .thenDestroy()
      .start();
    // The rings start at 0, 0.25 and 0.5 seconds. The last has faded at 1.3, while the crack is
    // still to be seen.
    for (let i = 0; i < RING.times; i++) this.after(i * RING.apart, () => this.runRing());
  }

  /** The roar runs over the floor, also where the boss itself is out of sight. */
  private runRing(): void {
    const ring = this.lay(spriteNode('effect/shockRing', BundleName.GAME));
    ring.scale = RING.from;
    tween(ring).to(RING.seconds, { scale: RING.to, opacity: 0 }, ease.quadOut).thenDestroy().start();
  }

  private onSkinSkill(skill: SkillGroup, isOn: boolean): void {
    const show = SKIN_SHOWS[skill];
    if (!show) return;
    if (isOn) this.play(BundleName.SKIN_SKILL, show.prefab, show.clip);
    else this.stop(show.prefab);
  }

  /** Shows a prefab until its clip has ended, which begins so many seconds in. */
  play(bundle: string, prefab: string, clip: string, from = 0): void {
    this.stop(prefab);
    const show: { node?: Node } = {};
    this.shows.set(prefab, show);
    LoadMgr.inst.loadPrefab(bundle, prefab, (node) => {
      // While the prefab was loading, `stop` may have removed the entry, or a later `play` may
      // have put a new object under the same path. Comparing the objects catches both, where
      // asking for the path alone would miss the second and leave two nodes.
      if (this.isOver || this.shows.get(prefab) !== show) return node.destroy();
      show.node = this.lay(node);
      node.on('finished', () => this.after(SECONDS_AFTER_CLIP, () => node.destroy()));
      node.get(FrameAnimation)?.play(clip, from);
    });
  }

  private stop(prefab: string): void {
    this.shows.get(prefab)?.node?.destroy();
    this.shows.delete(prefab);
  }

  private lay(overlay: Node): Node {
    this.scene.ui.add(overlay).siblingIndex = 0;
    return overlay;
  }
}
