import { stage } from '../engine/Stage';
import { LoadMgr } from '../foundation/loading/LoadMgr';

/** The scenes and all that the loading page shows. It is loaded before the game begins, and needs no other bundle. */
export const START_BUNDLE = 'start';

export function loadStartBundle(): Promise<void> {
  return new Promise((resolve, reject) => {
    const failed = (): void => reject(new Error("The loading page couldn't be loaded."));
    LoadMgr.inst.preloadBundle(START_BUNDLE, () => {}, resolve, failed);
  });
}

/** Ends the scene that runs and begins another. The layers with their screens stay. */
export function loadScene(name: 'load' | 'game', opened?: () => void): void {
  LoadMgr.inst.loadPrefab(START_BUNDLE, `scenes/${name}`, (scene) => {
    stage.open(scene);
    opened?.();
  });
}
