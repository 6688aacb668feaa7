/** Screens that open above the main menu and take its ad away. */
// biome-ignore format: a list of names.
export const OVER_MENU: readonly string[] = [
  'SettingView', 'KeyView', 'FreeADView', 'LimitView', 'SkinNameView', 'DreamView', 'MysteryView', 'SkinView',
  'BattlePassView', 'GradeView', 'BuildActionView', 'SelectMapView', 'HWGuideView', 'UnlockModeView', 'UnlockSkinView',
  'EggEighteenView', 'EggCrazyView',
];

/** Screens that open above a game and take its ad away. */
// biome-ignore format: a list of names.
export const OVER_GAME: readonly string[] = [
  'SpecialSkillSelectView', 'DreamStartView', 'UseSkillView', 'AirdropView', 'SingleSkillView', 'RogueSkillView',
  'UpgradeJumpView', 'InsiderTipsView', 'DanceVipView', 'PauseView', 'SkillInfoView', 'FixDoorView', 'BuildingView',
  'UpgradeView', 'UnlockCellView',
];

/** Screens with an ad in the middle. */
export const WITH_CENTER_AD: readonly string[] = ['PauseView', 'FixDoorView', 'ResultsView', 'SettingView'];

/** vivo: screens with an ad at the bottom. */
// biome-ignore format: a list of names.
export const WITH_BOTTOM_AD: readonly string[] = [
  'GradeView', 'InsiderTipsView', 'UseSkillView', 'FreeADView', 'AirdropView', 'SingleSkillView', 'RogueSkillView',
  'UpgradeJumpView', 'PropBoxGetView', 'PropBoxView', 'EggEighteenView', 'EggCrazyView', 'KeyView', 'MatchingView',
  'MatchingKingView', 'DreamStartView', 'SkinDemoView', 'HWGuideView', 'UnlockModeView', 'UnlockSkinView',
];
