import { Node } from '../../engine/tree/Node';

/** Wider than any map and any screen: a finger is on the field wherever the camera stands. */
const ENDLESS = 100_000;

/**
 * The playing field of one game, offline or online: layers whose children stand at their places on the map, in pixels.
 * The camera moves all of it. Touches on anything in it reach `node` too, so a drag may begin on a building.
 */
export class Field {
  readonly node = new Node('field');
  /** Tiles. */
  readonly ground = this.node.add(new Node('ground'));
  /** What lies on the tiles: the ghosts' homes, arrows, rugs. */
  readonly map = this.node.add(new Node('map'));
  /** The marks of the cells that can be built on. */
  readonly touch = this.node.add(new Node('touch'));
  /** Buildings, with the sleepers in their beds. */
  readonly game = this.node.add(new Node('game'));
  /** The night darkens all that lies below it. */
  readonly night = this.node.add(new Node('night'));
  /** The tutorial's arrows shine in the dark. */
  readonly guide = this.node.add(new Node('guide'));
  /** Whoever moves about. */
  readonly actor = this.node.add(new Node('actor'));
  readonly fog = this.node.add(new Node('fog'));
  private readonly passing = this.node.add(new Node('passing'));
  readonly bullet = this.passing.add(new Node('bullet'));
  readonly spineEffect = this.passing.add(new Node('spineEffect'));
  /** Short effects and rising numbers. */
  readonly effect = this.passing.add(new Node('effect'));
  /** Health bars, and the buttons that stand on the map. */
  readonly bars = this.node.add(new Node('bars'));

  constructor() {
    this.node.setSize(ENDLESS, ENDLESS);
  }
}

/** Who stands lower on the screen is drawn above the others of his layer. `ahead` moves him so far to the front. */
export function standAt(node: Node, x: number, y: number, ahead = 0): void {
  node.setPosition(x, y);
  node.z = ahead - Math.round(y);
}
