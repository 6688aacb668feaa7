import { KILL_COUNT, KILL_TIME } from '../../../src/foundation/define/Const';
import type { Events } from '../../../src/foundation/events/EventMgr';
import { GameEvent } from '../../../src/foundation/events/GameEvent';
import type { Building } from '../../../src/lockstep/actors/building/Building';
import { Monster } from '../../../src/lockstep/actors/monster/Monster';
import type { Role } from '../../../src/lockstep/actors/role/Role';
import { LogicRoomUtils } from '../../../src/lockstep/core/LogicRoom';
import type { LogicMgr } from '../../../src/lockstep/LogicMgr';
import { rowById, type SingleSkillRow } from '../../../src/lockstep/MatchTables';
import { LogicUtils } from '../../../src/lockstep/tools/LogicUtils';
import type { RandEx } from '../../../src/lockstep/tools/RandEx';
import type { OnlinePlayer } from '../../matches/Seat';
import { chooseBed, isToBeHad } from './beds';
import type { Haunting } from './Haunting';
import { FRAMES_PER_SECOND, Thumb } from './Thumb';

/** One way of playing. Each tap gives one order at most. */
export interface Script {
  readonly secondsBetweenTaps: number;
  /** He stands about for so long before he looks for a bed. */
  readonly secondsBeforeBed: number;
  /** Where he goes when he is the ghost. */
  readonly haunting: Haunting;
  /** Of the two that a big wave brings. */
  chooseCard(cards: readonly SingleSkillRow[]): SingleSkillRow | undefined;
  /** Also while he is up, and after his death. */
  tapAsSleeper(mine: Role): void;
  tapAsGhost(ghost: Monster): void;
}

/** The scene sends the joystick's velocity at most so often. */
const FRAMES_BETWEEN_LOOKS = 3;
const DELAY_FRAMES_IN_BED = 20;
const SOUL_FLIGHT_SECONDS = 3;

/** Somebody with a phone in his hand: he runs to a bed, and then does as his script says. He stands in for the scene too. */
export class Player implements OnlinePlayer {
  private readonly thumb: Thumb;
  private bed: Building | undefined;
  private cards: SingleSkillRow[] = [];
  /** In frames of the match, so that he waits while his core does. */
  private nextLook = 0;
  private nextTap: number;
  private nextButton = 0;
  /** What the red ghost has done to him. */
  private killCount = 0;
  private nextKillTime = 0;

  constructor(
    private readonly front: LogicMgr,
    private readonly actor: Role | Monster,
    private readonly script: Script,
    private readonly rand: RandEx,
  ) {
    this.thumb = new Thumb(front, actor);
    // Friends don't tap in step.
    this.nextTap = rand.randInt(1, Math.ceil(script.secondsBetweenTaps * FRAMES_PER_SECOND));
  }

  hear<Key extends keyof Events>(event: Key, ...args: Events[Key]): void {
    const { actor } = this;
    if (actor instanceof Monster) return;
    if (event === GameEvent.ROLE_INBED && args[0] === actor) this.front.DELAY_FRAME = DELAY_FRAMES_IN_BED;
    else if (event === GameEvent.SHOW_SINGLE_SKILL) this.cards = this.rowsOf(args[0] as readonly number[]);
    else if (event === GameEvent.SHUANGSH_NET) this.loseBuilding(actor);
  }

  tick(): void {
    const { frame } = this.actor.core;
    if (frame >= this.nextLook) this.look(frame);
    if (frame >= this.nextTap) this.tap(frame);
  }

  private look(frame: number): void {
    const { actor, script } = this;
    this.nextLook = frame + FRAMES_BETWEEN_LOOKS;
    if (actor.isKilled) return;
    if (actor instanceof Monster) this.thumb.lead(actor.core.countDownTime ? undefined : script.haunting.goalOf(actor));
    else if (!actor.isSleep && actor.core.playTime >= script.secondsBeforeBed) this.goToBed(actor);
  }

  private goToBed(mine: Role): void {
    const { core } = mine;
    const { front, thumb } = this;
    if (!this.bed || !isToBeHad(this.bed)) this.bed = chooseBed(mine, (bed) => thumb.stepsTo(bed.cell));
    const { bed } = this;
    const isBeside = bed && LogicUtils.isWithin(LogicUtils.cellOf(mine), bed.cell, 1) && thumb.stepsTo(bed.cell) <= 2;
    thumb.lead(isBeside ? undefined : bed?.cell);
    if (core.frame < this.nextButton) return;
    const door = core.doors.contactDoor(mine);
    if (isBeside) front.setRoleInBed(bed);
    else if (door?.closed) front.dealDoor(door, false);
    else return;
    this.nextButton = core.frame + FRAMES_PER_SECOND;
  }

  private tap(frame: number): void {
    const { actor, script } = this;
    this.nextTap = frame + script.secondsBetweenTaps * FRAMES_PER_SECOND;
    if (actor instanceof Monster) return script.tapAsGhost(actor);
    const card = actor.isKilled || !this.cards.length ? undefined : script.chooseCard(this.cards.splice(0));
    if (card) this.front.useSingleSkill(card.id);
    else script.tapAsSleeper(actor);
  }

  private rowsOf(cards: readonly number[]): SingleSkillRow[] {
    return cards.flatMap((id) => rowById(this.actor.core.tables.singleSkills, id) ?? []);
  }

  /** Every client has the red ghost take a building of its own player. The first is drawn twice as often. */
  private loseBuilding(mine: Role): void {
    const { core, isKilled } = mine;
    if (isKilled || core.playTime < this.nextKillTime || this.killCount > KILL_COUNT) return;
    this.killCount++;
    this.nextKillTime = core.playTime + KILL_TIME;
    const buildings = LogicRoomUtils.getRoleBuildings(mine).filter(({ isFixture }) => !isFixture);
    const victim = buildings[Math.max(0, this.rand.randInt(0, buildings.length) - 1)];
    if (victim) this.front.client.after(SOUL_FLIGHT_SECONDS, () => this.front.destroyBuilding(victim));
  }
}
