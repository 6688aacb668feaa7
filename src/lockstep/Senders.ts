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

  readonly setRoleInBed = this.at(ACTION.SLEEP);
  readonly upgradeBuilding = this.at(ACTION.UPGRADE);
  readonly upgradeBuildingFree = this.at(ACTION.UPGRADE_FREE);
  readonly destroyBuilding = this.at(ACTION.DESTROY);
  readonly UnlockCell = this.at(ACTION.UNLOCK_CELL);
  readonly expandCell = this.at(ACTION.EXPAND_CELL);

  readonly useSkill = this.byId(ACTION.USE_SKILL);
  readonly useSingleSkill = this.byId(ACTION.USE_SINGLE_SKILL);
  /** Without effect until a rule allows it: no screen offers it so far. */
  readonly useSpecialSkill = this.byId(ACTION.USE_SPECIAL_SKILL);
  readonly useSkillPublic = this.byId(ACTION.USE_SKILL_PUBLIC);
  readonly resetSkillPublicCD = this.byId(ACTION.RESET_SKILL_PUBLIC_CD);
  readonly selNPCSkill = this.byId(ACTION.SEL_NPC_SKILL);
  readonly useNPCSkill = this.byId(ACTION.USE_NPC_SKILL);
  /** 0 takes the first offer. */
  readonly usePvpSkill = this.byId(ACTION.USE_PVP_SKILL);
  readonly unlockMonsterSkill = this.byId<GhostSkill>(ACTION.UNLOCK_MONSTER_SKILL);
  readonly useMonsterSkill = this.byId<GhostSkill>(ACTION.USE_MONSTER_SKILL);

  // With the debug panel: so many waves, and so many coins.
  readonly addLevel = this.byId(ACTION.ADD_LEVEL);
  readonly addCoin = this.byId(ACTION.ADD_COIN);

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

  addBuilding(id: number, { x, y }: Place): void {
    this.send(ACTION.BUILD, { id, x, y });
  }

  useKuiLuoXiaoZi(): void {
    this.send(ACTION.USE_KUILUOXIAOZI);
  }

  /** A `param` of `GAME_HARD_INFO`. */
  selHard(factor: number): void {
    this.send(ACTION.HARD, { x: factor });
  }

  addPvpMonster(): void {
    this.send(ACTION.ADD_PVP_MONSTER);
  }

  checkMonsterLevel(): void {
    this.send(ACTION.MONSTER_CHECK_LEVEL);
  }

  private at(action: ACTION) {
    return ({ x, y }: Place): void => this.send(action, { x, y });
  }

  private byId<Id extends number>(action: ACTION) {
    return (id: Id): void => this.send(action, { id });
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
