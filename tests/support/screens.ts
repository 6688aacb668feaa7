/*
 * Tabulates, for the screens that a player closes by a button, which buttons do it, what the
 * screen is opened with and which game must lie beneath. The table's type takes its keys from the
 * registry minus the screens in `ClosedOtherwise`, so a screen newly registered fails to compile
 * until it stands in one of the two. Parameters are functions of the run and not values, because
 * some need a bed, a dancing player or a skin row that exists only once a game is on screen. The
 * helpers above the table build those parameters, and `dancer` also moves the game on while doing
 * so.
 */
import { EGG_SKIN } from '../../src/foundation/define/Const';
import { BUILD, GameModeType, SkillGroup, SNOW_FIND } from '../../src/foundation/define/GameDefine';
import { UI } from '../../src/foundation/define/UIDefine';
import type { ParamsOf } from '../../src/foundation/define/ViewParams';
import type { Role } from '../../src/offline/actors/roles/Role';
import type { REGISTRY } from '../../src/start/registry';
import type { onScreen } from './onScreen';

/** The whole program with a game on screen. */
type Run = Awaited<ReturnType<typeof onScreen>>;

/**
 * `Key` ties an entry to its own screen: parameters that fit another screen's tuple don't compile.
 */
export interface Opened<Key extends UI> {
  /** The buttons that close it. */
  readonly by: readonly string[];
  /**
   * Being optional, it may be left out without a compile error even where the screen expects
   * parameters.
   */
  readonly params?: (run: Run) => ParamsOf<Key>;
  /** The game over which it opens, where it shows nothing in others. */
  readonly mode?: string;
}

/**
 * Stands in where a screen wants a callback; whatever the screen reports through it is dropped.
 */
const answer = (): void => {};
/**
 * The return type is needed: without it `[answer]` would be inferred as an array of any length,
 * which doesn't fit a tuple of parameters.
 */
const answered = (): [() => void] => [answer];
/**
 * The cast only quiets the compiler. With no player or no bed on the map this yields undefined, so
 * call it once the player has a bed.
 */
const building = ({ map }: Run) => map.mine?.getBuilding(BUILD.BED) as NonNullable<ReturnType<Role['getBuilding']>>;

/**
 * Changes the game before it answers: a dance is started unless one is already on, then the game
 * steps, and only then is the player's role read. The role is cast as well, so a player must
 * exist.
 */
function dancer({ game, map }: Run): [Role] {
  if (!map.dance.isDancing) map.dance.startDanceNow();
  game.step(2);
  return [map.mine as Role];
}

/** These go by themselves, or lead on to where another test follows them. */
type ClosedOtherwise =
  | UI.CONTINUE_CLICK
  | UI.GAME
  | UI.WITCH_VIEW
  | UI.ROGUE_SKILL
  | UI.MAIN_VIEW
  | UI.MAIN_NO_NET_VIEW
  | UI.LOGIN
  | UI.GUIDE_GAME_TIPS
  | UI.RESULT_ANI_VIEW
  | UI.RESULTS_VIEW
  | UI.ROOM_VIEW
  | UI.ROOM_MATCH_VIEW
  | UI.ROOM_SOLE_VIEW
  | UI.HARD_SELECT;

/** Every screen that a player closes by a button. */
export const SCREENS: { readonly [Key in Exclude<keyof typeof REGISTRY, ClosedOtherwise>]: Opened<Key> } = {
  [UI.GM]: { by: ['btnClose'] },
  [UI.BUILDING_VIEW]: { by: ['btnClose', 'imgMask'] },
  [UI.UPGRADE_VIEW]: { by: ['btnClose', 'imgMask'], params: (run) => [building(run)] },
  [UI.MATCH_VIEW]: { by: ['btnClose'] },
  [UI.MATCH_KING_VIEW]: { by: ['btnClose'], mode: 'king' },
  [UI.SPECIALSKILL_SELECT_VIEW]: { by: ['btnUpgrade'], params: answered },
  [UI.SINGLE_SKILL]: { by: ['btnNormal'] },
  [UI.SKILL_INFO]: { by: ['btnClose'], mode: 'insider' },
  [UI.INSIDER_TIPS]: { by: ['btnGo'], params: answered, mode: 'insider' },
  [UI.KEY_VIEW]: { by: ['btnClose'] },
  [UI.UNLOCK_MODE_VIEW]: { by: ['btnClose'], params: () => ['', answer, GameModeType.DANCE] },
  [UI.SELECT_MAP]: { by: ['btnClose'], params: answered },
  [UI.DREAM_VIEW]: { by: ['btnClose'] },
  [UI.HWGUIDE]: { by: ['btnClose'], params: () => [1] },
  [UI.LIMIT]: { by: ['btnClose'] },
  [UI.SETTING]: { by: ['btnClose'] },
  [UI.PAUSE_VIEW]: { by: ['btnContinue', 'btnMain'] },
  [UI.SHARE_VIEW]: { by: ['btnClose'] },
  [UI.DOUYIN_VOTE]: { by: ['btnClose'] },
  [UI.NOTICE]: { by: ['btnClose'] },
  [UI.EGG_18_AGES_VIEW]: { by: ['btnClose'] },
  [UI.EGG_CRAZY_VIEW]: { by: ['btnClose'] },
  [UI.WRITEL_YRICS_VIEW]: { by: ['btnClose'], params: answered },
  [UI.MYSETERY_VIEW]: { by: ['btnClose'] },
  [UI.SPECIALSKILL_VIEW]: { by: ['btnClose'] },
  [UI.SKIN_NAME]: { by: ['btnClose'] },
  [UI.BUILD_ACTION]: { by: ['btnClose'] },
  [UI.GRADE]: { by: ['btnClose'] },
  [UI.GRADE_HELP]: { by: ['btnClose', 'btnConfirm'] },
  [UI.GET_PIECE]: { by: ['btnGet'], params: () => [1001, 1] },
  [UI.PROP_BOX_GET]: { by: ['btnClose'], params: () => [[{ item: [1, undefined], value: 1 }]] },
  [UI.BATTLE_PASS]: { by: ['btnClose'] },
  [UI.BATTLE_PASS_TASK]: { by: ['btnClose'] },
  [UI.FREE_AD]: { by: ['btnClose'] },
  [UI.CONNECT_ERROR]: { by: ['btnMain'] },
  [UI.UPGRADE_GHOST_VIEW]: { by: ['btnClose', 'imgMask'], mode: 'hunter' },
  [UI.FIX_DOOR]: { by: ['btnNormal'], params: answered },
  [UI.AIRDROP]: { by: ['btnClose'], params: answered },
  [UI.USE_SKILL]: { by: ['btnClose'], params: () => [SkillGroup.SNOW, answer] },
  [UI.DREAM_START]: { by: ['btnClose'], params: answered },
  [UI.EXPAND]: { by: ['btnClose'], params: answered },
  [UI.UNLOCK_CELL]: { by: ['btnClose'], params: answered },
  [UI.DANCEVIPVIEW]: { by: ['btnClose', 'imgMask'], params: dancer, mode: 'dance' },
  [UI.UPGRADE_JUMP_VIEW]: { by: ['btnClose', 'btnNo'], params: (run) => [building(run)] },
  [UI.SKIN_VIEW]: { by: ['btnClose'] },
  [UI.GAMEBOX_VIEW]: { by: ['btnClose'] },
  [UI.GHOST_STORY]: { by: ['btnClose'] },
  [UI.SKIN_DEMO_VIEW]: {
    by: ['btnClose'],
    // `as never` fits every parameter type, so the compiler checks only the other two here.
    // `SkinMgr` comes from the run and not from an import, since each started program has classes
    // of its own.
    params: ({ SkinMgr }) => [SkinMgr.inst.getCfgById(1) as never, 'role/1', answer],
  },
  [UI.SKIN_EGG]: { by: ['btnOnce'], params: () => [EGG_SKIN.SKIN, SNOW_FIND] },
  [UI.SELECT_NET_MODE]: { by: ['btnClose'] },
  [UI.JOIN_ROOM]: { by: ['btnClose'] },
  [UI.NET_GAME_DEV]: { by: ['btnClose'] },
  [UI.OLD_VERSION]: { by: ['btnClose'] },
  [UI.PRIVACY_VIEW]: { by: ['btnYes'], params: answered },
  [UI.PRIVACYCONTENT_VIEW]: { by: ['btnClose'], params: () => [0] },
  [UI.POLICY]: { by: ['btnClose', 'btnUser', 'btnPrivacy'] },
  [UI.USER_AUTH_VIEW]: { by: ['btnClose', 'btnOk'], params: answered },
};
