import { EventMgr } from '../../src/foundation/events/EventMgr';
import { Evt } from '../../src/foundation/events/Evt';
import { Block } from '../../src/foundation/time/BlockMgr';
import type { MapMgr } from '../../src/offline/map/MapMgr';
import { closeDoorsBehind, lieDown } from '../../src/offline/orders/bed';
import { offerWaveSkills } from '../../src/offline/orders/choices';
import { releaseDancers, startDance } from '../../src/offline/orders/dance';
import { dream, sendRedSoul, sendTwinSoul } from '../../src/offline/orders/ghost';
import { type Egg, layEggs, laySuperEggs, openEgg } from '../../src/offline/orders/gifts';
import { countdown, endCountdown, onGameStarted } from '../../src/offline/orders/start';
import { leaveDoor } from '../../src/offline/orders/walking';

/**
 * Gives the orders with which the scene answers a game's events, where there is no scene. One is made for each game,
 * before it starts. Of a big wave's cards it takes the free one.
 */
export class SceneStandIn {
  private laid: Egg[] = [];
  private nextLookAtMarks = 0;

  constructor(private readonly map: MapMgr) {
    const events = EventMgr.inst;
    events.on(Evt.START_GAME, () => this.start(), this);
    events.on(Evt.RESET_MAP, () => this.leave(), this);
    events.on(Evt.ROLE_INBED, (_, info) => closeDoorsBehind(map, info), this);
    events.on(Evt.SET_ROLE_IN_BED, (bed) => lieDown(map, bed), this);
    events.on(Evt.CONTECT_DOOROFF, (door) => leaveDoor(map, door), this);
    events.on(Evt.ADDCOIN, () => this.refreshUpgradeMarks(), this);
    events.on(Evt.ADDCOIN_LOGIC_POS, () => this.refreshUpgradeMarks(), this);
    events.on(Evt.NEXT_SKILL, () => this.takeFreeCard(), this);
    events.on(Evt.DANCE_OPEN, () => startDance(map), this);
    events.on(Evt.ROLE_DANCE_END, () => releaseDancers(map), this);
    events.on(Evt.EGG_RANDOM, (event) => this.addEggs(layEggs(map, event)), this);
    events.on(Evt.SHUANGSH, (ghostIndex) => sendRedSoul(map, ghostIndex), this);
    events.on(Evt.MONSTER_SKILL, () => sendTwinSoul(map), this);
    events.on(Evt.DREAM_SHE, () => dream(map), this);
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
    laySuperEggs(this.map, (laid) => this.addEggs(laid));
  }

  addEggs(eggs: readonly Egg[]): void {
    this.laid = [...this.eggs, ...eggs];
  }

  /** From now on nobody answers the game's events. */
  leave(): void {
    EventMgr.inst.removeByHost(this);
  }

  private start(): void {
    onGameStarted(this.map);
    this.countDown();
  }

  private countDown(): void {
    this.map.delay(1, () => (countdown(this.map) > 0 ? this.countDown() : endCountdown(this.map)));
  }

  /** As often as on a screen, but by the game's clock: the wall's would give one seed different games. */
  private refreshUpgradeMarks(): void {
    const now = this.map.getGameTime();
    if (now < this.nextLookAtMarks) return;
    this.nextLookAtMarks = now + Block.ADD_COIN.time / 1000;
    this.map.buildings.checkBuildingUpgrade();
  }

  private takeFreeCard(): void {
    const offer = offerWaveSkills(this.map);
    offer?.take(offer.free);
  }
}
