import { Component } from '../engine/tree/Component';
import { BundleName, SKIN_TYPE } from '../foundation/define/Const';
import { EventMgr } from '../foundation/events/EventMgr';
import { Evt } from '../foundation/events/Evt';
import { LoadMgr } from '../foundation/loading/LoadMgr';
import { TimerMgr } from '../foundation/time/TimerMgr';
import { LogUtils } from '../foundation/utils/LogUtils';
import { tilePath } from '../game_scene/field/Tiles';
import { bringGame } from '../game_scene/PlayedGame';
import { LogicMgr } from '../lockstep/LogicMgr';
import { MapMgr } from '../offline/map/MapMgr';
import type { OfflineMapFile } from '../offline/map/OfflineMapFile';
import { drawMapPath, setUpMap } from '../offline/orders/start';
import { SkinMgr } from '../progression/skins/SkinMgr';
import { SelectMapMgr } from '../tables/SelectMapMgr';
import { OfflineGame } from './game/OfflineGame';
import { OfflineScene } from './OfflineScene';

const SECONDS_TO_RETRY = 2;

/** Draws the offline game. It loads the map that is asked for, and gives each game a scene that ends with it. */
// biome-ignore lint/suspicious/noShadowRestrictedNames: the prefab knows it by this name.
export class Map extends Component {
  scene: OfflineScene | undefined;
  /** A reset or a newer load makes the answers to an older one void. */
  private loads = 0;
  private readonly game = new OfflineGame(MapMgr.inst);

  override onLoad(): void {
    bringGame(this.game);
    EventMgr.inst.on(Evt.LOAD_MAP, this.onLoadMap, this);
    EventMgr.inst.on(Evt.START_GAME, this.onStartGame, this);
    EventMgr.inst.on(Evt.RESET_MAP, this.onResetGame, this);
  }

  override lateUpdate(dt: number): void {
    this.scene?.lateUpdate(dt);
  }

  override onDestroy(): void {
    this.onResetGame();
  }

  private onLoadMap(): void {
    this.onResetGame();
    bringGame(this.game);
    const load = this.loads;
    const maps = SelectMapMgr.inst;
    const row = maps.getCfgById(maps.selectMapId);
    const path = drawMapPath();
    if (!path) return;
    const skin = row?.map_skin || SkinMgr.inst.getUseSkinGame(SKIN_TYPE.MAP) + 1;
    const take = (error: Error | null, file?: OfflineMapFile): void => {
      if (load !== this.loads) return;
      if (!file) {
        // The matching screen goes on counting, and the line may come back.
        LogUtils.error('[Map] no map:', path, error);
        return void TimerMgr.inst.once(SECONDS_TO_RETRY, ask, this);
      }
      setUpMap(MapMgr.inst, file);
      // Its scene comes a moment later, or the matching screen would stand still for too long.
      setTimeout(() => load === this.loads && this.open(skin, load));
    };
    const ask = (): void => LoadMgr.inst.loadAssetFromBundle('resources', path, take, 'json');
    ask();
  }

  /** The game is announced when all of it is there and its tiles and figures can be drawn, so that nothing pops in. */
  private open(skin: number, load: number): void {
    const map = MapMgr.inst;
    this.node.active = true;
    this.scene = new OfflineScene(this.game, this.node, skin);
    const figures = [...map.players.map((role) => role.skinRes), ...map.ghostList.map((ghost) => `boss${ghost.skin}`)];
    let missing = figures.length + 2;
    const arrived = (): void => {
      if (--missing === 0 && load === this.loads) EventMgr.inst.fire(Evt.LOADMAP_OVER);
    };
    void this.scene.beginInTurns().then(arrived);
    LoadMgr.inst.preloadPictures(BundleName.GAME, tilePath(skin, 1), 'frame', arrived);
    for (const figure of figures) LoadMgr.inst.preloadPictures(BundleName.SPINE, figure, 'skeleton', arrived);
  }

  private onStartGame(): void {
    this.node.active = !LogicMgr.inst.isNet;
    if (this.node.active) this.scene?.start();
  }

  private onResetGame(): void {
    this.loads++;
    TimerMgr.inst.removeByHost(this);
    this.scene?.end();
    this.scene = undefined;
  }
}
