import { afterEach, expect, test, vi } from 'vitest';
import { OperatorServer } from './OperatorServer';
import { MemoryStore } from './Store';
import { Tokens } from './Tokens';

afterEach(() => void vi.restoreAllMocks());

test('a change in the file holds from the next request on, and a half-written file changes nothing', async () => {
  const complaints = vi.spyOn(console, 'error').mockImplementation(() => {});
  let file = '{"switches":{"netgameopen":1}}';
  const server = new OperatorServer(() => file);
  const switches = async () => (await server.answer({ path: 'limitConfig', body: '{"version":"1"}' })).json;
  expect(await switches()).toEqual({ err: 0, config: { netgameopen: 1 } });
  file = '{"switches":{"netgameopen":';
  expect(await switches()).toEqual({ err: 0, config: { netgameopen: 1 } });
  expect(complaints).toHaveBeenCalledOnce();
  file = '{"switches":{"netgameopen":0}}';
  expect(await switches()).toEqual({ err: 0, config: { netgameopen: 0 } });
});

test('the file that comes with the project can be read', async () => {
  const complaints = vi.spyOn(console, 'error');
  expect((await new OperatorServer().answer({ path: 'limitConfig' })).json).toMatchObject({ config: {} });
  expect(complaints).not.toHaveBeenCalled();
});

test("counts are kept for whoever has logged in, and nobody else's are", async () => {
  const [store, tokens] = [new MemoryStore(), new Tokens()];
  const [server, other] = [1, 2].map(() => new OperatorServer(() => '{}', { store, tokens })) as [
    OperatorServer,
    OperatorServer,
  ];
  const upload = async (authorization?: string) =>
    (await server.answer({ path: 'uploadData', body: '{"data":{"events":[{"eventId":1}]}}', authorization })).status;
  const logIn = async (body = '{"code":"a"}') =>
    (await other.answer({ path: 'wxlogin', body })).json as Record<string, string>;
  const { token, openid = '' } = await logIn();
  expect([await upload(), await upload('bearer x'), await upload(`bearer ${token}`)]).toEqual([401, 401, 200]);
  expect(await upload(`bearer ${tokens.issue(openid, Date.now())}`)).toBe(401);
  expect(server.uploadsOf(openid)).toEqual([{ events: [{ eventId: 1 }] }]);
  expect(await logIn()).toMatchObject({ openid, newUser: false });
  for (const body of ['{}', '{"code":""}', '{"code":{}}'])
    expect(await logIn(body)).toMatchObject({ err: expect.any(Number) });
});
