import { type Cell, cellAt } from '../../../src/foundation/grid/Cell';
import type { Monster } from '../../../src/lockstep/actors/monster/Monster';
import type { Role } from '../../../src/lockstep/actors/role/Role';
import type { GameCore } from '../../../src/lockstep/GameCore';
import type { SingleSkillRow } from '../../../src/lockstep/MatchTables';
import type { Senders } from '../../../src/lockstep/Senders';
import type { RandEx } from '../../../src/lockstep/tools/RandEx';
import { ACTION } from '../../../src/net/protocol/MsgDefine';
import { type Action, NO_PAYLOAD } from '../../../src/net/protocol/messages';
import { CAREFUL, Haunting } from './Haunting';
import type { Script } from './Player';

/** One in so many: of the taps that become a flood or ask for the whole match again, and of the numbers that are no whole ones. */
const FLOOD = 300;
const REQUEST = 30;
const MALFORMED = 40;
const FLOOD_ACTIONS = 1000;
const ACTIONS_PER_TAP = 4;
const CODES = Object.values(ACTION).filter((code) => typeof code === 'number');
const NO_NUMBERS: readonly unknown[] = [Number.NaN, Number.POSITIVE_INFINITY, 0.5, 2 ** 40, undefined, null, '7', {}];

/**
 * Somebody who has altered his client to spoil the match. He lies down like the others, and then writes his actions
 * himself: things that no button offers, at places where he isn't, in other people's names, and far too many of them.
 */
export class Hostile implements Script {
  readonly secondsBetweenTaps = 1 / 16;
  readonly secondsBeforeBed = 0;
  readonly haunting: Haunting;

  constructor(
    private readonly front: Senders,
    private readonly rand: RandEx,
  ) {
    this.haunting = new Haunting(CAREFUL, rand);
  }

  chooseCard(cards: readonly SingleSkillRow[]): SingleSkillRow | undefined {
    return cards[0];
  }

  tapAsSleeper({ core, room }: Role): void {
    // Before he lies down, he could only hinder himself.
    if (core.playTime > 0) this.tap(core, this.oneIn(2) ? this.rand.randArray(room?.cells ?? []) : undefined);
  }

  tapAsGhost({ core }: Monster): void {
    this.tap(core);
  }

  /** Several things at once, all to `one` cell if there is one: it may be built on, sold and sold again in a single frame. */
  private tap(core: GameCore, one?: Cell): void {
    const { link } = this.front.client;
    if (this.oneIn(REQUEST)) link.frameSync(0);
    const count = this.oneIn(FLOOD) ? FLOOD_ACTIONS : ACTIONS_PER_TAP;
    for (let i = 0; i < count; i++) link.sendAction(this.oddAction(core, one ?? this.place(core)));
  }

  private oddAction(core: GameCore, { x, y }: Cell): Action {
    const { rand } = this;
    const action: Record<keyof Action, unknown> = {
      ...NO_PAYLOAD,
      msgIndex: rand.randInt(0, 5),
      frame: core.frame + this.pick([6, 6, 6, 20, -1000, 1_000_000]),
      action: this.pick(CODES),
      roleIndex: rand.randInt(0, 7),
      x,
      y,
      id: this.id(core),
      param1: rand.randInt(0, 1),
    };
    if (this.oneIn(MALFORMED)) action[this.pick(Object.keys(action) as (keyof Action)[])] = this.pick(NO_NUMBERS);
    return action as Action;
  }

  /** Wherever something stands, in any room, or nothing may stand. */
  private place({ config, board, buildings }: GameCore): Cell {
    const cells = board.rooms.flatMap((room) => room.cells);
    const anywhere = cellAt(this.rand.randInt(-1, config.width), this.rand.randInt(-1, config.height));
    return (
      this.pick([this.pick(config.homes), this.pick(cells), this.pick([...buildings])?.cell, anywhere]) ?? anywhere
    );
  }

  /** Of any table, the dearest buildings included; or an amount. */
  private id({ tables }: GameCore): number {
    const { buildings, singleSkills, specialSkills, publicSkills, potions, rogueSkills } = tables;
    const rows = this.pick([buildings, buildings, singleSkills, specialSkills, publicSkills, potions, rogueSkills]);
    return this.pick([this.rand.randArray<{ readonly id: number }>(rows)?.id ?? 0, 0, 1_000_000]);
  }

  private pick<T>(list: readonly T[]): T {
    return this.rand.randArray(list) as T;
  }

  private oneIn(count: number): boolean {
    return this.rand.randInt(1, count) === 1;
  }
}
