import { App } from '../../foundation/channels/App';
import { getLimitConfig } from '../../foundation/channels/remoteSwitches';
import { Singleton } from '../../foundation/Singleton';
import { Value } from '../../foundation/save/DataDefine';
import { DataMgr } from '../../foundation/save/DataMgr';
import { Cfg } from '../../foundation/tables/Cfg';
import { ConfigMgr } from '../../foundation/tables/ConfigMgr';

const HOUR_MS = 3_600_000;
const HOURS = 24;
const DAYS = 20;

/** For each row of "false_voting": the votes at the start, and how many come in each hour of each day. */
// biome-ignore format: a candidate to a line
const voteNumArr = [
  { start: 925, steps: [56, 145, 349, 852, 2124, 5197, 12773, 32165, 82491, 200711, 508864, 1273124, 3098548, 7767557, 19073984, 46949725, 115794465, 288992601, 748933784, 1829271608] },
  { start: 2199, steps: [138, 342, 856, 2131, 5296, 12742, 31386, 78493, 195182, 473765, 1210135, 3037569, 7310969, 18431095, 46027802, 113690131, 277279418, 694902986, 1694981806, 4342250920] },
  { start: 542, steps: [34, 85, 208, 508, 1286, 3158, 7930, 19728, 48243, 118285, 293441, 718571, 1742695, 4291449, 10815268, 25847290, 63216696, 160061043, 391080908, 985085508] },
  { start: 488, steps: [33, 76, 190, 466, 1140, 2892, 6906, 17081, 41615, 104850, 246599, 582301, 1393804, 3399498, 8023874, 19401382, 47427191, 109703651, 261100661, 647970820] },
  { start: 1753, steps: [108, 274, 684, 1680, 4181, 10309, 25885, 63258, 161430, 409862, 1037916, 2592658, 6573569, 15785273, 39382196, 101097928, 251997959, 617665286, 1572494604, 3786200634] },
  { start: 702, steps: [44, 111, 273, 674, 1690, 4151, 10401, 26686, 65466, 160222, 396309, 987327, 2532479, 6266080, 15607173, 38614846, 100648760, 248328923, 615792063, 1578000349] },
];

/** The streamers' vote. Its counts are made up and follow the clock; the player's votes stay in the save record. */
export class DouyinVoteMgr extends Singleton {
  declare static readonly inst: DouyinVoteMgr;

  /** Whole hours since the vote began. Few channels have one. */
  curPhase(): number {
    const start = App.menus.hasStreamersVote && Number(getLimitConfig().fakevote);
    return start ? Math.max(0, Math.floor((Date.now() - start) / HOUR_MS)) : 0;
  }

  getExtraPhaseVal(): number {
    return 0;
  }

  /** After the last day the count stays. */
  getReaderVoteNum(candidate: number, phase: number): number {
    const { start = 0, steps = [] } = voteNumArr[candidate] ?? {};
    const hoursOf = (day: number): number => Math.max(0, Math.min(HOURS, phase - day * HOURS));
    return steps.reduce((votes, step, day) => votes + step * hoursOf(day), start);
  }

  canVote(candidate: number): boolean {
    return !DataMgr.inst.getValue(Value.FAKE_VOTE, candidate);
  }

  tryVote(candidate: number): boolean {
    if (!this.canVote(candidate)) return false;
    DataMgr.inst.setValue(Value.FAKE_VOTE, candidate, 1);
    return true;
  }

  /** No result is ever announced. */
  showResult(): boolean {
    return false;
  }

  /** Every candidate can be voted for once a day. */
  resetDaily(): void {
    DataMgr.inst.setValue(Value.FAKE_VOTE, {});
  }

  /** For a developer who changes the candidates: prints new lines for `voteNumArr`. */
  calcAllVoteNum(): void {
    const table = (ConfigMgr.inst.getCfg(Cfg.FakeVote) ?? []).map(({ num, coefficient }, row) => {
      const start = Math.ceil(between(...rangeOf(num)));
      let votes = start;
      const steps = Array.from({ length: DAYS }, () => {
        const [share = 0] = this.calc(row, ...rangeOf(coefficient));
        const step = Math.ceil(votes * share);
        votes += step * HOURS;
        return step;
      });
      return { start, steps };
    });
    console.log(JSON.stringify(table));
  }

  /** Draws a day's growth, and shares it out evenly among its hours. */
  calc(row: number, low: number, high: number): number[] {
    const rate = between(low, high);
    console.log(row, rate, low, high);
    return Array(HOURS).fill(rate / HOURS);
  }
}

function rangeOf(cell: string): [low: number, high: number] {
  const [low = 0, high = low] = cell.split('_').map(Number);
  return [low, high];
}

const between = (low: number, high: number): number => low + Math.random() * (high - low);
