import { GameModeType, PLAYER_COUNT, PLAYER_KING_COUNT } from '../../foundation/define/GameDefine';

/** What sets one mode apart from another, for the rules and for the screen. */
export interface ModeTraits {
  readonly playerCount: number;
  /** Waves that only ever come for the player, and that pay for each ghost. */
  readonly isSiege: boolean;
  readonly hasWaves: boolean;
  /** Elsewhere all come later: with the waves, or sent by the sleepers. */
  readonly startsWithGhosts: boolean;
  /** They don't only strike at a door, but rage. */
  readonly ghostsUseSkills: boolean;
  readonly canGetUp: boolean;
  /** The player chooses one before the game, and has its button in bed. */
  readonly hasSpecialSkill: boolean;
  /** The column on the left begins with some that everybody has. */
  readonly hasPublicSkills: boolean;
  /** One ghost may be looking for one sleeper. */
  readonly hasHiddenEnding: boolean;

  /** A dialog tells what is different tonight. */
  readonly hasTips: boolean;
  readonly hasTaskPanel: boolean;
  /** Signs around the start lead to free beds. */
  readonly hasBedSigns: boolean;
  /** Toasts tell of single ghosts. Where these come in droves, or the screen has other things to say, they make no news. */
  readonly announcesGhosts: boolean;
  readonly countsGhosts: boolean;
  /** From his bed the player also sees where the ghosts come from: he has nobody else's door to watch. */
  readonly watchesGhostsCome: boolean;
}

const PLAIN: ModeTraits = {
  playerCount: PLAYER_COUNT,
  isSiege: false,
  hasWaves: false,
  startsWithGhosts: true,
  ghostsUseSkills: true,
  canGetUp: false,
  hasSpecialSkill: true,
  hasPublicSkills: false,
  hasHiddenEnding: true,
  hasTips: false,
  hasTaskPanel: true,
  hasBedSigns: true,
  announcesGhosts: true,
  countsGhosts: true,
  watchesGhostsCome: false,
};

/** The player is the only sleeper. */
const ALONE: ModeTraits = {
  ...PLAIN,
  playerCount: 1,
  startsWithGhosts: false,
  canGetUp: true,
  announcesGhosts: false,
  watchesGhostsCome: true,
};

const SIEGE: ModeTraits = { ...ALONE, isSiege: true, hasWaves: true };

const ROWS: { readonly [Mode in GameModeType]: ModeTraits } = {
  [GameModeType.NORMAL]: { ...PLAIN, countsGhosts: false },
  [GameModeType.HARD]: PLAIN,
  [GameModeType.HUNTER]: { ...PLAIN, hasHiddenEnding: false },
  [GameModeType.SINGLE]: { ...SIEGE, hasPublicSkills: true, hasHiddenEnding: false },
  [GameModeType.JOIN]: { ...PLAIN, canGetUp: true },
  [GameModeType.DOUBLE]: { ...PLAIN, canGetUp: true },
  [GameModeType.INSIDER]: { ...PLAIN, canGetUp: true, hasTips: true, hasSpecialSkill: false, ghostsUseSkills: false },
  [GameModeType.DANCE]: { ...PLAIN, countsGhosts: false },
  [GameModeType.EGG]: { ...SIEGE, canGetUp: false, hasTips: true, hasTaskPanel: false, hasPublicSkills: true },
  [GameModeType.GHOST_KING]: {
    ...PLAIN,
    playerCount: PLAYER_KING_COUNT,
    startsWithGhosts: false,
    ghostsUseSkills: false,
    hasSpecialSkill: false,
    hasHiddenEnding: false,
    hasTaskPanel: false,
    hasBedSigns: false,
    announcesGhosts: false,
  },
  [GameModeType.NET]: PLAIN,
  [GameModeType.GUIDE]: { ...SIEGE, hasSpecialSkill: false, hasTaskPanel: false, hasBedSigns: false },
  [GameModeType.DREAM]: { ...ALONE, hasWaves: true },
  /** It has levels instead of waves. */
  [GameModeType.DREAM_TWO]: ALONE,
};

/** Before a mode is chosen, it is the plain one. */
export function traitsOf(mode: number): ModeTraits {
  return ROWS[mode as GameModeType] ?? PLAIN;
}
