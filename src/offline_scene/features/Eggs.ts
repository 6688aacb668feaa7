/*
 * Sets a rocking egg on the field for every egg the map reports as laid, and plays its cracking
 * once openEgg calls back after a tap. The reward's type picks the pictures of the cloud, and the
 * hatching waits for the end of the animation. In modes without eggs nothing is preloaded or
 * listened to.
 */
import { FrameAnimation } from '../../engine/picture/FrameAnimation';
import type { Point } from '../../engine/tree/geometry';
import type { Node } from '../../engine/tree/Node';
import { ease } from '../../engine/tween/ease';
import { stopTweens, tween } from '../../engine/tween/tween';
import type { AskVideo } from '../../foundation/define/AskVideo';
import { BundleName, Res } from '../../foundation/define/Const';
import { CELL_WIDTH, GHOST_SKIN_COUNT, RewardType } from '../../foundation/define/GameDefine';
import { Evt } from '../../foundation/events/Evt';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { randInt } from '../../foundation/utils/picks';
import { loadSprite, playEffect } from '../../game_scene/field/props';
import { type Egg, laySuperEggs, openEgg } from '../../offline/orders/gifts';
import { bind } from '../../ui/views/binding';
import { OfflinePart } from '../OfflinePart';

const ROCKING = { angle: 10, seconds: 1 };
const GHOST_FLASH = { bright: 150, faint: 20, seconds: 0.3 };
const CLOUDS = {
  [RewardType.GOLD]: 'normal',
  [RewardType.LIGHTNING]: 'normal',
  [RewardType.GHOST]: 'bad',
  [RewardType.BUILDING]: 'good',
};

/** The eggs of the egg mode rock on the floor of the player's room. A tap cracks one, and its cloud tells what is coming. */
export class Eggs extends OfflinePart {
  override onLoad(): void {
    if (!this.map.traits.hasEggs) return;
    LoadMgr.inst.preloadPictures(BundleName.GAME, Res.EGGNODE, 'prefab', () => {});
    this.on(Evt.EGGS_LAID, (eggs) => {
      for (const egg of eggs) this.onAddRoomEgg(egg);
    });
  }

  onSuperEgg(video: AskVideo): void {
    laySuperEggs(this.map, () => playEffect({ x: 0, y: 0 }, Res.OU_QI, this.scene.ui, '1'), video);
  }

  private onAddRoomEgg(egg: Egg): void {
    const at = this.map.cellPos(egg.cell);
    const node = this.field.game.add(this.scene.make(Res.EGGNODE));
    // The node stands half a cell below the cell's middle. The middle itself is kept in `at`,
    // because the ghost's flash needs it after the node is gone.
    node.setPosition(at.x, at.y - CELL_WIDTH / 2);
    // A building on the same cell stands in front of it, and takes the taps.
    node.z = -Math.round(at.y) - 1;
    const { shell, egg0, egg1, egg2 } = bind<'eggNode'>(node);
    const icon = this.map.eggs.getRandomEggCfgById(egg.id)?.icon;
    // The place in the list is the number in the picture's name: icon 3 gives egg3_0, egg3_1 and
    // egg3_2.
    for (const [stage, picture] of [egg0, egg1, egg2].entries()) {
      LoadMgr.inst.setSprite(picture, BundleName.GAME, `egg/egg${icon}_${stage}`);
    }
    const { angle, seconds } = ROCKING;
    // One round takes 2 seconds: one to lean to 10 degrees, one to lean over to -10.
    tween(shell)
      .to(seconds, { angle }, ease.sineInOut)
      .to(seconds, { angle: -angle }, ease.sineInOut)
      .forever()
      .start();
    this.scene.controls.addClick(node, () => this.open(egg, node, at));
  }

  private open(egg: Egg, node: Node, at: Readonly<Point>): void {
    openEgg(this.map, egg, ({ type }, hatch) => {
      const { shell, cloud_0, cloud_1, cloud_2, cloud_3 } = bind<'eggNode'>(node);
      // Further taps during the cracking find no handler, so the same egg is not opened twice.
      node.off('touchend');
      // The rocking never ends by itself, and would go on turning the shell while it cracks.
      stopTweens(shell);
      shell.angle = 0;
      for (const [i, cloud] of [cloud_0, cloud_1, cloud_2, cloud_3].entries()) {
        LoadMgr.inst.setSprite(cloud, BundleName.GAME, `egg/cloud_${CLOUDS[type]}_${i}`);
      }
      // The listener is in place before play() starts. The node goes before hatch() runs, so what
      // hatches no longer meets its egg.
      node.on('finished', () => {
        node.destroy();
        if (type === RewardType.GHOST) this.flashGhost(at);
        hatch();
      });
      node.get(FrameAnimation)?.play();
    });
  }

  private flashGhost(at: Readonly<Point>): void {
    const { bright, faint, seconds } = GHOST_FLASH;
    const head = loadSprite(`head/boss_${randInt(1, GHOST_SKIN_COUNT)}`, this.field.effect, at);
    // Up to 150 in 0.3 seconds, down to 20 in another 0.3, then the head is destroyed.
    tween(head).to(seconds, { opacity: bright }).to(seconds, { opacity: faint }).thenDestroy().start();
  }
}
