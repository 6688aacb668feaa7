import { UI } from '../../foundation/define/UIDefine';

/** Xiaomi: the screens with a native ad at the bottom, and what decides whether there is room for it. */
export const NATIVE_BANNER: { readonly [screen in UI]?: string } = {
  [UI.SKIN_DEMO_VIEW]: 'btnAd',
  [UI.UNLOCK_MODE_VIEW]: 'btnAd',
  [UI.SPECIALSKILL_SELECT_VIEW]: 'dlgbg',
  [UI.SPECIALSKILL_VIEW]: 'dlgbg',
  [UI.GHOST_STORY]: 'dlgbg',
  [UI.FREE_AD]: 'dlgbg',
  [UI.MYSETERY_VIEW]: 'dlgbg',
  [UI.SKILL_INFO]: 'dlgbg',
  [UI.EGG_18_AGES_VIEW]: 'btnClose',
  [UI.EGG_CRAZY_VIEW]: 'btnClose',
  [UI.NET_GAME_DEV]: 'btnClose',
  [UI.HWGUIDE]: 'btnClose',
  [UI.UNLOCK_SKIN]: 'btnClose',
  [UI.DREAM_START]: 'btnClose',
  [UI.USE_SKILL]: 'btnClose',
  [UI.SKIN_VIEW]: 'bottom',
  [UI.MORE_MODE]: 'bottom',
  [UI.WRITEL_YRICS_VIEW]: 'btnOk',
  [UI.DREAM_VIEW]: 'ScrollView',
  [UI.BATTLE_PASS]: 'list',
  [UI.SELECT_MAP]: 'ScrollView',
  [UI.CREATE_ROOM]: 'btnJoin',
  [UI.JOIN_ROOM]: 'btnJoin',
  [UI.ROOM_VIEW]: 'btnJoin',
  [UI.LIMIT]: 'btnVideo',
  [UI.KEY_VIEW]: 'btnVideo',
  [UI.INSIDER_TIPS]: 'btnGo',
  [UI.SETTING]: 'btnEffect',
  [UI.CONNECT_ERROR]: 'btnMain',
  [UI.DANCEVIPVIEW]: 'btnSkill2',
  [UI.HARD_SELECT]: 'labTips',
  [UI.UPGRADE_JUMP_VIEW]: 'btnNo',
  [UI.RESULT_ANI_VIEW]: 'btnEnd',
  [UI.GRADE]: 'btnConfirm',
  [UI.SKIN_NAME]: 'window',
  [UI.BUILD_ACTION]: 'petPanel',
};

/** Xiaomi: the screens with the host's own banner. */
export const BANNER: readonly UI[] = [UI.UPGRADE_VIEW, UI.FIX_DOOR, UI.AIRDROP, UI.SINGLE_SKILL, UI.BUILDING_VIEW];

/** Xiaomi: the screens with a box of other games. */
export const ELECT_AD: readonly UI[] = [UI.MATCH_KING_VIEW, UI.MATCH_VIEW];
