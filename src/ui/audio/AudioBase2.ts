import { Playing } from '../../engine/host/Playing';
import type { Sound } from '../../engine/host/sound';
import { BundleName, Def, Mp3Key } from '../../foundation/define/Const';
import { BlockMgr } from '../../foundation/time/BlockMgr';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { AudioSwitches } from './AudioSwitches';
import { loadBundledClip, loadRemoteClip } from './clips';
import { SOUND_TYPE } from './muteFlags';
import type { ClipName, Manner } from './Tracks';

export { SOUND_TYPE };

export interface AudioRequest extends ClipName, Manner {
  readonly isExternal: boolean;
  readonly audioType: SOUND_TYPE;
  readonly isLoop: boolean;
}

export interface ResumeMusicInfo extends ClipName {
  readonly stopBySys: boolean;
}

/** Equal clips that start together only add up, until they are louder than the speaker. */
const SAME_MS = 50;
/** What happens on the screen is over when its sound comes as late as this. */
const TOO_LATE_MS = 1000;
/** Seconds that it takes the music to leave. */
const LEAVING = 0.4;

const NO_KEY = String(Def.INVALID);
const NOTHING: ResumeMusicInfo = { mp3Key: '', bundleName: '', stopBySys: false };
/** Music that was stopped on purpose doesn't come back, nor does the default in its place. */
const STOPPED: ResumeMusicInfo = { mp3Key: NO_KEY, bundleName: NO_KEY, stopBySys: false };
const DEFAULT_MUSIC: ClipName = { mp3Key: Mp3Key.BACK_GROUND, bundleName: BundleName.SOUND };

/** Plays one music and any number of effects, by their keys. */
export class AudioBase2 extends AudioSwitches {
  /** While an ad video shows, sound can't be switched back on. */
  isShowVideo = false;
  private _musicId: number = Def.INVALID;
  private _resumeMusicInfo = NOTHING;

  get musicId(): number {
    return this._musicId;
  }

  get musicMp3Info(): ClipName {
    const { mp3Key, bundleName } = this._id2Keys.get(this._musicId) ?? NOTHING;
    return { mp3Key, bundleName };
  }

  /** The music to go on with. Reading it uses it up. */
  get resumeMusicInfo(): ResumeMusicInfo {
    const kept = this._resumeMusicInfo;
    const info = { ...kept, ...(kept.mp3Key ? {} : DEFAULT_MUSIC) };
    this._resumeMusicInfo = NOTHING;
    LogUtils.warn('[AudioMgrMeta]resumeMusicInfo: ', info, this._resumeMusicInfo);
    return info;
  }

  override init(): void {
    super.init();
    this._resumeMusicInfo = NOTHING;
  }

  isMusicPlaying(): boolean {
    return this._id2Keys.get(this._musicId)?.playing.isPlaying ?? false;
  }

  /** What is asked for while its switch is off is forgotten. */
  play(isMusic: boolean, mp3Key: string, isLoop = false, bundleName: string = BundleName.SOUND): void {
    if (!mp3Key || mp3Key === NO_KEY) return;
    if (isMusic) LogUtils.log('[AudioBase]play_', mp3Key, this._musicToggle);
    if (!isMusic) return this.playEffect(mp3Key, { isLoop, bundleName });
    if (!this.isOn(isMusic)) return;
    this.loadAudioTask({ isExternal: false, audioType: SOUND_TYPE.music, bundleName, mp3Key, isLoop });
  }

  /** Of equal effects at one moment only the first plays. */
  playEffect(mp3Key: string, manner: Manner & { isLoop?: boolean; bundleName?: string } = {}): void {
    if (!this.isOn(false) || this.isHushed) return;
    const { isLoop = false, bundleName = BundleName.SOUND, share = 1 } = manner;
    if (!isLoop && BlockMgr.inst.isBlock({ key: `sound ${mp3Key} ${share}`, time: SAME_MS })) return;
    const audioType = SOUND_TYPE.effect;
    this.loadAudioTask({ ...manner, isExternal: false, audioType, bundleName, mp3Key, isLoop });
  }

  /** An effect from the resource server, such as a line of the chat. */
  playRemote(mp3Key: string): void {
    if (!mp3Key || !this._effectToggle) return;
    this.loadAudioTask({ isExternal: true, audioType: SOUND_TYPE.effect, bundleName: '', mp3Key, isLoop: false });
  }

  playResumeMusic(): void {
    const { mp3Key, bundleName } = this.resumeMusicInfo;
    this.play(true, mp3Key, true, bundleName);
  }

  playDefBGM(): void {
    this._resumeMusicInfo = NOTHING;
    this.playResumeMusic();
  }

  /** Music for where there is none yet. What an ad has stopped comes back by itself. */
  keepMusicOn(): void {
    const isStopped = this.isShowVideo || this._resumeMusicInfo.stopBySys;
    if (this._musicId === Def.INVALID && !isStopped) this.playDefBGM();
  }

  /** It doesn't come back by itself. */
  fadeMusicOut(): void {
    this.stop(this._musicId, LEAVING);
  }

  /** For a key, the id of its latest playing that isn't over. */
  getKey(idOrKey: number | string): number | undefined {
    return typeof idOrKey === 'number' ? idOrKey : this._id2Keys.find(idOrKey).at(-1)?.id;
  }

  pause(idOrKey: number | string): void {
    for (const track of this._id2Keys.find(idOrKey)) track.playing.pause();
  }

  /** The music switch has paused the effects too, so it holds them back as well. */
  resume(idOrKey: number | string): void {
    if (!this._musicToggle) return;
    for (const track of this._id2Keys.find(idOrKey)) track.playing.resume();
  }

  stop(idOrKey: number | string, fade?: number): void {
    for (const track of this._id2Keys.find(idOrKey)) {
      this._id2Keys.stop(track, fade);
      if (track.id !== this._musicId) continue;
      this._musicId = Def.INVALID;
      this._resumeMusicInfo = STOPPED;
    }
  }

  /** What it gives lets the same effects go on. One that was paused before, as the heartbeat may be, stays so. */
  pauseAllEffects(): () => void {
    const sounding = this._id2Keys.all.filter(({ isMusic, playing }) => !isMusic && playing.isPlaying);
    for (const { playing } of sounding) playing.pause();
    return () => {
      for (const { playing } of sounding) playing.resume();
    };
  }

  stopAllEffects(): void {
    for (const track of this._id2Keys.all) if (!track.isMusic) this._id2Keys.stop(track);
  }

  stopAll(bySystem = false): void {
    Playing.stopAll();
    if (this._id2Keys.get(this._musicId)) this._resumeMusicInfo = { ...this.musicMp3Info, stopBySys: bySystem };
    LogUtils.log('[AudioMgrMeta]stopAll(becauseSys: ', bySystem, this._musicId, this._resumeMusicInfo);
    this._musicId = Def.INVALID;
    this._id2Keys.forgetAll();
  }

  /** Off while an ad or another app has the player's ear. Afterwards the music starts anew. */
  systemEnableAudio(on: boolean): void {
    if (!on || this.isShowVideo) return this.stopAll(true);
    if (!this._resumeMusicInfo.stopBySys) return;
    // Muted music comes back too, without volume, or the switch would find nothing to turn up again.
    const { mp3Key, bundleName } = this.resumeMusicInfo;
    this.loadAudioTask({ isExternal: false, audioType: SOUND_TYPE.music, bundleName, mp3Key, isLoop: true });
  }

  loadAudioTask(request: AudioRequest): void {
    const isMusic = request.audioType === SOUND_TYPE.music;
    const asked = performance.now();
    const play = (clip: Sound): void => {
      const isLate = performance.now() - asked > TOO_LATE_MS;
      // A line of the chat can still be heard.
      if (request.isLoop || request.isExternal || !isLate) this.playClip(request, clip);
    };
    this.loadClip(isMusic, request.mp3Key, play, request.isExternal);
  }

  /** After a failure nothing is called. */
  loadClip(isMusic: boolean, key: string, cb: (clip: Sound) => void, isExternal = false): void {
    if (isExternal) loadRemoteClip(key, cb);
    else loadBundledClip(isMusic, key, cb);
  }

  playClip({ audioType, mp3Key, isLoop, bundleName, share, speed }: AudioRequest, clip: Sound): void {
    const isMusic = audioType === SOUND_TYPE.music;
    // An effect belongs to its moment, and that is over when the video is.
    if (this.isShowVideo && !isLoop) return;
    // A paused one too, or the next `resumeAll` would play both.
    if (isMusic) this.stop(this._musicId);
    const track = { mp3Key, isLoop, bundleName, isMusic, share, speed };
    const id = this._id2Keys.start(clip, this.volumeOf(track), track);
    if (isMusic) this._musicId = id;
    if (this.isShowVideo) this.pauseAll();
  }

  /** Plays a clip that has no key, so only the operations on all sounds reach it. */
  playClipOnly(clip: Sound, loop: boolean, volume = this.volume): void {
    if (this._musicToggle) clip.play(volume, loop);
  }
}
