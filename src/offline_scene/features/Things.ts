import { loadSprite } from '../../game_scene/field/props';
import { OfflinePart } from '../OfflinePart';

/** What stands and lies about in a house, such as the toys under the attic's roof. Everybody walks past it. */
export class Things extends OfflinePart {
  override onLoad(): void {
    const { map, field } = this;
    for (const thing of map.board.layout.things) loadSprite(`map/things/${thing.name}`, field.map, map.cellPos(thing));
  }
}
