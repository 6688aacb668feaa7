import { Playing } from '../../engine/host/Playing';
import { StorageKey } from '../../foundation/define/Const';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Singleton } from '../../foundation/Singleton';
import { RECORD_REPLACED } from '../../foundation/save/DataMgr';
import { StorageMgr } from '../../foundation/save/StorageMgr';
import { readMute, SOUND_TYPE, saveMute } from './muteFlags';
import { type Track, Tracks } from './Tracks';

/** 6 dB. */
const IN_THE_BACKGROUND = 0.5;

/** Whether music and effects may sound, and how loud. */
export abstract class AudioSwitches extends Singleton {
  /** From 0 to 1. */
  volume = 1;
  /** No new effects sound, whatever the player's switch says. */
  isHushed = false;
  protected readonly _id2Keys = new Tracks();
  protected _musicToggle = true;
  protected _effectToggle = true;
  private musicShare = 1;

  init(): void {
    this._id2Keys.forgetAll();
    this._musicToggle = !this.getMute(SOUND_TYPE.music);
    this._effectToggle = !this.getMute(SOUND_TYPE.effect);
    EventMgr.inst.removeByHost(this);
    EventMgr.inst.on(RECORD_REPLACED, this.onRecordReplaced, this);
  }

  getMute(type: SOUND_TYPE): boolean {
    return readMute(type);
  }

  /** Muting the music pauses everything. Muted effects play to their end, and no new ones start. */
  setMute(muted: boolean, type: SOUND_TYPE): void {
    saveMute(muted, type);
    this.applyMute(muted, type);
  }

  getMusicToggle(): boolean {
    return this._musicToggle;
  }

  /** For this run only: the next one starts as `setMute` has left it. */
  ctrlMusicToggle(on: boolean): void {
    this.turn(true, on);
    StorageMgr.inst.setBool(StorageKey.MusicToggle, on);
  }

  getEffectToggle(): boolean {
    return this._effectToggle;
  }

  ctrlEffectToggle(on: boolean): void {
    this.turn(false, on);
    StorageMgr.inst.setBool(StorageKey.EffectToggle, on);
  }

  ctrlAudioVol(volume: number): void {
    this.volume = Math.min(1, Math.max(0, volume || 0));
    this.refreshVolumes();
  }

  /** The music makes room for what the player must not miss. */
  lowerMusic(isLow: boolean): void {
    this.musicShare = isLow ? IN_THE_BACKGROUND : 1;
    this.refreshVolumes();
  }

  pauseAll(): void {
    Playing.pauseAll();
  }

  /** What was paused by its key stays so: the end of an ad must not wake the heartbeat of a door that is safe. */
  resumeAll(): void {
    if (this._musicToggle) Playing.resumeAll();
  }

  protected isOn(isMusic: boolean): boolean {
    return isMusic ? this._musicToggle : this._effectToggle;
  }

  /** 0 while its switch is off. */
  protected volumeOf({ isMusic, share = 1 }: Pick<Track, 'isMusic' | 'share'>): number {
    return this.isOn(isMusic) ? this.volume * (isMusic ? this.musicShare : share) : 0;
  }

  private applyMute(muted: boolean, type: SOUND_TYPE): void {
    const isMusic = type === SOUND_TYPE.music;
    this.turn(isMusic, !muted);
    if (!isMusic) return;
    if (muted) this.pauseAll();
    else this.resumeAll();
  }

  private turn(isMusic: boolean, on: boolean): void {
    if (isMusic) this._musicToggle = on;
    else this._effectToggle = on;
    // A clip that arrived while its switch was off has started without volume.
    if (on) this.refreshVolumes();
  }

  private refreshVolumes(): void {
    for (const track of this._id2Keys.all) {
      if (this.isOn(track.isMusic)) track.playing.setVolume(this.volumeOf(track));
    }
  }

  private onRecordReplaced(): void {
    for (const type of [SOUND_TYPE.music, SOUND_TYPE.effect]) {
      const muted = this.getMute(type);
      // A switch that stays as it is must not resume what an ad has paused.
      if (muted === this.isOn(type === SOUND_TYPE.music)) this.applyMute(muted, type);
    }
  }
}
