/**
 * The numbers of the rules that offline games and online matches share, and those that texts tell the players. The texts
 * are made from them. They count seconds, cells and per cent: the online rules convert them with `per1024` and `SECOUND`.
 */
export const RULES = {
  // Buildings
  repairPerCent: 2,
  iceboxPerCent: 20,
  trapSeconds: 2,
  barbPerCent: 1,
  /** It shields a door that has less than this of its hit points left, and then rests. */
  hood: { belowPerCent: 30, seconds: 3, restSeconds: 20 },
  lookoutPerCent: 20,
  catapult: { hitPerCent: 30, dizzySeconds: 3 },
  guillotine: { belowPerCent: 20, takesPerCent: 10 },
  /** What they save of a cannon's reload; the solenoid less and less the farther the ghost is. */
  atkSpeedSeconds: 0.5,
  solenoidSeconds: 0.3,

  // Sleepers
  mostInPurse: 9_999_999,
  /** What a door regains in a second while its sleeper mends it. */
  servicingPerCent: 5,
  /** Skills that multiply coins, and the damage of cannons. */
  moneyRolls: 3,
  makeMoney: 2,
  attackAddition: 1.5,
  extraRangeCells: 3,
  /** What a point of a cat's strength adds to a shot, per 1024. */
  catPoint: 10,
  /** Seconds that a pet rests between two strolls around a sleeper, at least and at most. */
  petRest: [3, 8],
  /** Skins of sleepers, by index, whose skills need no level. A ghost's, by number, is the dream's. */
  snowSkin: 15,
  redHatSkin: 17,
  dreamSkin: 16,
  wallCannons: 10,
  secondsUntilWolves: 3,
  secondsOfFright: 10,
  /** The ghosts that a ghost king sends at once. */
  wholeArmy: 5,
  specialForces: 2,

  // Ghosts
  /** A longer pause ends a streak of blows. */
  streakSeconds: 5,
  secondsToHealFully: 10,
  /** The ghost of the small room only knocks. */
  roomGhostAttack: 2,
  /** How far a shake is felt, along each axis. */
  shakeCells: 4,
  redRageSeconds: 2,
  /** A soul needs one second to fly to its building, which falls a second later. */
  secondsUntilSoulStrikes: 2,
  dreamSeconds: 10,
  /** Experience in each second of the dream, times the square of the ghost's level. */
  dreamExp: 30,

  // Waves
  waveWarningSeconds: 5,
  buildingsSmashed: 2,
  /** Longer than any game: the ghosts that the boss has roused stay fast. */
  hasteSeconds: 99_999,
  /** After the small room's ghost is killed, so many waves come in its skin, and up to the second number they are red. */
  wavesOfMourning: 3,
  wavesToRedFind: 6,

  // Surprises
  /** Equal buildings in a square of so many cells a side are tied; the one in its middle is marked. */
  tiedSide: 3,
  tiedMiddle: 4,
  /** Longer than any game: a tie ends when it is broken. */
  tieSeconds: 10_000,
  /** So many fall in a snowy room, and who has collected them all has found something. */
  snowPiles: 10,
  /** Whoever stands in the middle of the electric net for longer has found something, too. */
  secondsInNet: 10,
  /** The indexes of two skins that are fond of each other. The first one turns to the other. */
  couple: [9, 10],
} as const;
