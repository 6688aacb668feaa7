import { mkdtempSync, realpathSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createServer } from 'vite';
import { expect, test } from 'vitest';
import { ROOM_TYPE } from '../src/net/protocol/MsgDefine';
import { RoomClient } from '../tests/support/RoomClient';
import { onlinePlay } from './plugin';

test('a game in development has its servers at its own address, and its page says where', async () => {
  const root = realpathSync(mkdtempSync(join(tmpdir(), 'online-')));
  writeFileSync(join(root, 'index.html'), '<!doctype html><body><h1>play</h1></body>');
  const server = await createServer({
    ...{ root, configFile: false, logLevel: 'silent', plugins: [onlinePlay()] },
    server: { port: 0, host: 'localhost', watch: null },
  });
  await server.listen();
  try {
    const address = server.resolvedUrls?.local[0] ?? '';
    const page = await (await fetch(address)).text();
    expect(page).toContain('<h1>play</h1>');
    expect(page).toContain('<script id="gameServer" type="application/json">"gameserver/"</script>');
    const player = await RoomClient.logIn(address, 'anna');
    expect(await player.createRoom(ROOM_TYPE.BOSS)).toBeGreaterThan(99_999);
    player.leave();
  } finally {
    await server.close();
    rmSync(root, { recursive: true });
  }
});
