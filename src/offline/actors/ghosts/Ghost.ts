import { BuffStore } from '../../../foundation/collections/BuffStore';
import { GHOST_HP, Mp3Key } from '../../../foundation/define/Const';
import {
  CELL_WIDTH,
  GHOST_ATTACK_DIS,
  GHOST_RATIO,
  GHOST_TYPE,
  GHOST_TYPE_INFO_POS_Y,
  GhostAnimType,
  GhostBuff,
  type GhostNumber,
  GhostSkill,
  GhostState,
  GhostSubState,
  NO_FLIGHT_MAP_ROW,
  RULES,
} from '../../../foundation/define/GameDefine';
import { Lg } from '../../../foundation/define/Language';
import { EventMgr } from '../../../foundation/events/EventMgr';
import { Evt } from '../../../foundation/events/Evt';
import { LogUtils } from '../../../foundation/utils/LogUtils';
import { fmt } from '../../../foundation/utils/texts';
import { type GhostLevelConfig, GhostMgr } from '../../../tables/GhostMgr';
import { SelectMapMgr } from '../../../tables/SelectMapMgr';
import { above } from '../../above';
import type { Camp } from '../../map/GroupMgr';
import type { MapMgr } from '../../map/MapMgr';
import type { RoomRecord } from '../../map/rooms';
import { Walker } from '../Actor';
import { Blows, type Victim } from './Blows';
import { GhostSkills } from './GhostSkills';
import { Hunt, type Prey } from './Hunt';

/** Each thaws only what it has frozen. */
export type FreezeReason = 'waveSkill' | 'snowball';

enum Ailment {
  dizzy,
  trap,
  scrap,
}

/** How much more the boss bears and deals than its row says. */
const BOSS_HP = 220;
const BOSS_ATTACK = 100;
/** One that was soothed only scrapes. */
const SCRAPING_ATTACK = 1;
const ROUSED_SPEED = 1.3;

/** A dream eater. It hunts until it is badly hurt, runs home, heals and hunts again, and grows all the while. */
export class Ghost extends Walker<GhostBuff> {
  private static globalID = 1;

  readonly ghostIndex = Ghost.globalID++;
  readonly isUser: boolean = false;
  /** How near a sleeper or another ghost must be, in pixels. It stays as it is when the ghost changes its type. */
  readonly attackDis: number;
  readonly isBoss: boolean;
  /** The boss sleeps until the last wave. */
  isRage = false;
  ghostKingGroup: Camp;
  /** Its level's row. */
  config!: GhostLevelConfig;
  exp = 0;
  /** Experience a second, on top of what its level gives. */
  timeLevelExp = 0;
  hp = 1;
  maxHp = 1;
  /** From here down it flees. */
  dangerousHp = 0;
  attack = 0;
  /** Pixels a second. */
  v = 0;
  /** The room of what it last struck at. */
  room: RoomRecord | undefined;
  _state = GhostState.SEARCH_ENEMY;
  _subState = GhostSubState.IDLE;
  _animType = GhostAnimType.MOVE;
  /** It doesn't dare to leave its home. */
  _chickState = false;
  readonly skills: GhostSkills = new GhostSkills(this);
  readonly blows: Blows = new Blows(this);
  private readonly hunt: Hunt = new Hunt(this);
  private readonly ailments = new BuffStore<Ailment>({
    ended: (ailment) => ailment === Ailment.scrap && this.refreshAttr(),
  });
  private readonly frozenBy = new Set<FreezeReason>();
  private _expDt = 0;
  private _idleTime = 0;

  /** The only way to make one: a subclass has its own attributes, which can't be worked out before its fields are. */
  static create<T extends Ghost>(
    this: new (
      map: MapMgr,
      skin: GhostNumber,
      name: string,
      lv: number,
      type: GHOST_TYPE,
    ) => T,
    map: MapMgr,
    skin: GhostNumber,
    name: string,
    level = 1,
    type = GHOST_TYPE.common,
  ): T {
    const ghost = new this(map, skin, name, level, type);
    ghost.refreshAttr();
    return ghost;
  }

  constructor(
    map: MapMgr,
    readonly skin: GhostNumber,
    readonly name: string,
    public lv: number,
    public ghostType: GHOST_TYPE,
  ) {
    super(map);
    this.attackDis = this.ratio * GHOST_ATTACK_DIS * CELL_WIDTH;
    this.isBoss = ghostType === GHOST_TYPE.singleBoss;
  }

  /** How large it is and how hard it strikes, beside a common one. */
  get ratio(): number {
    return GHOST_RATIO[this.ghostType];
  }
  get infoPosY(): number {
    return GHOST_TYPE_INFO_POS_Y[this.ghostType];
  }
  get ghostv(): number {
    return this.isBuffActive(GhostBuff.accelerated) ? this.v * ROUSED_SPEED : this.v;
  }
  get target(): Prey | undefined {
    return this.hunt.target;
  }
  get freeze(): boolean {
    return this.frozenBy.size > 0;
  }
  get dizzy(): boolean {
    return this.ailments.has(Ailment.dizzy);
  }
  get trap(): boolean {
    return this.ailments.has(Ailment.trap);
  }
  get scrap(): boolean {
    return this.ailments.has(Ailment.scrap);
  }
  get isAtHome(): boolean {
    return this.map.isHome(this.map.indexX(this.x), this.map.indexY(this.y));
  }

  update(dt: number): void {
    if (this.isKilled || this.map.isDancing || this.freeze) return;
    this.level(dt);
    // What ends here is heard by buildings, which may strike back.
    this.skills.step(dt);
    this.buffs.step(dt);
    this.ailments.step(dt);
    if (this.isKilled || this.dizzy || this.trap || this.map.getGameTime() < this.map.ghostStartTime) return;
    this.move(dt);
  }

  /** Its hit points keep their share of the whole. */
  refreshAttr(): void {
    const config = GhostMgr.inst.getCfgById(this.lv);
    if (!config) return LogUtils.error('[Ghost] no such level:', this.lv);
    const isRoomGhost = this.ghostType === GHOST_TYPE.room;
    const maxHp = isRoomGhost ? GHOST_HP : config.max_hp * (this.isBoss ? BOSS_HP : 1);
    if (isRoomGhost) this.hp = maxHp;
    else if (!this.isKilled) this.hp = Math.max(1, Math.floor((this.hp * maxHp) / this.maxHp));
    this.maxHp = maxHp;
    this.config = config;
    this.dangerousHp = Math.floor((config.dangerous_hp * config.max_hp) / 10_000);
    this.v = config.move_speed * (this.skills.speedUp ? 2 : 1);
    this.applyLevel(config);
    this.blows.refreshAttackSpeed();
  }

  addExp(exp: number): void {
    this.exp += exp;
  }

  setTimeLevelExp(exp: number): void {
    this.timeLevelExp = exp;
  }

  levelUp(): void {
    this.lv++;
    this.refreshAttr();
    this.refreshInfo();
  }

  /** Has its hit points and its level shown anew. */
  refreshInfo(): void {
    EventMgr.inst.fire(Evt.GHOST_HP, this, false);
    if (!this.isKilled) EventMgr.inst.fire(Evt.GHOST_LV, this);
  }

  subHP(amount: number): void {
    if (this.isKilled) return;
    this.hp -= amount;
    if (this.hp <= 0) return this.map.ghostDead(this);
    EventMgr.inst.fire(Evt.GHOST_HP, this, true);
    if (!this.isUser && this.isEscape()) this.searchHome();
  }

  setSkilled(): void {
    this.isKilled = true;
    this.hp = 0;
  }

  isEscape(): boolean {
    if (this.isKilled || this.hp > this.dangerousHp) return false;
    return SelectMapMgr.inst.selectMapId !== NO_FLIGHT_MAP_ROW && !this.map.isSingleBossMode();
  }

  /** `forced` sends it to another room than the one that it is at. */
  searchEnemy(target?: Prey, forced = false): void {
    this.hunt.searchEnemy(target, forced);
  }
  searchHome(): void {
    this.hunt.searchHome();
  }

  /** It heals where it stands, and then looks for prey. */
  idleGhost(): void {
    this._state = GhostState.SEARCH_ENEMY;
    this._subState = GhostSubState.IDLE;
  }

  arriveHome(): void {
    this._idleTime = 0;
    this._subState = GhostSubState.IDLE;
  }

  homeHp(dt: number): void {
    this._idleTime += dt;
    if (this._idleTime < 1) return;
    this._idleTime = 0;
    this.hp = Math.min(this.maxHp, this.hp + this.maxHp / RULES.secondsToHealFully);
    EventMgr.inst.fire(Evt.GHOST_HP, this, false);
  }

  /** One blow, when its time has come. */
  useAttack(victim: Victim): void {
    this.hunt.useAttack(victim);
  }

  showWalking(): void {
    if (this._animType === GhostAnimType.MOVE) return;
    this._animType = GhostAnimType.MOVE;
    EventMgr.inst.fire(Evt.BOSS_MOVE, this.ghostIndex);
  }

  setFrozen(reason: FreezeReason, isFrozen: boolean): void {
    if (isFrozen) this.frozenBy.add(reason);
    else this.frozenBy.delete(reason);
  }

  hitDizzy(seconds: number): void {
    this.ailments.add(Ailment.dizzy, seconds);
    EventMgr.inst.fire(Evt.GHOST_DIZZY, seconds, this);
  }

  hitTrap(seconds: number): void {
    this.ailments.add(Ailment.trap, seconds);
  }

  hitScrap(seconds: number): void {
    this.ailments.add(Ailment.scrap, seconds);
    this.refreshAttr();
    above.FlashTextMgr.toast(Lg.GHOST.SKILL_TIPS_SCRAP);
  }

  protected move(dt: number): void {
    this.hunt.step(dt);
  }

  /** What a level means only for the computer's ghosts. */
  protected applyLevel({ rage, shake, attack }: GhostLevelConfig): void {
    this.skills.unlockSkill(GhostSkill.SKILL1, rage);
    this.skills.unlockSkill(GhostSkill.SKILL2, shake);
    if (this.isBoss) this.attack = attack * this.ratio * BOSS_ATTACK;
    else if (this.ghostType === GHOST_TYPE.room) this.attack = RULES.roomGhostAttack;
    else this.attack = this.scrap ? SCRAPING_ATTACK : attack * this.ratio;
  }

  /** At most one level in a second. */
  protected spendExp(): void {
    const { map } = this;
    if (!GhostMgr.inst.hasUpgradeById(this.lv, this.exp)) return;
    this.exp -= this.config.level_exp;
    map.ghosts.updateGhostHighLv(this.lv + 1);
    this.levelUp();
    above.FlashTextMgr.toast(fmt(Lg.GHOST.UPLEVEL_TIP, this.lv));
    above.AudioMgr.play(false, Mp3Key.BOSS_LEVELUP);
    if (!map.traits.hasPhotos) return;
    EventMgr.inst.fire(Evt.GHOST_CHAT, this, this.config.talk);
    EventMgr.inst.fire(Evt.UPDATE_LEVEL, this.lv);
    map.waves.singleLevel = this.lv;
  }

  protected override onAddBuff(buff: GhostBuff, seconds: number): void {
    EventMgr.inst.fire(Evt.GHOST_BUFF, this, buff, seconds);
  }

  protected override onRemoveBuff(buff: GhostBuff): void {
    EventMgr.inst.fire(Evt.GHOST_BUFF_OFF, this, buff);
  }

  private level(dt: number): void {
    this._expDt += dt;
    if (this._expDt < 1) return;
    this._expDt = 0;
    this.addExp(this.config.time_exp);
    this.addExp(this.timeLevelExp);
    this.spendExp();
  }
}
