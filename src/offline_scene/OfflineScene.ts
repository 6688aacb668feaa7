/*
 * Puts together the parts that draw and accompany an offline game, each of which receives the
 * scene itself. `Map` creates one for each map it opens, starts it with the game and ends it on a
 * reset.
 */
import type { Node } from '../engine/tree/Node';
import type { Point } from '../foundation/grid/Cell';
import type { PlayedGame } from '../game_scene/PlayedGame';
import type { RoomView } from '../game_scene/roomView';
import { Scene } from '../game_scene/Scene';
import { MapMgr } from '../offline/map/MapMgr';
import { bind } from '../ui/views/binding';
import { Choices } from './dialogs/Choices';
import { Features } from './features/Features';
import { GhostNews } from './hud/GhostNews';
import { Hud } from './hud/Hud';
import { Session } from './Session';
import { Skills } from './skills/Skills';

/** The scene of a game on this device. */
export class OfflineScene extends Scene {
  /**
   * Has to stay the first field: initializers run from top to bottom, and an `OfflinePart` such as
   * `Session` reads `scene.map` in its constructor.
   */
  readonly map = MapMgr.inst;
  readonly ghostNews = new GhostNews(this);
  readonly hud = new Hud(this);
  readonly skills = new Skills(this);
  readonly features = new Features(this);
  readonly choices = new Choices(this);
  readonly session = new Session(this);

  constructor(game: PlayedGame, root: Node, tileSkin: number) {
    // The fields above are filled only after this call returns, so the base constructor can't use
    // the parts yet.
    super(game, root, bind<'game'>(root).ui, tileSkin);
  }

  override makeWay(view: Readonly<Point>, room?: RoomView): void {
    this.hud.tasks.keepOff(view, room);
    // The goal's card gives way only to a view that belongs to a room, and only if there is a
    // card.
    if (room) this.hud.goal.card?.keepOff(view, room);
  }
}
