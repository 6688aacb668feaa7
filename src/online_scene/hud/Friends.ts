import { ProgressBar } from '../../engine/picture/ProgressBar';
import { stage } from '../../engine/Stage';
import { Node } from '../../engine/tree/Node';
import { showLife } from '../../game_scene/field/BuildingBar';
import { Head } from '../../game_scene/hud/Head';
import type { PlayedBuilding } from '../../game_scene/playedThings';
import { LogicRoomUtils } from '../../lockstep/core/LogicRoom';
import { addClick } from '../../ui/nodes/touches';
import { type Binding, bind } from '../../ui/views/binding';
import type { SeenSleeper } from '../game/cast/SeenSleeper';
import { OnlinePart } from '../OnlinePart';

/** Health changes with every stroke, and nobody reads it faster than this. */
const SECONDS_BETWEEN_LOOKS = 0.2;
/** So an arrow to the right leaves the rim, and one to the left the other way: those of two neighbours may point at each other. */
const SIDESTEP = { x: -8, y: -16 };

interface Friend {
  readonly sleeper: SeenSleeper;
  readonly head: Node;
  readonly marks: Node;
  readonly ui: Binding<'FriendMarks'>;
}

/**
 * On the other sleepers' faces: the way to each, and his door's health. The co-op room has no row of heads, so it gets one
 * of its friends here, with an alarm while a ghost is at a door. A tap takes the camera there.
 */
export class Friends extends OnlinePart {
  /** Only the co-op room has it. */
  row: Node | undefined;
  private readonly heads = new Map<SeenSleeper, Head>();
  private friends: readonly Friend[] = [];
  private untilNextLook = 0;

  override onLoad(): void {
    const { core, game, scene } = this;
    // Against the boss all lie behind the same doors, and a ghost has no friends.
    if (core.isSingleBossMode || core.isMonsterState) return;
    const others = game.sleepers.filter((sleeper) => sleeper !== game.ownSleeper);
    if (core.isNoramleMode) this.seat(others);
    // Last in the row and without a width: an arrow reaches over the next face, and no face may hide it.
    const aboveFaces = (this.row ?? scene.hud.heads.ui.heads).add(new Node('aboveFaces'));
    this.friends = others.flatMap((sleeper) => {
      const head = this.heads.get(sleeper)?.node ?? scene.hud.heads.faceOf(sleeper)?.parent;
      if (!head) return [];
      const marks = aboveFaces.add(scene.make('FriendMarks'));
      const alarm = head.child('alarm');
      if (alarm) marks.add(alarm);
      return { sleeper, head, marks, ui: bind<'FriendMarks'>(marks) };
    });
  }

  override lateUpdate(dt: number): void {
    for (const friend of this.friends) {
      const { head, marks } = friend;
      if (marks.parent) marks.setPosition(head.x - marks.parent.x, head.y - marks.parent.y);
      this.pointTo(friend);
    }
    this.untilNextLook -= dt;
    if (this.untilNextLook > 0) return;
    this.untilNextLook = SECONDS_BETWEEN_LOOKS;
    for (const friend of this.friends) showDoor(friend);
  }

  faceOf(sleeper: SeenSleeper): Node | undefined {
    return this.heads.get(sleeper)?.face;
  }

  private seat(sleepers: readonly SeenSleeper[]): void {
    const { scene } = this;
    const row = scene.mount('Friends').friends;
    this.row = row;
    scene.plates.top.push(row);
    for (const sleeper of sleepers) {
      const node = row.add(scene.make('Friend'));
      const head = new Head(node);
      head.picture = sleeper.skinRes;
      this.heads.set(sleeper, head);
      addClick(node, () => scene.camera.lookAt(sleeper));
    }
    this.hear('buildingHit', this.takeBlow);
    this.hear('sleeperDied', (lost) => {
      for (const [sleeper, head] of this.heads) if (sleeper === lost) head.isDead = true;
    });
  }

  /** Whoever is in view needs no arrow. */
  private pointTo({ sleeper, ui }: Friend): void {
    const { camera } = this.scene;
    const x = sleeper.x - camera.x;
    const y = sleeper.y - camera.y;
    ui.way.active = !sleeper.isKilled && (Math.abs(x) > stage.width / 2 || Math.abs(y) > stage.height / 2);
    if (!ui.way.active) return;
    ui.way.angle = (Math.atan2(y, x) * 180) / Math.PI;
    const toRight = x / Math.hypot(x, y);
    ui.way.setPosition(SIDESTEP.x * toRight, SIDESTEP.y * toRight);
  }

  private takeBlow(building: PlayedBuilding): void {
    for (const [sleeper, head] of this.heads) {
      if (sleeper.isSleep && sleeper.role.room === building.room) head.takeBlow(building);
    }
  }
}

/** The bar is empty when the door has fallen, though that of the small room may stand. */
function showDoor({ sleeper, ui }: Friend): void {
  const { isSleep, isKilled, role } = sleeper;
  ui.door.active = isSleep && !isKilled && role.room !== undefined;
  const bar = ui.door.active && ui.door.get(ProgressBar);
  if (!bar || !role.room) return;
  const door = LogicRoomUtils.getRoomDoor(role.room).find(({ state }) => !state);
  showLife(bar, door ? door.hp / door.maxHP : 0);
}
