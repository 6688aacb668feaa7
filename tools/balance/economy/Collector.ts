import { countGameStart, countOnlineSecond, resetDaily } from '../../../src/app/daily';
import { addProp } from '../../../src/app/purse';
import { randArray } from '../../../src/foundation/utils/picks';
import { skinTypeOf } from '../../../src/menus/modes/startRoad';
import { MODES } from '../../../src/offline/namedModes';
import { GradeMgr } from '../../../src/progression/grade/GradeMgr';
import { BattlePassMgr } from '../../../src/progression/pass/BattlePassMgr';
import { SkinMgr } from '../../../src/progression/skins/SkinMgr';
import { FreeADMgr } from '../../../src/progression/tickets/FreeADMgr';
import { BuildingMgr } from '../../../src/tables/BuildingMgr';
import { startAfresh } from '../../headless/headless';
import { Diary } from './Diary';
import { DAILY_MODES, type DailyMode, drawGame } from './drawnGames';
import {
  buyTicketSkin,
  claimTicket,
  type Errand,
  raisePet,
  raisePieceSkin,
  takeNormalGift,
  tryVipSkin,
  VIDEO_ERRANDS,
  vouchersForCoins,
} from './errands';

export const DAYS = 60;
/** One of the games is on the boss map. */
const A_DAY = { games: 5, minutes: 35 };
const OTHER_MODES = DAILY_MODES.filter((mode) => mode !== 'boss');

/** Besides those for keys, which bring nothing but games. */
export const VIDEOS_A_DAY = { plain: 0, keen: 10 };
export type CollectorName = keyof typeof VIDEOS_A_DAY;

/** The first sixty days of a new player. The tables must be loaded. */
export function liveThrough(name: CollectorName, seed: number | string): Diary {
  startAfresh(seed);
  for (const manager of [GradeMgr, FreeADMgr, BattlePassMgr]) manager.inst.init();
  const collector = new Collector(VIDEOS_A_DAY[name]);
  while (collector.diary.day < DAYS) collector.liveADay();
  return collector.diary;
}

/** Somebody who plays every day, takes whatever he may, and saves for nothing but the next thing. */
class Collector {
  readonly diary = new Diary();
  private videosLeft = 0;

  constructor(private readonly videosADay: number) {}

  liveADay(): void {
    if (++this.diary.day > 1) resetDaily();
    this.videosLeft = this.videosADay;
    this.play('boss');
    for (let game = 1; game < A_DAY.games; game++) this.play(randArray(OTHER_MODES) ?? 'double');
    for (let second = 0; second < A_DAY.minutes * 60; second++) countOnlineSecond();

    for (const errand of VIDEO_ERRANDS) this.repeat(() => this.watch(errand));
    for (const errand of [claimTicket, takeNormalGift, buyTicketSkin, raisePieceSkin, raisePet]) this.repeat(errand);
    this.repeat(() => this.buyVoucher());
    this.diary.notePrizes();
  }

  private play(mode: DailyMode): void {
    this.watch(() => tryVipSkin(skinTypeOf(MODES[mode].type)));
    countGameStart();
    const { coin, pieces } = drawGame(mode);
    if (pieces) SkinMgr.inst.addPieces(pieces.id, pieces.count * (this.watch(() => true) ? 2 : 1));
    GradeMgr.inst.addExp(coin);
    addProp({ coin, diamond: 0 });
    this.diary.gameCoins += coin;
    this.diary.countMoney();
  }

  /** He likes them all, and buys them in turn. */
  private buyVoucher(): boolean {
    const ids = vouchersForCoins();
    const isBought = BuildingMgr.inst.buyVoucher(ids[this.diary.vouchers % ids.length] ?? 0);
    if (isBought) this.diary.vouchers++;
    return isBought;
  }

  private watch(errand: Errand): boolean {
    if (!this.videosLeft || !errand()) return false;
    this.videosLeft--;
    return true;
  }

  private repeat(errand: Errand): void {
    while (errand()) this.diary.countMoney();
  }
}
