// What tests of the whole program reach for. They get it from `launch`.

export { Ad } from '../../src/ads/AdDefine';
export { BaseH5Game } from '../../src/ads/reward/BaseH5Game';
export { GameConsole } from '../../src/engine/GameConsole';
export { stage } from '../../src/engine/Stage';
export { App } from '../../src/foundation/channels/App';
export { EventMgr } from '../../src/foundation/events/EventMgr';
export { LoadMgr } from '../../src/foundation/loading/LoadMgr';
export { DataMgr } from '../../src/foundation/save/DataMgr';
export { LogicMgr } from '../../src/lockstep/LogicMgr';
export { MapMgr } from '../../src/offline/map/MapMgr';
export { GhostMgr } from '../../src/offline/tables/GhostMgr';
export { PlatMgr } from '../../src/platform/PlatMgr';
export { BuildActionMgr } from '../../src/progression/buildActions/BuildActionMgr';
export { GradeMgr } from '../../src/progression/grade/GradeMgr';
export { BattlePassMgr } from '../../src/progression/pass/BattlePassMgr';
export { SkinMgr } from '../../src/progression/skins/SkinMgr';
export { FreeADMgr } from '../../src/progression/tickets/FreeADMgr';
export { SkinNameMgr } from '../../src/progression/titles/SkinNameMgr';
export { GameMgr } from '../../src/shell/app/GameMgr';
export { AudioMgr } from '../../src/shell/audio/AudioMgr';
export { GuideMgr } from '../../src/shell/guide/GuideMgr';
export { CompUtils } from '../../src/shell/nodes/CompUtils';
export { registerComponents } from '../../src/shell/register';
export { loadScene, loadStartBundle } from '../../src/shell/scenes';
export { ViewMgr } from '../../src/shell/views/ViewMgr';
export { serveContent } from './content';
