import { Sending } from '../../src/offline/actors/roles/GhostKing';
import type { Role } from '../../src/offline/actors/roles/Role';
import { attack, type BarSkill, barCooldown, barSkills, useBarSkill } from '../../src/offline/orders/skills';

export type Tap = () => void;

/** Whoever keeps the eggs that lie in the player's room. */
export interface Nest {
  /** One for each egg that no building stands on, the oldest first. */
  eggTaps(): Tap[];
  tapSuperEgg(): void;
}

/** What the mode holds ready for a tap and costs nothing: eggs, the free super egg, a king's attack. */
export function modeTaps(mine: Role, scene: Nest): Tap[] {
  const { map } = mine;
  if (map.traits.hasKings) return mine.king.canRandomlyNewGhost() === Sending.POSSIBLE ? [() => attack(map)] : [];
  if (!map.traits.hasEggs) return [];
  const taps = scene.eggTaps();
  const hasSuperEgg = map.eggs.isSuperEggFree && map.eggs.getSuperEggCd() <= 0;
  return hasSuperEgg ? [...taps, () => scene.tapSuperEgg()] : taps;
}

/** The buttons of the insider's bar that are ready and need no video. */
export function freeButtons(mine: Role): { readonly skill: BarSkill; readonly tap: Tap }[] {
  return barSkills(mine.map).flatMap((skill, index) =>
    skill.video || barCooldown(mine, skill).remain > 0 ? [] : { skill, tap: () => useBarSkill(mine.map, index) },
  );
}
