import type { Node } from '../../engine/tree/Node';
import { CELL_WIDTH, DIR } from '../../foundation/define/GameDefine';
import { Evt } from '../../foundation/events/Evt';
import { cellAt, type Point } from '../../foundation/grid/Cell';
import { loadSprite } from '../../game_scene/field/props';
import type { PlayedGhost } from '../../game_scene/playedThings';
import type { Ghost } from '../../offline/actors/ghosts/Ghost';
import type { RoomRecord } from '../../offline/map/rooms';
import { OfflinePart } from '../OfflinePart';

/** Of the camps 1 to 4. */
const COLOURS = [0xff5a6a, 0x4fb3ff, 0xffd23f, 0x57cf6c];
const RING = { aroundHead: 0.54, underGhost: 0.42 };
/** From the middle of the round field to the middle of a quarter's picture. */
const QUARTER = 76;

/** The four colours of the ghost kings: at their doors, around their heads, under and above their ghosts, and where they start. */
export class Camps extends OfflinePart {
  /** They lie on the floor, so that no ring covers a ghost. */
  private readonly rings = new Map<PlayedGhost, Node>();

  override onLoad(): void {
    if (!this.map.traits.hasKings) return;
    for (const room of this.map.getRooms()) this.markRoom(room);
    this.on(Evt.ADD_GHOST, (index) => this.markGhost(this.map.ghosts.get(index)));
    this.on(Evt.ROLE_INBED, this.markHead);
    this.on(Evt.PLAYER_LIES_DOWN, () => this.markHead(this.map.myIndex));
    this.on(Evt.MOVE_TO_USER, (roleIndex) => {
      const king = this.map.players[roleIndex];
      if (king) this.scene.camera.lookAt(king);
    });
    this.hear('ghostGone', (ghost) => {
      this.rings.get(ghost)?.destroy();
      this.rings.delete(ghost);
    });
  }

  override lateUpdate(): void {
    for (const [ghost, ring] of this.rings) {
      const figure = this.scene.ghosts.figureOf(ghost);
      if (!figure) continue;
      ring.setPosition(figure.node.x, figure.node.y);
      ring.scaleX = figure.size;
      ring.scaleY = figure.size * RING.underGhost;
    }
  }

  private markRoom({ beds: [bed], doors: [door] }: RoomRecord): void {
    if (!bed || !door) return;
    const { map, field } = this;
    const at = map.cellPos(door);
    for (const side of [-1, 1]) coloured('camp/flag', bed.camp, field.map, { x: at.x + side * CELL_WIDTH, y: at.y });
    this.scene.glows.push({
      cell: cellAt(door.x, door.y + (door.arrow === DIR.UP ? -1 : 1)),
      colour: colourOf(bed.camp),
    });

    const middle = map.cellPos(map.board.layout.start);
    const [x, y] = [Math.sign(at.x - middle.x), Math.sign(at.y - middle.y)];
    const quarter = coloured('camp/quarter', bed.camp, field.map, {
      x: middle.x + x * QUARTER,
      y: middle.y + y * QUARTER,
    });
    quarter.scaleX = x;
    quarter.scaleY = y;
    // Without a light of its own colour, the night would make another colour of it.
    const { start } = map.board.layout;
    this.scene.glows.push({ cell: cellAt(start.x + x, start.y - y), colour: colourOf(bed.camp) });
  }

  private markGhost(ghost: Ghost | undefined): void {
    if (!ghost) return;
    const ring = coloured('camp/ring', ghost.ghostKingGroup, this.field.guide);
    ring.scaleY = RING.underGhost;
    this.rings.set(ghost, ring);
    this.scene.ghosts.showCamp(ghost, colourOf(ghost.ghostKingGroup));
  }

  /** A king belongs to the camp of the bed that he takes. */
  private markHead(roleIndex: number): void {
    const king = this.map.players[roleIndex];
    const face = king && this.scene.hud.heads.faceOf(king);
    if (face) coloured('camp/ring', king.ghostKingGroup, face).scale = RING.aroundHead;
  }
}

const colourOf = (camp = 0): number => COLOURS[camp - 1] ?? 0xffffff;

function coloured(picture: string, camp: number | undefined, parent: Node, at?: Point): Node {
  const node = loadSprite(picture, parent, at);
  node.color = colourOf(camp);
  return node;
}
