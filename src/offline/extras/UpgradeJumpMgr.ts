import { App } from '../../foundation/channels/App';
import { getLimitConfig } from '../../foundation/channels/remoteSwitches';
import { random } from '../../foundation/utils/random';
import { above } from '../above';

const BUILDINGS_BEFORE_FIRST_OFFER = 15;
const BUILDINGS_BETWEEN_OFFERS = 5;
const LAST_WAVE_WITH_OFFERS = 40;
/** In one game, where the operator says nothing else. */
const USUAL_OFFERS = 5;
const CHANCE = 0.2;
const CHANCE_WHEN_DEBUGGING = 0.5;

/** When the upgrade roulette may be offered: not early in a game, not late, and not twice in a row. */
export class UpgradeJumpMgr {
  private _buildCount!: number;
  private _singleLevel!: number;
  /** The count of buildings from which on an offer may come. */
  private nextOffer!: number;
  private offers!: number;

  static get inst(): UpgradeJumpMgr {
    return above.MapMgr.roulette;
  }

  constructor() {
    this.init();
  }

  init(): void {
    this._buildCount = 0;
    this._singleLevel = 0;
    this.nextOffer = BUILDINGS_BEFORE_FIRST_OFFER;
    this.offers = 0;
  }

  /** Somebody has placed a building, in this wave. */
  setBuildCount(wave: number): void {
    this._buildCount++;
    this._singleLevel = wave;
  }

  /** A yes counts as an offer that was made. */
  canShowJump(): boolean {
    if (this._buildCount < this.nextOffer || this._singleLevel > LAST_WAVE_WITH_OFFERS) return false;
    if (this.offers >= (Number(getLimitConfig().upgradejumplimit) || USUAL_OFFERS)) return false;
    if (random() >= (App.DEBUG ? CHANCE_WHEN_DEBUGGING : CHANCE)) return false;
    this.nextOffer = this._buildCount + BUILDINGS_BETWEEN_OFFERS;
    this.offers++;
    return true;
  }
}
