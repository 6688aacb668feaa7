/*
 * Toasts the coming and fleeing of ghosts and hangs their words in a bubble on the speaker's node.
 * The scene remembers one bubble as its speech, the latest, and lateUpdate shifts that one so that
 * it stays in sight as camera and ghost move.
 */
import { Res } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import { Evt } from '../../foundation/events/Evt';
import { dropPhoto, keepInSight, showChatBubble } from '../../game_scene/field/ghostTalk';
import { screenOf } from '../../game_scene/hud/screenOf';
import type { Ghost } from '../../offline/actors/ghosts/Ghost';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import { OfflinePart } from '../OfflinePart';

/** The line of the current task may lie below the clocks. */
const TASK_HEIGHT = 64;

/** Who comes and who flees, and what the ghosts say themselves. */
export class GhostNews extends OfflinePart {
  override onLoad(): void {
    this.on(Evt.GHOST_NEW_IN, this.onGhostNewIn);
    this.on(Evt.GHOST_RUN_AWAY, this.onBossRunAway);
    this.on(Evt.GHOST_CHAT, this.onAddChatBubble);
  }

  override lateUpdate(): void {
    const { scene } = this;
    const { speech: bubble } = scene;
    if (!bubble?.live || !bubble.parent) return;
    const { top, height } = screenOf(scene);
    const { x, y } = bubble.parent;
    // The last argument is the height left between the speaker and the clocks: with a view 1000
    // high, the camera at 0, top 100 and the speaker at 300, it is 500 - 100 - 64 - 300 = 36.
    keepInSight(bubble, x - scene.camera.x, scene.camera.y + height / 2 - top - TASK_HEIGHT - y);
  }

  private onGhostNewIn(): void {
    if (this.map.traits.announcesGhosts) FlashTextMgr.toast(Lg.GHOST.GHOST_NEW_IN_TIP);
  }

  private onBossRunAway(): void {
    const { myGhostIndex, traits } = this.map;
    if (!traits.hasWaves && !myGhostIndex) FlashTextMgr.toast(Lg.GHOST.RUN_AWAY_TIP);
  }

  private onAddChatBubble(ghost: Ghost, text: string): void {
    const node = this.scene.ghosts.nodeOf(ghost);
    if (!node) return;
    if (text) {
      const bubble = this.scene.make(Res.CHAT_BUBBLE);
      this.scene.speech = bubble;
      showChatBubble(node, bubble, text);
    }
    // Reached with an empty text too: then no bubble is made, but the photo still drops.
    dropPhoto(node);
  }
}
