import type { EggCell, EggPetCell, EggRoleCell } from '../define/LogicDefine';
import type { UI } from '../define/UIDefine';
import type { Cell, Point } from '../grid/Cell';
import type { OfflineEventTypes, TypeOf } from './EventTypes';
import type { Evt } from './Evt';

type Building = TypeOf<OfflineEventTypes, 'building'>;
type Ghost = TypeOf<OfflineEventTypes, 'ghost'>;
type ArrowGuide = TypeOf<OfflineEventTypes, 'arrowGuide'>;
type FingerBlock = TypeOf<OfflineEventTypes, 'fingerBlock'>;
type BedInfo = TypeOf<OfflineEventTypes, 'bedInfo'>;
type Pet = TypeOf<OfflineEventTypes, 'pet'>;
type Role = TypeOf<OfflineEventTypes, 'role'>;
/** A dormitory room of the offline map. */
type Dormitory = TypeOf<OfflineEventTypes, 'room'>;
/** An online room, as the room server tells it. */
type Room = TypeOf<OfflineEventTypes, 'onlineRoom'>;
type KickMessage = TypeOf<OfflineEventTypes, 'kickMessage'>;
type NativeAd = TypeOf<OfflineEventTypes, 'nativeAd'>;
type CustomAdSlot = TypeOf<OfflineEventTypes, 'customAdSlot'>;
type RandomEggRow = TypeOf<OfflineEventTypes, 'randomEggRow'>;
type LaidEgg = TypeOf<OfflineEventTypes, 'laidEgg'>;
type SkillBuff = TypeOf<OfflineEventTypes, 'skillBuff'>;

/** What events of `Evt` carry, in this order; the others nothing. Objects are the live ones, never copies. */
export interface EvtArgs {
  // Screens, the app's life and its logins
  [Evt.VIEW_SHOW]: [screen: UI];
  [Evt.CTRL_NET_MODEL_WX_AUTH_BTN]: [visible: boolean];
  [Evt.GET_WX_AUTH_RESULT]: [granted: boolean];

  // Videos, shares and ads
  [Evt.VIDEO_RESULT]: [completed: boolean, error?: number];
  [Evt.SHARE_RESULT]: [success: boolean];
  [Evt.NATIVE_AD_FILL]: [placement: number | string | boolean, ads: readonly NativeAd[] | null, adUnitId?: string];
  [Evt.WX_CUSTOM_AD_STATUS]: [slot: CustomAdSlot, shown: boolean];
  [Evt.CHECK_MAIN_CUSTOM_AD]: [show: boolean];
  [Evt.WX_BANNER_ERROR]: [failed: boolean];
  [Evt.SET_VIVO_DESKTOP_VIS]: [visible: boolean];

  // Menus and progression: who hears of a change reads the new state from its owner
  [Evt.FREE_AD_REDDOT_VIS]: [visible: boolean];
  [Evt.SKIN_NAME_REDDOT_VIS]: [visible: boolean];
  [Evt.BATTLE_PASS_REDDOT_VIS]: [visible: boolean];

  // Online rooms
  [Evt.ENTER_ROOM]: [room: Room];
  [Evt.EXIT_ROOM]: [room: Room];
  [Evt.MATCHING]: [room: Room, matching: boolean];
  [Evt.KICK_USER]: [message: KickMessage];
  [Evt.ROOM_MESSAGE]: [bytes: Uint8Array];

  // A match: its start, its end and who moves to where
  /** Nothing moves any more. Whose death it was, unless the clock has decided. */
  [Evt.GAME_DECIDED]: [fallen: Readonly<Point> | undefined];
  [Evt.PLAYER_DEAD]: [role: Role];
  [Evt.GHOST_DEAD]: [ghost: Ghost];
  [Evt.JOIN_GHOST]: [ghost: Ghost];
  [Evt.INSIDER_SINGLE]: [single: boolean];
  [Evt.TWIN_FLOWER]: [findId: number];
  [Evt.SHOW_TOAST]: [kind: number];
  [Evt.SHOW_DREAM_TOAST]: [kind: number];
  [Evt.MOVE_TO_USER]: [roleIndex: number];

  // Sleepers
  [Evt.ROLE_INBED]: [roleIndex: number, info: BedInfo];
  [Evt.ROLE_MOVE]: [roleIndex: number];
  [Evt.ROLE_IDLE]: [roleIndex: number];
  /** By his own wish or not. A roommate's is `ROLE_INBED`. */
  [Evt.PLAYER_LIES_DOWN]: [bed: Building];
  [Evt.CONTECT_BED]: [bed: Building];
  [Evt.SET_ROLE_IN_BED]: [bed: Building];
  [Evt.CONTECT_DOOR]: [door: Building];
  /** Without the door when the player has died. */
  [Evt.CONTECT_DOOROFF]: [door?: Building];
  [Evt.PLAYER_GET_UP]: [role: Role];
  [Evt.BUILDING_CLICK]: [building: Building, tappable: boolean];
  [Evt.EGG_BUILD_ACTION]: [role: Role];
  [Evt.UPDATE_ELECTRIC_TIME]: [seconds: number, standing: boolean];

  // Buildings, doors, cells and coins
  [Evt.ADD_BUILDING]: [building: Building];
  [Evt.UPGRADE_BUILDING]: [building: Building];
  [Evt.DESTROY_BUIDING]: [building: Building, by: Ghost | null];
  [Evt.DOOR]: [room: Dormitory];
  [Evt.DOOR_BUILDING]: [door: Building];
  /** A building is a cell too. */
  [Evt.ADDCOIN]: [at: Cell, amount: number];
  [Evt.ADDENERGY]: [at: Cell, amount: number];
  [Evt.ADDCOIN_LOGIC_POS]: [pet: Pet, amount: number];
  [Evt.BUILDING_ATTACK]: [building: Building, target: Ghost | Building];
  [Evt.SUB_BUILDING_HP]: [building: Building, by?: Ghost];
  [Evt.CURE_BUILDING_HP]: [building: Building];
  [Evt.BUILDING_CAN_UPGRADE]: [building: Building];
  [Evt.BUILD_DIZZY]: [building: Building, seconds: number];
  [Evt.BUILD_SERVICING]: [building: Building, seconds: number];
  [Evt.SHOW_DOOR_ENERGY_HOOD]: [door: Building, seconds: number];
  [Evt.BUILDING_DISABLE]: [building: Building];
  [Evt.BUILD_BUFF]: [building: Building, buff: number, seconds: number];
  [Evt.BUILD_BUFF_OFF]: [building: Building, buff: number];
  [Evt.RESUME_ACTION]: [room: Dormitory];
  [Evt.UNLOCK_CELL]: [x: number, y: number];
  [Evt.CELL_FOG_TO_UNLOCk]: [cell: Cell];
  [Evt.CELL_FOG_TO_EXCAVATE]: [x: number, y: number];
  [Evt.CELL_FOG_REMOVE_CLOUD]: [cells: readonly Cell[]];
  [Evt.SHOW_SNOW_ACTION]: [collected: number];

  // Ghosts
  [Evt.ADD_GHOST]: [ghostIndex: number];
  [Evt.GHOST_HP]: [ghost: Ghost, hit: boolean];
  [Evt.GHOST_LV]: [ghost: Ghost];
  [Evt.UPDATE_LEVEL]: [level: number];
  /** The other way round than `BUILD_DIZZY`. */
  [Evt.GHOST_DIZZY]: [seconds: number, ghost: Ghost];
  [Evt.GHOST_BUFF]: [ghost: Ghost, buff: number, seconds: number];
  [Evt.GHOST_BUFF_OFF]: [ghost: Ghost, buff: number];
  [Evt.GHOST_USE_SKILL]: [ghostIndex: number, skill: number, started: boolean];
  [Evt.GHOST_UNLOCK_SKILL]: [skill: number];
  [Evt.GHOST_SKILL_CD]: [skill: number, seconds: number];
  [Evt.GHOST_SEARCH_HOME]: [ghost: Ghost];
  [Evt.GHOST_TRAP]: [seconds: number, trap: Building, ghost: Ghost];
  [Evt.BARB_EFFECT]: [isHurt: true];
  [Evt.BOSS_MOVE]: [ghostIndex: number];
  [Evt.BOSS_ATTACK]: [ghostIndex: number];
  [Evt.SHUANGSH]: [ghostIndex: number];
  [Evt.SOUL_SENT]: [ghost: Ghost, to: Building];
  [Evt.GHOST_CHAT]: [ghost: Ghost, text: string];
  [Evt.ADDGHOSTCOIN]: [ghost: Ghost, amount: number];
  [Evt.GHOSTKING_RECOVERY_CD]: [left: number];

  // Skills
  [Evt.SERVICING_CD]: [seconds: number];
  [Evt.AIROLE_SKILL_CD]: [skill: number, seconds: number];
  /** The last four come with the snow skill only. */
  [Evt.USE_PUBLIC_SKILL]: [skillId: number, seconds?: number, from?: Point, to?: Point, target?: Cell];
  [Evt.FREEZE_GHOST]: [frozen: boolean, seconds?: number];
  [Evt.FREEZE_ONE_GHOST]: [ghost: Ghost, frozen: boolean];
  [Evt.RED_HAT]: [door: Cell];
  [Evt.SKIN_SKILL]: [active: boolean, group: number, buff: SkillBuff];
  [Evt.USE_PUBLIC_SKILL_EFFECT]: [text: string];
  [Evt.ROLE_BUFF]: [role: Role, buff: number, seconds: number];
  [Evt.PET_BUFF]: [pet: Pet, buff: number, seconds: number];

  // Modes and extras
  [Evt.EGG_RANDOM]: [row: RandomEggRow];
  [Evt.EGGS_LAID]: [eggs: readonly LaidEgg[]];
  [Evt.ADD_EGG_CELL]: [egg: EggCell];
  [Evt.DESTROY_EGG_CELL]: [egg: EggCell];
  [Evt.ADD_EGG_PET_CELL]: [egg: EggPetCell];
  [Evt.DESTROY_EGG_PET_CELL]: [egg: EggPetCell];
  [Evt.ADD_EGG_ROLE_CELL]: [egg: EggRoleCell];
  [Evt.DESTROY_EGG_ROLE_CELL]: [egg: EggRoleCell];
  [Evt.AIRDROP_ACTION]: [paused: boolean];
  [Evt.ADD_PET]: [pet: Pet];
  [Evt.PET_DEAD]: [pet: Pet];
  [Evt.PET_SUB_STATE]: [petIndex: number, state: number];
  [Evt.NEXT_WAVE]: [singleBoss: boolean];
  [Evt.NEXT_WAVE_WARNING]: [text: string];
  [Evt.SINGLE_COUNT_DOWN]: [seconds: number];
  [Evt.ADD_ARROW_GUIDE]: [mark: ArrowGuide];
  [Evt.DESTROY_ARROW_GUIDE]: [mark: ArrowGuide];
  [Evt.ADD_FINGER_BLOCK]: [mark: FingerBlock];
  [Evt.DESTROY_FINGER_BLOCK]: [mark: FingerBlock];

  // The debug panel
  [Evt.GM_SPINE]: [shown: boolean];
  [Evt.GM_GHOSTHP]: [shown: boolean];
  [Evt.GM_COIN]: [shown: boolean];
  [Evt.GM_UPGRADE]: [shown: boolean];
  [Evt.GM_EFFECT]: [shown: boolean];

  /** Nobody hears it. */
  [Evt.PLAY_EFFECT]: [at: Cell, effect: string, parent: object, animation: string];
}
