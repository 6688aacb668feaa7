import { SHOW_SMALL_ROOM_COUNT } from '../../foundation/define/Const';
import {
  BossSkill,
  BUILD,
  GhostSkill,
  ROOM_GHOST_LEVEL,
  RULES,
  SINGLE_SKILL_TYPE,
} from '../../foundation/define/GameDefine';
import { Lg } from '../../foundation/define/Language';
import { BuildingBuff, GroupType, MONSTER_TYPE, MonsterBuff, SECOUND } from '../../foundation/define/LogicDefine';
import { GameEvent } from '../../foundation/events/GameEvent';
import type { GameCore } from '../GameCore';
import type { WaveRow } from '../MatchTables';

const STUN_SECONDS = 4;
/** On a bad line the last card may still be on its way when the next hand comes. Nobody can save up more. */
const MOST_HANDS = 2;
/** The debug panel's jump stops short of these waves. */
const CO_OP_JUMP_LIMIT = 95;
const DUEL_JUMP_LIMIT = 45;

/** The waves of the co-op room, the boss room and the duel. */
export class Waves {
  /** Units until the next wave. After the last one it keeps falling. */
  waveTime = 0;
  private _warning = false;

  constructor(private readonly core: GameCore) {}

  updateWaveTime(dt: number): void {
    const { core } = this;
    this.waveTime -= dt;
    if (this.waveTime > RULES.waveWarningSeconds * SECOUND) return;
    const row = core.monsterConfigs[core._wave];
    if (!this._warning && row?.if_dabo) core.fire(GameEvent.NEXT_WAVE_WARNING);
    this._warning = this.waveTime > 0;
    if (this.waveTime <= 0 && row) this.begin(row);
  }

  /** Only forwards: before the first wave there is no row, and no ghost would ever come again. */
  actionAddLevel(waves: number): void {
    const { core } = this;
    if (waves < 0 || (!core.isNoramleMode && !core.isSoleMode)) return;
    if (core._wave + waves < (core.isSoleMode ? DUEL_JUMP_LIMIT : CO_OP_JUMP_LIMIT)) core._wave += waves;
  }

  bossSkill(kind: BossSkill): void {
    const { core } = this;
    if (kind === BossSkill.STUN) {
      for (const building of core.buildings) {
        if (building.groupid !== BUILD.DOOR) building.addBuff(BuildingBuff.dizzy, STUN_SECONDS);
      }
    } else if (kind === BossSkill.SMASH) {
      const candidates = [...core.buildings].filter(({ isFixture }) => !isFixture);
      for (let i = 0; i < RULES.buildingsSmashed && candidates.length; i++) {
        const [building] = candidates.splice(core.rand.randInt(0, candidates.length - 1), 1);
        if (building) core.construction.destroyBuilding(building);
      }
    } else if (kind === BossSkill.HASTE) {
      for (const ghost of core.monsters) ghost.addBuff(MonsterBuff.speedUp, RULES.hasteSeconds);
    }
    core.fire(GameEvent.GHOST_USE_SKILL, core.boss, GhostSkill.SKILL2, true);
    core.fire(GameEvent.NEXT_WAVE_WARNING, Lg.GAME.SINGLE_TIPS3);
    core.fire(GameEvent.BOSS_HOWL);
  }

  private begin(row: WaveRow): void {
    const { core } = this;
    const wave = ++core._wave;
    this.waveTime = (row.time + (wave === 1 ? core.ghostStartTime : 0)) * SECOUND;
    if (core.isSoleMode) this.sendFromBothCamps(row);
    else core.spawning.addWave(row.boss_num, row.boss_level, row.if_super ? MONSTER_TYPE.super : MONSTER_TYPE.common);
    core.fire(GameEvent.NEXT_WAVE);
    if (row.if_dabo) this.dealCards();
    core.witch.onWave(row.witch);
    if (core.isSoleMode) return row.rogue ? core.rogue.openPick() : undefined;
    if (wave === SHOW_SMALL_ROOM_COUNT && core.board.hasSmallRoom) core.spawning.addRoomMonster(ROOM_GHOST_LEVEL);
    if (!core.isSingleBossMode) return;
    if (row.boss_skill) this.bossSkill(row.boss_skill);
    if (!core.monsterConfigs[wave]) this.enrageBoss();
  }

  /** Two for everybody, which may be the same. Online all are of the plain sort. */
  private dealCards(): void {
    const { tables, roles, rand, mine } = this.core;
    const cards = tables.singleSkills.filter(({ type }) => type === SINGLE_SKILL_TYPE.NORMAL).map(({ id }) => id);
    for (const role of roles) {
      const hand = [cards, cards].flatMap((each) => rand.randArray(each) ?? []);
      role.hands = [...role.hands, hand].slice(-MOST_HANDS);
    }
    this.core.fire(GameEvent.SHOW_SINGLE_SKILL, mine?.hands.at(-1) ?? []);
  }

  private sendFromBothCamps({ boss_num, boss_level }: WaveRow): void {
    for (let i = 0; i < boss_num; i++) {
      for (const camp of [GroupType.BLUE, GroupType.RED])
        this.core.camps.sendGhost(camp, boss_level, MONSTER_TYPE.common);
    }
  }

  private enrageBoss(): void {
    const { core } = this;
    if (core.boss) core.boss.isRage = true;
    core.fire(GameEvent.BOSS_HOWL);
    core.fire(GameEvent.NEXT_WAVE_WARNING, Lg.GAME.SINGLE_TIPS4);
  }
}
