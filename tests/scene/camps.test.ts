import { expect, test } from 'vitest';
import type { Node } from '../../src/engine/tree/Node';
import { setUpWholeGames } from '../support/inBed';
import { onScreen } from '../support/onScreen';
import { partOf, picturesIn } from '../support/reading';

setUpWholeGames();

test("a king's colour is at his door, in his quarter of the field, around his head, and under and over his ghosts", async () => {
  const { game, map, play } = await onScreen();
  await play('king');
  map.beds.bedInAll();
  map.ghostStartTime = 0;
  game.step(0.5);
  const all = (layer: string, picture: string): Node[] =>
    game.node(`field/${layer}`)?.children.filter((node) => picturesIn(node).includes(picture)) ?? [];
  const nearestTo = ({ x, y }: { x: number; y: number }, nodes: readonly Node[]): Node | undefined =>
    nodes.toSorted((a, b) => Math.hypot(a.x - x, a.y - y) - Math.hypot(b.x - x, b.y - y))[0];
  const heads = game.node('heads')?.children.filter(({ live }) => live) ?? [];
  const middle = map.cellPos(map.board.layout.start);

  const colours = map.players.map((king) => {
    const door = king.room?.doors[0];
    const place = door ? map.cellPos(door) : middle;
    const head = heads.find((each) => picturesIn(each.child('icon')).includes(`head/${king.skinRes}`));
    const quarter = nearestTo(place, all('map', 'camp/quarter'));
    // Its picture is drawn for one corner, and mirrored for the others.
    expect([quarter?.scaleX, quarter?.scaleY]).toEqual([Math.sign(place.x - middle.x), Math.sign(place.y - middle.y)]);
    map.ghosts.newGhost({ group: king.ghostKingGroup });
    const ghost = map.ghostList.at(-1);
    ghost?.subHP(1);
    game.step(0.1);
    const ring = nearestTo({ x: Number(ghost?.x), y: Number(ghost?.y) - 50 }, all('guide', 'camp/ring'));
    const seen = [
      nearestTo(place, all('map', 'camp/flag'))?.color,
      quarter?.color,
      partOf(head, 'camp/ring')?.color,
      ring?.color,
      partOf(game.node('ghostInfo'), 'imgBloodBar')?.color,
    ];
    expect(new Set(seen).size, seen.join()).toBe(1);
    ghost?.subHP(ghost.hp);
    game.step(0.1);
    expect(ring?.isValid).toBe(false);
    return seen[0];
  });
  expect(new Set(colours).size).toBe(map.players.length);
});
