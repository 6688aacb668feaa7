import { beforeEach, expect, test, vi } from 'vitest';
import type { Field } from '../host/typing';
import { Touches } from '../touch/Touches';
import { Node } from '../tree/Node';
import { Root } from '../tree/Root';
import { EditBox } from './EditBox';
import { Label } from './Label';

/**
 * Hoisted because the mock's factory runs before this module's own code. The one object keeps the
 * field and also serves as the open typing.
 */
const keyboard = vi.hoisted(() => ({ field: null as Field | null, write: vi.fn(), place: vi.fn(), close: vi.fn() }));
vi.mock('../host/typing', () => ({
  openTyping: (field: Field) => {
    keyboard.field = field;
    return keyboard;
  },
}));

let root: Root;
let box: EditBox;
let heard: string[];

beforeEach(() => {
  vi.clearAllMocks();
  // Closing has to report the end back to the field, or a box that closes its typing would never
  // fire "editing-ended".
  keyboard.close.mockImplementation(() => keyboard.field?.ended());
  heard = [];
  root = new Root();
  const node = root.add(new Node());
  node.setSize(200, 40);
  box = node.addComponent(EditBox);
  for (const type of ['editing-began', 'text-changed', 'editing-return', 'editing-ended']) {
    node.on(type, () => heard.push(`${type} ${box.text}`));
  }
});

function tap(): Field {
  const touches = new Touches(root);
  touches.start(1, 0, 0);
  touches.end(1, 0, 0);
  return keyboard.field as Field;
}

test('a tap opens the keyboard, and the node tells what is typed', () => {
  const field = tap();
  field.typed('枕头');
  // The same text again must not fire a second "text-changed".
  field.typed('枕头');
  field.returned();
  field.ended();
  expect(heard).toEqual(['editing-began ', 'text-changed 枕头', 'editing-return 枕头', 'editing-ended 枕头']);
});

test('what is too long or no digit does not stay', () => {
  Object.assign(box, { kind: 'number', maxLength: 3 });
  // The letters drop out first, which leaves 1234, and then the limit of 3 cuts that to 123.
  tap().typed('1a2b3c4');
  expect(box.text).toBe('123');
  expect(keyboard.write).toHaveBeenLastCalledWith('123');
  // Cut to 123 again, this is no change, so nothing more is heard.
  keyboard.field?.typed('1234');
  expect(heard).toEqual(['editing-began ', 'text-changed 123']);
});

test('the keyboard closes when the node goes', () => {
  tap();
  box.node.active = false;
  expect(heard).toEqual(['editing-began ', 'editing-ended ']);
});

test('a soft placeholder shows while there is no text', () => {
  const label = box.node.children[0]?.get(Label) as Label;
  box.placeholder = '名字';
  expect([label.text, label.node.opacity < 255]).toEqual(['名字', true]);
  box.text = '枕头';
  expect([label.text, label.node.opacity]).toEqual(['枕头', 255]);
});
