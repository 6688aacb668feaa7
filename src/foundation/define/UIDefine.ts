/** The screens for which something holds, each with what there is to say about it. */
export type ScreenSet<Entry extends object = object> = { readonly [screen in UI]?: Entry };

/** A set of screens about which there is nothing more to say. */
export function screens(...keys: readonly UI[]): ScreenSet {
  return Object.fromEntries(keys.map((key) => [key, {}]));
}

/** The key of every screen. Screens are opened and closed only by these. */
export enum UI {
  GM = 1,
  GAME,
  GAME_AD,
  MAIN_VIEW,
  MATCH_VIEW,
  MATCH_KING_VIEW,
  UPGRADE_VIEW,
  BUILDING_VIEW,
  RESULTS_VIEW,
  MYSETERY_VIEW,
  BOX_VIEW,
  PAUSE_VIEW,
  UPGRADE_GHOST_VIEW,
  SHARE_VIEW,
  PRIVACY_VIEW,
  PRIVACYCONTENT_VIEW,
  SKIN_VIEW,
  SPECIALSKILL_VIEW,
  UNLOCK_MODE_VIEW,
  SKIN_DEMO_VIEW,
  SPECIALSKILL_SELECT_VIEW,
  SINGLE_SKILL,
  WITCH_VIEW,
  FIX_DOOR,
  INSIDER_TIPS,
  GHOST_STORY,
  MORE_MODE,
  SKILL_INFO,
  SETTING,
  GAMEBOX_VIEW,
  DANCEVIPVIEW,
  LIMIT,
  AIRDROP,
  SELECT_MAP,
  HARD_SELECT,
  CREATE_ROOM,
  JOIN_ROOM,
  ROOM_VIEW,
  ROOM_MATCH_VIEW,
  CONNECT_ERROR,
  KEY_VIEW,
  FREE_AD,
  EGG_18_AGES_VIEW,
  EGG_CRAZY_VIEW,
  NET_GAME_DEV,
  SELECT_NET_MODE,
  SKIN_NAME,
  BUILD_ACTION,
  BATTLE_PASS_TASK,
  BATTLE_PASS,
  USE_SKILL,
  DREAM_START,
  UNLOCK_CELL,
  GRADE,
  GRADE_HELP,
  MAIN_NO_NET_VIEW,
  USER_AUTH_VIEW,
  CONTINUE_CLICK,
  DOUYIN_VOTE,
  NOTICE,
  SKIN_EGG,
  LOGIN,
  POLICY,
  UPGRADE_JUMP_VIEW,
  PROP_BOX,
  PROP_BOX_GET,
  GUIDE_GAME_TIPS,
  HWGUIDE,
  WRITEL_YRICS_VIEW,
  UNLOCK_SKIN,
  DREAM_VIEW,
  RESULT_ANI_VIEW,
  ROOM_SOLE_VIEW,
  ROGUE_SKILL,
  EXPAND,
  GET_PIECE,
  OLD_VERSION,
}

/** The places of an entry in the registry of screens. */
export enum UIKey {
  CLASS,
  TYPE,
  LAYER,
}

/** Screens that show their close button late, or the button that the entry names. */
export const DELAY_CLOSE: ScreenSet<{ readonly button?: string }> = screens(
  UI.MYSETERY_VIEW,
  UI.SKIN_DEMO_VIEW,
  UI.SKIN_VIEW,
  UI.SPECIALSKILL_VIEW,
  UI.UNLOCK_MODE_VIEW,
  UI.SKILL_INFO,
  UI.SETTING,
  UI.MORE_MODE,
  UI.LIMIT,
  UI.AIRDROP,
);

/** ByteDance: screens whose first button takes the height and the size of the second. */
export const FIT_BUTTONS: ScreenSet<{ readonly btn1: string; readonly btn2: string }> = {};

/** ByteDance: screens with a button that shows only there. */
export const SHOW_BUTTONS: ScreenSet<{ readonly btn1: string }> = {};

/** iOS, Kuaishou, GF: closing one of these may bring a full-screen ad when enough time has passed. */
export const SHOWFULLADUI = screens(UI.RESULTS_VIEW);

/** Closing one of these may bring a full-screen ad when enough time has passed and enough of them were closed. */
export const SHOWFULLADUI_NEW = screens(
  UI.MYSETERY_VIEW,
  UI.SKIN_VIEW,
  UI.SPECIALSKILL_VIEW,
  UI.BOX_VIEW,
  UI.MORE_MODE,
  UI.SETTING,
  UI.SKIN_DEMO_VIEW,
  UI.UNLOCK_MODE_VIEW,
  UI.RESULTS_VIEW,
  UI.LIMIT,
  UI.SKIN_NAME,
  UI.GRADE,
  UI.GRADE_HELP,
  UI.BATTLE_PASS,
  UI.BATTLE_PASS_TASK,
  UI.BUILD_ACTION,
);

/** Kuaishou: closing one of these counts, but never brings the ad itself. */
export const SHOWFULLADUI_NEW_1 = screens(UI.SKIN_DEMO_VIEW, UI.UNLOCK_MODE_VIEW);

/** OVX: opening one of these may bring a full-screen ad. */
export const OVX_BANNER = screens(UI.MATCH_VIEW, UI.MYSETERY_VIEW, UI.RESULTS_VIEW);
