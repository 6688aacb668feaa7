import type { PrefabNodes } from '../../../generated/PrefabNodes';
import type { TableRows } from '../../../generated/TableRows';
import { GameModeType, GHOST_START_TIME, PLAYER_COUNT, PLAYER_KING_COUNT } from '../../foundation/define/GameDefine';
import { Lg } from '../../foundation/define/Language';
import { Cfg } from '../../foundation/tables/Cfg';

/** The tables with the columns of this one. */
type TableLike<Name extends keyof TableRows> = {
  [Other in keyof TableRows]: TableRows[Other] extends TableRows[Name] ? Other : never;
}[keyof TableRows];

/** What sets one mode apart from another, for the rules and for the screen. */
export interface ModeTraits {
  /** Who the player is, and how he wins. `{0}` is the last wave. */
  readonly goal: readonly [who: string, how: string] | undefined;
  /** Its node in the main menu, and what the dialog calls it that unlocks it. */
  readonly button: { readonly node: PrefabNodes['game/MainView']; readonly title: string } | undefined;
  /** The ghosts' levels. */
  readonly ghosts: TableLike<typeof Cfg.Ghost> | undefined;
  readonly buildings: TableLike<typeof Cfg.Building>;
  readonly waves: TableLike<typeof Cfg.GhostProductSingle>;
  /** How the computer's sleepers build. */
  readonly roommates: TableLike<typeof Cfg.AI>;

  readonly playerCount: number;
  /** Seconds until the ghosts come. */
  readonly ghostStartTime: number;
  /** The player is the ghost, or may become it. */
  readonly playsGhost?: boolean;
  readonly canSwitchSide?: boolean;
  /** Waves that only ever come for the player, and that pay for each ghost. */
  readonly isSiege?: boolean;
  readonly hasWaves?: boolean;
  /** Elsewhere all come later: with the waves, or sent by the sleepers. */
  readonly startsWithGhosts: boolean;
  /** They don't only strike at a door, but rage. */
  readonly ghostsUseSkills: boolean;
  readonly canGetUp?: boolean;
  /** The player chooses one before the game, and has its button in bed. */
  readonly hasSpecialSkill: boolean;
  /** The column on the left begins with some that everybody has. */
  readonly hasPublicSkills?: boolean;
  /** One ghost may be looking for one sleeper. */
  readonly hasHiddenEnding: boolean;
  readonly hasCrates?: boolean;

  readonly isTutorial?: boolean;
  /** Another ghost comes every now and then, and who holds out escapes. */
  readonly hasEscape?: boolean;
  /** The first who die do. */
  readonly deadJoinGhosts?: boolean;
  /** Some ghosts are fond of the sleepers in some skins. */
  readonly hasDarlings?: boolean;
  /** The player steers the ghosts, inherits from the dead and has to be the last. */
  readonly isInsider?: boolean;
  readonly hasDances?: boolean;
  /** All that the player builds comes out of them. */
  readonly hasEggs?: boolean;
  /** Every sleeper is one, and sends ghosts to the others. */
  readonly hasKings?: boolean;
  /** Skins and their skills stay outside. */
  readonly isDream?: boolean;
  /** The only ghost has levels instead of waves, and the player a photo of each. */
  readonly hasPhotos?: boolean;

  readonly hasTaskPanel: boolean;
  /** Signs around the start lead to free beds. */
  readonly hasBedSigns: boolean;
  /** Toasts tell of single ghosts. Where these come in droves, or the screen has other things to say, they make no news. */
  readonly announcesGhosts: boolean;
  readonly countsGhosts: boolean;
}

/** What a mode has that doesn't say otherwise. */
type Usual = Omit<ModeTraits, 'goal' | 'button' | 'ghosts'>;

const PLAIN: Usual = {
  buildings: Cfg.Building,
  waves: Cfg.GhostProductSingle,
  roommates: Cfg.AI,
  playerCount: PLAYER_COUNT,
  ghostStartTime: GHOST_START_TIME,
  startsWithGhosts: true,
  ghostsUseSkills: true,
  hasSpecialSkill: true,
  hasHiddenEnding: true,
  hasTaskPanel: true,
  hasBedSigns: true,
  announcesGhosts: true,
  countsGhosts: true,
};

/** The player is the only sleeper. */
const ALONE: Usual = {
  ...PLAIN,
  playerCount: 1,
  startsWithGhosts: false,
  canGetUp: true,
  announcesGhosts: false,
};

const SIEGE: Usual = { ...ALONE, buildings: Cfg.BuildingSingle, isSiege: true, hasWaves: true };

const { MODE: TITLES } = Lg.UNLOCK_MODE;

/** A new mode is a new row. The compiler asks for what no mode can do without. */
const ROWS: { readonly [Mode in Exclude<GameModeType, GameModeType.NET>]: ModeTraits } = {
  [GameModeType.NORMAL]: {
    ...PLAIN,
    goal: ['熄灯了，快上床', '守住房门，造炮台打败噬眠者'],
    button: undefined,
    ghosts: Cfg.Ghost,
    countsGhosts: false,
  },
  [GameModeType.HARD]: {
    ...PLAIN,
    goal: ['熄灯了，快上床', '噬眠者越来越多，撑到逃脱就赢'],
    button: undefined,
    ghosts: Cfg.GhostHard,
    hasCrates: true,
    hasEscape: true,
  },
  [GameModeType.HUNTER]: {
    ...PLAIN,
    goal: Lg.GOAL.GHOST,
    button: { node: 'btnHunter', title: TITLES[GameModeType.HUNTER] },
    ghosts: Cfg.GhostHunter,
    playsGhost: true,
    hasHiddenEnding: false,
  },
  [GameModeType.SINGLE]: {
    ...SIEGE,
    goal: ['今晚只有你', '守住房门，闯过全部{0}关'],
    button: undefined,
    ghosts: Cfg.GhostSingle,
    hasPublicSkills: true,
    hasHiddenEnding: false,
    hasCrates: true,
  },
  [GameModeType.JOIN]: {
    ...PLAIN,
    goal: ['熄灯了，快上床', '守住房门，打败所有噬眠者'],
    button: { node: 'btnJoin', title: TITLES[GameModeType.JOIN] },
    ghosts: Cfg.GhostJoin,
    roommates: Cfg.JOIN_AI,
    canGetUp: true,
    deadJoinGhosts: true,
  },
  [GameModeType.DOUBLE]: {
    ...PLAIN,
    goal: ['熄灯了，快上床', '和室友一起守门，打败噬眠者'],
    button: { node: 'btnDouble', title: TITLES[GameModeType.DOUBLE] },
    ghosts: Cfg.GhostDouble,
    canSwitchSide: true,
    canGetUp: true,
    hasCrates: true,
    hasDarlings: true,
  },
  [GameModeType.INSIDER]: {
    ...PLAIN,
    goal: ['你是内诡', '等室友全部倒下，再打败噬眠者'],
    button: { node: 'btnInsider', title: TITLES[GameModeType.INSIDER] },
    ghosts: Cfg.GhostDouble,
    ghostsUseSkills: false,
    canGetUp: true,
    hasSpecialSkill: false,
    hasCrates: true,
    isInsider: true,
  },
  [GameModeType.DANCE]: {
    ...PLAIN,
    goal: ['今晚有舞会', '音乐一停就抢床，打败噬眠者'],
    button: { node: 'btnDance', title: TITLES[GameModeType.DANCE] },
    ghosts: Cfg.Ghost,
    hasDances: true,
    countsGhosts: false,
  },
  [GameModeType.EGG]: {
    ...SIEGE,
    goal: ['今晚全看欧气', '点开彩蛋，闯过全部{0}关'],
    button: { node: 'btnEgg', title: TITLES[GameModeType.EGG] },
    ghosts: Cfg.GhostEggSingle,
    waves: Cfg.GhostProductEggSingle,
    canGetUp: false,
    hasPublicSkills: true,
    hasCrates: true,
    hasEggs: true,
    hasTaskPanel: false,
  },
  [GameModeType.GHOST_KING]: {
    ...PLAIN,
    goal: ['你是诡王', '占一间房，派噬眠者攻破另外三家'],
    button: { node: 'btnGhostKing', title: TITLES[GameModeType.GHOST_KING] },
    ghosts: Cfg.GhostKing,
    buildings: Cfg.BuildingKing,
    roommates: Cfg.KING_AI,
    playerCount: PLAYER_KING_COUNT,
    ghostStartTime: 10,
    startsWithGhosts: false,
    ghostsUseSkills: false,
    hasSpecialSkill: false,
    hasHiddenEnding: false,
    hasKings: true,
    hasTaskPanel: false,
    hasBedSigns: false,
    announcesGhosts: false,
  },
  [GameModeType.GUIDE]: {
    ...SIEGE,
    // The card of its steps has the place.
    goal: undefined,
    button: undefined,
    ghosts: Cfg.GhostGuide,
    waves: Cfg.GhostProductGuide,
    hasSpecialSkill: false,
    isTutorial: true,
    hasTaskPanel: false,
    hasBedSigns: false,
  },
  [GameModeType.DREAM]: {
    ...ALONE,
    goal: ['你掉进了梦里', '闯过全部{0}关，一觉睡到天亮'],
    button: undefined,
    ghosts: Cfg.GhostDream,
    buildings: Cfg.BuildingDream,
    waves: Cfg.GhostProductDream,
    hasWaves: true,
    isDream: true,
  },
  [GameModeType.DREAM_TWO]: {
    ...ALONE,
    goal: ['它又来敲门了', '撑到第{0}关，别提前打倒它'],
    button: undefined,
    ghosts: Cfg.GhostDream2,
    buildings: Cfg.BuildingDream2,
    isDream: true,
    hasPhotos: true,
  },
};

export const MODE_BUTTONS = Object.entries(ROWS).flatMap(([mode, { button }]) =>
  button ? [{ mode: Number(mode) as GameModeType, node: button.node }] : [],
);

const NO_MODE: ModeTraits = { ...PLAIN, goal: undefined, button: undefined, ghosts: undefined };

/** Before a mode is chosen, and online, there is none. */
export function traitsOf(mode: number): ModeTraits {
  return (ROWS as Readonly<Record<number, ModeTraits>>)[mode] ?? NO_MODE;
}
