/*
 * Sends messages through `encode` and `decode`, and through `joinCmd` and `splitCmd`, which put
 * the type before the body and take it off again. The expected values cover signed and large
 * numbers, left-out fields and a broken body.
 */
import { expect, test } from 'vitest';
import { readAction, readResponse, readUser, writeAction, writeUser } from '../../../generated/msg';
import { decode, encode, joinCmd, splitCmd } from './CmdPacket';
import { ACTION, MSG } from './MsgDefine';

test('the type stands in front, the higher byte first, and the body behind it unchanged', () => {
  // Both negative numbers must keep their sign, and 70,000 doesn't fit into 16 bits.
  const body = encode(writeAction, { action: ACTION.MOVE, vx: -300, id: -1, frame: 70_000 });
  const packet = joinCmd({ type: MSG.USER_ACTION, body });
  expect([...packet.slice(0, 2)]).toEqual([0, 10]);
  expect(splitCmd(new Uint8Array([0x12, 0x34])).type).toBe(0x1234);
  const action = decode(readAction, splitCmd(packet).body);
  expect(action).toEqual({
    ...{ msgIndex: 0, frame: 70_000, action: ACTION.MOVE, roleIndex: 0 },
    ...{ x: 0, y: 0, id: -1, vx: -300, vy: 0, param1: 0 },
  });
});

test('what a sender left out is 0, empty, or nothing, and a body that is none is told apart', () => {
  expect(decode(readResponse, new Uint8Array())).toEqual({
    ...{ err: 0, frame: 0, actions: [], users: [], room: undefined, user: undefined },
  });
  expect(decode(readResponse, new Uint8Array([0x12, 0x7f, 1]))).toBeUndefined();
});

test('ids beyond 32 bits and names outside the Latin letters come through', () => {
  // The id is 2^53 - 1, the largest whole number up to which a double has no gaps. The moon in the
  // name takes two UTF-16 units.
  const user = { userid: 9_007_199_254_740_991, nickName: '噬眠🌙者', openid: 'x', build23: 302 };
  expect(decode(readUser, encode(writeUser, user))).toMatchObject(user);
});
