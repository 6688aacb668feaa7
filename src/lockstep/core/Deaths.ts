/*
 * Takes a ghost, player, pet or npc out of the match and passes the loss on to whatever depends on
 * it. Each handler first leaves if the actor is already gone, so a second call changes nothing,
 * and fires its event once the ties are undone. A player's death runs through his pet's as well,
 * and a ghost's ends in the spawning code, which watches for the small room's ghost.
 */
import { MONSTER_TYPE, RoleBuff } from '../../foundation/define/LogicDefine';
import { GameEvent } from '../../foundation/events/GameEvent';
import type { Monster } from '../actors/monster/Monster';
import type { Npc } from '../actors/Npc';
import type { Pet } from '../actors/Pet';
import type { Role } from '../actors/role/Role';
import type { GameCore } from '../GameCore';
import { LogicRoomUtils } from './LogicRoom';

/** What each death changes. Nobody dies twice. */
export class Deaths {
  constructor(private readonly core: GameCore) {}

  /** `byDoor`: it has broken the small room's door. */
  ghostDead(ghost: Monster, byDoor = false): void {
    const { core } = this;
    if (core.monsters.get(ghost.index) !== ghost) return;
    // Paid while the ghost is still in its camp's group, since giveLight finds the receiver
    // through the camps.
    this.giveLight(ghost);
    ghost.setSkilled();
    core.camps.removeGroupGhost(ghost);
    core.monsters.remove(ghost.index);
    core._killGhostCount++;
    core.fire(GameEvent.GHOST_DEAD, ghost);
    core.spawning.afterDeathOf(ghost, byDoor);
  }

  playerDead(role: Role): void {
    if (role.isKilled) return;
    const { core } = this;
    const bed = LogicRoomUtils.getRoleBed(role);
    core.camps.removeGroupRole(role);
    role.setSkilled();
    if (role.pet) this.petDead(role.pet);
    if (bed) core.construction.destroyBuilding(bed);
    core.eggs.destroyEggRoleCell(role.getBuffParams(RoleBuff.egg)[0]);
    core.fire(GameEvent.PLAYER_DEAD, role);
    // Checked after his own bed is destroyed. While another bed in the room stands, the other
    // buildings stay too.
    if (!role.room || LogicRoomUtils.getRoomAliveBeds(role.room).length) return;
    for (const { cell } of role.room.buildings.flat()) core.board.makeFloor(cell);
  }

  petDead(pet: Pet): void {
    const { core } = this;
    if (core.pets.get(pet.index) !== pet) return;
    // Must come before the removal below: the formation looks up both pets by index in core.pets
    // to stop their hatching.
    core.eggs.destroyEggPetCell(pet.eggIndex);
    pet.setSkilled();
    pet.role.pet = undefined;
    core.pets.remove(pet.index);
    core.fire(GameEvent.PET_DEAD, pet);
  }

  npcDead(npc: Npc): void {
    const { core } = this;
    if (core.npcs.get(npc.index) !== npc) return;
    npc.setSkilled();
    core.npcs.remove(npc.index);
    core.fire(GameEvent.NPC_DEAD, npc);
  }

  private giveLight(ghost: Monster): void {
    const { core } = this;
    const enemy = core.camps.getMaster(ghost, true);
    if (!enemy) return;
    const isCommon = ghost.monsterType === MONSTER_TYPE.common;
    const row = isCommon ? core.getMonsterCfgById(ghost.level) : core.ghost3v3BatSpecialCfg(ghost.level);
    // A level without a row pays 0.
    enemy.light += row?.light ?? 0;
    if (enemy.isMine) core.fire(GameEvent.PVP_3V3_UPDATE_LIGHT, ghost);
  }
}
