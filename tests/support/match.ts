import type { BUILD } from '../../src/foundation/define/GameDefine';
import { FRAME_INTERVAL, SECOUND } from '../../src/foundation/define/LogicDefine';
import type { Events } from '../../src/foundation/events/EventMgr';
import type { Cell } from '../../src/foundation/grid/Cell';
import type { Building } from '../../src/lockstep/actors/building/Building';
import type { Monster } from '../../src/lockstep/actors/monster/Monster';
import type { Role } from '../../src/lockstep/actors/role/Role';
import { GameCore } from '../../src/lockstep/GameCore';
import type { MatchTables } from '../../src/lockstep/MatchTables';
import type { OnlineMapFile } from '../../src/lockstep/OnlineMapFile';
import { LogicUtils } from '../../src/lockstep/tools/LogicUtils';
import { ACTION, ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import { type ActionPayload, NO_PAYLOAD, type User } from '../../src/net/protocol/messages';
import { type Cost, credit } from '../../src/tables/costs';
import { drawnMap, type Legend } from '../../tools/content/maps/drawnMap';
import { onlineMapFile, turnedOver } from '../../tools/content/maps/onlineMapFile';
import { Plan } from '../../tools/content/maps/Plan';
import { fieldsOf, firstDifference } from '../../tools/matches/digest';
import { idOf, matchTables } from './matchTables';

/** The tests' own, so that they hold however the countdown is tuned. */
const SECONDS_TO_FIRST_GHOST = 30;

export interface MatchSetting {
  readonly type?: ROOM_TYPE;
  /** One sleeper unless said. */
  readonly users?: readonly Partial<User>[];
  readonly tables?: Partial<MatchTables>;
  readonly legend?: Legend;
  readonly seed?: number;
  readonly filterAI?: boolean;
  readonly isDebug?: boolean;
}

/** A running online match on a drawn map (see `drawnMap`), seen by user 0. The drawing's last line is row 0. */
export function match(drawing: string, setting: MatchSetting = {}): TestMatch {
  return new TestMatch(drawing, setting);
}

export function usersOf(users: readonly Partial<User>[]): User[] {
  return users.map((user, index) => ({
    userid: 100 + index,
    openid: `open${index}`,
    nickName: `玩家${index}`,
    index,
    ...user,
  }));
}

/** A second core plays along as the last user's client, and after every call the two must be equal. */
export class TestMatch {
  readonly map: OnlineMapFile;
  readonly core: GameCore;
  private readonly cores: readonly [GameCore, GameCore];
  private readonly plan: Plan;
  private readonly signs: string;
  private readonly events: (readonly unknown[])[] = [];

  constructor(drawing: string, setting: MatchSetting) {
    const { type = ROOM_TYPE.NORAMLE, users = [{}], seed = 1, filterAI = true, isDebug = true } = setting;
    this.plan = new Plan(drawnMap(drawing, setting.legend));
    this.signs = drawing.replace(/\s/g, '');
    this.map = onlineMapFile(this.plan);
    const setup = { seed, map: this.map, tables: matchTables(setting.tables), filterAI, isDebug };
    this.core = new GameCore(setup, { fire: (...event) => this.events.push(event) });
    this.cores = [this.core, new GameCore(setup)];
    for (const core of this.cores) {
      Object.assign(core, { ghostStartTime: SECONDS_TO_FIRST_GHOST });
      core.initModeData(type);
      core.initUsers(usersOf(users), core === this.core ? 0 : users.length - 1);
      core.stream.serverFrame = Number.POSITIVE_INFINITY;
      core.isPlay = true;
    }
  }

  /** Of the cells with this sign, read like the lines of a page. */
  cell(sign: string, nth = 0): Cell {
    const cell = this.plan.cells.filter((_, i) => this.signs[i] === sign)[nth];
    return turnedOver(this.plan, present(cell, `cell "${sign}"`));
  }

  at(sign: string, nth = 0): Building {
    const { x, y } = this.cell(sign, nth);
    return present(this.core.getBuilding(x, y), `building on "${sign}"`);
  }

  role(index = 0): Role {
    return present(this.core.roles[index], `sleeper ${index}`);
  }

  ghost(index = 0): Monster {
    return present(this.core.monsters.get(index), `ghost ${index}`);
  }

  /** What each firing of an event carried, since the start or since `forget`. */
  heard<Key extends keyof Events>(event: Key): Events[Key][] {
    return this.events.filter(([key]) => key === event).map(([, ...args]) => args as Events[Key]);
  }

  /** Of these events, those that were fired, in their order. */
  order(...events: (keyof Events)[]): unknown[] {
    return this.events.map(([key]) => key).filter((key) => events.includes(key as keyof Events));
  }

  forget(): this {
    this.events.length = 0;
    return this;
  }

  /** For the next step. */
  send(action: ACTION, payload: Partial<ActionPayload> = {}, roleIndex = 0): this {
    for (const { stream, frame } of this.cores) {
      stream.file([{ ...NO_PAYLOAD, ...payload, msgIndex: stream.curaction, frame, action, roleIndex }]);
    }
    return this;
  }

  /** Sends it and takes the step. */
  act(action: ACTION, payload?: Partial<ActionPayload>, user?: number): this {
    return this.send(action, payload, user).steps(1);
  }

  /** Puts somebody on a cell, from where he can reach what is there. */
  stand(cell: Cell, user = 0): this {
    return this.arrange((core) => core.getRole(user)?.moveTo(LogicUtils.pointOf(cell)));
  }

  sleep(sign = 'b', user = 0, nth = 0): this {
    const bed = this.cell(sign, nth);
    if (!this.core.getRole(user)?.isSleep) this.stand(bed, user);
    return this.act(ACTION.SLEEP, bed, user);
  }

  /** Gives the sleeper what it costs, too. */
  build(group: BUILD, cell: Cell, user = 0): this {
    const id = idOf(group);
    return this.lend(this.core.buildingTable.getBuildingByID(id)?.costs, user).act(ACTION.BUILD, { ...cell, id }, user);
  }

  /** Puts so much into a purse. */
  lend(costs: readonly Cost[] = [], user = 0): this {
    return this.arrange((core) => {
      const role = core.getRole(user);
      if (role) credit(role, costs);
    });
  }

  /** Changes both cores alike, where no action would do it. */
  arrange(change: (core: GameCore) => void): this {
    for (const core of this.cores) change(core);
    return this;
  }

  seconds(seconds: number): this {
    return this.steps((seconds * SECOUND) / FRAME_INTERVAL);
  }

  steps(count: number): this {
    for (const core of this.cores) for (let step = 0; step < count; step++) core.update(FRAME_INTERVAL);
    const difference = firstDifference(fieldsOf(this.cores[0]), fieldsOf(this.cores[1]));
    if (difference) throw new Error(`the cores have parted by frame ${this.core.frame}: ${difference}`);
    return this;
  }
}

function present<T>(thing: T | undefined, name: string): T {
  if (thing === undefined) throw new Error(`there is no ${name}`);
  return thing;
}
