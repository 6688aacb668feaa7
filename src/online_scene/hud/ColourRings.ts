import { loadSprite } from '../../game_scene/field/props';
import { colourOf } from '../game/colourOf';
import { OnlinePart } from '../OnlinePart';

/** The ring's own width, without its outline. */
const RING = 130;

/** Friends who have never chosen a skin have equal faces, but each head in the HUD wears the colour of its player's bed. */
export class ColourRings extends OnlinePart {
  override onLoad(): void {
    const { core, game, scene } = this;
    for (const sleeper of game.sleepers) {
      const face = scene.hud.friends.faceOf(sleeper) ?? scene.hud.heads.faceOf(sleeper);
      if (!face) continue;
      const ring = loadSprite('camp/ring', face);
      ring.scale = face.width / RING;
      ring.color = colourOf(core, sleeper.role).cloth;
    }
  }
}
