/*
 * Runs the node helpers through the collected Utils object on real nodes, labels and sprites, with
 * console.warn silenced and its calls recorded. The last two tests also drive the shared stage, so
 * they end by destroying the shaken node and by setting the size to 0 by 0.
 */
import { afterEach, expect, test, vi } from 'vitest';
import type { Frame } from '../../engine/assets/Frame';
import { Sprite } from '../../engine/picture/Sprite';
import { stage } from '../../engine/Stage';
import { Label } from '../../engine/text/Label';
import { Node } from '../../engine/tree/Node';
import { motions } from '../../engine/tween/motions';
import { Utils } from './Utils';

const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
afterEach(() => warn.mockClear());

test('a label shows numbers, 0 among them, and keeps its text without a value', () => {
  const node = new Node();
  const label = node.addComponent(Label);
  // The null comes last, so that the second '睡' proves the old text was kept.
  const shown = [7, 0, '睡', null].map((value) => {
    Utils.setLabelText(node, value);
    return label.text;
  });
  expect(shown).toEqual(['7', '0', '睡', '睡']);
  // The label is missing but a value is there, and a warning needs both to be missing.
  Utils.setLabelText(new Node(), 1);
  expect(warn).not.toHaveBeenCalled();
});

test('a picture can be taken off again; only a node without any, given nothing, is worth a warning', () => {
  const node = new Node();
  const sprite = node.addComponent(Sprite);
  sprite.sizeMode = 'own';
  // An empty object will do, since only its identity is compared.
  const frame = {} as Frame;
  Utils.setFrame(node, frame);
  expect(sprite.frame).toBe(frame);
  Utils.setFrame(node, null);
  expect(sprite.frame).toBeNull();
  expect(warn).not.toHaveBeenCalled();
  Utils.setFrame(new Node(), null);
  expect(warn.mock.calls).toEqual([['Utils:setSpriteFrame Null!']]);
});

test('anchors are found from the screen and from each other', () => {
  const [room, bed] = [new Node(), new Node()];
  const door = room.add(new Node());
  room.setPosition(100, 50);
  room.scale = 2;
  door.setPosition(10, 20);
  bed.setPosition(20, 40);
  // The room's scale counts for the door's place: 100 + 2 * 10 = 120 and 50 + 2 * 20 = 90. Seen
  // from the bed at (20, 40), that is (100, 50).
  expect(Utils.localConvertWorldPointAR(door)).toEqual({ x: 120, y: 90 });
  expect(Utils.worldConvertLocalPointAR(room, { x: 120, y: 90 })).toEqual({ x: 10, y: 20 });
  expect(Utils.convetOtherNodeSpaceAR(door, bed)).toEqual({ x: 100, y: 50 });
  expect([Utils.localConvertWorldPointAR(null), Utils.convetOtherNodeSpaceAR(null, bed)]).toEqual([
    undefined,
    undefined,
  ]);
});

test('a node shakes for three seconds and stands straight again', () => {
  motions.clear();
  const node = stage.root.add(new Node());
  Utils.shake(node);
  const angles: number[] = [];
  // Five rounds of four 0.15-second turns make 3 seconds; 80 steps of 0.05 make 4, so the shaking
  // is over by the end.
  for (let i = 0; i < 80; i++) {
    stage.step(0.05);
    angles.push(node.angle);
  }
  expect([Math.max(...angles), Math.min(...angles)].map(Math.round)).toEqual([5, -5]);
  expect([node.angle, motions.of(node).length]).toEqual([0, 0]);
  node.destroy();
});

test('on a tablet a background fills the width', () => {
  const node = new Node();
  // 768 / 1024 is 0.75, above the tablet limit of 0.67, so the background is moved as well as
  // stretched.
  stage.resize(768, 1024);
  Utils.fitPadBackground(node);
  expect([node.x, node.width, node.height]).toEqual([360, 960, 2240]);
  expect(Utils.isLongScreen()).toBe(false);
  // Exactly twice as high as wide already counts as long.
  stage.resize(360, 720);
  expect(Utils.isLongScreen()).toBe(true);
  stage.resize(0, 0);
});
