import { FrameAnimation } from '../engine/picture/FrameAnimation';
import type { Node } from '../engine/tree/Node';
import { ease } from '../engine/tween/ease';
import { tween } from '../engine/tween/tween';
import { BundleName, Res } from '../foundation/define/Const';
import { SkillGroup } from '../foundation/define/GameDefine';
import { Evt } from '../foundation/events/Evt';
import { LoadMgr } from '../foundation/loading/LoadMgr';
import type { MapBuff } from '../offline/map/MapBuffs';
import { OfflinePart } from '../offline_scene/map/OfflinePart';
import { displaySwitches } from './field/displaySwitches';
import { spriteNode } from './field/props';

const SKIN_CLIPS: Readonly<Partial<Record<SkillGroup, string>>> = {
  [SkillGroup.VINE_VORTEX]: 'teng',
  [SkillGroup.BEAR_SPIRIT]: 'xiong',
};
const SECONDS_AFTER_CLIP = 1;
const WOLF = { prefab: 'prefab/skillLangEffect', clip: 'skillLangEffect' };
const CRACK = { seconds: 2, hit: 0.12, fade: 0.4 };

/** What lies over the whole screen for a while, under the HUD: frost, the boss's crack, and the shows of the skins' skills. */
export class Overlays extends OfflinePart {
  private frost: Node | undefined;
  /** By their prefab's path. One that is still on its way has no node yet. */
  private readonly shows = new Map<string, { node?: Node }>();

  override onLoad(): void {
    this.on(Evt.FREEZE_GHOST, this.onFreezeGhost);
    this.on(Evt.BOSS_HOWL, this.crackScreen);
    this.on(Evt.SKIN_SKILL, this.onSkinSkill);
    this.on(Evt.RED_HAT, () => this.play(BundleName.DREAM_ANI, WOLF.prefab, WOLF.clip));
    this.field.effect.active = displaySwitches._effect;
    this.on(Evt.GM_EFFECT, (isShown) => (this.field.effect.active = isShown));
  }

  private onFreezeGhost(isFrozen: boolean): void {
    this.frost?.destroy();
    this.frost = isFrozen ? this.lay(this.scene.make('Frost')) : undefined;
  }

  private crackScreen(): void {
    if (!this.map.ghosts.bossGhost) return;
    const crack = this.lay(spriteNode(Res.CRACK, BundleName.GAME_IMAGE));
    crack.scale = 0.5;
    tween(crack)
      .to(CRACK.hit, { scale: 1.15 }, ease.backOut)
      .delay(CRACK.seconds - CRACK.hit - CRACK.fade)
      .to(CRACK.fade, { opacity: 0 })
      .call(() => crack.destroy())
      .start();
  }

  private onSkinSkill(isActive: boolean, group: SkillGroup, { res }: MapBuff): void {
    const clip = SKIN_CLIPS[group];
    if (!clip) return;
    if (isActive) this.play(BundleName.SKIN_SKILL, res, clip);
    else this.stop(res);
  }

  /** Shows a prefab until its clip has ended, which begins so many seconds in. */
  play(bundle: string, prefab: string, clip: string, from = 0): void {
    this.stop(prefab);
    const show: { node?: Node } = {};
    this.shows.set(prefab, show);
    LoadMgr.inst.loadPrefab(bundle, prefab, (node) => {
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
