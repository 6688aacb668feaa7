import { Cfg } from '../foundation/tables/Cfg';
import { ROOM_TYPE } from '../net/protocol/MsgDefine';
import { rowsOf } from '../offline/tables/rows';
import type { MatchTables, RogueSkillRow } from './MatchTables';

const WAVES = [Cfg.GhostProductSingleOnline, Cfg.GhostProductSingleOnlineDiyu];

/** The tables of a room with so many members present. */
export function tablesFor(type: ROOM_TYPE, players: number): MatchTables {
  const { waves, ghosts, buildings } = namesFor(type, players);
  const isDuel = type === ROOM_TYPE.SOLE;
  return {
    monsterConfigsList: waves.map((table) => rowsOf(table)),
    ghostConfigList: ghosts.map((table) => rowsOf(table)),
    monsterSpecialConfigs: isDuel ? rowsOf(Cfg.GhostAttBatSpecial1v1) : [],
    buildings: rowsOf(buildings),
    roommates: rowsOf(Cfg.AI),
    singleSkills: rowsOf(Cfg.SingleSkillOnline),
    specialSkills: rowsOf(Cfg.SpecialSkill),
    publicSkills: rowsOf(Cfg.SkillPublic),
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

function namesFor(type: ROOM_TYPE, players: number) {
  switch (type) {
    case ROOM_TYPE.BOSS:
      return {
        waves: [Cfg.GhostProductSingleOnlineBoss],
        ghosts: [Cfg.GhostSingleOnlineBoss],
        buildings: Cfg.BuildingSingleBossOnline,
      };
    case ROOM_TYPE.SOLE:
      return { waves: [Cfg.GhostProductSole], ghosts: [Cfg.GhostSole], buildings: Cfg.Building1V1 };
    case ROOM_TYPE.DOUBLE:
      return { waves: WAVES, ghosts: [Cfg.GhostOnline], buildings: Cfg.BuildingOnline };
    default:
      return {
        waves: WAVES,
        ghosts: [coOpGhosts(players), Cfg.GhostSingleOnlineDiyu],
        buildings: Cfg.BuildingSingleOnline,
      };
  }
}

function coOpGhosts(players: number) {
  if (players === 2) return Cfg.GhostSingleOnline2;
  return players === 3 ? Cfg.GhostSingleOnline3 : Cfg.GhostSingleOnline4;
}
