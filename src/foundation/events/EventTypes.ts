// biome-ignore-all lint/suspicious/noEmptyInterface: the simulations and the shared scene fill them.

/**
 * The classes that the events of the offline game carry. The foundation can't import them, so the game adds each one:
 * `declare module '…/events/EventTypes' { interface OfflineEventTypes { ghost: Ghost } }`
 */
export interface OfflineEventTypes {}

/** The classes that the events of the lockstep game carry, added likewise. */
export interface LockstepEventTypes {}

/** What the shared scene opens dialogs with, whichever game is played. */
export interface SceneTypes {}

/** The type that was added under this name, or any object as long as nobody has added one. */
export type TypeOf<Types, Name extends string> = Types extends { [name in Name]: infer Type } ? Type : object;
