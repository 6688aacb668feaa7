import { UI } from '../../foundation/define/UIDefine';

export type Occasion = 'menu' | 'game';

type ScreenList = readonly UI[];

/** vivo: the screens with a small native ad at the bottom. */
// biome-ignore format: a list of names.
export const SMALL_NATIVE: ScreenList = [
  UI.UPGRADE_VIEW, UI.MATCH_KING_VIEW, UI.MATCH_VIEW, UI.BUILDING_VIEW, UI.UPGRADE_GHOST_VIEW, UI.SKIN_NAME,
  UI.BUILD_ACTION, UI.BATTLE_PASS, UI.BATTLE_PASS_TASK, UI.USE_SKILL, UI.DREAM_START, UI.UNLOCK_CELL,
  UI.UPGRADE_JUMP_VIEW, UI.GRADE_HELP, UI.PROP_BOX, UI.PROP_BOX_GET, UI.WRITEL_YRICS_VIEW, UI.HWGUIDE, UI.UNLOCK_SKIN,
  UI.DREAM_VIEW, UI.RESULT_ANI_VIEW, UI.ROGUE_SKILL,
];

/** vivo: the screens with an ad made from a template there. */
// biome-ignore format: a list of names.
export const TEMPLATE_AD: ScreenList = [
  UI.UNLOCK_MODE_VIEW, UI.SINGLE_SKILL, UI.SPECIALSKILL_SELECT_VIEW, UI.SKIN_VIEW, UI.SKIN_DEMO_VIEW, UI.FIX_DOOR,
  UI.GAMEBOX_VIEW, UI.SPECIALSKILL_VIEW, UI.MYSETERY_VIEW, UI.RESULTS_VIEW, UI.SETTING, UI.MORE_MODE, UI.AIRDROP,
  UI.LIMIT, UI.EGG_18_AGES_VIEW, UI.EGG_CRAZY_VIEW, UI.PAUSE_VIEW, UI.KEY_VIEW, UI.FREE_AD,
];

/** The one screen whose content may leave no room for an ad, and what decides that. */
export const NEEDS_ROOM: { readonly [screen in UI]?: string } = { [UI.UPGRADE_GHOST_VIEW]: 'ScrollView' };

/** vivo: the screens that bring a big native ad now and then, counted apart outside a game and in it. */
// biome-ignore format: a list of names.
export const INTERSTITIAL: Readonly<Record<Occasion, ScreenList>> = {
  menu: [
    UI.SETTING, UI.UNLOCK_MODE_VIEW, UI.SPECIALSKILL_VIEW, UI.SKIN_VIEW, UI.SKIN_DEMO_VIEW, UI.EGG_18_AGES_VIEW,
    UI.MYSETERY_VIEW, UI.LIMIT, UI.RESULTS_VIEW, UI.EGG_CRAZY_VIEW, UI.RESULT_ANI_VIEW, UI.GRADE, UI.BUILD_ACTION,
    UI.SKIN_NAME, UI.BATTLE_PASS, UI.BATTLE_PASS_TASK,
  ],
  game: [UI.UPGRADE_VIEW, UI.UPGRADE_GHOST_VIEW, UI.SINGLE_SKILL, UI.FIX_DOOR, UI.BUILDING_VIEW, UI.AIRDROP],
};
