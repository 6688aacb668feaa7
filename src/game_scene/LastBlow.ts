import { ScenePart } from './ScenePart';

/** The last moment of a game belongs to whoever has fallen, wherever the player was looking. */
export class LastBlow extends ScenePart {
  override onLoad(): void {
    this.hear('decided', (fallen) => {
      const { camera } = this.scene;
      if (!fallen) return;
      // What is out of sight would be over before a gliding view had come there.
      if (camera.isNodeInScreen(fallen, 0)) camera.glideTo(fallen);
      else camera.lookAt(fallen);
    });
  }
}
