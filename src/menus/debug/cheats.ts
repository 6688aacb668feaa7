/*
 * Carries out the cheats of the debug panel by calling the managers that own the values. Those
 * that change the running game check `isNet` first: the offline ones do nothing in a match, the
 * online ones do nothing outside it. The rest change the player's stored progress and skip this
 * check.
 */
import { GameMgr } from '../../app/GameMgr';
import { Value } from '../../foundation/save/DataDefine';
import { DataMgr } from '../../foundation/save/DataMgr';
import { Cfg } from '../../foundation/tables/Cfg';
import { ConfigMgr } from '../../foundation/tables/ConfigMgr';
import { LogicMgr } from '../../lockstep/LogicMgr';
import { MapMgr } from '../../offline/map/MapMgr';
import { SkinMgr } from '../../progression/skins/SkinMgr';
import { SkinNameMgr } from '../../progression/titles/SkinNameMgr';
import { GhostMgr } from '../../tables/GhostMgr';
import { KeyMgr } from '../keys/KeyMgr';

/** What the debug panel gives. It opens over anything, so none of these may count on a game or a sleeper. */

const RICHES = { coins: 1_000_000, ghostExp: 100_000, keys: 5 };
const SHORT_WAVE_SECONDS = 5;
const SKIPPED_WAVES = 10;
const FINDS = [103, 23];
const PIECES = 13;

export function addRiches(): void {
  if (LogicMgr.inst.isNet) return;
  const map = MapMgr.inst;
  GameMgr.inst.addProp(RICHES.coins);
  map.actions.addCoin(RICHES.coins);
  map.actions.addEnergy(RICHES.coins);
  // There may be no ghost of the player's own, in which case only this step falls away.
  map.mineGhost?.addExp(RICHES.ghostExp);
  KeyMgr.inst.addKeyCount(RICHES.keys);
}

export function toggleShortWaves(): void {
  if (LogicMgr.inst.isNet) return;
  const map = MapMgr.inst;
  // Zero means off, so taps alternate between 5 and 0. `singleTime` is touched only when the cheat
  // goes on.
  map.gmTime = map.gmTime ? 0 : SHORT_WAVE_SECONDS;
  if (map.gmTime) map.waves.singleTime = 1;
}

export function raiseGhosts(): void {
  const map = MapMgr.inst;
  if (LogicMgr.inst.isNet || map.isHunting) return;
  // One level for each ghost at each tap; those at the highest level are passed over.
  for (const ghost of map.ghostList) if (ghost.lv < GhostMgr.inst.maxLv) ghost.levelUp();
}

/** In a match, cheats are actions like any other: every client must hear of them. */
export function addOnlineRiches(): void {
  if (LogicMgr.inst.isNet) LogicMgr.inst.addCoin(RICHES.coins);
}

export function skipOnlineWaves(): void {
  if (LogicMgr.inst.isNet) LogicMgr.inst.addLevel(SKIPPED_WAVES);
}

export function earnNextTitle(): void {
  const titles = SkinNameMgr.inst;
  const next = titles.getIdAll().find((id) => !titles.canUnlockById(id));
  // Compared with `undefined` so that an id of 0 would still count as found. When every title can
  // be unlocked, nothing happens.
  if (next !== undefined) titles.addCanUnlockById(next);
}

export function findSkins(): void {
  for (const id of FINDS) SkinMgr.inst.addUnlockFindById(id);
}

export function addPieces(): void {
  const skins = ConfigMgr.inst.getCfg(Cfg.Skin) ?? [];
  // The kind is the number after the first underscore: "x_7" gives 7. Entries without one give
  // NaN, which the filter drops together with 0. The set keeps a kind that several skins share
  // from being paid more than once, so a stock of 20 becomes 33, not 46.
  const kinds = new Set(skins.map((skin) => Number(skin.unlock_special.split('_')[1])).filter(Boolean));
  for (const kind of kinds) {
    DataMgr.inst.setValue(Value.SKIN_PIECE, kind, (DataMgr.inst.getValue(Value.SKIN_PIECE, kind) ?? 0) + PIECES);
  }
}
