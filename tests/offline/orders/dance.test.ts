/*
 * Follows a dance from the order that starts it to the roommates' return to bed, and checks the
 * freeze and the skill that videos buy. evening() gives most tests their start: five roommates
 * asleep and the player still up. A dance empties rooms, beds and purchases at once, so the tests
 * look both inside the drawing callback and after it. The later ones let a door fall to see
 * whether the skill turns that into a dance.
 */
import { expect, test } from 'vitest';
import { DANCE_FREEZING_TIME, DANCE_TIME, GameModeType } from '../../../src/foundation/define/GameDefine';
import { UI } from '../../../src/foundation/define/UIDefine';
import { Evt } from '../../../src/foundation/events/Evt';
import { RoomUtils } from '../../../src/offline/map/RoomUtils';
import { lieDown } from '../../../src/offline/orders/bed';
import { buyDanceFreeze, buyDanceSkill, startDance } from '../../../src/offline/orders/dance';
import { steered, walk } from '../../../src/offline/orders/walking';
import { longVideo, peaceful, SIX_ROOMS, watch } from '../../support/dorms';
import { play, type TestGame } from '../../support/play';

const SECONDS_TO_BED = 8;
/**
 * Two beds share one door here, so the door can pass from the first sleeper to the second.
 */
const SHARED_ROOM = `
  #####......
  #bb_<..s..g
  #####......`;

/** The roommates are in bed, and the player stands in the corridor. */
const evening = (): TestGame => peaceful(play(SIX_ROOMS, { mode: GameModeType.DANCE })).seconds(10);
const asleep = ({ map }: TestGame): number => map.players.filter((role) => role.isSleep).length;

function takeFreeBed({ map }: TestGame): void {
  const [bed] = RoomUtils.getRoomBeds(map.getRooms().find((room) => !room.isLock));
  // The check fails right here if no bed was free, instead of letting a later expectation fail for
  // an unclear reason.
  expect(bed && lieDown(map, bed)).toBe(true);
}

test('a dance is drawn first, and then takes everybody out of his room and opens all doors, mended', () => {
  const game = evening();
  const { map, mine } = game;
  mine.coin = 1000;
  takeFreeBed(game);
  const doors = map.getRooms().flatMap(RoomUtils.getRoomDoor);
  // The doors are damaged beforehand, since otherwise their mending couldn't be seen.
  for (const door of doors) door.subHP(5);
  let whenDrawn: unknown;
  startDance(map, () => {
    whenDrawn = [map.isDancing, asleep(game), RoomUtils.getRoomBeds(mine.room)[0]?.role === mine];
  });
  // While the callback runs the dance counts as begun, but all six still sleep and the player's
  // bed is still his. Clearing the rooms any earlier would show in the drawing.
  expect(whenDrawn).toEqual([true, 6, true]);
  expect(map.players.filter((role) => role.isSleep || role.room || role.getAllBuildings().length)).toHaveLength(0);
  expect(map.getBuildingAll().filter((each) => each.role || each.room.isLock || each.isCanUpgrade)).toHaveLength(0);
  expect(doors.filter((door) => door.closed || door.hp < door.maxHP || map.isWall(door.x, door.y))).toHaveLength(0);
  expect(map.players.map((role) => map.cellOf(role))).toEqual(map.roleStartPoses.slice(0, 6));
  expect(map.cellOf(game.ghost)).toEqual(map.roleStartPoses.at(-1));
  expect(game.screens.closed).toEqual([UI.BUILDING_VIEW, UI.UPGRADE_VIEW]);
});

test('nobody walks during a dance; after it all find beds again, round after round', () => {
  const game = evening();
  const { map, mine } = game;
  for (let round = 0; round < 2; round++) {
    // One walk is ordered before the dance and one during it. The first must be stopped and the
    // second refused, so the player stays on his starting cell.
    walk(map, { x: 0, y: 1 });
    map.dance.startDanceNow();
    game.seconds(1);
    walk(map, { x: 0, y: 1 });
    // Together with the second above this makes DANCE_TIME - 1, so the dance is still on when the
    // cells are compared.
    game.seconds(DANCE_TIME - 2);
    expect([asleep(game), map.cellOf(mine)]).toEqual([0, map.roleStartPoses[mine.roleIndex]]);
    game.seconds(1 + SECONDS_TO_BED);
    expect([asleep(game), steered(map) === mine]).toEqual([5, true]);
    // The player needs a bed again before the next round, which must then run just like the first.
    takeFreeBed(game);
    expect(game.seconds(5).map.isDancing).toBe(false);
  }
});

test('a freeze, bought once for a video while the curtain waits, holds the roommates but not the player', () => {
  const game = evening();
  const video = longVideo();
  const [pauses, resumes] = [game.heard(Evt.DANCE_PAUSE), game.heard(Evt.DANCE_RESUME)];
  startDance(game.map);
  // The first video is broken off and the second watched. While either is open the dance is paused
  // and no freeze counts yet, so pauses are one ahead of resumes.
  for (const watched of [false, true]) {
    buyDanceFreeze(game.map, video.ask);
    expect([game.map.dance.getDanceFreezingTime(), pauses.length - resumes.length]).toEqual([0, 1]);
    video.end(watched);
  }
  // The freeze has been bought, so no third video is asked for.
  buyDanceFreeze(game.map, video.ask);
  expect([video.asked, resumes.length]).toEqual([2, 2]);
  // Half a second before the freeze ends the dance itself is long over. The roommates are still
  // held, while the player can already be steered.
  game.seconds(DANCE_TIME + DANCE_FREEZING_TIME - 0.5);
  expect([asleep(game), steered(game.map) === game.mine]).toEqual([0, true]);
  expect(asleep(game.seconds(SECONDS_TO_BED))).toBe(5);
});

test('with the skill that a video buys, a falling door starts a dance and stands again', () => {
  const game = evening();
  buyDanceSkill(game.map, watch);
  takeFreeBed(game);
  const [door] = RoomUtils.getRoomDoor(game.mine.room);
  door?.subHP(door.hp);
  expect([game.seconds(0.1).map.isDancing, door?.hp]).toEqual([true, door?.maxHP]);
});

test.each([false, true])('a video for the skill says that it was for nothing if the game is over: %s', (isOver) => {
  const { map } = evening();
  const video = longVideo();
  buyDanceSkill(map, video.ask);
  if (isOver) map.rules.end('lost');
  // The callback's answer is compared with false itself, because that is how the video learns it
  // was for nothing.
  expect(video.end(true) === false).toBe(isOver);
});

test('the skill saves a shared door too, though a roommate lay down last', () => {
  const game = peaceful(play(SHARED_ROOM, { mode: GameModeType.DANCE }));
  const { map, mine } = game;
  buyDanceSkill(map, watch);
  expect(lieDown(map, game.building('b'))).toBe(true);
  const roommate = map.players.find((role) => role !== mine);
  // The roommate lies down second and so becomes the door's owner. The skill must still be found
  // with the player, who shares the room.
  if (roommate) map.beds.putToBed(roommate, game.building('b', 1));
  const [door] = RoomUtils.getRoomDoor(mine.room);
  expect(door?.role).toBe(roommate);
  door?.subHP(door.hp);
  // Saving the door has used the skill up.
  expect([game.seconds(0.1).map.isDancing, mine.canUseDanceSkill]).toEqual([true, false]);
});

test("a dance doesn't mend a dead sleeper's door, which would stop the ghosts for ever", () => {
  const game = evening();
  const [dead] = game.map.players;
  const [door] = RoomUtils.getRoomDoor(dead?.room);
  if (dead) game.map.playerDead(dead);
  startDance(game.map);
  // The door of a dead player stays fallen, although a dance mends the doors of the living.
  expect([door?.isKilled, door?.hp]).toEqual([true, 0]);
});
