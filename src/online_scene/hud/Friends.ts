import { ProgressBar } from '../../engine/picture/ProgressBar';
import { stage } from '../../engine/Stage';
import type { Node } from '../../engine/tree/Node';
import { Head } from '../../game_scene/hud/Head';
import type { PlayedBuilding } from '../../game_scene/playedThings';
import { LogicRoomUtils } from '../../lockstep/core/LogicRoom';
import { addClick } from '../../shell/nodes/touches';
import { type Binding, bind } from '../../shell/views/binding';
import type { SeenSleeper } from '../cast/SeenSleeper';
import { OnlinePart } from '../OnlinePart';

/** Health changes with every stroke, and nobody reads it faster than this. */
const SECONDS_BETWEEN_LOOKS = 0.2;

interface Friend {
  readonly sleeper: SeenSleeper;
  readonly head: Head;
  readonly ui: Binding<'Friend'>;
}

/**
 * In the co-op room, which has no row of heads: each friend's face, with the way to him, his door's health and an alarm
 * while a ghost is at it. A tap takes the camera there.
 */
export class Friends extends OnlinePart {
  /** Only the co-op room has it. */
  row: Node | undefined;
  private friends: readonly Friend[] = [];
  private untilNextLook = 0;

  override onLoad(): void {
    const { core, game, scene } = this;
    if (!core.isNoramleMode) return;
    const row = scene.mount('Friends').friends;
    this.row = row;
    scene.plates.top.push(row);
    this.friends = game.sleepers
      .filter((sleeper) => sleeper !== game.ownSleeper)
      .map((sleeper) => {
        const node = row.add(scene.make('Friend'));
        const head = new Head(node);
        head.picture = sleeper.skinRes;
        addClick(node, () => scene.camera.lookAt(sleeper));
        return { sleeper, head, ui: bind<'Friend'>(node) };
      });
    this.hear('buildingHit', this.alarm);
    this.hear('sleeperDied', (lost) => {
      for (const { sleeper, head } of this.friends) if (sleeper === lost) head.isDead = true;
    });
  }

  override lateUpdate(dt: number): void {
    for (const friend of this.friends) this.pointTo(friend);
    this.untilNextLook -= dt;
    if (this.untilNextLook > 0) return;
    this.untilNextLook = SECONDS_BETWEEN_LOOKS;
    for (const friend of this.friends) showDoor(friend);
  }

  /** Whoever is in view needs no arrow. */
  private pointTo({ sleeper, ui }: Friend): void {
    const { camera } = this.scene;
    const x = sleeper.x - camera.x;
    const y = sleeper.y - camera.y;
    ui.way.active = !sleeper.isKilled && (Math.abs(x) > stage.width / 2 || Math.abs(y) > stage.height / 2);
    if (ui.way.active) ui.way.angle = (Math.atan2(y, x) * 180) / Math.PI;
  }

  private alarm(building: PlayedBuilding): void {
    for (const { sleeper, head } of this.friends) {
      if (sleeper.isSleep && sleeper.role.room === building.room) head.alarm();
    }
  }
}

/** The bar is empty when the door has fallen. */
function showDoor({ sleeper, ui }: Friend): void {
  const { isSleep, isKilled, role } = sleeper;
  ui.door.active = isSleep && !isKilled && role.room !== undefined;
  const bar = ui.door.active && ui.door.get(ProgressBar);
  if (!bar || !role.room) return;
  const [door] = LogicRoomUtils.getRoomDoor(role.room);
  const share = door ? door.hp / door.maxHP : 0;
  if (bar.progress !== share) bar.progress = share;
}
