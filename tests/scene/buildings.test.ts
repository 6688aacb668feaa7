import { afterEach, expect, test, vi } from 'vitest';
import type { Node } from '../../src/engine/tree/Node';
import { EGG_SKIN, Res } from '../../src/foundation/define/Const';
import { DIR, GRID_OUT_CELLS, RINGED_BED_ACTION_FIND, SingleSkill, SNOW } from '../../src/foundation/define/GameDefine';
import { BuildingBuff } from '../../src/foundation/define/LogicDefine';
import { UI } from '../../src/foundation/define/UIDefine';
import { Evt } from '../../src/foundation/events/Evt';
import { type Cell, cellAt, isSameCell, type Point } from '../../src/foundation/grid/Cell';
import type { BuildingBase } from '../../src/offline/actors/buildings/BuildingBase';
import type { Ghost } from '../../src/offline/actors/ghosts/Ghost';
import type { OfflineScene } from '../../src/offline_scene/OfflineScene';
import { onScreen } from '../support/onScreen';
import { isGrey, picturesIn } from '../support/reading';

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const [CANNON, MONEY_BOX, ICEBOX] = [301, 601, 1001];

/** The player lies in bed, and no ghost has set out yet. */
async function inBed() {
  const screen = await onScreen();
  const { game, map } = screen;
  await screen.play('double');
  const bed = screen.lieDown();
  const { Map: MapScene } = await import('../../src/offline_scene/Map');
  const { RoomUtils } = await import('../../src/offline/map/RoomUtils');
  const scene = game.node('Canvas/game')?.get(MapScene)?.scene as OfflineScene;
  const nodeOf = (building: BuildingBase) => scene.buildings.nodeOf(building) as Node;
  const nearBed = (cell: Cell) => Math.hypot(cell.x - bed.x, cell.y - bed.y);
  const freeCell = () => RoomUtils.getUnBuildingCellAll(bed.room).sort((a, b) => nearBed(a) - nearBed(b))[0] as Cell;
  return {
    ...screen,
    scene,
    bed,
    door: RoomUtils.getRoomDoor(bed.room)[0] as BuildingBase,
    nodeOf,
    build: (id: number, cell = freeCell()) => map.addBuilding(map.myIndex, id, cell) as BuildingBase,
    /** The names of the marks that show after the next frame. */
    marksOf(building: BuildingBase): string[] {
      game.step(1 / 60);
      const shown = nodeOf(building).children.filter(
        ({ active, name }) => active && !['body', 'middle'].includes(name),
      );
      return shown.map(({ name }) => name);
    },
  };
}

test('the upgrade mark shows exactly while the building can rise, however often that is said', async () => {
  const { bed, map, game, marksOf, EventMgr } = await inBed();
  Object.assign(map.mine ?? {}, { coin: 1000 });
  // Income makes the scene look at the prices, at most once in 900 ms of real time.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 1000);
  game.step(1.1);
  expect(marksOf(bed)).toEqual(['upgrade']);
  EventMgr.inst.fire(Evt.BUILDING_CAN_UPGRADE, bed);
  expect(marksOf(bed)).toEqual(['upgrade']);
  bed.showUpgradeMark(false);
  expect(marksOf(bed)).toEqual([]);
});

test('upgrade marks beckon, but for many at once, which keep still', async () => {
  const { build, map, game, nodeOf } = await inBed();
  const boxes = Array.from({ length: 8 }, () => build(CANNON));
  // No income changes what can be paid.
  map.stopPlay();
  const look = () => {
    game.step(0.1);
    const arrows = boxes.flatMap((box) => (box.isKilled ? [] : (nodeOf(box).child('upgrade')?.children ?? [])));
    const places = () => arrows.filter(({ live }) => live).map(({ y }) => y);
    const before = places();
    game.step(0.07);
    const after = places();
    return [after.length, after.filter((y, i) => y !== before[i]).length];
  };
  const seen = [2, 8, 2].map((count) => {
    for (const [i, box] of boxes.entries()) box.showUpgradeMark(i < count);
    return look();
  });
  expect(seen).toEqual([
    [2, 2],
    [8, 0],
    [2, 2],
  ]);
});

test('a door shows that it is being repaired, for as long as it is', async () => {
  const { door, game, map, marksOf } = await inBed();
  door.subHP(door.maxHP / 2);
  game.step(0.3);
  game.tap('btnServicing');
  expect(marksOf(door)).toContain('servicing');
  for (let second = 0; second < 60 && door.servicing; second++) game.step(1);
  game.step(0.2);
  expect([map.isRunning, door.servicing, marksOf(door).includes('servicing')]).toEqual([true, false, false]);
});

test('marks come once and end with their cause, also out of sight', async () => {
  const { build, door, game, scene, nodeOf, marksOf, EventMgr } = await inBed();
  const [first, second] = [build(ICEBOX), build(ICEBOX)] as const;
  first.destroy();
  expect(marksOf(door)).toContain('buff_10');

  for (const seconds of [2, 0.5]) {
    second.hitDizzy(seconds);
    EventMgr.inst.fire(Evt.BUILD_BUFF, second, BuildingBuff.bearSpirit, 9);
  }
  game.step(1);
  expect(marksOf(second)).toEqual(['dizzy', 'bearSpirit']);
  EventMgr.inst.fire(Evt.BUILD_BUFF_OFF, second, BuildingBuff.bearSpirit);
  scene.camera.follow({ x: -5000, y: 0 });
  game.step(1.1);
  expect(nodeOf(second).active).toBe(false);
  expect(marksOf(second)).toEqual([]);

  second.destroy();
  expect(marksOf(door)).not.toContain('buff_10');
});

test('a door cracks in two stages, shows fast blows as one, and is whole again at its next level', async () => {
  const { door, map, game, scene, nodeOf } = await inBed();
  const { ProgressBar } = await import('../../src/engine/picture/ProgressBar');
  scene.camera.follow(door.position);
  game.step(1 / 60);
  vi.spyOn(Date, 'now').mockReturnValue(Date.now());
  const look = () => {
    game.step(1 / 60);
    const cracks = nodeOf(door).find('body/parts/1')?.children ?? [];
    return [game.node('buildingHP/bar')?.get(ProgressBar)?.progress, cracks.filter(({ active }) => active).length];
  };
  expect(look()).toEqual([undefined, 0]);
  door.subHP(door.maxHP / 2);
  expect(look()).toEqual([0.5, 1]);
  door.subHP(door.maxHP / 4);
  expect(look()).toEqual([0.25, 2]);
  expect(scene.field.effect.children.filter(({ name }) => name === 'effect/BossAttack')).toHaveLength(1);
  map.upgradeBuilding(door);
  expect(look()).toEqual([1, 0]);
});

test('a building looks like its level, and one whose owner has lost is grey and has no bar', async () => {
  const { build, door, map, game, scene, nodeOf } = await inBed();
  scene.camera.follow(door.position);
  const cannon = build(CANNON);
  const looks = Array.from({ length: 8 }, () => {
    game.step(0.1);
    const parts = nodeOf(cannon).find('body/parts');
    expect(picturesIn(parts)).toEqual(cannon.config.res.split('_').map((part) => `${Res.BUILDING_ICON}${part}`));
    map.upgradeBuilding(cannon);
    return picturesIn(parts).join();
  });
  expect(new Set(looks).size).toBeGreaterThan(2);

  door.subHP(1);
  game.step(0.1);
  const stateOf = (building: BuildingBase) => [
    isGrey(nodeOf(building).find('body/parts/1')),
    scene.buildings.fights.bars.has(building),
  ];
  expect(stateOf(door)).toEqual([false, true]);
  if (map.mine) map.playerDead(map.mine);
  game.step(0.1);
  expect([...stateOf(door), ...stateOf(cannon)]).toEqual([true, false, true, false]);
});

test('of doors that are raised together, the own one rises at once and the others one after the other', async () => {
  const { door: own, map, game, scene } = await inBed();
  const { RoomUtils } = await import('../../src/offline/map/RoomUtils');
  const doors = map.getRooms().map((room) => RoomUtils.getRoomDoor(room)[0] as BuildingBase);
  const risen: unknown[] = [];
  for (const door of doors) {
    const figure = scene.buildings.figureOf(door);
    if (figure) vi.spyOn(figure, 'upgradeTo').mockImplementation(() => risen.push(door));
    map.upgradeBuilding(door);
  }
  expect(risen).toEqual([own]);
  const moments = new Set<number>();
  for (let tenths = 0; tenths < 25; tenths++) {
    game.step(0.1);
    moments.add(risen.length);
  }
  expect(new Set(risen)).toEqual(new Set(doors));
  expect(risen).toHaveLength(doors.length);
  expect(moments.size).toBeGreaterThanOrEqual(3);
});

test('a cannon turns to its ghost, and the shot bursts where the ghost has gone meanwhile', async () => {
  const { build, game, scene, nodeOf, EventMgr } = await inBed();
  const cannon = build(CANNON);
  const ghost = { x: cannon.position.x - 300, y: cannon.position.y };
  EventMgr.inst.fire(Evt.BUILDING_ATTACK, cannon, ghost as Ghost);
  // It is drawn pointing up, and flies to the left.
  expect(scene.field.bullet.children[0]?.angle).toBeCloseTo(85, -1);
  game.step(0.1);
  ghost.y -= 200;
  game.step(0.15);
  expect(scene.field.bullet.children.map(({ name }) => name)).toEqual(['burst']);
  const burst = scene.field.bullet.children[0] as Node;
  expect(Math.hypot(burst.x - ghost.x, burst.y - ghost.y)).toBeLessThan(50);
  game.step(0.5);
  expect(scene.field.bullet.children).toEqual([]);
  expect(nodeOf(cannon).find('body/parts/2')?.angle).toBeCloseTo(85, -1);
});

test('a tap on an own building opens its dialog; a drag, snow, and a tap after getting up do not', async () => {
  const { build, map, scene, nodeOf, drag, ViewMgr } = await inBed();
  const { getUp } = await import('../../src/offline/orders/bed');
  const [box, snow] = [build(MONEY_BOX), build(SNOW)] as const;
  const show = vi.spyOn(ViewMgr.inst, 'show').mockImplementation(() => undefined as never);
  const opens = (building: BuildingBase, dx = 0): boolean => {
    show.mockClear();
    scene.camera.follow(building.position);
    drag(dx, 0, nodeOf(building))();
    return show.mock.calls.some(([key, shown]) => key === UI.UPGRADE_VIEW && shown === building);
  };
  expect([opens(box), opens(box, 30), opens(snow)]).toEqual([true, false, false]);
  getUp(map);
  expect(opens(box)).toBe(false);
});

test('a finger that taps twice on a cannon sells nothing, though that button comes up right below it', async () => {
  const { build, game, scene, stage, nodeOf, ViewMgr } = await inBed();
  const cannon = build(CANNON);
  ViewMgr.inst.prepare(UI.UPGRADE_VIEW);
  scene.camera.follow(cannon.position);
  game.step(0.5);
  const finger = nodeOf(cannon).toWorld({ x: 0, y: 20 });
  const bringSaleBelowFinger = (): void => {
    const button = game.node('btnSale') as Node;
    Object.assign(button, button.parent?.toLocal(finger));
  };
  const tap = (): void => {
    vi.setSystemTime(Date.now() + 1000);
    stage.touches.start(0, finger.x, finger.y);
    stage.touches.end(0, finger.x, finger.y);
  };
  tap();
  game.step(0.2);
  bringSaleBelowFinger();
  tap();
  expect(cannon.isKilled).toBe(false);
  game.step(0.4);
  bringSaleBelowFinger();
  tap();
  expect(cannon.isKilled).toBe(true);
});

test('eight cannons around the bed are a find, once, and the game waits for its dialog', async () => {
  const { build, bed, map, ViewMgr } = await inBed();
  const show = vi.spyOn(ViewMgr.inst, 'show').mockImplementation(() => undefined as never);
  const ring = GRID_OUT_CELLS.map(({ x, y }) => ({ x: bed.x + x, y: bed.y + y }) as Cell);
  const last = ring.pop() as Cell;
  for (const cell of ring) build(CANNON, cell);
  expect(show).not.toHaveBeenCalled();
  const closing = build(CANNON, last);
  expect(show.mock.calls).toEqual([[UI.SKIN_EGG, EGG_SKIN.BUILD_ACTION, RINGED_BED_ACTION_FIND, expect.any(Function)]]);
  expect(map.isPlay).toBe(false);
  const answer = show.mock.calls[0]?.[3] as () => void;
  answer();
  closing.destroy();
  build(CANNON, last);
  expect([show.mock.calls.length, map.isPlay]).toEqual([1, true]);
});

test('buildings move as the player has chosen, and stand still while they belong to nobody', async () => {
  const { bed, map, game, nodeOf, BuildActionMgr } = await inBed();
  const heightOfSleeper = () => nodeOf(bed).child('middle')?.y as number;
  const onTheFloor = heightOfSleeper();
  BuildActionMgr.inst.useSkin(bed.group_id, RINGED_BED_ACTION_FIND);
  map.upgradeBuilding(bed);
  game.step(0.5);
  expect(heightOfSleeper()).toBeGreaterThan(onTheFloor);
  bed.role = null;
  game.step(0.5);
  expect(heightOfSleeper()).toBe(onTheFloor);
});

test('a door that closes out of sight is shut when the camera comes', async () => {
  const { door, map, game, scene, nodeOf } = await inBed();
  map.doors.dealDoor(door.room, false);
  scene.camera.follow(door.position);
  game.step(1);
  expect(nodeOf(door)).not.toMatchObject(door.position);
  scene.camera.follow({ x: -5000, y: 0 });
  game.step(0.1);
  map.doors.dealDoor(door.room, true);
  game.step(1);
  expect([nodeOf(door).x, nodeOf(door).y]).toEqual([door.position.x, door.position.y]);
});

test('what many machines earn rises in whole coins, and no half is lost', async () => {
  const { build, game, scene, EventMgr } = await inBed();
  const { AtlasText } = await import('../../src/ui/display/AtlasText');
  const machine = build(CANNON);
  const earn = (times: number): void => {
    for (let time = 0; time < times; time++) EventMgr.inst.fire(Evt.ADDCOIN, machine, 0.5);
  };
  const sums = [13, 13, 13].map((times) => {
    earn(times);
    game.step(1.01);
    const gain = scene.purse.coin?.children.find((each) => each.name === Res.ADD_COIN);
    return gain?.child('labNum')?.get(AtlasText)?.value;
  });
  // The first second only tells that there are many.
  expect(sums).toEqual([undefined, '+6', '+7']);
});

test('at double speed the bed shows one number a second, with all that it has earned', async () => {
  const { bed, game, map, scene } = await inBed();
  const { AtlasText } = await import('../../src/ui/display/AtlasText');
  vi.spyOn(map.waveSkills, 'skillRatio').mockImplementation((group) => (group === SingleSkill.TIME_UP ? 2 : undefined));
  const { x } = map.cellPos(bed);
  const shown = Array.from({ length: 12 }, () => {
    game.step(0.25);
    const gains = scene.field.effect.children.filter((each) => each.name === Res.ADD_COIN && each.x === x);
    return gains.map((gain) => gain.child('labNum')?.get(AtlasText)?.value).join();
  });
  // The first one has nothing to wait for.
  expect([...new Set(shown)]).toEqual(['+2', '+4']);
});

test('what is earned in other rooms is faint', async () => {
  const { bed, game, map, scene, EventMgr } = await inBed();
  const other = map.getBuildingAll().find(({ group_id, room }) => group_id === bed.group_id && room !== bed.room);
  const opacities = [bed, other as BuildingBase].map((each) => {
    scene.camera.follow(each.position);
    game.step(1);
    EventMgr.inst.fire(Evt.ADDCOIN, each, 9);
    EventMgr.inst.fire(Evt.ADDENERGY, cellAt(each.x, each.y + 1), 9);
    const energy = scene.field.effect.children.findLast((gain) => gain.name === Res.ADD_ENERGY);
    expect(picturesIn(energy)).toContain('effect/gain/energy');
    const { x } = each.position;
    return scene.field.effect.children.findLast((gain) => gain.name === Res.ADD_COIN && gain.x === x)?.opacity;
  });
  expect(opacities).toEqual([255, 130]);
});

test('a frame is around what was tapped last, and marks are on the cells that are free', async () => {
  const { bed, build, game, scene, nodeOf, drag, ViewMgr } = await inBed();
  vi.spyOn(ViewMgr.inst, 'show').mockImplementation(() => undefined as never);
  const framed = (): Point[] =>
    scene.field.touch.children.filter(({ name, live }) => name === 'map/chosen' && live).map(({ x, y }) => ({ x, y }));
  const placeOf = ({ position: { x, y } }: BuildingBase): Point => ({ x, y });
  const isFree = ({ position }: BuildingBase): boolean => {
    game.step(1 / 60);
    const marks = scene.field.touch.children.filter(({ name, live }) => name === 'roomSelect' && live);
    return marks.some(({ x, y }) => x === position.x && y === position.y);
  };
  expect(framed()).toEqual([placeOf(bed)]);
  drag(40, 0)();
  expect(framed()).toEqual([]);
  const cannon = build(CANNON);
  scene.camera.follow(cannon.position);
  drag(0, 0, nodeOf(cannon))();
  expect([framed(), isFree(cannon)]).toEqual([[placeOf(cannon)], false]);
  cannon.destroy();
  expect([framed(), isFree(cannon)]).toEqual([[], true]);
});

test.each(['double', 'boss'])(
  'in "%s" open doors stand in the wall beside their doorway, through which an arrow points into the room',
  async (mode) => {
    const { game, map, play } = await onScreen();
    await play(mode);
    const { Map: MapScene } = await import('../../src/offline_scene/Map');
    const scene = game.node('Canvas/game')?.get(MapScene)?.scene as OfflineScene;
    for (const { building, figure, place } of scene.buildings.doors) {
      const { x, y } = map.cellOf(figure.node);
      expect([building.closed, map.board.isWall(x, y)]).toEqual([false, true]);
      const arrow = scene.field.map.children.find(
        (each) => each.name === Res.ARROW && each.x === place.x && each.y === place.y,
      );
      // It is drawn pointing down.
      const angle = (Number(arrow?.angle) * Math.PI) / 180;
      const ahead = map.cellOf({ x: place.x + 100 * Math.sin(angle), y: place.y - 100 * Math.cos(angle) });
      expect(building.room.cells.some((cell) => isSameCell(cell, ahead))).toBe(true);
    }
  },
);

test('an open doorway looks like one in every wall', async () => {
  const { game, map, scene } = await inBed();
  const { Collage } = await import('../../src/engine/picture/Collage');
  const floorOf = (door: Cell) => {
    const { x, y } = scene.house.placeOf(door);
    scene.camera.follow({ x, y });
    game.step(1);
    // In the space of its carrier, which may be turned.
    const tile = scene.field.ground.children[0]?.get(Collage)?.pieces.find((each) => {
      const { cos, sin } = each.carrier;
      return each.x * cos - each.y * sin === x && each.x * sin + each.y * cos === y;
    });
    return [tile?.frame, tile && Math.round((Math.atan2(tile.carrier.sin, tile.carrier.cos) * 180) / Math.PI)];
  };
  const doors = map.getRooms().flatMap((room) => room.doors);
  const isAside = ({ arrow }: { arrow: DIR }): boolean => arrow === DIR.LEFT || arrow === DIR.RIGHT;
  const [across, aside] = [doors.find((door) => !isAside(door)), doors.find(isAside)] as [Cell, Cell];
  const [frame, angle] = floorOf(across);
  expect([Boolean(frame), angle]).toEqual([true, 0]);
  expect(floorOf(aside)).toEqual([frame, -90]);
});
