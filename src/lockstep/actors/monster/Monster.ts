import { GHOST_HP } from '../../../foundation/define/Const';
import { GhostSkill, RULES } from '../../../foundation/define/GameDefine';
import { Lg } from '../../../foundation/define/Language';
import {
  BOSS_MAX_HP_DOUBLES,
  GameBuff,
  type GroupType,
  LogicGhostState,
  LogicGhostSubState,
  MONSTER_TYPE,
  MONSTER_TYPE_INFO,
  MonsterBuff,
  type MonsterTypeInfo,
  per1024,
  SECOUND,
  scale1024,
} from '../../../foundation/define/LogicDefine';
import { GameEvent } from '../../../foundation/events/GameEvent';
import type { GameCore } from '../../GameCore';
import { type MonsterRow, RogueSkillType } from '../../MatchTables';
import { LogicUtils } from '../../tools/LogicUtils';
import type { LogicTimer } from '../../tools/TimerUtils';
import { Player } from '../Player';
import { COARSE_FROM, scaleCoarsely } from '../scaleCoarsely';
import { Blows } from './Blows';
import { Hunt } from './Hunt';
import { MonsterSkills } from './MonsterSkills';
import { isHiding, movePlayer } from './steering';

export interface MonsterOrder {
  readonly level: number;
  readonly skin: number;
  /** A user's ghost has none. */
  readonly monsterType?: MONSTER_TYPE;
  readonly camp?: GroupType;
  /** In place of its row's hit points. */
  readonly ghostHp?: number;
}

const CO_OP_SEARCH_INTERVAL = 10 * SECOUND;
const SEARCH_INTERVAL = SECOUND / 2;
const RAGE_WINDOW = 5 * SECOUND;
const NEWBORN_SECONDS = 1;
/** Of its full hit points in a second. */
const HEALING = per1024(100 / RULES.secondsToHealFully);

/** A ghost of an online match. It hunts, runs home to heal when it is badly hurt, and grows with time and with every blow. */
export class Monster extends Player<MonsterBuff> {
  level: number;
  config: MonsterRow;
  monsterType: MONSTER_TYPE | undefined;
  /** A player's ghost also buys its skills with it. */
  exp = 0;
  /** More of it in every second, while the dream lasts. */
  timeLevelExp = 0;
  _state = LogicGhostState.SEARCH_ENEMY;
  _subState: LogicGhostSubState | undefined;
  /** Hit by a snowball. */
  isFreeze = false;
  /** Scared by the red hat: it stays at home. */
  _chickState = false;
  /** The boss walks only then. */
  isRage = false;
  readonly hunt = new Hunt(this);
  readonly blows = new Blows(this);
  readonly skills = new MonsterSkills(this);
  private readonly loops: readonly LogicTimer[];
  private _fristSearch = false;
  private _idleTime = 0;

  constructor(core: GameCore, index: number, { level, skin, monsterType, camp, ghostHp }: MonsterOrder) {
    super(core, index);
    const isCalled = monsterType === MONSTER_TYPE.pvp_1v1_special;
    const row = isCalled ? core.ghost3v3BatSpecialCfg(level) : core.getMonsterCfgById(level);
    if (!row) throw new Error(`[Monster] the table of ghosts has no level ${level}`);
    this.level = level;
    this.config = row;
    this.skin = skin;
    this.monsterType = monsterType;
    if (camp) core.camps.addGroupGhost(this, camp);
    this.hp = this.maxHP = ghostHp ?? this.hpNet;
    this.loops = [
      core.timer.loop(core.isNoramleMode ? CO_OP_SEARCH_INTERVAL : SEARCH_INTERVAL, this.hunt.checkTarget, this.hunt),
      core.timer.loop(SECOUND, this.timeExp, this),
      core.timer.loop(RAGE_WINDOW, this.blows.calmDown, this.blows),
    ];
    this.addBuff(MonsterBuff.invincible, NEWBORN_SECONDS);
  }

  get isMine(): boolean {
    return this.core.isMonsterState && this.index === this.core.mymonsterindex;
  }

  get isBoss(): boolean {
    return this.monsterType === MONSTER_TYPE.boss;
  }

  get ratio(): MonsterTypeInfo {
    return MONSTER_TYPE_INFO[this.monsterType ?? MONSTER_TYPE.common];
  }

  get isAtHome(): boolean {
    return this.core.board.isHome(LogicUtils.logicToIndex(this.x), LogicUtils.logicToIndex(this.y));
  }

  /** The full hit points of its level in this match. */
  get hpNet(): number {
    const { core } = this;
    let hp = this.config.max_hp;
    if (core.isSingleBossMode && this.isBoss) hp *= BOSS_MAX_HP_DOUBLES;
    else if (!core.isHell) hp = scaleCoarsely(hp, core.gameHard, COARSE_FROM + 1);
    const change = this.rogueValue(RogueSkillType.ROGUE_GHOST_CALL_HP);
    return change ? scaleCoarsely(hp, 1024 - 10 * change) : hp;
  }

  update(dt: number): void {
    if (this.isKilled || this.isFreeze) return;
    const { core, buffs } = this;
    buffs.step(dt);
    this.skills.update(dt);
    if (buffs.has(MonsterBuff.dizzy) || buffs.has(MonsterBuff.trap) || core.isBuffActive(GameBuff.freeze)) return;
    if (core.playTime < core.ghostStartTime) return;
    if (!this._fristSearch) {
      this._fristSearch = true;
      this.hunt.prey = undefined;
      this.hunt.checkTarget();
    }
    this.updateHomeHp(dt);
    if (!this.isAI && isHiding(this)) this.goWithoutPlayer();
    if (this.isAI) this.hunt.update(dt);
    else movePlayer(this, dt);
  }

  setVelocity(vx: number, vy: number): void {
    this.vx = vx;
    this.vy = vy;
    this.core.fire(GameEvent.MONSTER_V, this);
  }

  /** A newborn ghost loses hit points, even below 0, but doesn't die of it. */
  subHP(amount: number): void {
    if (this.isKilled) return;
    this.hp -= amount;
    if (this.isBuffActive(MonsterBuff.invincible)) return;
    if (this.hp <= 0) {
      this.hp = 0;
      return this.core.deaths.ghostDead(this);
    }
    this.core.fire(GameEvent.GHOST_HP, this);
    if (this.isAI && this.isDangerousHp()) this.hunt.searchHome();
  }

  isDangerousHp(): boolean {
    return 10_000 * this.hp <= this.config.dangerous_hp * this.maxHP;
  }

  override setSkilled(): void {
    super.setSkilled();
    for (const loop of this.loops) this.core.timer.stop(loop);
  }

  switchAI(isAI: boolean): void {
    if (isAI === this.isAI) return;
    this.isAI = isAI;
    if (isAI) this.hunt.startOver();
  }

  setState(state: LogicGhostState): void {
    if (state === this._state) return;
    this._state = state;
    this.core.fire(GameEvent.BOSS_STATE, this.index, state);
  }

  /** Standing and walking look alike, so the scene isn't told of a change between them. */
  setSubState(state: LogicGhostSubState): void {
    const before = this._subState;
    if (state === before) return;
    this._subState = state;
    const isNews = before === undefined || before === LogicGhostSubState.ATTACK || state === LogicGhostSubState.ATTACK;
    if (isNews) this.core.fire(GameEvent.BOSS_SUB_STATE, this.index, state);
  }

  getUnlockSkill(skill: GhostSkill): boolean {
    return this.skills.getUnlockSkill(skill);
  }

  addExp(amount: number): void {
    this.exp += amount;
    this.core.fire(GameEvent.CHANGE_MONSTER_COIN);
    this.core.fire(GameEvent.ADDCOIN_MONSTER, this, amount);
    if (this.isAI) this.checkLevel();
  }

  canLevel(): boolean {
    return this.exp >= this.config.level_exp && this.core.getMonsterCfgById(this.level + 1) !== undefined;
  }

  /** One level at most. The hit points that it has lost stay lost. */
  checkLevel(): void {
    const next = this.core.getMonsterCfgById(this.level + 1);
    if (!next || !this.canLevel()) return;
    this.exp -= this.config.level_exp;
    this.level++;
    this.config = next;
    const isRoomGhost = this.monsterType === MONSTER_TYPE.room;
    const lost = isRoomGhost ? 0 : this.maxHP - this.hp;
    this.maxHP = isRoomGhost ? GHOST_HP : this.hpNet;
    this.hp = this.maxHP - lost;
    if (this.isAI) {
      this.skills.unlockSkill(GhostSkill.SKILL1, next.rage !== 0);
      this.skills.unlockSkill(GhostSkill.SKILL2, next.shake !== 0);
    }
    this.core.fire(GameEvent.GHOST_HP, this);
    this.core.fire(GameEvent.GHOST_LV, this);
  }

  protected override onBuff(type: MonsterBuff, seconds: number): void {
    this.core.fire(GameEvent.GHOST_BUFF, this, type, seconds);
  }

  /** The computer takes it over for good, as when its player leaves. */
  private goWithoutPlayer(): void {
    this.switchAI(true);
    if (this.isMine) this.core.fire(GameEvent.ACTION_REFUSED, Lg.GAME.GHOST_GONE_OUT);
  }

  private timeExp(): void {
    this.addExp(this.config.time_exp);
    if (this.timeLevelExp > 0) this.addExp(this.timeLevelExp);
  }

  private updateHomeHp(dt: number): void {
    if (!this.isAtHome) return;
    this._idleTime += dt;
    if (this._idleTime < SECOUND) return;
    this._idleTime = 0;
    // Shots at a newborn ghost may have taken more than it had.
    this.hp = Math.min(this.maxHP, Math.max(0, this.hp) + scale1024(this.maxHP, HEALING));
    this.core.fire(GameEvent.GHOST_HP, this);
  }
}
