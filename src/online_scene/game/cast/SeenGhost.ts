import { GameBuff, MonsterBuff } from '../../../foundation/define/LogicDefine';
import type { PlayedGhost } from '../../../game_scene/playedThings';
import type { Monster } from '../../../lockstep/actors/monster/Monster';
import { paceOf } from '../../../lockstep/actors/monster/steering';
import type { Cast } from './Cast';
import { ShownPlace } from './ShownPlace';

/** `MONSTER_TYPE_INFO` counts sizes per 1024. */
const FULL_SIZE = 1024;

/** A ghost of the match, as the scene knows it. */
export class SeenGhost extends ShownPlace implements PlayedGhost {
  /** Its health when the scene last heard of it: the match has one event for a wound and for a cure. */
  private toldHp: number;

  constructor(
    readonly monster: Monster,
    private readonly cast: Cast,
  ) {
    super(monster);
    this.toldHp = monster.hp;
  }

  get skin(): number {
    return this.monster.skin;
  }

  get lv(): number {
    return this.monster.level;
  }

  /** One that has just come may lose more than it has. */
  get hp(): number {
    return Math.max(0, this.monster.hp);
  }

  get maxHp(): number {
    return this.monster.maxHP;
  }

  get ratio(): number {
    return this.monster.ratio.body / FULL_SIZE;
  }

  get infoPosY(): number {
    return this.monster.ratio.infoY;
  }

  get freeze(): boolean {
    const { isFreeze, core } = this.monster;
    return isFreeze || core.isBuffActive(GameBuff.freeze);
  }

  /** What the match makes of its player's velocity. */
  private get pace(): number {
    const { monster } = this;
    if (this.freeze || monster.isBuffActive(MonsterBuff.trap) || monster.isBuffActive(MonsterBuff.dizzy)) return 0;
    return paceOf(monster);
  }

  /** Whether it has been wounded since this was last asked. */
  tellWound(): boolean {
    const { hp } = this.monster;
    const isWounded = hp < this.toldHp;
    this.toldHp = hp;
    return isWounded;
  }

  update(dt: number): void {
    if (this.monster.isAI) this.glide(dt);
    else this.reckon(dt, this.cast.isMonsterWall, this.pace);
  }
}
