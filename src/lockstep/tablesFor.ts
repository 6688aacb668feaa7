import { Cfg } from '../foundation/tables/Cfg';
import { ROOM_TYPE } from '../net/protocol/MsgDefine';
import { rowsOf } from '../offline/tables/rows';
import type { MatchTables, MonsterRow, RogueSkillRow, WaveRow } from './MatchTables';

interface TableNames {
  readonly waves: readonly string[];
  readonly ghosts: readonly string[];
  readonly buildings: string;
}

const WAVES = [Cfg.GhostProductSingleOnline, Cfg.GhostProductSingleOnlineDiyu];

const CO_OP_GHOSTS: Readonly<Partial<Record<number, string>>> = {
  2: Cfg.GhostSingleOnline2,
  3: Cfg.GhostSingleOnline3,
};

/** The tables of a room with so many members present. */
export function tablesFor(type: ROOM_TYPE, players: number): MatchTables {
  const { waves, ghosts, buildings } = namesFor(type, players);
  const isDuel = type === ROOM_TYPE.SOLE;
  return {
    monsterConfigsList: waves.map(rows<WaveRow>),
    ghostConfigList: ghosts.map(rows<MonsterRow>),
    monsterSpecialConfigs: isDuel ? rows(Cfg.GhostAttBatSpecial1v1) : [],
    buildings: rows(buildings),
    roommates: rows(Cfg.AI),
    singleSkills: rows(Cfg.SingleSkillOnline),
    specialSkills: rows(Cfg.SpecialSkill),
    publicSkills: rows(Cfg.SkillPublic),
    potions: rows(Cfg.SkillNpc),
    rogueSkills: isDuel ? rogueSkillRows() : [],
    pets: rows(Cfg.Pet),
    unlockRewards: rows(Cfg.RandomUnlock),
    fogPrices: rows(Cfg.MapUnlockOnline),
  };
}

export function rogueSkillRows(): readonly RogueSkillRow[] {
  return rows(Cfg.RogueSkill1v1);
}

function namesFor(type: ROOM_TYPE, players: number): TableNames {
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
        ghosts: [CO_OP_GHOSTS[players] ?? Cfg.GhostSingleOnline4, Cfg.GhostSingleOnlineDiyu],
        buildings: Cfg.BuildingSingleOnline,
      };
  }
}

/** The schema of the tables sees to their columns. */
function rows<Row>(table: string): readonly Row[] {
  return rowsOf(table) as readonly Row[];
}
