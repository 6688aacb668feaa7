import { StorageKey } from '../foundation/define/Const';
import { StorageMgr } from '../foundation/save/StorageMgr';
import { Utils } from '../foundation/utils/Utils';

/** The id of a player whom nobody else names. It is made at its first use and stays with the device. */
export function accountId(): string {
  const storage = StorageMgr.inst;
  if (!storage.getString(StorageKey.Account)) storage.setString(StorageKey.Account, Utils.uuid());
  return storage.getString(StorageKey.Account);
}
