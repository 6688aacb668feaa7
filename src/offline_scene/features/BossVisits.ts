import { Evt } from '../../foundation/events/Evt';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { before } from '../../game_scene/roomView';
import { OfflinePart } from '../OfflinePart';

/** Far enough from the player's door to leave those who batter it to be seen. */
const PIXELS_FROM_DOOR = 330;
const SECONDS = 4;

/** The boss sleeps at home until the last wave. Whenever it strikes, the player sees it loom before his own door. */
export class BossVisits extends OfflinePart {
  private timer = 0;
  private hasComeUp = false;

  override onLoad(): void {
    this.on(Evt.BOSS_HOWL, this.visit);
  }

  /** It wakes out of sight, and howls once more when it comes in view. */
  override lateUpdate(): void {
    const { foe } = this.game;
    if (!foe || this.hasComeUp || !this.scene.camera.isNodeInScreen(foe)) return;
    this.hasComeUp = true;
    this.scene.ghostDeeds.howl(foe);
  }

  private visit(): void {
    const { boss } = this.game;
    const figure = boss && this.scene.ghosts.figureOf(boss);
    if (!figure) return;
    TimerMgr.inst.remove(this.timer);
    // Once it is awake it comes on its own feet.
    if (this.game.foe) return this.scene.ghosts.haunt(boss, undefined);
    this.scene.ghosts.haunt(boss, this.findPlace());
    figure.enter();
    this.timer = this.after(SECONDS, () => {
      figure.vanish();
      this.scene.ghosts.haunt(boss, undefined);
    });
  }

  /** Where he looks at something else, it finds him there. */
  private findPlace(): { readonly x: number; readonly y: number } {
    const { camera, house } = this.scene;
    const [door] = this.game.ownRoom?.doors ?? [];
    const doorstep = door && before(door, house, PIXELS_FROM_DOOR);
    return doorstep && camera.isNodeInScreen(doorstep, 0) ? doorstep : { x: camera.x, y: camera.y };
  }
}
