import { GroupType } from '../../foundation/define/LogicDefine';
import { Role } from '../../lockstep/actors/role/Role';
import type { GameCore } from '../../lockstep/GameCore';
import { blanketOf, DUEL_CAMPS, LAIR, type MemberColour } from '../../net/rooms/memberColours';

/** Whoever plays has the colour that his blanket had in the room. */
export function colourOf(core: GameCore, user: NonNullable<ReturnType<GameCore['getUser']>>): MemberColour {
  if (core.isSoleMode) return colourOfCamp(user.ghostKingGroup);
  return user instanceof Role ? blanketOf(user.index) : LAIR;
}

/** Of a duel. */
export function colourOfCamp(camp: GroupType | undefined): MemberColour {
  return camp === GroupType.BLUE ? DUEL_CAMPS.blue : DUEL_CAMPS.red;
}
