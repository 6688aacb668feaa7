/*
 * Gathers the orders open to him at this moment as closures, then lets one random draw run at most
 * one of them. Sleeper and ghost turns build separate lists, and both send through the same
 * `Senders`. Nothing is carried over between taps, so each list comes fresh from the state of the
 * match.
 */
import { AIRoleSkill, GhostSkillList } from '../../../src/foundation/define/GameDefine';
import type { Monster } from '../../../src/lockstep/actors/monster/Monster';
import type { Role } from '../../../src/lockstep/actors/role/Role';
import { CallResult } from '../../../src/lockstep/core/Camps';
import type { SingleSkillRow } from '../../../src/lockstep/MatchTables';
import type { Senders } from '../../../src/lockstep/Senders';
import type { RandEx } from '../../../src/lockstep/tools/RandEx';
import { Haunting, RASH } from './Haunting';
import type { Script } from './Player';
import { ghostPurchases, isAffordable, purchases } from './purchases';
import { frontDoors } from './sites';

type Tap = () => void;

/** Somebody in his first matches: now and then he taps on anything that he can afford. Time-outs choose for him. */
export class Beginner implements Script {
  readonly secondsBetweenTaps = 15;
  readonly secondsBeforeBed = 0;
  readonly haunting: Haunting;

  constructor(
    private readonly front: Senders,
    private readonly rand: RandEx,
  ) {
    // With RASH the turrets don't count: a ghost with 1000 life at most turns home below 300.
    this.haunting = new Haunting(RASH, rand);
  }

  chooseCard(cards: readonly SingleSkillRow[]): SingleSkillRow | undefined {
    return cards[0];
  }

  tapAsSleeper(mine: Role): void {
    // Taps also arrive while he is up and after his death, and are dropped here.
    if (!mine.isSleep || mine.isKilled) return;
    const { front } = this;
    const taps = purchases(mine)
      .filter((purchase) => isAffordable(mine, purchase))
      .map(
        (purchase): Tap =>
          () =>
            purchase.buy(front),
      );
    // One damaged front door is enough, but the repair joins the list only once its cooldown is
    // down to 0.
    const isDoorHurt = frontDoors(mine).some(({ hp, maxHP }) => hp < maxHP);
    if (isDoorHurt && !mine.skills.getSkillCD(AIRoleSkill.SKILL1)[0])
      taps.push(() => front.useSkill(AIRoleSkill.SKILL1));
    if (mine.npcSkillId) taps.push(() => front.useNPCSkill(mine.npcSkillId));
    if (mine.core.camps.hasCallGhost(mine, mine.callGhostLevel) === CallResult.OK)
      taps.push(() => front.addPvpMonster());
    // With three affordable purchases and a ready repair, the repair is one of four entries. If
    // the draw yields nothing, no order goes out.
    this.rand.randArray(taps)?.();
  }

  tapAsGhost(ghost: Monster): void {
    const { front } = this;
    const affordable = ghostPurchases(ghost).filter(({ price }) => price <= ghost.exp);
    const ready = GhostSkillList.filter((skill) => ghost.getUnlockSkill(skill) && !ghost.skills.hasSkillCD(skill));
    const taps = [
      ...affordable.map(
        (purchase): Tap =>
          () =>
            purchase.buy(front),
      ),
      ...ready.map(
        (skill): Tap =>
          () =>
            front.useMonsterSkill(skill),
      ),
    ];
    this.rand.randArray(taps)?.();
  }
}
