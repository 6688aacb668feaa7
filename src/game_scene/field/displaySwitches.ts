/**
 * What the debug panel lets a game show. The switches hold for the run and are never saved. They lie here, and not in
 * a scene, because they may be flipped in a menu, while there is no scene to hear of it.
 */
export const displaySwitches = { _isSpineShow: true, _ghostHP: true, _coin: true, _upgrade: true, _effect: true };

export type DisplaySwitch = keyof typeof displaySwitches;
