import { AIRoleSkill, GhostSkill, NPCSkill, SingleSkill } from '../../../src/foundation/define/GameDefine';
import { BuildingBuff, LogicGhostSubState } from '../../../src/foundation/define/LogicDefine';
import type { Building } from '../../../src/lockstep/actors/building/Building';
import type { Monster } from '../../../src/lockstep/actors/monster/Monster';
import type { Role } from '../../../src/lockstep/actors/role/Role';
import { CallResult } from '../../../src/lockstep/core/Camps';
import type { GameCore } from '../../../src/lockstep/GameCore';
import { rowById, type SingleSkillRow } from '../../../src/lockstep/MatchTables';
import type { Senders } from '../../../src/lockstep/Senders';
import type { RandEx } from '../../../src/lockstep/tools/RandEx';
import { branchOf, Plan, type Shares, worthOf } from '../Plan';
import { CAREFUL, Haunting } from './Haunting';
import type { Script } from './Player';
import { BRANCHES, ghostPurchases, householdOf, type Purchase, upgradeOf } from './purchases';
import { frontDoors } from './sites';
import { readySkinSkill } from './skinSkills';
import { PATIENCE_FRAMES } from './Thumb';

const USUAL_SHARES: Shares = { income: 0.45, door: 0.25, weapons: 0.3 };
/** No two matches are played alike: each share is up to so many times larger or smaller. */
const WHIM = 1.5;
/** In the last so many waves, more income no longer earns what it costs. */
const WAVES_TO_PAY_BACK = 15;

/** Shares of the door's life: from the first he mends it, from the second he buys the next one, then he drinks. */
const MEND_BELOW = 0.6;
const RENEW_BELOW = 0.35;
const DRINK_BELOW = 0.25;

/** The best first. */
const CARDS = [
  SingleSkill.UPGRADE,
  SingleSkill.TOWER_UP,
  SingleSkill.FIX_DOOR,
  SingleSkill.STOP_GHOST,
  SingleSkill.COIN_UP,
  SingleSkill.SLOW_GHOST,
  SingleSkill.ENERGY_UP,
];

/** A player who knows the game: he looks after his door, uses his buttons when they help, and buys by a plan. */
export class Steady implements Script {
  readonly secondsBetweenTaps = 1;
  readonly secondsBeforeBed = 0;
  readonly haunting: Haunting;
  private readonly shares: Shares;
  private readonly spent = { income: 0, door: 0, weapons: 0 };
  /** The door that has nearly fallen, at the level that it had then. He saves for the next. */
  private scare: { readonly door: Building; readonly level: number } | undefined;
  /** His last order that mustn't be given twice. He gives no other such order until it shows, or seems lost. */
  private awaited: { readonly isDone: () => boolean; readonly until: number } | undefined;

  constructor(
    private readonly front: Senders,
    private readonly rand: RandEx,
    private readonly watchesVideos: boolean,
  ) {
    this.haunting = new Haunting(CAREFUL, rand);
    const whim = (share: number): number => share * WHIM ** rand.getSignedFloat();
    const { income, door, weapons } = USUAL_SHARES;
    this.shares = { income: whim(income), door: whim(door), weapons: whim(weapons) };
  }

  chooseCard(cards: readonly SingleSkillRow[]): SingleSkillRow | undefined {
    return cards.toSorted((a, b) => CARDS.indexOf(a.groupid) - CARDS.indexOf(b.groupid))[0];
  }

  tapAsSleeper(mine: Role): void {
    if (!mine.isSleep || mine.isKilled || this.isWaiting(mine.core)) return;
    if (this.tendDoor(mine) || this.pickRogueSkill(mine) || this.callGhost(mine)) return;
    this.buy(mine, new Plan(householdOf(mine)).next(this.sharesNow(mine), this.spent));
  }

  tapAsGhost(ghost: Monster): void {
    if (ghost.isKilled || this.isWaiting(ghost.core)) return;
    const isStriking = ghost._subState === LogicGhostSubState.ATTACK;
    const whenStriking = isStriking ? [GhostSkill.SKILL1, GhostSkill.SKILL2] : [];
    const helpful = this.haunting.isFleeing && !ghost.isAtHome ? [GhostSkill.SKILL3] : whenStriking;
    const skill = helpful.find((each) => ghost.getUnlockSkill(each) && !ghost.skills.hasSkillCD(each));
    if (skill) return this.front.useMonsterSkill(skill);
    if (isStriking && this.useSkinSkill(ghost)) return;
    const [cheapest] = ghostPurchases(ghost).sort((a, b) => a.price - b.price);
    if (!cheapest || cheapest.price > ghost.exp) return;
    cheapest.buy(this.front);
    this.await(ghost.core, cheapest.isDone);
  }

  private tendDoor(mine: Role): boolean {
    const [door] = frontDoors(mine).sort((a, b) => lifeOf(a) - lifeOf(b));
    if (!door || lifeOf(door) >= MEND_BELOW) return false;
    if (lifeOf(door) < RENEW_BELOW) {
      this.scare = { door, level: door.level };
      if (door.canUpgrade(mine)) return this.buy(mine, upgradeOf(door));
    }
    return this.drink(mine, door) || this.mend(mine, door) || this.useSkinSkill(mine);
  }

  /** He takes the green potion that the witch leaves to whoever doesn't choose. */
  private drink(mine: Role, door: Building): boolean {
    const isInDanger = lifeOf(door) < DRINK_BELOW && !door.isBuffActive(BuildingBuff.invincible);
    if (!isInDanger || mine.npcSkillId !== NPCSkill.GREEN_POTION) return false;
    this.front.useNPCSkill(NPCSkill.GREEN_POTION);
    return true;
  }

  /** Two repairs at once mend no more than one, so friends take turns. */
  private mend(mine: Role, door: Building): boolean {
    const isResting = (): boolean => mine.skills.getSkillCD(AIRoleSkill.SKILL1)[0] > 0;
    if (isResting() || door.isBuffActive(BuildingBuff.servicing)) return false;
    this.front.useSkill(AIRoleSkill.SKILL1);
    return this.await(mine.core, isResting);
  }

  private useSkinSkill(actor: Role | Monster): boolean {
    const id = readySkinSkill(actor);
    if (!id) return false;
    this.front.useSkillPublic(id);
    return this.await(actor.core, () => !readySkinSkill(actor));
  }

  /** Any that he may have, so that the figures tell what each is worth. */
  private pickRogueSkill(mine: Role): boolean {
    const { core, tempPvpSkills } = mine;
    const id = this.rand.randArray(
      tempPvpSkills.filter((each) => this.watchesVideos || rowById(core.tables.rogueSkills, each)?.type === 0),
    );
    if (!id) return false;
    this.front.usePvpSkill(id);
    return this.await(core, () => !mine.tempPvpSkills.length);
  }

  private callGhost(mine: Role): boolean {
    const { core, callGhostLevel } = mine;
    if (core.camps.hasCallGhost(mine, callGhostLevel) !== CallResult.OK) return false;
    this.front.addPvpMonster();
    return this.await(core, () => mine.callGhostLevel > callGhostLevel);
  }

  private buy({ core }: Role, purchase: Purchase | undefined): boolean {
    if (!purchase) return false;
    this.spent[branchOf(purchase.row, BRANCHES)] += worthOf(purchase.costs);
    purchase.buy(this.front);
    return this.await(core, purchase.isDone);
  }

  private sharesNow({ core }: Role): Shares {
    const shares = { ...this.shares };
    if (this.scare && this.scare.door.level === this.scare.level) shares.door = Number.MAX_VALUE;
    if (core.countDownTime > 0) shares.weapons = 0;
    if (core.getWave > core.monsterConfigs.length - WAVES_TO_PAY_BACK) shares.income = 0;
    return shares;
  }

  private await({ frame }: GameCore, isDone: () => boolean): true {
    this.awaited = { isDone, until: frame + PATIENCE_FRAMES };
    return true;
  }

  private isWaiting({ frame }: GameCore): boolean {
    if (this.awaited && (frame >= this.awaited.until || this.awaited.isDone())) this.awaited = undefined;
    return this.awaited !== undefined;
  }
}

function lifeOf(door: Building): number {
  return door.hp / door.maxHP;
}
