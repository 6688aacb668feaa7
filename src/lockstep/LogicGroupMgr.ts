/*
 * Reads the core from `LogicMgr.inst` at every call and keeps no match state, so answers follow a
 * new match as soon as its core is set.
 */
import type { GroupType } from '../foundation/define/LogicDefine';
import { Singleton } from '../foundation/Singleton';
import type { Role } from './actors/role/Role';
import { LogicMgr } from './LogicMgr';

/**
 * Shared by both getters while there is no core, so callers can look up or iterate without a
 * check.
 */
const NO_CAMPS: ReadonlyMap<GroupType, readonly number[]> = new Map();

/** The screens' way to the camps of the running duel. */
export class LogicGroupMgr extends Singleton {
  declare static readonly inst: LogicGroupMgr;

  get groupRole(): ReadonlyMap<GroupType, readonly number[]> {
    return LogicMgr.inst.realityCore?.camps.groupRole ?? NO_CAMPS;
  }

  get groupGhost(): ReadonlyMap<GroupType, readonly number[]> {
    return LogicMgr.inst.realityCore?.camps.groupGhost ?? NO_CAMPS;
  }

  searchRole(camp: GroupType): Role | undefined {
    return LogicMgr.inst.realityCore?.camps.searchRole(camp);
  }
}
