import { AdMgr } from '../ads/AdMgr';
import { KsMgr } from '../ads/kuaishou/KsMgr';
import { GfMgr } from '../ads/pacing/GfMgr';
import { IosMgr } from '../ads/pacing/IosMgr';
import { OvxMgr } from '../ads/pacing/OvxMgr';
import { GameMgr } from '../app/GameMgr';
import { GuideMgr } from '../app/guide/GuideMgr';
import { attempt } from '../engine/host/report';
import { PoolMgr } from '../foundation/pools/PoolMgr';
import { DataMgr } from '../foundation/save/DataMgr';
import { inTurns } from '../foundation/tasks/inTurns';
import { RogueSkillMgr } from '../lockstep/RogueSkillMgr';
import { LimitMgr } from '../menus/LimitMgr';
import { NoticeMgr } from '../menus/NoticeMgr';
import { TaskMgr } from '../offline_scene/hud/TaskMgr';
import { PlatMgr } from '../platform/PlatMgr';
import { SdkMgr } from '../platform/sdk/SdkMgr';
import { ShareMgr } from '../platform/share/ShareMgr';
import { BuildActionMgr } from '../progression/buildActions/BuildActionMgr';
import { GhostStoryViewMgr } from '../progression/codex/GhostStoryViewMgr';
import { GradeMgr } from '../progression/grade/GradeMgr';
import { ItemMgr } from '../progression/items/ItemMgr';
import { BattlePassMgr } from '../progression/pass/BattlePassMgr';
import { SkinMgr } from '../progression/skins/SkinMgr';
import { FreeADMgr } from '../progression/tickets/FreeADMgr';
import { SkinNameMgr } from '../progression/titles/SkinNameMgr';
import { BuildingMgr } from '../tables/BuildingMgr';
import { GhostMgr } from '../tables/GhostMgr';
import { PetMgr } from '../tables/PetMgr';
import { SelectMapMgr } from '../tables/SelectMapMgr';
import { SingleSkillMgr } from '../tables/SingleSkillMgr';
import { SkillMgr } from '../tables/SkillMgr';
import { SpecialSkillMgr } from '../tables/SpecialSkillMgr';
import { UnlockCellMgr } from '../tables/UnlockCellMgr';
import { WitchMgr } from '../tables/WitchMgr';
import { AudioMgr } from '../ui/audio/AudioMgr';
import { FlashTextMgr } from '../ui/toasts/FlashTextMgr';
import { ViewMgr } from '../ui/views/ViewMgr';

export type Managers = readonly { readonly inst: { init(): void } }[];

/** The managers that the loading page itself needs. */
export const FIRST_MANAGERS: Managers = [SdkMgr, PlatMgr, ShareMgr, ViewMgr, FlashTextMgr, PoolMgr];

/** Those that tell others of the player, and so wait until he has agreed. */
export const AGREED_MANAGERS: Managers = [AdMgr];

/** Those that need the save record and the tables. `GameMgr` begins the new day of some, so it comes after them. */
export const OTHER_MANAGERS: Managers = [
  DataMgr,
  AudioMgr,
  GhostMgr,
  TaskMgr,
  BuildingMgr,
  SpecialSkillMgr,
  SingleSkillMgr,
  GhostStoryViewMgr,
  FreeADMgr,
  BattlePassMgr,
  SelectMapMgr,
  GameMgr,
  LimitMgr,
  SkinMgr,
  IosMgr,
  KsMgr,
  GfMgr,
  OvxMgr,
  NoticeMgr,
  SkinNameMgr,
  BuildActionMgr,
  PetMgr,
  WitchMgr,
  SkillMgr,
  GradeMgr,
  ItemMgr,
  GuideMgr,
  UnlockCellMgr,
  RogueSkillMgr,
];

/** One manager that fails, perhaps because its host does, doesn't keep the game from starting. */
export function initManagers(managers: Managers): void {
  for (const manager of managers) init(manager);
}

/** For many: one after the other, so that the loading page goes on moving. */
export function initInTurns(managers: Managers): Promise<void> {
  return inTurns(managers.map((manager) => () => init(manager)));
}

function init(manager: Managers[number]): void {
  attempt(() => manager.inst.init());
}
