import type { Sound } from '../../engine/host/sound';
import { BundleName } from '../../foundation/define/Const';
import { Handler } from '../../foundation/Handler';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { REMOTE_SOUNDS } from './remoteSounds';

/** After a failure nothing is called. */
export function loadBundledClip(isMusic: boolean, key: string, cb: (clip: Sound) => void): void {
  const path = `${isMusic ? 'music' : 'effect'}/${key}`;
  LoadMgr.inst.loadAssetFromBundle<Sound>(BundleName.SOUND, path, (_error, clip) => clip && cb(clip), 'sound');
}

/** Without a resource server the clips lie beside the game's page, in whatever folder that is. */
export function loadRemoteClip(key: string, cb: (clip: Sound) => void): void {
  const base = import.meta.env.VITE_RESOURCE_HOST || '.';
  LoadMgr.inst.loadExternal<Sound>(`${base}/${REMOTE_SOUNDS}/${key}.mp3`, Handler.create(cb));
}
