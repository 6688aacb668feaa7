import type { EggCell, EggPetCell, EggRoleCell } from '../define/LogicDefine';
import type { Cell, Point } from '../grid/Cell';
import type { LockstepEventTypes, TypeOf } from './EventTypes';
import type { GameEvent } from './GameEvent';

type Building = TypeOf<LockstepEventTypes, 'building'>;
type ChatMessage = TypeOf<LockstepEventTypes, 'chatMessage'>;
type Core = TypeOf<LockstepEventTypes, 'core'>;
type Monster = TypeOf<LockstepEventTypes, 'monster'>;
type Npc = TypeOf<LockstepEventTypes, 'npc'>;
type Pet = TypeOf<LockstepEventTypes, 'pet'>;
type Role = TypeOf<LockstepEventTypes, 'role'>;

/**
 * What events of `GameEvent` carry, in this order; the others nothing. Some names are also in `Evt`, where they carry
 * something else.
 */
export interface GameEventArgs {
  // The match, its waves and the chat
  [GameEvent.NEXT_WAVE_WARNING]: [text?: string];
  [GameEvent.SHOW_SINGLE_SKILL]: [cards: readonly number[]];
  [GameEvent.SHOW_WITCH]: [shown: boolean];
  [GameEvent.SHORT_CHAT]: [message: ChatMessage];

  // Roles
  [GameEvent.PLAYER_LEFT]: [player: Role | Monster];
  [GameEvent.ROLE_V]: [role: Role];
  [GameEvent.ROLE_MOVE]: [roleIndex: number];
  [GameEvent.ROLE_IDLE]: [roleIndex: number];
  [GameEvent.ROLE_INBED]: [role: Role, bed: Building];
  [GameEvent.CONTECT_BED]: [bed: Building];
  [GameEvent.CONTECT_DOOR]: [door: Building];
  [GameEvent.PLAYER_DEAD]: [role: Role];
  [GameEvent.UPDATE_PLAYER_DEAD]: [role: Role];
  [GameEvent.MOVE_TO_USER]: [roleIndex: number];
  [GameEvent.MOVE_TO_GHOST]: [monster: Monster];
  [GameEvent.CTRL_SERVICING]: [shown: boolean];
  [GameEvent.USE_SKILL]: [skill: number];
  [GameEvent.USE_SPECIAL_SKILL]: [group: number];
  [GameEvent.USE_NPC_SKILL]: [potionId: number];
  [GameEvent.USE_NPC_SKILL_EFFECT]: [text: string];
  /** The last four come with the snow skill only: milliseconds, two points in pixels and the cell. */
  [GameEvent.USE_PUBLIC_SKILL]: [skillId: number, flight?: number, from?: Point, to?: Point, target?: Cell];
  [GameEvent.USE_PUBLIC_SKILL_EFFECT]: [text: string];
  /** Online the door, offline the cell before it. */
  [GameEvent.RED_HAT]: [at: Building | Cell];
  [GameEvent.FREEZE_ONE_GHOST]: [monster: Monster, frozen: boolean];
  [GameEvent.ROLE_BUFF]: [role: Role, buff: number, seconds: number];

  // Buildings, cells and money
  [GameEvent.ADD_BUILDING]: [building: Building];
  [GameEvent.UPGRADE_BUILDING]: [building: Building];
  [GameEvent.UPGRADE_BUILDING_EFFECT]: [at: Building | Cell];
  [GameEvent.DESTROY_BUIDING]: [building: Building];
  [GameEvent.DEAL_DOOR]: [door: Building];
  [GameEvent.BUILDING_ATTACK]: [building: Building, target: Monster | Building];
  [GameEvent.SUB_BUILDING_HP]: [building: Building, by?: Monster];
  [GameEvent.CURE_BUILDING_HP]: [building: Building];
  [GameEvent.BUILDING_CAN_UPGRADE]: [building: Building];
  [GameEvent.BUILD_BUFF]: [building: Building, buff: number, seconds: number];
  [GameEvent.BUILDING_DISABLE]: [building: Building];
  [GameEvent.SHOW_TOAST_NET]: [kind: number];
  /** The player's own action came too late: what he was to pay for has become too dear. To be shown as a toast. */
  [GameEvent.ACTION_REFUSED]: [text: string];
  [GameEvent.GHOST_TRAP]: [seconds: number, trap: Building, monster: Monster];
  [GameEvent.ADDCOIN]: [at: Building | Cell, amount: number];
  [GameEvent.ADDENERGY]: [at: Building | Cell, amount: number];
  [GameEvent.ADDCOIN_LOGIC_POS]: [pet: Pet, amount: number];
  [GameEvent.UNLOCK_CELL]: [x: number, y: number];
  [GameEvent.CELL_FOG_TO_UNLOCk]: [cell: Cell];
  [GameEvent.CELL_FOG_TO_EXCAVATE]: [x: number, y: number];
  [GameEvent.CELL_FOG_REMOVE_CLOUD]: [cells: readonly Cell[]];
  [GameEvent.ADD_EGG_CELL]: [egg: EggCell];
  [GameEvent.DESTROY_EGG_CELL]: [egg: EggCell];
  [GameEvent.ADD_EGG_PET_CELL]: [egg: EggPetCell];
  [GameEvent.DESTROY_EGG_PET_CELL]: [egg: EggPetCell];
  [GameEvent.ADD_EGG_ROLE_CELL]: [egg: EggRoleCell];
  [GameEvent.DESTROY_EGG_ROLE_CELL]: [egg: EggRoleCell];

  // Monsters, pets and passers-by
  [GameEvent.ADD_GHOST]: [monster: Monster];
  [GameEvent.MONSTER_V]: [monster: Monster];
  [GameEvent.GHOST_HP]: [monster: Monster];
  [GameEvent.GHOST_LV]: [monster: Monster];
  [GameEvent.GHOST_BUFF]: [monster: Monster, buff: number, seconds: number];
  /** The boss's skills come with no monster where there is no boss. */
  [GameEvent.GHOST_USE_SKILL]: [monster: Monster | undefined, skill: number, started: boolean];
  [GameEvent.BOSS_STATE]: [monsterIndex: number, state: number];
  [GameEvent.BOSS_SUB_STATE]: [monsterIndex: number, state: number];
  [GameEvent.GHOST_DEAD]: [monster: Monster];
  [GameEvent.ADDCOIN_MONSTER]: [monster: Monster, amount: number];
  [GameEvent.MONSTER_SKILL]: [from: Point, to: Point];
  /** In logic units. */
  [GameEvent.SHUANGSH_NET]: [from: { readonly x: number; readonly y: number }];
  [GameEvent.DREAM_SHE]: [monster: Monster];
  [GameEvent.ADD_PET]: [pet: Pet];
  [GameEvent.PET_DEAD]: [pet: Pet];
  [GameEvent.PET_SUB_STATE]: [petIndex: number, state: number];
  [GameEvent.PET_BUFF]: [pet: Pet, buff: number, seconds: number];
  [GameEvent.ADD_NPC]: [npc: Npc];
  [GameEvent.NPC_DEAD]: [npc: Npc];
  [GameEvent.NPC_SUB_STATE]: [npcIndex: number, state: number];
  [GameEvent.GAME_BUFF]: [core: Core, buff: number, seconds: number];

  // Duels and camps
  [GameEvent.PVP_3V3_NEXT_SKILL]: [shown: boolean, offeredIds?: readonly number[]];
  [GameEvent.PVP_3VP_USE_ROGUE]: [taken?: readonly number[]];
  [GameEvent.PVP_3V3_UPDATE_LIGHT]: [monster: Monster];
  [GameEvent.UPDATE_CALL_MONSTER]: [button: object, monster: Monster];
  [GameEvent.PVP_1V1_USE_ROGUE_BACKFIRE]: [role: Role];
}
