import type { Monster } from '../../../lockstep/actors/monster/Monster';
import type { Pet } from '../../../lockstep/actors/Pet';
import type { Role } from '../../../lockstep/actors/role/Role';
import type { GameCore } from '../../../lockstep/GameCore';
import { SeenGhost } from './SeenGhost';
import { SeenPet } from './SeenPet';
import { SeenSleeper } from './SeenSleeper';

/**
 * Everybody who moves about in the match, as the scene knows them. Each is known by himself and not by his index, which
 * the match gives to another one as soon as he is gone.
 */
export class Cast {
  readonly sleepers: readonly SeenSleeper[];
  /** Those that live. It is another list when one has come or gone. */
  ghosts: readonly SeenGhost[] = [];
  private readonly seenGhosts = new WeakMap<Monster, SeenGhost>();
  private readonly seenPets = new WeakMap<Pet, SeenPet>();

  constructor(private readonly core: GameCore) {
    this.sleepers = core.roles.map((role) => new SeenSleeper(role, this));
    this.listGhosts();
  }

  readonly isWall = (x: number, y: number): boolean => this.core.board.isWall(x, y);
  readonly isMonsterWall = (x: number, y: number): boolean => this.core.board.isMonsterWall(x, y);

  sleeperOf(role: Role | undefined): SeenSleeper | undefined {
    return role && this.sleepers[role.index];
  }

  /** While the match steps, a new one has no place yet. */
  ghostOf(monster: Monster): SeenGhost {
    const ghost = this.seenGhosts.get(monster) ?? new SeenGhost(monster, this);
    this.seenGhosts.set(monster, ghost);
    return ghost;
  }

  petOf(pet: Pet): SeenPet {
    const seen = this.seenPets.get(pet) ?? new SeenPet(pet);
    this.seenPets.set(pet, seen);
    return seen;
  }

  /** Once in every frame, after the steps of the match. */
  update(dt: number): void {
    this.listGhosts();
    for (const ghost of this.ghosts) ghost.update(dt);
    for (const sleeper of this.sleepers) {
      sleeper.update(dt);
      const { pet } = sleeper.role;
      if (pet) this.petOf(pet).glide(dt);
    }
  }

  private listGhosts(): void {
    const { monsters } = this.core;
    let known = 0;
    for (let i = 0; i < monsters.length; i++) {
      const monster = monsters.get(i);
      if (!monster) continue;
      if (this.ghosts[known]?.monster !== monster) return this.listAnew();
      known++;
    }
    if (known !== this.ghosts.length) this.listAnew();
  }

  private listAnew(): void {
    const before = this.ghosts;
    this.ghosts = [...this.core.monsters].map((monster) => this.ghostOf(monster));
    // By now the match has given a new one its place.
    for (const ghost of this.ghosts) if (!before.includes(ghost)) ghost.leap();
  }
}
