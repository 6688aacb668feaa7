import type * as msg from '../../../generated/msg';
import type { ACTION, ROOM_TYPE } from './MsgDefine';

/**
 * The room protocol's messages as the game knows them; `msg.proto` says what their fields mean. All numbers are whole,
 * and one that the sender left out is 0.
 */
export type Action = Readonly<Omit<msg.Action, 'action'>> & { readonly action: ACTION };

/** What an action carries besides its code; which of these count depends on the code. */
export type ActionPayload = Omit<Action, 'msgIndex' | 'frame' | 'action' | 'roleIndex'>;

export const NO_PAYLOAD: ActionPayload = { x: 0, y: 0, id: 0, vx: 0, vy: 0, param1: 0 };

/** Also the answer to `FRAME_CHECK`. */
export interface ActionPack {
  readonly frame: number;
  readonly actions: readonly Action[];
}

export type FrameInfo = Readonly<msg.FrameInfo>;

type Flag = 'owner' | 'exit' | 'ai' | 'isMonster' | 'camp';
type Identity = 'userid' | 'openid' | 'index' | 'nickName';

/** What a player brings along. */
export type UserLooks = Readonly<Partial<Omit<msg.User, Identity | Flag>>>;

/** The build action that a player uses for one of the buildings' groups. */
export type BuildActionField = Extract<keyof UserLooks, `build${string}`>;

/** A member of a room. Flags are 0 or 1. */
export type User = Readonly<Pick<msg.User, Identity> & Partial<Pick<msg.User, Flag>>> & UserLooks;

export interface Room {
  readonly roomid: number;
  readonly type: ROOM_TYPE;
  readonly users: readonly User[];
  readonly debug?: number;
  readonly searchOver?: number;
  readonly friendsPlay?: number;
  readonly versionsDiffer?: number;
}

/** What the room server answers, and what it tells all members when their room changes. */
export interface Response {
  /** Of `ERR`; 0 when all went well. */
  readonly err: number;
  readonly room?: Room;
  readonly user?: User;
  readonly frame: number;
  readonly actions: readonly Action[];
  readonly users: readonly User[];
}

export type Chat = Readonly<msg.Chat>;

declare module '../../foundation/events/EventTypes' {
  interface OfflineEventTypes {
    onlineRoom: Room;
    kickMessage: Response;
  }
  interface LockstepEventTypes {
    chatMessage: Chat;
  }
}
