import { EventMgr } from '../../src/foundation/events/EventMgr';
import { Evt } from '../../src/foundation/events/Evt';
import type { MapMgr } from '../../src/offline/map/MapMgr';
import { offerWaveSkills } from '../../src/offline/orders/choices';
import { type Egg, laySuperEggs, openEgg } from '../../src/offline/orders/gifts';

/**
 * Keeps what a player would find on the screen, where there is none: the eggs to tap on, and a big wave's cards, of which
 * it takes the free one. One is made for each game, before it starts.
 */
export class SceneStandIn {
  private laid: Egg[] = [];

  constructor(private readonly map: MapMgr) {
    const events = EventMgr.inst;
    events.on(Evt.RESET_MAP, () => events.removeByHost(this), this);
    events.on(Evt.NEXT_SKILL, () => this.takeFreeCard(), this);
    events.on(Evt.EGGS_LAID, (eggs) => (this.laid = [...this.eggs, ...eggs]), this);
  }

  /** Those that wait for a tap, the oldest first. */
  get eggs(): readonly Egg[] {
    return this.laid.filter((egg) => !egg.isOpened);
  }

  eggTaps(): (() => void)[] {
    const { map } = this;
    return this.eggs.filter(({ cell }) => !map.getBuilding(cell.x, cell.y)).map((egg) => () => openEgg(map, egg));
  }

  tapSuperEgg(): void {
    laySuperEggs(this.map, () => {});
  }

  private takeFreeCard(): void {
    const offer = offerWaveSkills(this.map);
    offer?.take(offer.free);
  }
}
