import { ContinueClickView } from '../ads/continueClick/ContinueClickView';
import { GameBoxView } from '../ads/promotion/GameBoxView';
import { GuideGameTipsView } from '../app/guide/GuideGameTipsView';
import { UI } from '../foundation/define/UIDefine';
import { BuildingView } from '../game_scene/dialogs/BuildingView';
import { ExpandView } from '../game_scene/dialogs/ExpandView';
import { SingleSkillView } from '../game_scene/dialogs/SingleSkillView';
import { UnlockCellView } from '../game_scene/dialogs/UnlockCellView';
import { UpgradeGhostView } from '../game_scene/dialogs/UpgradeGhostView';
import { UpgradeView } from '../game_scene/dialogs/UpgradeView';
import { UseSkillView } from '../game_scene/dialogs/UseSkillView';
import { GMView } from '../menus/debug/GMView';
import { EggCrazyView } from '../menus/eggs/EggCrazyView';
import { EggEighteenView } from '../menus/eggs/EggEighteenView';
import { WritelyricsView } from '../menus/eggs/WritelyricsView';
import { KeyView } from '../menus/keys/KeyView';
import { UnlockModeView } from '../menus/keys/UnlockModeView';
import { LimitView } from '../menus/LimitView';
import { MainNoNetView } from '../menus/main/MainNoNetView';
import { MainView } from '../menus/main/MainView';
import { DreamView } from '../menus/modes/DreamView';
import { HWGuideView } from '../menus/modes/HWGuideView';
import { SelectMapView } from '../menus/modes/SelectMapView';
import { NoticeView } from '../menus/NoticeView';
import { PauseView } from '../menus/PauseView';
import { ResultAniView } from '../menus/results/ResultAniView';
import { ResultsView } from '../menus/results/ResultsView';
import { ShareView } from '../menus/results/ShareView';
import { SettingView } from '../menus/SettingView';
import { DouyinVoteView } from '../menus/vote/DouyinVoteView';
import { ConnectErrorView } from '../net/rooms/ConnectErrorView';
import { JoinRoomView } from '../net/rooms/JoinRoomView';
import { NetGameDevView } from '../net/rooms/NetGameDevView';
import { OldVersionView } from '../net/rooms/OldVersionView';
import { RoomMatchView } from '../net/rooms/RoomMatchView';
import { RoomSoleView } from '../net/rooms/RoomSoleView';
import { RoomView } from '../net/rooms/RoomView';
import { SelectNetModeView } from '../net/rooms/SelectNetModeView';
import { AirdropView } from '../offline_scene/dialogs/AirdropView';
import { DanceVipView } from '../offline_scene/dialogs/DanceVipView';
import { DreamStartView } from '../offline_scene/dialogs/DreamStartView';
import { FixDoorView } from '../offline_scene/dialogs/FixDoorView';
import { InsiderTipsView } from '../offline_scene/dialogs/InsiderTipsView';
import { MatchingKingView } from '../offline_scene/dialogs/matching/MatchingKingView';
import { MatchingView } from '../offline_scene/dialogs/matching/MatchingView';
import { SkillInfoView } from '../offline_scene/dialogs/SkillInfoView';
import { SpecialSkillSelectView } from '../offline_scene/dialogs/SpecialSkillSelectView';
import { UpgradeJumpView } from '../offline_scene/dialogs/UpgradeJumpView';
import { HardSelectView } from '../online_scene/dialogs/HardSelectView';
import { RogueSkillView } from '../online_scene/dialogs/RogueSkillView';
import { WitchView } from '../online_scene/dialogs/WitchView';
import { GameView } from '../online_scene/hud/GameView';
import { PolicyView } from '../platform/consent/PolicyView';
import { PrivacyContentView } from '../platform/consent/PrivacyContentView';
import { PrivacyView } from '../platform/consent/PrivacyView';
import { UserAuthView } from '../platform/consent/UserAuthView';
import { LoginView } from '../platform/quickGame/LoginView';
import { BuildActionView } from '../progression/buildActions/BuildActionView';
import { GhostStoryView } from '../progression/codex/GhostStoryView';
import { GradeHelpView } from '../progression/grade/GradeHelpView';
import { GradeView } from '../progression/grade/GradeView';
import { GetPieceView } from '../progression/items/GetPieceView';
import { PropBoxGetView } from '../progression/items/PropBoxGetView';
import { BattlePassTaskView } from '../progression/pass/BattlePassTaskView';
import { BattlePassView } from '../progression/pass/BattlePassView';
import { MysteryView } from '../progression/shop/MysteryView';
import { SpecialSkillView } from '../progression/shop/SpecialSkillView';
import { SkinDemoView } from '../progression/skins/SkinDemoView';
import { SkinEggView } from '../progression/skins/SkinEggView';
import { SkinView } from '../progression/skins/SkinView';
import { FreeADView } from '../progression/tickets/FreeADView';
import { SkinNameView } from '../progression/titles/SkinNameView';
import { ViewLayerType } from '../ui/views/LayerMgr';
import { type UIConfigItem, ViewType } from '../ui/views/UIConfig';

/** They lead nowhere on purpose, though tables and buttons name them. */
type WithoutScreen = UI.MORE_MODE | UI.UNLOCK_SKIN | UI.BOX_VIEW | UI.PROP_BOX | UI.GAME_AD | UI.CREATE_ROOM;

/** Every screen: its class, its kind and its layer. A class fits only the key whose parameters it takes. */
export const REGISTRY: { readonly [Key in Exclude<UI, WithoutScreen>]: UIConfigItem<Key> } = {
  [UI.GM]: [GMView, ViewType.X_WINDOW, ViewLayerType.GM_LAYER],
  [UI.BUILDING_VIEW]: [BuildingView, ViewType.WINDOW, ViewLayerType.MIDDLE_LAYER],
  [UI.UPGRADE_VIEW]: [UpgradeView, ViewType.WINDOW, ViewLayerType.MIDDLE_LAYER],
  [UI.MAIN_VIEW]: [MainView, ViewType.VIEW, ViewLayerType.BOTTOM_LAYER],
  [UI.MAIN_NO_NET_VIEW]: [MainNoNetView, ViewType.VIEW, ViewLayerType.BOTTOM_LAYER],
  [UI.MATCH_VIEW]: [MatchingView, ViewType.VIEW, ViewLayerType.BOTTOM_LAYER],
  [UI.MATCH_KING_VIEW]: [MatchingKingView, ViewType.VIEW, ViewLayerType.BOTTOM_LAYER],
  [UI.SPECIALSKILL_SELECT_VIEW]: [SpecialSkillSelectView, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER],
  [UI.SINGLE_SKILL]: [SingleSkillView, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER],
  [UI.SKILL_INFO]: [SkillInfoView, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER],
  [UI.INSIDER_TIPS]: [InsiderTipsView, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER],
  [UI.KEY_VIEW]: [KeyView, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER],
  [UI.UNLOCK_MODE_VIEW]: [UnlockModeView, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER],
  [UI.SELECT_MAP]: [SelectMapView, ViewType.X_WINDOW, ViewLayerType.BOTTOM_LAYER],
  [UI.DREAM_VIEW]: [DreamView, ViewType.X_WINDOW, ViewLayerType.BOTTOM_LAYER],
  [UI.HWGUIDE]: [HWGuideView, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER],
  [UI.LIMIT]: [LimitView, ViewType.X_WINDOW, ViewLayerType.BOTTOM_LAYER],
  [UI.SETTING]: [SettingView, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER],
  [UI.RESULTS_VIEW]: [ResultsView, ViewType.WINDOW, ViewLayerType.BOTTOM_LAYER],
  [UI.PAUSE_VIEW]: [PauseView, ViewType.WINDOW, ViewLayerType.MIDDLE_LAYER],
  [UI.RESULT_ANI_VIEW]: [ResultAniView, ViewType.X_WINDOW, ViewLayerType.BOTTOM_LAYER],
  [UI.SHARE_VIEW]: [ShareView, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER],
  [UI.DOUYIN_VOTE]: [DouyinVoteView, ViewType.X_WINDOW, ViewLayerType.BOTTOM_LAYER],
  [UI.NOTICE]: [NoticeView, ViewType.X_WINDOW, ViewLayerType.BOTTOM_LAYER],
  [UI.EGG_18_AGES_VIEW]: [EggEighteenView, ViewType.X_WINDOW, ViewLayerType.BOTTOM_LAYER],
  [UI.EGG_CRAZY_VIEW]: [EggCrazyView, ViewType.X_WINDOW, ViewLayerType.BOTTOM_LAYER],
  [UI.WRITEL_YRICS_VIEW]: [WritelyricsView, ViewType.WINDOW, ViewLayerType.BOTTOM_LAYER],
  [UI.MYSETERY_VIEW]: [MysteryView, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER],
  [UI.SPECIALSKILL_VIEW]: [SpecialSkillView, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER],
  [UI.SKIN_NAME]: [SkinNameView, ViewType.X_WINDOW, ViewLayerType.BOTTOM_LAYER],
  [UI.BUILD_ACTION]: [BuildActionView, ViewType.X_WINDOW, ViewLayerType.BOTTOM_LAYER],
  [UI.GRADE]: [GradeView, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER],
  [UI.GRADE_HELP]: [GradeHelpView, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER],
  [UI.GET_PIECE]: [GetPieceView, ViewType.X_WINDOW, ViewLayerType.BOTTOM_LAYER],
  [UI.PROP_BOX_GET]: [PropBoxGetView, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER],
  [UI.BATTLE_PASS]: [BattlePassView, ViewType.X_WINDOW, ViewLayerType.BOTTOM_LAYER],
  [UI.BATTLE_PASS_TASK]: [BattlePassTaskView, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER],
  [UI.FREE_AD]: [FreeADView, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER],
  [UI.LOGIN]: [LoginView, ViewType.X_WINDOW, ViewLayerType.BOTTOM_LAYER],
  [UI.PRIVACY_VIEW]: [PrivacyView, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER],
  [UI.PRIVACYCONTENT_VIEW]: [PrivacyContentView, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER],
  [UI.POLICY]: [PolicyView, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER],
  [UI.USER_AUTH_VIEW]: [UserAuthView, ViewType.X_WINDOW, ViewLayerType.BOTTOM_LAYER],
  [UI.CONNECT_ERROR]: [ConnectErrorView, ViewType.X_WINDOW, ViewLayerType.BOTTOM_LAYER],
  [UI.OLD_VERSION]: [OldVersionView, ViewType.X_WINDOW, ViewLayerType.BOTTOM_LAYER],
  [UI.SELECT_NET_MODE]: [SelectNetModeView, ViewType.X_WINDOW, ViewLayerType.BOTTOM_LAYER],
  [UI.JOIN_ROOM]: [JoinRoomView, ViewType.X_WINDOW, ViewLayerType.BOTTOM_LAYER],
  [UI.NET_GAME_DEV]: [NetGameDevView, ViewType.X_WINDOW, ViewLayerType.BOTTOM_LAYER],
  [UI.ROOM_VIEW]: [RoomView, ViewType.X_WINDOW, ViewLayerType.BOTTOM_LAYER],
  [UI.ROOM_MATCH_VIEW]: [RoomMatchView, ViewType.X_WINDOW, ViewLayerType.BOTTOM_LAYER],
  [UI.ROOM_SOLE_VIEW]: [RoomSoleView, ViewType.X_WINDOW, ViewLayerType.BOTTOM_LAYER],
  [UI.UPGRADE_GHOST_VIEW]: [UpgradeGhostView, ViewType.WINDOW, ViewLayerType.MIDDLE_LAYER],
  [UI.FIX_DOOR]: [FixDoorView, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER],
  [UI.AIRDROP]: [AirdropView, ViewType.X_WINDOW, ViewLayerType.BOTTOM_LAYER],
  [UI.USE_SKILL]: [UseSkillView, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER],
  [UI.DREAM_START]: [DreamStartView, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER],
  [UI.WITCH_VIEW]: [WitchView, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER],
  [UI.ROGUE_SKILL]: [RogueSkillView, ViewType.X_WINDOW, ViewLayerType.BOTTOM_LAYER],
  [UI.GAME]: [GameView, ViewType.VIEW, ViewLayerType.BOTTOM_LAYER],
  [UI.HARD_SELECT]: [HardSelectView, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER],
  [UI.EXPAND]: [ExpandView, ViewType.X_WINDOW, ViewLayerType.BOTTOM_LAYER],
  [UI.UNLOCK_CELL]: [UnlockCellView, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER],
  [UI.DANCEVIPVIEW]: [DanceVipView, ViewType.X_WINDOW, ViewLayerType.BOTTOM_LAYER],
  [UI.UPGRADE_JUMP_VIEW]: [UpgradeJumpView, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER],
  [UI.GUIDE_GAME_TIPS]: [GuideGameTipsView, ViewType.WINDOW, ViewLayerType.BOTTOM_LAYER],
  [UI.SKIN_VIEW]: [SkinView, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER],
  [UI.GHOST_STORY]: [GhostStoryView, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER],
  [UI.SKIN_DEMO_VIEW]: [SkinDemoView, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER],
  [UI.GAMEBOX_VIEW]: [GameBoxView, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER],
  [UI.CONTINUE_CLICK]: [ContinueClickView, ViewType.X_WINDOW, ViewLayerType.BOTTOM_LAYER],
  [UI.SKIN_EGG]: [SkinEggView, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER],
};
