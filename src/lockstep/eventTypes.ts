import type { Building } from './actors/building/Building';
import type { Monster } from './actors/monster/Monster';
import type { Npc } from './actors/Npc';
import type { Pet } from './actors/Pet';
import type { Role } from './actors/role/Role';
import type { GameCore } from './GameCore';

declare module '../foundation/events/EventTypes' {
  interface LockstepEventTypes {
    building: Building;
    core: GameCore;
    monster: Monster;
    npc: Npc;
    pet: Pet;
    role: Role;
  }
}
