import type { Runtime } from './runtime';

/** Tells the player that the game can't run on this phone. There is no button for another try, which would end here again. */
export function refuse(runtime: Runtime): void {
  runtime.showModal({
    content: '这个 App 的版本太旧，游戏打不开。更新 App 或手机系统后再来玩吧',
    showCancel: false,
    confirmText: '知道了',
  });
}
