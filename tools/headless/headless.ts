import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { EventMgr } from '../../src/foundation/events/EventMgr';
import { LoadMgr } from '../../src/foundation/loading/LoadMgr';
import { DataMgr } from '../../src/foundation/save/DataMgr';
import { defaults } from '../../src/foundation/save/defaults';
import { ConfigMgr } from '../../src/foundation/tables/ConfigMgr';
import { TimerMgr } from '../../src/foundation/time/TimerMgr';
import { RandUtil } from '../../src/foundation/utils/RandUtil';
import { LogicMgr } from '../../src/lockstep/LogicMgr';
import type { OnlineMapFile } from '../../src/lockstep/OnlineMapFile';
import { connectOffline } from '../../src/offline/above';
import { AirdropMgr } from '../../src/offline/extras/AirdropMgr';
import { EggModeMgr } from '../../src/offline/extras/EggModeMgr';
import { MapMgr } from '../../src/offline/map/MapMgr';
import type { OfflineMapFile } from '../../src/offline/map/OfflineMapFile';
import { ItemMgr } from '../../src/progression/items/ItemMgr';
import { SkinMgr } from '../../src/progression/skins/SkinMgr';
import { GuideMgr } from '../../src/shell/guide/GuideMgr';
import { connectTables } from '../../src/tables/above';
import { BuildingMgr } from '../../src/tables/BuildingMgr';
import { GhostMgr } from '../../src/tables/GhostMgr';
import { PetMgr } from '../../src/tables/PetMgr';
import { SelectMapMgr } from '../../src/tables/SelectMapMgr';
import { SingleSkillMgr } from '../../src/tables/SingleSkillMgr';
import { SkillMgr } from '../../src/tables/SkillMgr';
import { SpecialSkillMgr } from '../../src/tables/SpecialSkillMgr';
import { UnlockCellMgr } from '../../src/tables/UnlockCellMgr';
import { Screens } from './Screens';

/** What games without a screen share: the real managers and the real content, with stand-ins for eye and ear. */

const BUILT = join(import.meta.dirname, '../../generated/public');

const MANAGERS = [
  GhostMgr,
  BuildingMgr,
  SpecialSkillMgr,
  SingleSkillMgr,
  SelectMapMgr,
  EggModeMgr,
  AirdropMgr,
  SkinMgr,
  PetMgr,
  SkillMgr,
  ItemMgr,
  GuideMgr,
  UnlockCellMgr,
];

/** Once in a process, after `npm run content`. */
export function loadTables(): Promise<void> {
  globalThis.fetch = async (url) => new Response(await readFile(join(BUILT, String(url))));
  return new Promise((resolve, reject) =>
    ConfigMgr.inst.loadConfig(resolve, () => reject(new Error('there are no tables'))),
  );
}

/** By the path that `SelectMapMgr` has drawn. */
export const loadMap = (path: string): Promise<OfflineMapFile> => loadJson(path);

/** By the path that `chooseMap` has drawn. */
export const loadOnlineMap = (path: string): Promise<OnlineMapFile> => loadJson(path);

function loadJson<T>(path: string): Promise<T> {
  return new Promise((resolve, reject) => {
    LoadMgr.inst.loadAssetFromBundle<T>(
      'resources',
      path,
      (error, file) => (file ? resolve(file) : reject(error)),
      'json',
    );
  });
}

/** Begins with a new player's record and no game. All that follows is the same for the same seed. */
export function startAfresh(seed: number | string): Screens {
  const screens = new Screens();
  const nothing = (): void => {};
  const games = { MapMgr: MapMgr.inst, LogicMgr: LogicMgr.inst };
  connectTables({ ...games, FlashTextMgr: screens, ItemMgr: ItemMgr.inst });
  connectOffline({
    ...games,
    ViewMgr: screens,
    FlashTextMgr: screens,
    AudioMgr: { play: nothing, stopAllEffects: nothing },
    GameUtils: { vibrateShort: nothing },
    GuideMgr: GuideMgr.inst,
    SkinMgr: SkinMgr.inst,
  });
  EventMgr.inst.init();
  TimerMgr.inst.init();
  DataMgr.inst.setGameData(defaults());
  MapMgr.inst.reset();
  SelectMapMgr.inst.setSelectMapId(undefined);
  for (const manager of MANAGERS) manager.inst.init();
  RandUtil.seed = seed;
  return screens;
}

/** A frame, as the game scene runs it. */
export function step(dt: number): void {
  MapMgr.inst.update(dt);
  TimerMgr.inst.update(dt);
}
