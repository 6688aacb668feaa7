import { BUILD } from '../../src/foundation/define/GameDefine';
import { EventMgr } from '../../src/foundation/events/EventMgr';
import { Evt } from '../../src/foundation/events/Evt';
import type { Screen } from '../../src/game_scene/roomView';
import type { BuildingBase } from '../../src/offline/actors/buildings/BuildingBase';
import type { MapMgr } from '../../src/offline/map/MapMgr';
import { BuildingMgr } from '../../src/tables/BuildingMgr';
import { canBuySomething } from '../players/purchases';
import { Earnings } from './Earnings';
import type { Ending } from './reporting';
import { Sight } from './sight/Sight';
import { LOOKS_PER_SECOND } from './sight/Watcher';

/** How a game went. The second dream counts as won when it comes to its ending. */
export interface GameRecord extends Ending {
  /** A ghost's coins are its experience. */
  readonly earned: number;
  readonly spent: number;
  /** The longest times in the first minutes, while he was in bed or a ghost: with nothing affordable, with nothing bought. */
  readonly noChoice: number;
  readonly noPurchase: number;
  readonly firstBlow: number | undefined;
  /** The least that was left of the player's door, as a share. */
  readonly lowestDoor: number;
}

export const CHOICE_SECONDS = 300;

/** Watches a game from its start, and changes nothing in it. */
export class Recorder {
  seconds = 0;
  private spent = 0;
  private readonly earnings = new Earnings(BuildingMgr.inst);
  private energy = 0;
  private lastChoice = 0;
  private lastPurchase = 0;
  private noChoice = 0;
  private noPurchase = 0;
  private firstBlow: number | undefined;
  private lowestDoor = 1;
  private readonly sight: Sight | undefined;

  /** Without a screen nobody looks. */
  constructor(
    private readonly map: MapMgr,
    private readonly house: string,
    screen?: Screen,
  ) {
    this.sight = screen && new Sight(map, screen);
    EventMgr.inst.on(Evt.SUB_BUILDING_HP, this.onBlow, this);
    EventMgr.inst.on(Evt.DESTROY_BUIDING, this.onBlow, this);
  }

  /** After the game's turn, in which a purse only fills. */
  afterFrame(dt: number): void {
    const isNewSecond = Math.floor(this.seconds + dt) > this.seconds;
    const looks = Math.floor(this.seconds * LOOKS_PER_SECOND);
    this.seconds += dt;
    if (this.seconds * LOOKS_PER_SECOND >= looks + 1) this.sight?.look();
    this.countCoins();
    if (!isNewSecond || this.seconds > CHOICE_SECONDS) return;
    const { mine, mineGhost } = this.map;
    if (!mine?.isSleep && !mineGhost) {
      this.lastChoice = this.seconds;
      this.lastPurchase = this.seconds;
    }
    this.noChoice = Math.max(this.noChoice, this.seconds - this.lastChoice);
    this.noPurchase = Math.max(this.noPurchase, this.seconds - this.lastPurchase);
    if (canBuySomething(this.map)) this.lastChoice = this.seconds;
  }

  /** After the player's turn. */
  afterPlayer(): void {
    const { energy } = this;
    const { purse } = this.earnings;
    this.countCoins();
    const price = purse - this.earnings.purse;
    if (!price && this.energy === energy) return;
    this.spent += Math.max(0, price);
    this.lastChoice = this.seconds;
    this.lastPurchase = this.seconds;
  }

  finish(): GameRecord {
    EventMgr.inst.removeByHost(this);
    const { map, house, sight, seconds, earnings, spent, noChoice, noPurchase, firstBlow, lowestDoor } = this;
    const { ending } = map.rules;
    const outcome = ending === 'won' || ending === 'dreamEnding' ? 'won' : ending ? 'lost' : 'undecided';
    const survivors = map.players.filter((role) => !role.isKilled).length;
    return {
      outcome,
      seconds,
      survivors,
      earned: earnings.coins,
      spent,
      noChoice,
      noPurchase,
      firstBlow,
      lowestDoor,
      furniture: earnings.minutesInFurniture(seconds),
      house,
      sight: sight?.finish() ?? [],
    };
  }

  private countCoins(): void {
    const { actions, mine } = this.map;
    this.earnings.count(mine ? actions.getCoin() : actions.getGhostCoin(), mine?.isSleep ? mine.room : undefined);
    this.energy = actions.getEnergy();
  }

  private onBlow(building: BuildingBase): void {
    if (building.group_id !== BUILD.DOOR) return;
    this.firstBlow ??= this.seconds;
    if (building.room === this.map.mine?.room)
      this.lowestDoor = Math.min(this.lowestDoor, building.hp / building.maxHP);
  }
}
