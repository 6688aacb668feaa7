import { GHOST_SKIN_COUNT } from '../../foundation/define/GameDefine';
import { randInt } from '../../foundation/utils/picks';
import { random } from '../../foundation/utils/random';
import type { SkinConfig } from './SkinConfig';

/** The sleeper and the ghost who meet in the hidden ending: the postgirl and her lost letter. */
export const ENDING_ROLE_INDEX = 8;
export const ENDING_GHOST_INDEX = 12;

/** Computer roommates wear the first fifteen skins: those after them bring a skill. */
const ROOMMATE_SKIN_COUNT = 15;
/** Ghosts that are called up wear the skins from 1 to the last, and one of them more often than the others. */
const LAST_CALLED_GHOST = 13;
const USUAL_CALLED_GHOST = 10;

/** The sleeper of the hidden ending is left to the user. */
export function pickRoommateIndex(): number {
  const drawn = randInt(0, ROOMMATE_SKIN_COUNT - 2);
  return drawn < ENDING_ROLE_INDEX ? drawn : drawn + 1;
}

export function pickCalledGhostNumber(): number {
  const drawn = randInt(0, GHOST_SKIN_COUNT - 1);
  return drawn >= 1 && drawn <= LAST_CALLED_GHOST ? drawn : USUAL_CALLED_GHOST;
}

/** VIP skins come first, the lowest id until it is owned, so that its trials add up. Among the others chance decides. */
export function pickTrial(unowned: readonly SkinConfig[]): SkinConfig | undefined {
  let offer: SkinConfig | undefined;
  for (const skin of unowned) {
    if (!offer || takesOver(skin, offer)) offer = skin;
  }
  return offer;
}

function takesOver(skin: SkinConfig, offer: SkinConfig): boolean {
  if (skin.vip) return !offer.vip || skin.id < offer.id;
  if (offer.vip) return false;
  const evenWins = random() > 0.5;
  const oddWins = random() <= 0.5;
  return skin.id % 2 === 0 ? evenWins : oddWins;
}
