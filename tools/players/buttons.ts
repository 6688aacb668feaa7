import { Sending } from '../../src/offline/actors/roles/GhostKing';
import type { Role } from '../../src/offline/actors/roles/Role';
import { EggModeMgr } from '../../src/offline/extras/EggModeMgr';
import { type Egg, laySuperEggs, openEgg } from '../../src/offline/orders/gifts';
import { attack, type BarSkill, barCooldown, barSkills, useBarSkill } from '../../src/offline/orders/skills';

export type Tap = () => void;

/** Whoever keeps the eggs that lie in the player's room. */
export interface Nest {
  readonly eggs: readonly Egg[];
  addEggs(eggs: readonly Egg[]): void;
}

/** What the mode holds ready for a tap and costs nothing: eggs, the free super egg, a king's attack. */
export function modeTaps(mine: Role, scene: Nest): Tap[] {
  const { map } = mine;
  if (map.isGhostKingMode) return mine.king.canRandomlyNewGhost() === Sending.POSSIBLE ? [() => attack(map)] : [];
  if (!map.isEggMode) return [];
  const eggs = scene.eggs.filter(({ cell }) => !map.getBuilding(cell.x, cell.y));
  const taps = eggs.map(
    (egg): Tap =>
      () =>
        openEgg(map, egg),
  );
  const hasSuperEgg = EggModeMgr.inst.isSuperEggFree && EggModeMgr.inst.getSuperEggCd() <= 0;
  return hasSuperEgg ? [...taps, () => laySuperEggs(map, (laid) => scene.addEggs(laid))] : taps;
}

/** The buttons of the insider's bar that are ready and need no video. */
export function freeButtons(mine: Role): { readonly skill: BarSkill; readonly tap: Tap }[] {
  return barSkills(mine.map).flatMap((skill, index) =>
    skill.video || barCooldown(mine, skill).remain > 0 ? [] : { skill, tap: () => useBarSkill(mine.map, index) },
  );
}
