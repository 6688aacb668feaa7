import type { Cell } from '../../src/foundation/grid/Cell';
import { Monster } from '../../src/lockstep/actors/monster/Monster';
import type { Role } from '../../src/lockstep/actors/role/Role';
import { LogicMgr } from '../../src/lockstep/LogicMgr';
import { RandEx } from '../../src/lockstep/tools/RandEx';
import { ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import { quickMatch } from '../../src/online_scene/quickMatch';
import { chooseBed } from '../players/online/beds';
import { Haunting, RASH } from '../players/online/Haunting';
import { Thumb } from '../players/online/Thumb';
import { between, byWeight, chance } from './dice';

const MATCHES = { coop: 1, boss: 1, duel: 1, sleeper: 1, ghost: 1 };
const ROOMS = [100_000, 999_999] as const;
const LUCK = { none: 3, rich: 3, blessed: 3 };
const COINS = 20_000;
const STEPS_A_SECOND = 60;
/** A line that has stood still for a minute brings them at once. */
const LATE_STEPS = 60 * STEPS_A_SECOND;
const SHARE_OF_STALLS = 0.003;

export type MatchFigure = Role | Monster;

const front = LogicMgr.inst;

/** The monkey's part in an online match without a server. The computer plays all others. */
export class OnlineMatch {
  private readonly luck = byWeight(LUCK);
  private readonly haunting = new Haunting(RASH, new RandEx(Math.floor(between(...ROOMS))));

  constructor(private readonly core = front.realityCore) {}

  static get isOn(): boolean {
    return front.isNet;
  }

  /** `frame` passes while its map loads. Gives its name, if the line has brought the map. */
  static async begin(frame: () => Promise<void>): Promise<string | undefined> {
    const name = byWeight(MATCHES);
    let hasBegun: boolean | undefined;
    quickMatch(name, Math.floor(between(...ROOMS))).then(
      () => (hasBegun = true),
      () => (hasBegun = false),
    );
    while (hasBegun === undefined) await frame();
    return hasBegun ? name : undefined;
  }

  static get name(): string {
    const { realityCore: core } = front;
    const room = core ? ROOM_TYPE[core.gameMode].toLowerCase() : 'no';
    return `online ${room}${core?.isMonsterState ? ' (ghost)' : ''}`;
  }

  /** As the room server would say it: a match steps by the clock, however long the frames of this phone are. */
  static keepTime(seconds: number): void {
    const stream = front.realityCore?.stream;
    if (!stream || !front.isPlay) return;
    const steps = Math.round(seconds * STEPS_A_SECOND);
    if (stream.offsetFrame <= 1) stream.offsetFrame = 2 * steps;
    else stream.offsetFrame += steps;
  }

  /** Whom the finger leads, while he is up. */
  get figure(): MatchFigure | undefined {
    const { core } = this;
    if (!core?.isPlay) return undefined;
    const { mine, mineMonster } = core;
    if (core.isMonsterState) return mineMonster && !mineMonster.isAI && !core.countDownTime ? mineMonster : undefined;
    return mine && !mine.isSleep && !mine.isKilled ? mine : undefined;
  }

  /** Before every touch. */
  help(): void {
    const { core, luck } = this;
    if (!core?.isPlay) return;
    if (chance(SHARE_OF_STALLS)) core.stream.offsetFrame += LATE_STEPS;
    if (luck === 'none') return;
    if ((core.mine?.coin ?? COINS) < COINS / 2 || chance(0.01)) front.addCoin(COINS);
    if (luck === 'blessed' && !core.countDownTime) this.strike();
  }

  /** Leads the figure by a finger that `push` moves. Ends where it wants to go. */
  thumb(figure: MatchFigure, push: (x: number, y: number) => void): () => void {
    const hand = {
      get DELAY_FRAME() {
        return front.DELAY_FRAME;
      },
      setRoleVelocity: push,
      setMonsterVelocity: push,
    } as unknown as LogicMgr;
    const thumb = new Thumb(hand, figure);
    return () => thumb.lead(this.goalOf(figure, thumb));
  }

  private goalOf(figure: MatchFigure, thumb: Thumb): Cell | undefined {
    if (figure instanceof Monster) return this.haunting.goalOf(figure);
    return chooseBed(figure, (bed) => thumb.stepsTo(bed.cell))?.cell;
  }

  private strike(): void {
    const { core } = this;
    if (!core) return;
    if (core.isMonsterState) {
      for (const role of core.roles) if (chance(0.01)) role.subHP(role.hp);
    } else for (const ghost of [...core.monsters]) if (chance(0.05)) ghost.subHP(ghost.hp);
    if (chance(0.05)) front.addLevel(1);
  }
}
