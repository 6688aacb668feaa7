import type { Node } from '../../engine/tree/Node';
import type { OfflineEventTypes, SceneTypes, TypeOf } from '../events/EventTypes';
import type { GradeInfo } from '../save/GameDataRecord';
import type { RowOf } from '../tables/ConfigMgr';
import type { ACTION_TYPE, BuildingType, EGG_SKIN, SKIN_NAME_TYPE } from './Const';
import type { GameModeType } from './GameDefine';
import type { UI } from './UIDefine';

/** What the player was given, as the reward popup shows it. */
export interface GrantedItem {
  readonly item: readonly [id: number, type: number | undefined];
  readonly value: number;
}

type Building = TypeOf<OfflineEventTypes, 'building'>;
/** An online room, as the room server tells it. */
type Room = TypeOf<OfflineEventTypes, 'onlineRoom'>;

/** What each screen is opened with, in this order. A screen that isn't listed takes nothing. */
export interface ViewParams {
  [UI.CONNECT_ERROR]: [message?: string];
  [UI.AIRDROP]: [answered: (taken: boolean) => void];
  [UI.BUILD_ACTION]: [tab?: ACTION_TYPE];
  [UI.DANCEVIPVIEW]: [mine: TypeOf<OfflineEventTypes, 'role'>];
  [UI.DREAM_START]: [answered: (watched: boolean) => void];
  [UI.EXPAND]: [answered: (accepted: boolean) => void];
  [UI.FIX_DOOR]: [answered: (repaired: boolean) => void];
  /** The pieces of the HUD hang on it. */
  [UI.GAME]: [hud: Node];
  /** They are the player's already. */
  [UI.GET_PIECE]: [pieceId: number, count: number, closed?: () => void];
  /** The experience that the screen adds, unless it is told where the player stood before he got it. */
  [UI.GRADE]: [gain?: number, before?: GradeInfo];
  [UI.GUIDE_GAME_TIPS]: [content: string];
  /** Which mode is suggested. */
  [UI.HWGUIDE]: [kind: number];
  [UI.INSIDER_TIPS]: [read: () => void];
  /** The room that the player is in already. */
  [UI.JOIN_ROOM]: [roomId?: number];
  [UI.CONTINUE_CLICK]: [done?: () => void];
  [UI.KEY_VIEW]: [answered?: (refilled: boolean) => void];
  [UI.LIMIT]: [unlocked?: () => void];
  [UI.MYSETERY_VIEW]: [tab?: BuildingType];
  /** 1 for the short notice, anything else for the whole agreement. */
  [UI.PRIVACYCONTENT_VIEW]: [kind?: number];
  [UI.PRIVACY_VIEW]: [agreed: () => void];
  [UI.PROP_BOX_GET]: [granted: readonly GrantedItem[], closed?: () => void];
  [UI.RESULTS_VIEW]: [won: boolean, unused?: undefined, isHiddenEnding?: boolean];
  [UI.ROOM_MATCH_VIEW]: [room: Room];
  [UI.ROOM_SOLE_VIEW]: [room: Room];
  [UI.ROOM_VIEW]: [room: Room];
  /** By then the map is set and paid for. */
  [UI.SELECT_MAP]: [chosen: () => void];
  [UI.SHARE_VIEW]: [closed?: () => void];
  /** The picture lies in the bundle "dialog". Accepted means that a video was watched. */
  [UI.SKIN_DEMO_VIEW]: [skin: RowOf<'skin'>, picture: string, answered: (accepted: boolean) => void];
  /** Taken means that a video was watched, and the find is the player's. */
  [UI.SKIN_EGG]: [kind: EGG_SKIN, id: number, answered?: (taken: boolean) => void];
  [UI.SKIN_NAME]: [page?: SKIN_NAME_TYPE];
  [UI.SPECIALSKILL_SELECT_VIEW]: [chosen: () => void];
  [UI.UNLOCK_CELL]: [answered: (watched: boolean) => void];
  [UI.UPGRADE_JUMP_VIEW]: [building: Building];
  [UI.UPGRADE_VIEW]: [building: TypeOf<SceneTypes, 'building'>];
  /** A video unlocks the mode for good, even if the player has declined before its end. */
  [UI.UNLOCK_MODE_VIEW]: [text: string, answered: (watched: boolean) => void, mode: GameModeType];
  [UI.USER_AUTH_VIEW]: [allowed: () => void];
  [UI.USE_SKILL]: [skillId: number, answered: (watched: boolean) => void];
  [UI.WRITEL_YRICS_VIEW]: [answered: (isSolved: boolean) => void];
}

export type ParamsOf<Key extends UI> = { [Each in UI]: Each extends keyof ViewParams ? ViewParams[Each] : [] }[Key];
