/** Makes the components known to prefabs that only make them look alive, and need nothing of the running game. */
export function registerLooks(): void {}
