/*
 * Checks in every frame whether the game is won and no hunt, ghost mode or great fall is still
 * going on. The first time all of that holds, the night layer fades out while a sunlight picture
 * fades in. A flag keeps later frames from starting it again.
 */
import { Sprite } from '../../engine/picture/Sprite';
import { stage } from '../../engine/Stage';
import { ease } from '../../engine/tween/ease';
import { tween } from '../../engine/tween/tween';
import { spriteNode } from '../../game_scene/field/props';
import { OfflinePart } from '../OfflinePart';

const SUNLIGHT = { path: 'effect/sunlight', width: 270, height: 480 };
const SECONDS = 0.8;
const BRIGHT = 190;

/** The sleepers have made it: the night leaves the house, and the sun falls in until the results come. */
export class Daybreak extends OfflinePart {
  private isDay = false;

  override lateUpdate(): void {
    const { map } = this;
    if (
      this.isDay ||
      this.scene.ghosts.greatFall.isUnderWay ||
      map.rules.ending !== 'won' ||
      map.isHunting ||
      map.isGhostMode
    )
      return;
    this.isDay = true;
    tween(this.field.night).to(SECONDS, { opacity: 0 }, ease.sineInOut).start();
    this.letSunIn();
  }

  private letSunIn(): void {
    const light = this.scene.ui.add(spriteNode(SUNLIGHT.path));
    light.siblingIndex = 0;
    const sprite = light.get(Sprite);
    if (sprite) sprite.additive = true;
    // Each axis is stretched by itself, so the picture takes the stage's size whatever its shape:
    // a stage 540 wide gives 540 / 270 = 2.
    light.scaleX = stage.width / SUNLIGHT.width;
    light.scaleY = stage.height / SUNLIGHT.height;
    light.opacity = 0;
    tween(light).to(SECONDS, { opacity: BRIGHT }, ease.quadOut).start();
  }
}
