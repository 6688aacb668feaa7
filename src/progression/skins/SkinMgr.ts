import { SKIN_TYPE } from '../../foundation/define/Const';
import { type GhostNumber, type SkinId, type SkinIndex, SkinUnlockType } from '../../foundation/define/GameDefine';
import { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { RECORD_REPLACED } from '../../foundation/save/DataMgr';
import { Cfg } from '../../foundation/tables/Cfg';
import { ConfigMgr } from '../../foundation/tables/ConfigMgr';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { MapMgr } from '../../offline/map/MapMgr';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { DEFAULT_INDEX, SavedSkins } from './SavedSkins';
import { indexOf, portraitOf, resAtLevel, type SkinConfig, unlockNumber } from './SkinConfig';
import {
  ENDING_GHOST_INDEX,
  ENDING_ROLE_INDEX,
  pickCalledGhostNumber,
  pickRoommateIndex,
  pickTrial,
} from './skinPicks';

/** A line of the chat. `state` is 1 for rooms and 2 for games; `ghost` and `people` tell which side may say it. */
export type VoiceConfig = Record<'id' | 'state' | 'gender' | 'ghost' | 'people', number> &
  Record<'text' | 'music', string>;

const TYPES = [SKIN_TYPE.ROLE, SKIN_TYPE.GHOST, SKIN_TYPE.MAP];

/** The skins of sleepers, ghosts and maps: which there are, how they look, and which one the next game is played in. */
export class SkinMgr extends SavedSkins {
  declare static readonly inst: SkinMgr;
  private skins: readonly SkinConfig[] = [];
  private voices: readonly VoiceConfig[] = [];
  private byId = new Map<SkinId, SkinConfig>();
  /** The id that is lent for the next game only. */
  private readonly nextDomeSkin = new Map<SKIN_TYPE, SkinId>();
  /** The index that is worn for one game. The record keeps what the player has chosen, and he wears that again afterwards. */
  private readonly onTrial = new Map<SKIN_TYPE, SkinIndex>();
  private wasShopOpened = false;

  init(): void {
    this.skins = ConfigMgr.inst.getCfg(Cfg.Skin) ?? [];
    this.voices = (ConfigMgr.inst.getCfg(Cfg.VOICE) ?? []) as VoiceConfig[];
    this.byId = new Map(this.skins.map((skin) => [skin.id, skin]));
    this.nextDomeSkin.clear();
    EventMgr.inst.removeByHost(this);
    EventMgr.inst.on(RECORD_REPLACED, this.ownAllTried, this);
    this.ownAllTried();
    this.checkUseSkin();
  }

  getCfgById(id: SkinId): SkinConfig | undefined {
    return this.byId.get(id);
  }

  getCfgByIndex(type: SKIN_TYPE, index: SkinIndex): SkinConfig | undefined {
    return this.skins.find((skin) => skin.type === type && indexOf(skin) === index);
  }

  /** In the order of the shop. */
  getSkinIdAll(type: SKIN_TYPE): SkinId[] {
    return idsOf(this.ofType(type).sort((a, b) => b.soft - a.soft));
  }

  getHasSkinId(type: SKIN_TYPE): SkinId[] {
    return idsOf(this.ofType(type).filter((skin) => this.isListed(skin)));
  }

  hasSkinById(id: SkinId): boolean {
    const skin = this.getCfgById(id);
    return skin !== undefined && this.isListed(skin);
  }

  addSkinIdById(id: SkinId): void {
    const skin = this.getCfgById(id);
    if (skin) this.addSkinById(skin.type, indexOf(skin));
  }

  /** Whether more of these pieces could still raise a skin. */
  needsPieces(pieceId: number): boolean {
    return this.skins.some((skin) => unlockNumber(skin, SkinUnlockType.PIECE) === pieceId && this.lacksPieces(skin));
  }

  /** Whether the skin is still hidden. */
  getUnlockFindById(id: SkinId): boolean {
    return Boolean(this.getCfgById(id)?.unlock) && !this.hasUnlockFindById(id);
  }

  useSkinId(id: SkinId): void {
    const skin = this.getCfgById(id);
    if (skin) this.useSkin(skin.type, indexOf(skin));
  }

  getUseSkinId(type: SKIN_TYPE): SkinId | undefined {
    return this.getCfgByIndex(type, this.getUseSkin(type))?.id ?? this.getHasSkinId(type)[0];
  }

  override getUseSkin(type: SKIN_TYPE): SkinIndex {
    return this.onTrial.get(type) ?? super.getUseSkin(type);
  }

  override useSkin(type: SKIN_TYPE, index: SkinIndex): void {
    this.onTrial.delete(type);
    super.useSkin(type, index);
  }

  /** Takes off what is worn on trial, and what isn't owned. */
  checkUseSkin(): void {
    this.onTrial.clear();
    for (const type of TYPES) {
      if (!this.mayWear(type, this.getUseSkin(type))) this.useSkin(type, DEFAULT_INDEX);
    }
  }

  /** Lends a skin for the next game. */
  addNextDomeSkin(id: SkinId): void {
    const skin = this.getCfgById(id);
    if (skin) this.nextDomeSkin.set(skin.type, id);
  }

  resetNextDomeSkin(type: SKIN_TYPE): void {
    this.nextDomeSkin.delete(type);
  }

  /** The index to play in: the lent skin, or else the worn one. */
  getUseSkinGame(type: SKIN_TYPE): SkinIndex {
    const id = this.nextDomeSkin.get(type);
    const lent = id === undefined ? undefined : this.getCfgById(id);
    return lent ? indexOf(lent) : this.getUseSkin(type);
  }

  /** The skins that may be offered before a game. */
  getSkinPushPool(type: SKIN_TYPE): SkinConfig[] {
    return this.ofType(type).filter((skin) => skin.push);
  }

  getCurSkinDemoPush(type: SKIN_TYPE): SkinConfig | undefined {
    return pickTrial(this.getSkinPushPool(type).filter((skin) => !this.isListed(skin)));
  }

  /** Offers a skin for a video. With nothing left to offer, the answer is no at once. */
  showSkinDemo(type: SKIN_TYPE, callback: (accepted: boolean) => void): void {
    const skin = this.getCurSkinDemoPush(type);
    if (skin) ViewMgr.inst.show(UI.SKIN_DEMO_VIEW, skin, portraitOf(skin), callback);
    else callback(false);
  }

  /**
   * The video of an offered skin was watched. It may have come late: then a game is on that has its looks already, and
   * a skin that is only lent is lent for the next one.
   */
  acceptTrial(skin: SkinConfig): void {
    const { type, id } = skin;
    if (skin.vip) this.addVipSkinVideoNum(type, skin);
    else this.addSkinById(type, indexOf(skin));
    const isLent = !this.isListed(skin);
    if (isLent && MapMgr.inst.players.length) {
      return void EventMgr.inst.once(Evt.RESET_MAP, () => this.addNextDomeSkin(id), this);
    }
    if (!isLent) return this.useSkin(type, indexOf(skin));
    this.onTrial.set(type, indexOf(skin));
    // The video paid for this one game only, so a lent skin must not take it away.
    this.resetNextDomeSkin(type);
  }

  openSkin(): void {
    this.wasShopOpened = true;
  }

  /** Whether the shop's button has its red dot. */
  hasHot(): boolean {
    return !this.wasShopOpened && TYPES.some((type) => this.getSkinData(type).length < this.ofType(type).length);
  }

  /** The level of a sleeper's skin. */
  getSkinLevelByIndex(index: SkinIndex): number | undefined {
    const skin = this.getCfgByIndex(SKIN_TYPE.ROLE, index);
    return skin ? this.levelOf(skin) : missing(index);
  }

  /** The name of the skin's pictures and skeleton, at the level that the player has. */
  getSkinRes(id: SkinId): string | undefined {
    const skin = this.getCfgById(id);
    return skin ? resAtLevel(skin, this.levelOf(skin)) : missing(id);
  }

  getSkinResIndex(type: SKIN_TYPE, index: SkinIndex): string | undefined {
    const skin = this.getCfgByIndex(type, index);
    return skin ? resAtLevel(skin, this.levelOf(skin)) : missing(type, index);
  }

  /** For other players, who tell their own level. */
  getSkinResByIndexLevel(type: SKIN_TYPE, index: SkinIndex, level = 0): string | undefined {
    const skin = this.getCfgByIndex(type, index);
    return skin ? resAtLevel(skin, level) : missing(type, index);
  }

  getNpcPlayerSkinIdx(): SkinIndex {
    return pickRoommateIndex();
  }

  /** The sleeper of the hidden ending. */
  getZiXiaSkinIdx(): SkinIndex {
    return ENDING_ROLE_INDEX;
  }

  /** The ghost of the hidden ending. */
  getMonkeySkinIdx(): SkinIndex {
    return ENDING_GHOST_INDEX;
  }

  /** The skin number of a ghost that a ghost king calls up. */
  getNoTwinSkin(): GhostNumber {
    return pickCalledGhostNumber();
  }

  /** The chat lines in a sleeper's voice: those of one side, or all of them when no side is given. */
  getSkinVoice(roleIndex: SkinIndex, state: number, isGhost?: boolean): VoiceConfig[] {
    const skin = this.getCfgByIndex(SKIN_TYPE.ROLE, roleIndex);
    const lines = skin ? this.voices.filter((line) => line.state === state && line.gender === skin.gender) : [];
    return typeof isGhost === 'boolean' ? lines.filter((line) => (isGhost ? line.ghost : line.people)) : lines;
  }

  getSoleSkinVoice(roleIndex: SkinIndex, state: number, isGhost?: boolean): VoiceConfig[] {
    return this.getSkinVoice(roleIndex, state, isGhost);
  }

  getVoiceConfig(id: number): VoiceConfig | undefined {
    return this.voices[id - 1];
  }

  /** The last trial that a skin asks for may be one of another device. */
  private ownAllTried(): void {
    for (const skin of this.skins) if (skin.vip) this.ownWhenTried(skin.type, skin);
  }

  private ofType(type: SKIN_TYPE): SkinConfig[] {
    return this.skins.filter((skin) => skin.type === type);
  }

  private mayWear(type: SKIN_TYPE, index: SkinIndex): boolean {
    if (type !== SKIN_TYPE.ROLE) return this.getSkinData(type).includes(index);
    const skin = this.getCfgByIndex(type, index);
    return skin !== undefined && (this.isListed(skin) || this.levelOf(skin) > 0);
  }
}

function idsOf(skins: readonly SkinConfig[]): SkinId[] {
  return skins.map((skin) => skin.id);
}

function missing(...name: number[]): undefined {
  LogUtils.error('can not find skin config:', ...name);
}

// For the console.
Object.assign(globalThis, { SkinMgr });
