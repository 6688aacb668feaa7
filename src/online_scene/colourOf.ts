import { Role } from '../lockstep/actors/role/Role';
import type { GameCore } from '../lockstep/GameCore';
import { blanketOf, LAIR, type MemberColour } from '../net/rooms/memberColours';

/** As the bars over their ghosts have it. */
export const CAMPS = {
  own: { cloth: 0x57cf6c, words: 0xa8f2b2 },
  other: { cloth: 0xff5a6a, words: 0xffb0b8 },
} as const satisfies Record<string, MemberColour>;

/** Whoever plays has the colour that his blanket had in the room, or in a duel his camp's. */
export function colourOf(core: GameCore, user: NonNullable<ReturnType<GameCore['getUser']>>): MemberColour {
  if (core.isSoleMode) return user.ghostKingGroup === core.mine?.ghostKingGroup ? CAMPS.own : CAMPS.other;
  return user instanceof Role ? blanketOf(user.index) : LAIR;
}
