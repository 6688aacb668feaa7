import { StorageKey } from '../foundation/define/Const';
import { StorageMgr } from '../foundation/save/StorageMgr';
import { Utils } from '../foundation/utils/Utils';
import { accountInLostRoom } from '../net/ownRoom';
import { host } from './host';

/** The id of a player whom nobody else names. It is made at its first use and stays with the device. */
export function accountId(): string {
  const storage = StorageMgr.inst;
  if (!storage.getString(StorageKey.Account)) storage.setString(StorageKey.Account, Utils.uuid());
  return storage.getString(StorageKey.Account);
}

/**
 * By which the game server knows the player until the operator has answered, which may take long. Whom it has named before
 * is the same player now, unless he was a guest when he came into the room that he has lost with his last page.
 */
export function lastKnownId(): string {
  return accountInLostRoom() || String(host.kavo?.Sdk.openId || accountId());
}
