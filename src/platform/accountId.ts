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
 * Whether the player came into the room that he has lost with his last page before the operator had named him. Only as that
 * guest is he let in again.
 */
export function isGuestInLostRoom(): boolean {
  const account = accountInLostRoom();
  return account !== undefined && account === accountId();
}

/**
 * By which the game server knows the player until the operator has answered, which may take long. Whom it has named before
 * is the same player now.
 */
export function lastKnownId(): string {
  if (isGuestInLostRoom()) return accountId();
  return String(host.kavo?.Sdk.openId || accountInLostRoom() || accountId());
}
