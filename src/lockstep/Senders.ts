import type { GhostSkill } from '../foundation/define/GameDefine';
import { ACTION } from '../net/protocol/MsgDefine';
import { type ActionPayload, NO_PAYLOAD } from '../net/protocol/messages';
import type { Client } from './Client';
import type { GameCore } from './GameCore';

/** A building, or a cell. */
interface Place {
  readonly x: number;
  readonly y: number;
}

export const USUAL_DELAY_FRAMES = 6;

/**
 * What a player can do in an online match. Nothing happens at once: the action goes to the room server, and every
 * client applies the relayed copy in the same frame, if `core/actionRules.ts` allows it there. The screens ask the same
 * before they send anything, so that the player hears at once.
 */
export class Senders {
  realityCore: GameCore | undefined;
  /** How far ahead own actions are stamped. */
  DELAY_FRAME = USUAL_DELAY_FRAMES;
  msgIndex = 0;

  constructor(readonly client: Client) {}

  setRoleVelocity(vx: number, vy: number): void {
    this.send(ACTION.MOVE, { vx, vy });
  }

  setMonsterVelocity(vx: number, vy: number): void {
    this.send(ACTION.MONSTER_MOVE, { vx, vy });
  }

  dealDoor({ x, y }: Place, closed: boolean): void {
    this.send(ACTION.DOOR, { x, y, param1: closed ? 1 : 0 });
  }

  setRoleInBed({ x, y }: Place): void {
    this.send(ACTION.SLEEP, { x, y });
  }

  addBuilding(id: number, { x, y }: Place): void {
    this.send(ACTION.BUILD, { id, x, y });
  }

  upgradeBuilding({ x, y }: Place): void {
    this.send(ACTION.UPGRADE, { x, y });
  }

  upgradeBuildingFree({ x, y }: Place): void {
    this.send(ACTION.UPGRADE_FREE, { x, y });
  }

  destroyBuilding({ x, y }: Place): void {
    this.send(ACTION.DESTROY, { x, y });
  }

  UnlockCell({ x, y }: Place): void {
    this.send(ACTION.UNLOCK_CELL, { x, y });
  }

  expandCell({ x, y }: Place): void {
    this.send(ACTION.EXPAND_CELL, { x, y });
  }

  useSkill(id: number): void {
    this.send(ACTION.USE_SKILL, { id });
  }

  useSingleSkill(id: number): void {
    this.send(ACTION.USE_SINGLE_SKILL, { id });
  }

  /** Without effect until a rule allows it: no screen offers it so far. */
  useSpecialSkill(id: number): void {
    this.send(ACTION.USE_SPECIAL_SKILL, { id });
  }

  useSkillPublic(id: number): void {
    this.send(ACTION.USE_SKILL_PUBLIC, { id });
  }

  resetSkillPublicCD(id: number): void {
    this.send(ACTION.RESET_SKILL_PUBLIC_CD, { id });
  }

  selNPCSkill(id: number): void {
    this.send(ACTION.SEL_NPC_SKILL, { id });
  }

  useNPCSkill(id: number): void {
    this.send(ACTION.USE_NPC_SKILL, { id });
  }

  useKuiLuoXiaoZi(): void {
    this.send(ACTION.USE_KUILUOXIAOZI);
  }

  /** A `param` of `GAME_HARD_INFO`. */
  selHard(factor: number): void {
    this.send(ACTION.HARD, { x: factor });
  }

  /** 0 takes the first offer. */
  usePvpSkill(id: number): void {
    this.send(ACTION.USE_PVP_SKILL, { id });
  }

  addPvpMonster(): void {
    this.send(ACTION.ADD_PVP_MONSTER);
  }

  checkMonsterLevel(): void {
    this.send(ACTION.MONSTER_CHECK_LEVEL);
  }

  unlockMonsterSkill(id: GhostSkill): void {
    this.send(ACTION.UNLOCK_MONSTER_SKILL, { id });
  }

  useMonsterSkill(id: GhostSkill): void {
    this.send(ACTION.USE_MONSTER_SKILL, { id });
  }

  addLevel(waves: number): void {
    this.send(ACTION.ADD_LEVEL, { id: waves });
  }

  addCoin(amount: number): void {
    this.send(ACTION.ADD_COIN, { id: amount });
  }

  private send(code: ACTION, payload?: Partial<ActionPayload>): void {
    const core = this.realityCore;
    if (!core) return;
    const frame = core.frame + this.DELAY_FRAME;
    const action = {
      ...NO_PAYLOAD,
      ...payload,
      msgIndex: this.msgIndex++,
      frame,
      action: code,
      roleIndex: core.roleIndex,
    };
    const { link } = this.client;
    // Any other action on a lost line starts a reconnect; a finger that is dragging would ask for one all the time.
    const isMovement = code === ACTION.MOVE || code === ACTION.MONSTER_MOVE;
    if (link.isSingle) core.stream.setFrame(frame, action);
    else if (!isMovement || link.isRoomConnectOK()) link.sendAction(action);
  }
}
