/*
 * Plays music and effects alike through one set of host players. The first request for a key makes
 * a player from the sound's path; later ones start that same player again with the new loop
 * setting. After `clearAll` the next request for a key makes a new player.
 */
import { PathMgr } from '../../../foundation/loading/PathMgr';
import { LogUtils } from '../../../foundation/utils/LogUtils';
import { host } from '../../../platform/host';
import { AudioBase } from './AudioBase';
import { InnerAudios } from './InnerAudios';

/** The older player on Kuaishou's own audio objects. It pays no heed to the mute switches. */
export class KsAudioMgr extends AudioBase {
  private readonly audios = new InnerAudios();

  override init(): void {}

  override play(isMusic: boolean, key: string, loop = false): void {
    const { kuaishou } = host;
    if (!kuaishou) return;
    LogUtils.log('pkay play ks audio');
    if (this.audios.replay(key, loop)) return;
    this.audios.create(kuaishou, key, PathMgr.inst.getSoundPath(isMusic, key), loop);
  }

  override pause(): void {
    this.audios.pause();
  }

  override resume(): void {
    this.audios.resume();
  }

  stopAll(): void {
    this.audios.stop();
  }

  clearAll(): void {
    this.audios.destroy();
  }
}
