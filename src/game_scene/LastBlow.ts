import { tween } from '../engine/tween/tween';
import { ScenePart } from './ScenePart';

const SECONDS_TO_CLEAR = 0.4;

/** The last moment of a game belongs to whoever has fallen, wherever the player was looking. */
export class LastBlow extends ScenePart {
  override onLoad(): void {
    this.hear('decided', (fallen) => {
      const { camera, ui } = this.scene;
      // There is nothing left to be read or ordered.
      for (const piece of [...ui.children, this.field.bars]) tween(piece).to(SECONDS_TO_CLEAR, { opacity: 0 }).start();
      if (!fallen) return;
      // What is out of sight would be over before a gliding view had come there.
      if (camera.isNodeInScreen(fallen, 0)) camera.glideTo(fallen);
      else camera.lookAt(fallen);
    });
  }
}
