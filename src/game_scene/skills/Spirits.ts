import { SkillGroup } from '../../foundation/define/GameDefine';
import { Evt } from '../../foundation/events/Evt';
import type { Point } from '../../foundation/grid/Cell';
import { SECONDS_UNTIL_WOLVES } from '../../offline/actors/roles/publicSkills';
import { OfflinePart } from '../../offline_scene/map/OfflinePart';
import { flySoul, postWolf, throwSnowball } from '../field/spirits';

/** The helpers that come with some skins: the red ghost's souls, the snowball and the red hat's wolves. */
export class Spirits extends OfflinePart {
  override onLoad(): void {
    const { map, field } = this;
    this.on(Evt.SOUL_SENT, (ghost, doomed) => flySoul(field, ghost, doomed.position));
    this.on(Evt.USE_PUBLIC_SKILL, this.showSnowball);
    this.on(Evt.RED_HAT, (door) => this.after(SECONDS_UNTIL_WOLVES, () => postWolf(field, map.cellPos(door))));
  }

  private showSnowball(skill: SkillGroup, seconds?: number, from?: Point, to?: Point): void {
    if (skill === SkillGroup.SNOW && seconds && from && to) throwSnowball(this.field, from, to, seconds);
  }
}
