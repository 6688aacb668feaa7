/*
 * Answers the game's 'dreamBegan' event: an overlay effect plays, and if a place came with it, a
 * bed with a sleeper in it is put together there under one node. Nothing is kept between dreams,
 * so several decoys can stand at once.
 */
import { Node } from '../../engine/tree/Node';
import { BundleName } from '../../foundation/define/Const';
import { CELL_WIDTH } from '../../foundation/define/GameDefine';
import type { Point } from '../../foundation/grid/Cell';
import { standAt } from '../field/Field';
import { loadSprite, spriteNode } from '../field/props';
import { ScenePart } from '../ScenePart';

const SLEEPER = { y: 10, scale: 0.5 };
const BLANKET = { x: 0, y: -10 };

/** The dream ghost's skill: beside a room it dreams up a sleeper in a bed, and feeds on him for a while. */
export class Decoy extends ScenePart {
  override onLoad(): void {
    this.hear('dreamBegan', this.dreamAni);
  }

  private dreamAni(at: Readonly<Point> | undefined, seconds: number): void {
    this.scene.overlays.play(BundleName.DREAM_ANI, 'prefab/skillSheEffect', 'skillSheEffect');
    if (!at) return;
    const decoy = this.field.actor.add(new Node('decoy'));
    standAt(decoy, at.x, at.y, -CELL_WIDTH);
    loadSprite('buildingIcon/210', decoy);
    const sleeper = decoy.add(spriteNode('role/1', BundleName.DIALOG));
    sleeper.y = SLEEPER.y;
    sleeper.scale = SLEEPER.scale;
    // Added after the sleeper, so that it lies over him.
    loadSprite('buildingIcon/220', decoy, BLANKET);
    // Bed, sleeper and blanket hang under this node and go with it.
    this.after(seconds, () => decoy.destroy());
  }
}
