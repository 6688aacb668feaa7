import type { Node } from '../../engine/tree/Node';
import { Mp3Key, Res } from '../../foundation/define/Const';
import { GhostSkill } from '../../foundation/define/GameDefine';
import { Evt } from '../../foundation/events/Evt';
import { Block, BlockMgr } from '../../foundation/time/BlockMgr';
import type { Ghost } from '../../offline/actors/ghosts/Ghost';
import type { Pet } from '../../offline/actors/Pet';
import { GhostNews } from '../../offline_scene/map/ghosts/GhostNews';
import { Overlays } from '../../offline_scene/map/ghosts/Overlays';
import { Pets } from '../../offline_scene/map/ghosts/Pets';
import { Spirits } from '../../offline_scene/map/ghosts/Spirits';
import { OfflinePart } from '../../offline_scene/map/OfflinePart';
import { AudioMgr } from '../../shell/audio/AudioMgr';
import { SpineMgr } from '../../shell/effects/SpineMgr';
import { displaySwitches } from '../field/displaySwitches';
import { GhostBar } from '../field/GhostBar';
import { playSprite } from '../field/props';
import { SHOT_SECONDS } from '../field/Shot';
import { ShownGhost } from './ShownGhost';

/** A ghost with less than this share of its health makes a moment worth recording. */
const TENSE_HEALTH = 0.3;

/** Ghosts and bosses, from their entrance to their end. Its further parts show what goes with them. */
export class Ghosts extends OfflinePart {
  readonly pets = new Pets(this.scene);
  readonly news = new GhostNews(this.scene);
  readonly spirits = new Spirits(this.scene);
  readonly overlays = new Overlays(this.scene);

  /** By `ghostIndex`. */
  private readonly _ghosts = new Map<number, ShownGhost>();
  private bars: GhostBar[] = [];
  private _clickGhostCount = 0;

  override onLoad(): void {
    for (const ghost of this.map.ghostList) this.add(ghost);
    this.on(Evt.ADD_GHOST, (index) => this.onAddGhost(this.map.ghosts.get(index)));
    this.on(Evt.JOIN_GHOST, this.onAddGhost);
    this.on(Evt.GHOST_DEAD, this.onGhostDead);
    this.on(Evt.GHOST_HP, this.onGhostHP);
    this.on(Evt.GHOST_LV, this.onGhostLv);
    this.on(Evt.GHOST_TRAP, (seconds, _trap, ghost) => this.after(SHOT_SECONDS, () => this.snare(ghost, seconds)));
    this.on(Evt.BOSS_ATTACK, this.onBossAttack);
    this.on(Evt.GHOST_USE_SKILL, this.onBossUseSkill);
    this.on(Evt.BOSS_HOWL, this.onBossHowl);
    this.on(Evt.NEXT_WAVE, this.onBossCall);
    this.on(Evt.FREEZE_ONE_GHOST, (ghost, isFrozen) => isFrozen && this.coverWithIce([ghost]));
    this.on(Evt.FREEZE_GHOST, (isFrozen) => isFrozen && this.coverWithIce(this.map.ghostList));
    this.on(Evt.DANCE_OPEN, () => this.showBars(false));
    this.on(Evt.GM_GHOSTHP, this.showBars);
    this.on(Evt.GM_SPINE, this.onUpdateSpine);
  }

  override lateUpdate(dt: number): void {
    for (const ghost of this.map.ghostList) this._ghosts.get(ghost.ghostIndex)?.update(dt);
    GhostBar.thinOut(this.bars);
  }

  /** It stands on the ghost's shadow, and is neither mirrored nor scaled. */
  nodeOf(ghost: Ghost): Node | undefined {
    return this._ghosts.get(ghost.ghostIndex)?.figure.node;
  }

  nodeOfPet(pet: Pet): Node | undefined {
    return this.pets.nodeOf(pet);
  }

  /** Whom the next `moveToGhost` will show. */
  get nextToVisit(): Ghost | undefined {
    const { ghostList } = this.map;
    return ghostList[this._clickGhostCount % ghostList.length];
  }

  /** Each call shows another ghost. Gives the one whose turn comes next. */
  moveToGhost(): Ghost | undefined {
    const ghost = this.nextToVisit;
    if (ghost) this.scene.camera.lookAt(ghost);
    this._clickGhostCount++;
    return this.nextToVisit;
  }

  private add(ghost: Ghost): ShownGhost {
    const { isGhostKingMode, mine } = this.map;
    const isFriend = isGhostKingMode && ghost.ghostKingGroup === mine?.ghostKingGroup;
    const bar = new GhostBar(this.field.bars.add(this.scene.make(Res.GHOST_INFO)), isFriend);
    const shown = new ShownGhost(ghost, bar, this.field);
    shown.figure.node.active = SpineMgr.inst.showSpine;
    this._ghosts.set(ghost.ghostIndex, shown);
    this.bars.push(bar);
    return shown;
  }

  private onAddGhost(ghost: Ghost | undefined): void {
    if (ghost && !this._ghosts.has(ghost.ghostIndex)) this.add(ghost).figure.enter();
  }

  private onGhostDead({ ghostIndex }: Ghost): void {
    const shown = this._ghosts.get(ghostIndex);
    if (!shown) return;
    this._ghosts.delete(ghostIndex);
    this.bars = this.bars.filter((bar) => bar !== shown.bar);
    shown.bar.node.destroy();
    shown.figure.die();
  }

  private onGhostHP(ghost: Ghost, isHurt: boolean): void {
    const shown = this._ghosts.get(ghost.ghostIndex);
    if (!shown) return;
    const health = ghost.hp / ghost.maxHp;
    if (displaySwitches._ghostHP) shown.bar.node.active = true;
    shown.bar.health = health;
    if (!isHurt) return;
    shown.figure.hurt();
    if (health < TENSE_HEALTH) this.scene.session.startRecord();
  }

  private snare(ghost: Ghost, seconds: number): void {
    const node = this.nodeOf(ghost);
    if (node) playSprite(Res.TRAP, seconds, node);
  }

  private onGhostLv(ghost: Ghost): void {
    const bar = this._ghosts.get(ghost.ghostIndex)?.bar;
    if (!bar) return;
    bar.node.active = true;
    bar.level = ghost.lv;
  }

  private onBossAttack(ghostIndex: number): void {
    const shown = this._ghosts.get(ghostIndex);
    if (!shown) return;
    shown.figure.burstOut('skill1');
    if (!BlockMgr.inst.isBlock(Block.BOSS_ATTACK_SOUND)) AudioMgr.inst.play(false, Mp3Key.ATTACK);
  }

  private onBossUseSkill(ghostIndex: number, skill: GhostSkill, begins: boolean): void {
    const shown = this._ghosts.get(ghostIndex);
    if (!shown || !begins || skill !== GhostSkill.SKILL1) return;
    AudioMgr.inst.play(false, Mp3Key.BOSS_CRAZY);
    shown.figure.rage();
  }

  /** The boss waves each wave in. */
  private onBossCall(): void {
    const boss = this.map.ghosts.bossGhost;
    if (boss) this._ghosts.get(boss.ghostIndex)?.figure.burstOut('skill1');
  }

  private onBossHowl(): void {
    const boss = this.map.ghosts.bossGhost;
    if (!boss) return;
    AudioMgr.inst.play(false, Mp3Key.BOSS_HOWL);
    this._ghosts.get(boss.ghostIndex)?.figure.burstOut(Res.HOWL);
  }

  /** Each ghost sheds its ice by itself, when nothing holds it any more. */
  private coverWithIce(ghosts: readonly Ghost[]): void {
    for (const { ghostIndex } of ghosts) this._ghosts.get(ghostIndex)?.figure.marks.show('ice', true);
  }

  private showBars(isShown: boolean): void {
    for (const bar of this.bars) bar.node.active = isShown;
  }

  private onUpdateSpine(isShown: boolean): void {
    SpineMgr.inst.showSpine = isShown;
    for (const { figure } of this._ghosts.values()) figure.node.active = isShown;
  }
}
