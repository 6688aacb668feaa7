import { UI } from '../../foundation/define/UIDefine';

export interface NativePlace {
  /** The screen has room for the big ad, or so it seems until it is measured. */
  readonly big: boolean;
  /** What decides how much room there is: the ad lies below it. */
  readonly bottom: string;
  /** A button of the screen that can lead to the ad, or the field that has a list of them. */
  readonly button?: string;
}

const big = (bottom: string, button?: string): NativePlace => ({ big: true, bottom, button });

/** OPPO: the screens with a native ad. */
export const NATIVE_OPPO_AD: { readonly [screen in UI]?: NativePlace } = {
  [UI.BOX_VIEW]: big('btnClose', 'btnAd'),
  [UI.RESULTS_VIEW]: big('btnGet', 'btnAd'),
  [UI.SKIN_DEMO_VIEW]: big('btnAd', 'btnAd'),
  [UI.UNLOCK_MODE_VIEW]: big('btnAd', 'btnAd'),
  [UI.SPECIALSKILL_SELECT_VIEW]: big('dlgbg', 'adBtns'),
  [UI.SINGLE_SKILL]: big('btnAd', 'btnAd'),
  [UI.AIRDROP]: big('btnAd', 'btnAd'),
  [UI.EGG_18_AGES_VIEW]: big('btnClose', 'btnAd'),
  [UI.ROGUE_SKILL]: big('labTips', 'btnAd'),
  [UI.MATCH_VIEW]: { big: false, bottom: 'btnReady' },
  [UI.SKIN_VIEW]: big('bottom'),
  [UI.SPECIALSKILL_VIEW]: big('dlgbg'),
  [UI.FIX_DOOR]: big('btnNormal'),
  [UI.INSIDER_TIPS]: big('btnGo'),
  [UI.SETTING]: big('btnEffect'),
  [UI.MORE_MODE]: big('bottom'),
  [UI.LIMIT]: big('btnVideo'),
  [UI.KEY_VIEW]: big('btnVideo'),
  [UI.FREE_AD]: big('ScrollView'),
  [UI.EGG_CRAZY_VIEW]: big('btnClose'),
  [UI.SELECT_MAP]: big('dlgbg'),
  [UI.SKIN_NAME]: big('window'),
  [UI.BUILD_ACTION]: big('petPanel'),
  [UI.BATTLE_PASS]: big('list'),
  [UI.BATTLE_PASS_TASK]: big('ScrollView'),
  [UI.USE_SKILL]: big('btnVideo'),
  [UI.DREAM_START]: big('btnVideo'),
  [UI.UNLOCK_CELL]: big('btnVideo'),
  [UI.UPGRADE_JUMP_VIEW]: big('btnNo'),
  [UI.GRADE_HELP]: big('btnClose'),
  [UI.PROP_BOX]: big('btnClose'),
  [UI.PROP_BOX_GET]: big('btnClose'),
  [UI.HWGUIDE]: big('btnClose'),
  [UI.WRITEL_YRICS_VIEW]: big('btnOk'),
  [UI.UNLOCK_SKIN]: big('btnClose'),
  [UI.DREAM_VIEW]: big('ScrollView'),
  [UI.RESULT_ANI_VIEW]: big('btnEnd'),
};

/** OPPO: the screens that sell. Their ad lies among the goods if the operator wants it there, and else below them. */
export const NATIVE_OPPO_LIST_AD: { readonly [screen in UI]?: NativePlace & { readonly goods: string } } = {
  [UI.MYSETERY_VIEW]: { ...big('dlgbg'), goods: 'goods' },
  [UI.BUILDING_VIEW]: { big: false, bottom: 'dlgbg', goods: 'content' },
};
