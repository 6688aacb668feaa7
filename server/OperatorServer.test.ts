import { afterEach, expect, test, vi } from 'vitest';
import { OperatorServer } from './OperatorServer';

afterEach(() => void vi.restoreAllMocks());

test('a change in the file holds from the next request on, and a half-written file changes nothing', () => {
  const complaints = vi.spyOn(console, 'error').mockImplementation(() => {});
  let file = '{"switches":{"netgameopen":1}}';
  const server = new OperatorServer(() => file);
  const switches = () => server.answer({ path: 'limitConfig', body: '{"version":"1"}' }).json;
  expect(switches()).toEqual({ err: 0, config: { netgameopen: 1 } });
  file = '{"switches":{"netgameopen":';
  expect(switches()).toEqual({ err: 0, config: { netgameopen: 1 } });
  expect(complaints).toHaveBeenCalledOnce();
  file = '{"switches":{"netgameopen":0}}';
  expect(switches()).toEqual({ err: 0, config: { netgameopen: 0 } });
});

test('the file that comes with the project can be read', () => {
  const complaints = vi.spyOn(console, 'error');
  expect(new OperatorServer().answer({ path: 'limitConfig' }).json).toMatchObject({ config: {} });
  expect(complaints).not.toHaveBeenCalled();
});

test("counts are kept for whoever has logged in, and nobody else's are", () => {
  const server = new OperatorServer(() => '{}');
  const upload = (authorization?: string) =>
    server.answer({ path: 'uploadData', body: '{"data":{"events":[{"eventId":1}]}}', authorization });
  const logIn = () => server.answer({ path: 'wxlogin', body: '{"code":"a"}' }).json as Record<string, string>;
  const { token, openid = '' } = logIn();
  expect([upload().status, upload('bearer x').status, upload(`bearer ${token}`).status]).toEqual([401, 401, 200]);
  expect(server.uploadsOf(openid)).toEqual([{ events: [{ eventId: 1 }] }]);
  expect(logIn()).toMatchObject({ openid, newUser: false });
  for (const body of ['{}', '{"code":""}', '{"code":{}}']) {
    expect(server.answer({ path: 'wxlogin', body }).json).toMatchObject({ err: expect.any(Number) });
  }
});
