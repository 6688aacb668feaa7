import type { ACTION, ROOM_TYPE } from './MsgDefine';

/** The room protocol's messages as records. All numbers are whole, and one that the sender left out is 0. */

/** What an action carries besides its code; which of these count depends on the code. */
export interface ActionPayload {
  /** A cell; `HARD` has its vote in `x`. */
  readonly x: number;
  readonly y: number;
  /** A row of a table, a skill, or an amount. */
  readonly id: number;
  /** Together a speed of 300, or none. */
  readonly vx: number;
  readonly vy: number;
  /** `DOOR`: 1 closes, 0 opens. */
  readonly param1: number;
}

export const NO_PAYLOAD: ActionPayload = { x: 0, y: 0, id: 0, vx: 0, vy: 0, param1: 0 };

/** One input of one player. */
export interface Action extends ActionPayload {
  /** As relayed, its place among all actions of the match, from 0. As sent, the sender's own count. */
  readonly msgIndex: number;
  /** Every client applies it in the step that starts at this frame. */
  readonly frame: number;
  readonly action: ACTION;
  /** The sender's index among the room's users. */
  readonly roleIndex: number;
}

/** Actions in the order of their `msgIndex`; also the answer to `FRAME_CHECK`. */
export interface ActionPack {
  /** Clients may step while their own frame is below this. */
  readonly frame: number;
  readonly actions: readonly Action[];
}

export interface FrameInfo {
  readonly frame: number;
  /** How many actions have been relayed so far. */
  readonly actionIndex: number;
}

/** What a player brings along. `build0` to `build23` are the build actions, by the buildings' groups. */
export interface UserLooks {
  /** Places among the sleepers' and among the ghosts' skins, from 0. */
  readonly skin?: number;
  readonly monsterskin?: number;
  readonly skinlv?: number;
  readonly nameSkin?: number;
  readonly passlv?: number;
  readonly petid?: number;
  readonly petlv?: number;
  readonly grade?: number;
  readonly car?: number;
  readonly [buildAction: `build${number}`]: number | undefined;
}

/** A member of a room. Flags are 0 or 1. */
export interface User extends UserLooks {
  readonly userid: number;
  readonly openid: string;
  /** Its place in the room's list. */
  readonly index: number;
  readonly nickName: string;
  readonly owner?: number;
  readonly exit?: number;
  /** The computer plays for it. */
  readonly ai?: number;
  readonly isMonster?: number;
  /** In a duel, 1 is blue and 0 is red. */
  readonly camp?: number;
}

export interface Room {
  /** Also the seed of its match. */
  readonly roomid: number;
  readonly type: ROOM_TYPE;
  readonly users: readonly User[];
  /** The debug panel's actions work, for all members. The room server sets it where debug builds may play. */
  readonly debug?: number;
}
