import { Singleton } from '../Singleton';
import { sinceStamp } from './sinceStamp';

/** Lets something happen only so often. Throttles with the same key share their last time. */
export interface Throttle {
  readonly key: string | number;
  /** Milliseconds */
  readonly time: number;
}

/** The throttles that the whole app shares. Several have one key on purpose: they hold each other back. */
export const Block = {
  INSERTAD: { key: 'INSERTAD', time: 30_000 },
  INSERTAD_VIDEO: { key: 'INSERTAD_VIDEO', time: 30_000 },
  CLICK: { key: 'CLICK', time: 50 },
  LONG_CLICK: { key: 'LONG_CLICK', time: 1000 },
  OPPO_BANNER_CREATE: { key: 'OPPO_BANNER_CREATE', time: 30_000 },
  TASK_CHAT: { key: 'DRESS_CHAT', time: 30_000 },
  INSERTAD_60s: { key: 'INSERTAD', time: 60_000 },
  BOSS_ATTACK_SOUND: { key: 'BOSS_ATTACK_SOUND', time: 1000 },
  VIVO_INSERTAD_30s: { key: 'INSERTAD', time: 30_000 },
  ADD_COIN: { key: 'ADD_COIN', time: 900 },
  ADD_COIN_UI: { key: 'ADD_COIN_UI', time: 900 },
  ADD_ENERGY: { key: 'ADD_ENERGY', time: 900 },
  ADD_COIN_BUILD: { key: 'ADD_COIN_BUILD', time: 900 },
  ADD_COIN_UPGRADE: { key: 'ADD_COIN_UPGRADE', time: 900 },
  CANNON_ATTACK: { key: 'CANNON_ATTACK', time: 200 },
  RECONNECT: { key: 'RECONNECT', time: 3000 },
  GETSERVERINFO: { key: 'GETSERVERINFO', time: 3000 },
  CHECK_GAME_START: { key: 'CHECK_GAME_START', time: 5000 },
  MAP_MISSING: { key: 'MAP_MISSING', time: 30_000 },
  CHAT: { key: 'CHAT', time: 5000 },
  UPGRADE_JUMP: { key: 'CHAT', time: 30_000 },
  DESTROY_BUILDING: { key: 'DESTROY_BUILDING', time: 1000 },
  USE_SKILL: { key: 'USE_SKILL', time: 1000 },
  LEVEL_UP: { key: 'LEVEL_UP', time: 250 },
  GHOST_DEAD: { key: 'GHOST_DEAD', time: 300 },
} as const satisfies Record<string, Throttle>;

/** Remembers when each throttle let something through the last time, for as long as the game runs. */
export class BlockMgr extends Singleton {
  declare static readonly inst: BlockMgr;
  private readonly _data = new Map<string | number, { blockTime: number }>();

  /** Whether it is too early. If it isn't, the throttle's time begins anew. */
  isBlock({ key, time }: Throttle): boolean {
    const record = this._data.get(key) ?? { blockTime: 0 };
    this._data.set(key, record);
    if (sinceStamp(record.blockTime) < time) return true;
    record.blockTime = Date.now();
    return false;
  }

  /** Begins the time of a throttle that has been used before. */
  setBlockTime(key: string | number, time = Date.now()): void {
    const record = this._data.get(key);
    if (record) record.blockTime = time;
  }
}
