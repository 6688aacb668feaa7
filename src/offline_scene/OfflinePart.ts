import { EventMgr, type Events } from '../foundation/events/EventMgr';
import { ScenePart } from '../game_scene/ScenePart';
import type { MapMgr } from '../offline/map/MapMgr';
import type { OfflineScene } from './OfflineScene';

/** A part that only the offline game has: it may ask the rules themselves, and hears all their events. */
export abstract class OfflinePart extends ScenePart<OfflineScene> {
  protected readonly map: MapMgr;

  constructor(scene: OfflineScene) {
    super(scene);
    this.map = scene.map;
  }

  protected on<Key extends keyof Events>(key: Key, handler: (...args: Events[Key]) => void): void {
    EventMgr.inst.on(key, handler, this);
  }
}
