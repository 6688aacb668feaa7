import { BUILD, GHOST_TYPE } from '../../foundation/define/GameDefine';
import { Lg } from '../../foundation/define/Language';
import { Evt } from '../../foundation/events/Evt';
import { aim } from '../../game_scene/field/Shot';
import type { Ghost } from '../../offline/actors/ghosts/Ghost';
import { OfflinePart } from '../OfflinePart';

/** It has shot up out of the floor by then, and can be seen to howl. */
const SECONDS_TO_RISE = 0.6;

/** A ghost much larger than the rest: the floor breaks where it rises, and all cannons wait for it to come in range. */
export class Giant extends OfflinePart {
  private giant: Ghost | undefined;

  override onLoad(): void {
    this.on(Evt.ADD_GHOST, (index) => {
      const ghost = this.map.ghosts.get(index);
      if (ghost?.ghostType === GHOST_TYPE.superSingle && !this.giant) this.announce(ghost);
    });
  }

  override lateUpdate(dt: number): void {
    if (this.giant?.isKilled) this.giant = undefined;
    const { giant, map, scene } = this;
    // While others are about, the cannons have enough to do.
    if (!giant || map.ghostList.length > 1) return;
    for (const { building, figure, place } of scene.buildings.drawn.values())
      if (building.config.group_id === BUILD.CANNON && building.role) figure.turnTo(aim(place, giant), dt);
  }

  private announce(giant: Ghost): void {
    this.giant = giant;
    this.scene.hud.signs.warn(Lg.GAME.GIANT_COMES);
    this.after(SECONDS_TO_RISE, () => this.scene.ghostDeeds.howl(giant));
  }
}
