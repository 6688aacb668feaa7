import type { Node } from '../../engine/tree/Node';
import { ShownBuildings } from '../../game_scene/buildings/ShownBuildings';
import { Ground } from '../../game_scene/Ground';
import { ShownGhosts } from '../../game_scene/ghosts/ShownGhosts';
import { Scene } from '../../game_scene/Scene';
import { MapMgr } from '../../offline/map/MapMgr';
import { Earnings } from './buildings/Earnings';
import { OwnBuildings } from './buildings/OwnBuildings';
import { Controls } from './Controls';
import { Features } from './features/Features';
import { GhostDeeds } from './ghosts/GhostDeeds';
import { GhostNews } from './ghosts/GhostNews';
import { Overlays } from './ghosts/Overlays';
import { Pets } from './ghosts/Pets';
import { Spirits } from './ghosts/Spirits';
import { Hud } from './hud/Hud';
import { Session } from './Session';
import { Skills } from './skills/Skills';
import { Sleepers } from './sleepers/Sleepers';

/** The scene of a game on this device. */
export class OfflineScene extends Scene {
  readonly map = MapMgr.inst;
  readonly controls = new Controls(this);
  readonly ground = new Ground(this);
  readonly buildings = new ShownBuildings(this);
  readonly earnings = new Earnings(this);
  readonly ownBuildings = new OwnBuildings(this);
  readonly sleepers = new Sleepers(this);
  readonly ghosts = new ShownGhosts(this);
  readonly ghostDeeds = new GhostDeeds(this);
  readonly pets = new Pets(this);
  readonly ghostNews = new GhostNews(this);
  readonly spirits = new Spirits(this);
  readonly overlays = new Overlays(this);
  readonly hud = new Hud(this);
  readonly skills = new Skills(this);
  readonly features = new Features(this);
  readonly session = new Session(this);

  constructor(root: Node, tileSkin: number) {
    super(root, tileSkin);
    this.begin();
  }
}
