/** A place on a map's grid: columns from the left, rows from the top. */
export interface Cell {
  readonly x: number;
  readonly y: number;
}

/**
 * Who travels in the events of the offline game. The events are written down here, the classes belong to the game,
 * which adds each of them: `declare module '…/events/Cast' { interface OfflineCast { ghost: Ghost } }`
 */
export interface OfflineCast {
  cell: Cell;
}

/** The same for the lockstep game. */
export interface LockstepCast {
  cell: Cell;
}

/** A member of a cast, or any object as long as nobody has added it. */
export type Member<Cast, Name extends string> = Cast extends { [name in Name]: infer Type } ? Type : object;
