import type { Cell } from '../../src/foundation/grid/Cell';
import { Monster } from '../../src/lockstep/actors/monster/Monster';
import type { Role } from '../../src/lockstep/actors/role/Role';
import type { GameCore } from '../../src/lockstep/GameCore';
import { LogicMgr } from '../../src/lockstep/LogicMgr';
import { RandEx } from '../../src/lockstep/tools/RandEx';
import { NetMgr } from '../../src/net/NetMgr';
import { ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import { quickMatch } from '../../src/online_scene/quickMatch';
import { chooseBed } from '../players/online/beds';
import { Haunting, RASH } from '../players/online/Haunting';
import { Thumb } from '../players/online/Thumb';
import { between, byWeight, chance } from './dice';

export type MatchFigure = Role | Monster;

const LUCK = { none: 3, rich: 3, blessed: 3 };
const ROOM_IDS = [100_000, 999_999] as const;
const STEPS_A_SECOND = 60;
const FULL_PURSE = 20_000;

/** The debug panel also lets the menu count as online. A match that is over for good has no frames. */
export function isInMatch(): boolean {
  const { isNet, realityCore } = LogicMgr.inst;
  return isNet && realityCore !== undefined && realityCore.frame > 0;
}

/**
 * Begins a match without a room, which the monkey seldom fills. The computer plays all others. `frame` passes while its map
 * loads; false if the line has lost that.
 */
export async function beginMatch(name: string, frame: () => Promise<void>): Promise<boolean> {
  let hasBegun: boolean | undefined;
  const end = (begun: boolean) => (): void => {
    hasBegun = begun;
  };
  quickMatch(name, Math.floor(between(...ROOM_IDS))).then(end(true), end(false));
  while (hasBegun === undefined) await frame();
  return hasBegun;
}

/** Before every frame. In a match without a room nobody else says how many steps belong to a long one. */
export function keepTime(seconds: number): void {
  const { realityCore, isNet, isPlay } = LogicMgr.inst;
  const net = NetMgr.inst;
  net.isSingle &&= isNet;
  if (realityCore && net.isSingle && isPlay) realityCore.stream.offsetFrame = 2 * Math.round(seconds * STEPS_A_SECOND);
}

/** For the diary. */
export function matchName(): string {
  const { realityCore: core } = LogicMgr.inst;
  const room = core ? ROOM_TYPE[core.gameMode].toLowerCase() : 'no';
  return `online ${room}${core?.isMonsterState ? ' (ghost)' : ''}`;
}

/**
 * The monkey's part in one online match: it knows the way to a bed and to a sleeper. Its luck changes the match at its own
 * phone alone, as nobody compares it with the others' there.
 */
export class OnlineMatch {
  private readonly luck = byWeight(LUCK);
  private readonly haunting = new Haunting(RASH, new RandEx(Math.floor(between(1, 1e6))));

  constructor(readonly core: GameCore) {}

  /** Whom the finger leads, while he is up. */
  get figure(): MatchFigure | undefined {
    const { isPlay, isMonsterState, countDownTime, mine, mineMonster } = this.core;
    if (!isPlay) return undefined;
    if (isMonsterState) return mineMonster && !mineMonster.isAI && !countDownTime ? mineMonster : undefined;
    return mine && !mine.isSleep && !mine.isKilled ? mine : undefined;
  }

  /** Before every touch. */
  help(): void {
    const { core, luck } = this;
    if (!core.isPlay || luck === 'none') return;
    const { mine, mineMonster } = core;
    if (mine && mine.coin < FULL_PURSE / 2) mine.addCoin(FULL_PURSE);
    if (core.isMonsterState && mineMonster && chance(0.01)) mineMonster.addExp(FULL_PURSE);
    if (luck === 'blessed' && !core.countDownTime) this.strike();
  }

  /** Leads the figure by a finger, which `push` moves, whenever the result is called. */
  thumb(figure: MatchFigure, push: (x: number, y: number) => void): () => void {
    const { inst: front } = LogicMgr;
    const hand = { DELAY_FRAME: front.DELAY_FRAME, setRoleVelocity: push, setMonsterVelocity: push };
    const thumb = new Thumb(hand as unknown as LogicMgr, figure);
    return () => thumb.lead(this.goalOf(figure, thumb));
  }

  private goalOf(figure: MatchFigure, thumb: Thumb): Cell | undefined {
    if (figure instanceof Monster) return this.haunting.goalOf(figure);
    return chooseBed(figure, (bed) => thumb.stepsTo(bed.cell))?.cell;
  }

  private strike(): void {
    const { core } = this;
    const victims = core.isMonsterState ? core.roles : [...core.monsters];
    for (const victim of victims) if (!victim.isKilled && chance(0.03)) victim.subHP(victim.hp);
    if (chance(0.05)) core.waves.actionAddLevel(1);
  }
}
