/*
 * Brings ghosts, pets and npcs onto the map. Waves only queue orders; checkNewMonster turns one
 * order per call into a ghost, while createMonster can also be called directly. The state left by
 * the small room's ghost links the two ends: its death, reported through afterDeathOf, changes the
 * skins of the waves queued afterwards. Random draws are shared by the whole match, so their
 * number and order must stay as they are.
 */
import { BOSS_SKIN, BOSS_SKIN_ONLINE, GHOST_HP, RED_SKIN, SKIN } from '../../foundation/define/Const';
import { GHOST_SKIN_COUNT, RULES } from '../../foundation/define/GameDefine';
import { CELL_LOGIC_WIDTH, MONSTER_TYPE } from '../../foundation/define/LogicDefine';
import { GameEvent } from '../../foundation/events/GameEvent';
import { type Cell, cellAt } from '../../foundation/grid/Cell';
import { Monster, type MonsterOrder } from '../actors/monster/Monster';
import { Npc } from '../actors/Npc';
import { Pet } from '../actors/Pet';
import type { Role } from '../actors/role/Role';
import type { GameCore } from '../GameCore';
import { rowById } from '../MatchTables';
import { BOSS_SPREAD, ROOM_GHOST_CELL } from '../OnlineMapFile';
import { LogicUtils } from '../tools/LogicUtils';

/** Without a skin one is drawn, and so is a home without a cell. */
interface GhostOrder extends Omit<MonsterOrder, 'skin'> {
  readonly skin?: number;
  readonly posGhost?: Cell;
}

/** How ghosts, pets and the witch come into the match. */
export class Spawning {
  readonly monsterWaitingList: GhostOrder[] = [];
  /**
   * Set when the small room's ghost is killed other than by the door. While it is set, waves are
   * counted and their skins come from chainSkin.
   */
  private _smallRoomState = false;
  /** Waves since the small room's ghost was killed. */
  private _ghostRoomCount = 0;

  constructor(private readonly core: GameCore) {}

  addWave(count: number, level: number, type: MONSTER_TYPE): void {
    // Counted before queueing, so the first wave after the kill already sees 1. The state is
    // switched off only after the loop, so the last counted wave still gets its fixed skin.
    if (this._smallRoomState) this._ghostRoomCount++;
    for (let i = 0; i < count; i++) this.addMonster(level, type);
    if (this._ghostRoomCount === RULES.wavesToRedFind) this._smallRoomState = false;
  }

  addMonster(level: number, monsterType = MONSTER_TYPE.common): void {
    // An undefined skin is left open here and drawn when the ghost leaves the queue.
    const skin = monsterType === MONSTER_TYPE.boss ? BOSS_SKIN_ONLINE : this.chainSkin();
    this.monsterWaitingList.push({ level, monsterType, skin });
  }

  addRoomMonster(level: number): void {
    const monsterType = MONSTER_TYPE.room;
    this.monsterWaitingList.push({ level, monsterType, skin: SKIN, posGhost: ROOM_GHOST_CELL, ghostHp: GHOST_HP });
  }

  /** `byDoor`: the small room's ghost has broken out, which is its end too, but no victory. */
  afterDeathOf(ghost: Monster, byDoor: boolean): void {
    if (ghost.monsterType === MONSTER_TYPE.room && !byDoor) this._smallRoomState = true;
    if (this._ghostRoomCount !== RULES.wavesToRedFind) return;
    this._smallRoomState = false;
    this.core.fire(GameEvent.TWIN_FLOWER_NET);
  }

  checkNewMonster(): void {
    // In this mode the queue isn't touched, and orders in it stay there.
    const order = this.core.isSoleMode ? undefined : this.monsterWaitingList.shift();
    if (order) this.createMonster(order);
  }

  createMonster(order: GhostOrder): Monster {
    const { core } = this;
    const { rand, config } = core;
    // Draws only if the order has no skin, and does so before the ghost is built, which needs the
    // result.
    const skin = order.skin ?? this.drawSkin(order.monsterType);
    const ghost = core.monsters.add((index) => new Monster(core, index, { ...order, skin }));
    core.fire(GameEvent.ADD_GHOST, ghost);
    // Nobody uses this draw, but every later one depends on it.
    rand.randArray(config.homes);
    // A given cell costs no draw. If the map lists no homes, the start position is used.
    let { x, y } = order.posGhost ?? rand.randArray(config.homes) ?? config.startPosition;
    // Shifts the other ghosts by a random number of cells on both axes, so that they don't all
    // start on the home cell itself.
    if (core.isSingleBossMode && !ghost.isBoss) {
      x += rand.randInt(-BOSS_SPREAD, BOSS_SPREAD);
      y += rand.randInt(-BOSS_SPREAD, BOSS_SPREAD);
    }
    ghost.moveTo(LogicUtils.pointOf(cellAt(x, y)));
    ghost.isAI = true;
    if (ghost.isBoss) core.boss = ghost;
    return ghost;
  }

  addPet(role: Role): void {
    const { core } = this;
    const row = rowById(core.tables.pets, role.petid);
    // A player whose petid has no row simply gets no pet.
    if (!row) return;
    const pet = core.pets.add((index) => new Pet(core, index, row, role));
    // Linked before the event, so listeners can already reach the pet through its player.
    role.pet = pet;
    core.fire(GameEvent.ADD_PET, pet);
    // One cell to the left of the player. The pet is placed before onPathEnd runs, as the npc is
    // below.
    pet.moveTo({ x: role.x - CELL_LOGIC_WIDTH, y: role.y });
    pet.onPathEnd();
  }

  addNpc(): void {
    const { core } = this;
    const npc = core.npcs.add((index) => new Npc(core, index));
    core.fire(GameEvent.ADD_NPC, npc);
    npc.moveTo(LogicUtils.pointOf(npc.haunt));
    npc.onPathEnd();
  }

  private chainSkin(): number | undefined {
    if (!this._smallRoomState) return undefined;
    // Up to and including wavesOfMourning it is SKIN, from the next wave on RED_SKIN.
    return this._ghostRoomCount <= RULES.wavesOfMourning ? SKIN : RED_SKIN;
  }

  private drawSkin(type: MONSTER_TYPE | undefined): number {
    const { core } = this;
    // Drawn even when the boss's fixed skin replaces it, so each call takes exactly one number
    // from the shared source.
    const skin = core.rand.randInt(1, GHOST_SKIN_COUNT);
    if (core.isSingleBossMode && type === MONSTER_TYPE.boss) return BOSS_SKIN;
    // In this mode a drawn RED_SKIN is swapped for SKIN, without a second draw.
    return core.isSoleMode && skin === RED_SKIN ? SKIN : skin;
  }
}
