/** What holds for a while for a monster of the lockstep game. Ghosts of the offline game have `GhostBuff`. */
export enum MonsterBuff {
  rage,
  speedUp,
  dizzy,
  trap,
  scrap,
  invincible,
  vine,
  bearSpirit,
}

/** What holds for a while for a building, in both games. */
export enum BuildingBuff {
  dizzy,
  /** It repairs itself: by the sleeper's skill, or as fast as the card `FIX_DOOR` says. */
  servicing,
  servicing2,
  invincible,
  /** An egg's tie: it strikes harder and earns more. */
  eggTies,
  /** It is there for a while only; ghosts leave it alone. */
  destroy,
  /** The snow find has counted it. */
  snow,
  bearSpirit,
}

/** What holds for a while for a sleeper, in both games. */
export enum RoleBuff {
  moneyRolls,
  bedCoinUp,
  energyUp,
  attackAddition,
  attackRange,
  makeMoney,
  fireStarter,
  /** An egg's cell holds the sleeper. */
  egg,
  /** A tap upgrades a building at once. */
  oneClickUpgrade,
}

/** What holds for a while for a whole lockstep game. */
export enum GameBuff {
  frozen,
  slow,
  freeze,
  vine,
  bearSpirit,
}

/** Whether an egg's cell holds a pet, in both games. */
export enum PetBuff {
  noEgg,
  egg,
}
