import type { Node } from '../../engine/tree/Node';
import { ROLE_ANI } from '../../foundation/define/GameDefine';
import { Evt } from '../../foundation/events/Evt';
import type { AIRole } from '../../offline/actors/roles/AIRole';
import { RoomUtils } from '../../offline/map/RoomUtils';
import { OfflinePart } from '../../offline_scene/map/OfflinePart';
import { ItemMgr } from '../../progression/items/ItemMgr';
import { DoorSlides } from '../buildings/DoorSlides';
import { CellMarks } from '../CellMarks';
import { type Pose, SleeperFigure } from '../field/SleeperFigure';
import { Obstacles } from '../Obstacles';
import { BedSigns } from './BedSigns';
import { OwnPlace } from './OwnPlace';
import { RoomButtons } from './RoomButtons';

/** The sleepers on the screen. Each is shown as the game has him in this frame: walking, dancing, in bed or gone. */
export class Sleepers extends OfflinePart {
  readonly doors = new DoorSlides(this.scene);
  readonly cells = new CellMarks(this.scene);
  readonly obstacles = new Obstacles(this.scene);
  readonly buttons = new RoomButtons(this.scene);
  readonly ownPlace = new OwnPlace(this.scene);
  readonly bedSigns = new BedSigns(this.scene);
  /** By player index. */
  private _players: (SleeperFigure | undefined)[] = [];

  override onLoad(): void {
    this._players = this.map.players.map(
      ({ skinRes, car }) =>
        new SleeperFigure(skinRes, car ? ItemMgr.inst.getCfgById(car)?.res : undefined, this.field.actor),
    );
    this.on(Evt.PLAYER_DEAD, this.onPlayerDead);
  }

  override lateUpdate(): void {
    for (const role of this.map.players) {
      const figure = this._players[role.roleIndex];
      if (!figure) continue;
      if (!role.isSleep) figure.stand(role.x, role.y, this.facingOf(role), this.poseOf(role));
      else if (figure.node.parent === this.field.actor) this.putToBed(role, figure);
    }
  }

  nodeOf(role: AIRole): Node | undefined {
    return this._players[role.roleIndex]?.node;
  }

  private putToBed(role: AIRole, figure: SleeperFigure): void {
    const bed = RoomUtils.getRoleSleepBed(role);
    const mattress = bed && this.scene.buildings.nodeOf(bed)?.child('middle');
    if (mattress) figure.lieIn(mattress);
  }

  private onPlayerDead({ roleIndex }: AIRole): void {
    this._players[roleIndex]?.node.destroy();
    this._players[roleIndex] = undefined;
  }

  private facingOf(role: AIRole): number {
    const { mine } = this.map;
    if (role === mine) return mine.v && Math.cos((mine.angle * Math.PI) / 180);
    return role.nextPos ? role.nextPos.x - role.x : 0;
  }

  private poseOf(role: AIRole): Pose {
    const { dance, isRunning } = this.map;
    const isWalking = role.isUser ? role.v > 0 : role.nextPos !== undefined;
    if (isWalking) return isRunning ? ROLE_ANI.WALK : ROLE_ANI.IDLE;
    // A freeze that the player has bought keeps his roommates on the floor.
    const isDancing =
      dance.isDancing && (!dance.isRoleDanceEnd() || (!role.isUser && dance.getDanceFreezingTime() > 0));
    return isDancing ? ROLE_ANI.DANCE : ROLE_ANI.IDLE;
  }
}
