import { SoundKey, Value } from '../../foundation/save/DataDefine';
import { DataMgr } from '../../foundation/save/DataMgr';

export enum SOUND_TYPE {
  music = 0,
  effect = 1,
}

const keyOf = (type: SOUND_TYPE) => (type === SOUND_TYPE.music ? SoundKey.music : SoundKey.effect);

/** The two switches of the settings screen, as the save record has them. */
export function readMute(type: SOUND_TYPE): boolean {
  return Boolean(DataMgr.inst.getValue(Value.SOUND)?.[keyOf(type)]);
}

export function saveMute(muted: boolean, type: SOUND_TYPE): void {
  DataMgr.inst.setValue(Value.SOUND, { ...DataMgr.inst.getValue(Value.SOUND), [keyOf(type)]: muted });
}
