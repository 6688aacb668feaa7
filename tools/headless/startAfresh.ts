import { GuideMgr } from '../../src/app/guide/GuideMgr';
import { EventMgr } from '../../src/foundation/events/EventMgr';
import { DataMgr } from '../../src/foundation/save/DataMgr';
import { defaults } from '../../src/foundation/save/defaults';
import { TimerMgr } from '../../src/foundation/time/TimerMgr';
import { RandUtil } from '../../src/foundation/utils/RandUtil';
import { LogicMgr } from '../../src/lockstep/LogicMgr';
import { connectOffline } from '../../src/offline/above';
import { MapMgr } from '../../src/offline/map/MapMgr';
import { BuildActionMgr } from '../../src/progression/buildActions/BuildActionMgr';
import { ItemMgr } from '../../src/progression/items/ItemMgr';
import { SkinMgr } from '../../src/progression/skins/SkinMgr';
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

/**
 * Initialised in this order at each fresh start, after the new record is in place.
 */
const MANAGERS = [
  GhostMgr,
  BuildingMgr,
  SpecialSkillMgr,
  SingleSkillMgr,
  SelectMapMgr,
  SkinMgr,
  PetMgr,
  SkillMgr,
  ItemMgr,
  GuideMgr,
  UnlockCellMgr,
];

/** Begins with a new player's record and no game. All that follows is the same for the same seed. */
export function startAfresh(seed: number | string): Screens {
  // One object serves as both views and flashing texts, so dialogs and toasts end up in the same
  // notes.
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
    BuildActionMgr: BuildActionMgr.inst,
  });
  EventMgr.inst.init();
  TimerMgr.inst.init();
  // The record is replaced before the managers are initialised, so that none of them starts from
  // the previous player's.
  DataMgr.inst.setGameData(defaults());
  MapMgr.inst.reset();
  SelectMapMgr.inst.setSelectMapId(undefined);
  for (const manager of MANAGERS) manager.inst.init();
  // Seeded last, so that numbers drawn during the set-up don't shift those that the game will
  // draw.
  RandUtil.seed = seed;
  return screens;
}

/** A frame, as the game scene runs it. */
export function step(dt: number): void {
  // The map goes first: a timer that rings in this frame finds it already moved on by dt.
  MapMgr.inst.update(dt);
  TimerMgr.inst.update(dt);
}
