import type { Node } from '../../engine/tree/Node';
import type { Point } from '../../foundation/grid/Cell';
import { BuildingTaps } from '../../game_scene/buildings/BuildingTaps';
import { CellScenes } from '../../game_scene/buildings/CellScenes';
import { Earnings } from '../../game_scene/buildings/Earnings';
import { ShownBuildings } from '../../game_scene/buildings/ShownBuildings';
import { Controls } from '../../game_scene/Controls';
import { GameSounds } from '../../game_scene/GameSounds';
import { Ground } from '../../game_scene/Ground';
import { GhostDeeds } from '../../game_scene/ghosts/GhostDeeds';
import { ShownGhosts } from '../../game_scene/ghosts/ShownGhosts';
import { LastBlow } from '../../game_scene/LastBlow';
import { Overlays } from '../../game_scene/Overlays';
import type { RoomView } from '../../game_scene/roomView';
import { Scene } from '../../game_scene/Scene';
import { Decoy } from '../../game_scene/skills/Decoy';
import { Spirits } from '../../game_scene/skills/Spirits';
import { Pets } from '../../game_scene/sleepers/Pets';
import { Sleepers } from '../../game_scene/sleepers/Sleepers';
import { MapMgr } from '../../offline/map/MapMgr';
import { bind } from '../../shell/views/binding';
import { Features } from './features/Features';
import { GhostNews } from './GhostNews';
import { Hud } from './hud/Hud';
import { OwnBed } from './OwnBed';
import { OwnBuildings } from './OwnBuildings';
import { Session } from './Session';
import { Skills } from './skills/Skills';

/** The scene of a game on this device. */
export class OfflineScene extends Scene {
  readonly map = MapMgr.inst;
  readonly controls = new Controls(this);
  readonly ground = new Ground(this);
  readonly lastBlow = new LastBlow(this);
  readonly buildings = new ShownBuildings(this);
  readonly taps = new BuildingTaps(this);
  readonly earnings = new Earnings(this);
  readonly ownBuildings = new OwnBuildings(this);
  readonly sleepers = new Sleepers(this);
  readonly ownBed = new OwnBed(this);
  readonly ghosts = new ShownGhosts(this);
  readonly ghostDeeds = new GhostDeeds(this);
  readonly sounds = new GameSounds(this);
  readonly pets = new Pets(this);
  readonly ghostNews = new GhostNews(this);
  readonly spirits = new Spirits(this);
  readonly overlays = new Overlays(this);
  readonly hud = new Hud(this);
  readonly skills = new Skills(this);
  readonly cellScenes = new CellScenes(this);
  readonly decoy = new Decoy(this);
  readonly features = new Features(this);
  readonly session = new Session(this);

  constructor(root: Node, tileSkin: number) {
    super(root, bind<'game'>(root).ui, tileSkin);
  }

  override makeWay(view: Readonly<Point>, room?: RoomView): void {
    this.hud.tasks.keepOff(view, room);
    if (room) this.hud.goal.card?.keepOff(view, room);
  }
}
