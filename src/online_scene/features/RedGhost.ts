import { KILL_COUNT, KILL_TIME } from '../../foundation/define/Const';
import { BuildingBuff } from '../../foundation/define/LogicDefine';
import { GameEvent } from '../../foundation/events/GameEvent';
import type { Point } from '../../foundation/grid/Cell';
import { sinceStamp } from '../../foundation/time/sinceStamp';
import { randInt } from '../../foundation/utils/picks';
import { flySoul } from '../../game_scene/field/spirits';
import type { Building } from '../../lockstep/actors/building/Building';
import { LogicRoomUtils } from '../../lockstep/core/LogicRoom';
import { LogicUtils } from '../../lockstep/tools/LogicUtils';
import { OnlinePart } from '../OnlinePart';

const SECONDS_UNTIL_FALL = 3;

/**
 * A red ghost strikes, and a soul flies off to take one of the player's own buildings. Every client decides this for its
 * own player and sends it like a sale: the building falls when that has come back.
 */
export class RedGhost extends OnlinePart {
  private kills = 0;
  /** Milliseconds. Nothing falls in the first minutes either. */
  private lastKill = Date.now();

  override onLoad(): void {
    this.on(GameEvent.SHUANGSH_NET, (ghost) => this.rage(LogicUtils.scenePos(ghost)));
  }

  /** It also counts when there is nothing to take. */
  private rage(from: Readonly<Point>): void {
    if (sinceStamp(this.lastKill) < KILL_TIME * 1000 || this.kills > KILL_COUNT) return;
    this.kills++;
    this.lastKill = Date.now();
    const victim = this.choose();
    if (!victim) return;
    // Drawn when the steps of this frame are done.
    this.after(0, () => flySoul(this.field, from, LogicUtils.cellPos(victim.cell)));
    this.after(SECONDS_UNTIL_FALL, () => this.take(victim));
  }

  /** The first is drawn twice as often as any other. */
  private choose(): Building | undefined {
    const { mine } = this.core;
    const isLent = (building: Building): boolean => building.isBuffActive(BuildingBuff.destroy);
    const own = LogicRoomUtils.getBuildingAll(mine?.room).filter((each) => each.role === mine && !isLent(each));
    return own.length ? own[Math.max(0, randInt(0, own.length) - 1)] : undefined;
  }

  /** Meanwhile it may have been sold or stolen, another may stand there, or the player's night may be over. */
  private take(victim: Building): void {
    const { core, game } = this;
    const { x, y } = victim;
    if (game.isPlaying && core.getBuilding(x, y) === victim && game.isOwn(victim)) game.front.destroyBuilding(victim);
  }
}
