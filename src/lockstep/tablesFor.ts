import { SKIN_TYPE } from '../foundation/define/Const';
import { Cfg } from '../foundation/tables/Cfg';
import { ROOM_TYPE } from '../net/protocol/MsgDefine';
import { GhostMgr } from '../tables/GhostMgr';
import { rowsOf } from '../tables/rows';
import type { MatchTables, MonsterRow, RogueSkillRow } from './MatchTables';

const WAVES = [Cfg.GhostProductSingleOnline, Cfg.GhostProductSingleOnlineDiyu];

/** Against two friends, and three. Four have the table without a number. */
const BOSS_GHOSTS = [Cfg.GhostSingleOnlineBoss2, Cfg.GhostSingleOnlineBoss3] as const;

/** What a player's ghost is against one sleeper, two … Six have the table without a number. */
const PLAYERS_GHOSTS = [
  Cfg.GhostOnline1,
  Cfg.GhostOnline2,
  Cfg.GhostOnline3,
  Cfg.GhostOnline4,
  Cfg.GhostOnline5,
] as const;

/** The tables of a match with so many sleepers. */
export function tablesFor(type: ROOM_TYPE, sleepers: number): MatchTables {
  const { waves, ghosts, buildings } = ownTablesOf(type, sleepers);
  const isDuel = type === ROOM_TYPE.SOLE;
  return {
    monsterConfigsList: waves.map((table) => rowsOf(table)),
    ghostConfigList: ghosts,
    monsterSpecialConfigs: isDuel ? rowsOf(Cfg.GhostAttBatSpecial1v1) : [],
    buildings: rowsOf(buildings),
    roommates: rowsOf(Cfg.AI),
    singleSkills: rowsOf(Cfg.SingleSkillOnline),
    specialSkills: rowsOf(Cfg.SpecialSkill),
    publicSkills: rowsOf(Cfg.SkillPublic),
    skinSkills: skinSkills(),
    potions: rowsOf(Cfg.SkillNpc),
    rogueSkills: isDuel ? rogueSkillRows() : [],
    pets: rowsOf(Cfg.Pet),
    unlockRewards: rowsOf(Cfg.RandomUnlock),
    fogPrices: rowsOf(Cfg.MapUnlockOnline),
  };
}

export function rogueSkillRows(): readonly RogueSkillRow[] {
  return rowsOf(Cfg.RogueSkill1v1);
}

function ownTablesOf(type: ROOM_TYPE, sleepers: number) {
  switch (type) {
    case ROOM_TYPE.BOSS:
      return {
        waves: [Cfg.GhostProductSingleOnlineBoss],
        ghosts: [rowsOf(BOSS_GHOSTS[sleepers - 2] ?? Cfg.GhostSingleOnlineBoss)],
        buildings: Cfg.BuildingSingleBossOnline,
      };
    case ROOM_TYPE.SOLE:
      return { waves: [Cfg.GhostProductSole], ghosts: [rowsOf(Cfg.GhostSole)], buildings: Cfg.Building1V1 };
    case ROOM_TYPE.DOUBLE:
      return {
        waves: WAVES,
        ghosts: [rowsOf(PLAYERS_GHOSTS[sleepers - 1] ?? Cfg.GhostOnline)],
        buildings: Cfg.BuildingOnline,
      };
    default:
      return {
        waves: WAVES,
        ghosts: [coOpGhosts(sleepers), rowsOf(Cfg.GhostSingleOnlineDiyu)],
        buildings: Cfg.BuildingSingleOnline,
      };
  }
}

function coOpGhosts(sleepers: number): readonly MonsterRow[] {
  GhostMgr.inst.initGhostSingleOnline(sleepers);
  return GhostMgr.inst._ghostSingleOnlineCfg;
}

function skinSkills(): number[] {
  const skills: number[] = [];
  for (const { type, order, skill } of rowsOf(Cfg.Skin)) if (type === SKIN_TYPE.ROLE) skills[order - 1] = skill;
  return Array.from(skills, (skill) => skill ?? 0);
}
