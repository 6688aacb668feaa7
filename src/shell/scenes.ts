import { refreshBundle } from '../engine/assets/bundles';
import { report } from '../engine/host/report';
import { stage } from '../engine/Stage';
import { LoadMgr } from '../foundation/loading/LoadMgr';

/** The scenes and all that the loading page shows. It is loaded before the game begins, and needs no other bundle. */
export const START_BUNDLE = 'start';

export function loadStartBundle(): Promise<void> {
  return new Promise((resolve, reject) => {
    const failed = (): void => {
      // The page asks for this manifest itself, and would take the browser's copy from an earlier release again.
      refreshBundle(START_BUNDLE).catch(report);
      reject(new Error("The loading page couldn't be loaded."));
    };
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
