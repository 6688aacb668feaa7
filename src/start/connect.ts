import { GuideMgr } from '../app/guide/GuideMgr';
import { HttpMgr } from '../foundation/http/HttpMgr';
import { connectLockstep } from '../lockstep/above';
import { LogicMgr } from '../lockstep/LogicMgr';
import { FileMgr } from '../menus/debug/FileMgr';
import { NetMgr } from '../net/NetMgr';
import { connectOffline } from '../offline/above';
import { MapMgr } from '../offline/map/MapMgr';
import { BuildActionMgr } from '../progression/buildActions/BuildActionMgr';
import { ItemMgr } from '../progression/items/ItemMgr';
import { SkinMgr } from '../progression/skins/SkinMgr';
import { connectTables } from '../tables/above';
import { AudioMgr } from '../ui/audio/AudioMgr';
import { GameUtils } from '../ui/nodes/GameUtils';
import { FlashTextMgr } from '../ui/toasts/FlashTextMgr';
import { ViewMgr } from '../ui/views/ViewMgr';

/** Hands the tables and the two simulations the managers that they call but may not import. */
export function connectSimulations(): void {
  // The game server tells who the player is, and the room server asks.
  HttpMgr.inst.player = NetMgr.inst;
  const games = { MapMgr: MapMgr.inst, LogicMgr: LogicMgr.inst };
  connectTables({ ...games, FlashTextMgr, ItemMgr: ItemMgr.inst });
  connectOffline({
    ...games,
    ViewMgr: ViewMgr.inst,
    FlashTextMgr,
    AudioMgr: AudioMgr.inst,
    GameUtils,
    GuideMgr: GuideMgr.inst,
    SkinMgr: SkinMgr.inst,
    BuildActionMgr: BuildActionMgr.inst,
  });
  connectLockstep({ NetMgr: NetMgr.inst, FileMgr: FileMgr.inst, FlashTextMgr, SkinMgr: SkinMgr.inst });
}
