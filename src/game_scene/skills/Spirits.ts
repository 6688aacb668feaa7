import { flySoul, postWolf, throwSnowball } from '../field/spirits';
import { ScenePart } from '../ScenePart';

/** The helpers that come with some skins: the red ghost's souls, the snowball and the red hat's wolves. */
export class Spirits extends ScenePart {
  override onLoad(): void {
    const { field, scene } = this;
    this.hear('soulSent', (from, to) => flySoul(field, from, to));
    this.hear('snowballThrown', (from, to, seconds) => throwSnowball(field, from, to, seconds));
    this.hear('wolvesCalled', (door, seconds) => this.after(seconds, () => postWolf(field, scene.house.placeOf(door))));
  }
}
