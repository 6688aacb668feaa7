import { Node } from '../../engine/tree/Node';
import { BundleName } from '../../foundation/define/Const';
import { CELL_WIDTH } from '../../foundation/define/GameDefine';
import { Evt } from '../../foundation/events/Evt';
import { DREAM_SECONDS } from '../../offline/orders/ghost';
import { OfflinePart } from '../../offline_scene/map/OfflinePart';
import { standAt } from '../field/Field';
import { loadSprite, spriteNode } from '../field/props';

const SLEEPER = { y: 10, scale: 0.5 };
const BLANKET = { x: 0, y: -10 };

/** The dream ghost's skill: beside a room it dreams up a sleeper in a bed, and feeds on him for a while. */
export class Decoy extends OfflinePart {
  override onLoad(): void {
    this.on(Evt.DREAM_SHE, this.dreamAni);
  }

  private dreamAni(): void {
    const { map } = this;
    this.scene.overlays.play(BundleName.DREAM_ANI, 'prefab/skillSheEffect', 'skillSheEffect');
    if (!map.mineGhost?.timeLevelExp) return;
    const decoy = this.field.actor.add(new Node('decoy'));
    standAt(decoy, map.mineGhost.x, map.mineGhost.y, -CELL_WIDTH);
    loadSprite('buildingIcon/210', decoy);
    const sleeper = decoy.add(spriteNode('role/1', BundleName.DIALOG));
    sleeper.y = SLEEPER.y;
    sleeper.scale = SLEEPER.scale;
    loadSprite('buildingIcon/220', decoy, BLANKET);
    map.delay(DREAM_SECONDS, () => decoy.destroy());
  }
}
