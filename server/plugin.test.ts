import { mkdirSync, mkdtempSync, realpathSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createServer, type PreviewServer, preview, type ViteDevServer } from 'vite';
import { expect, test } from 'vitest';
import { ROOM_TYPE } from '../src/net/protocol/MsgDefine';
import { RoomClient } from '../tests/support/RoomClient';
import { onlinePlay } from './plugin';

const PAGE = '<!doctype html><body><h1>play</h1></body>';

async function develop(root: string): Promise<ViteDevServer> {
  writeFileSync(join(root, 'index.html'), PAGE);
  const server = await createServer({
    ...{ root, configFile: false, logLevel: 'silent', plugins: [onlinePlay()] },
    server: { port: 0, host: 'localhost', watch: null },
  });
  return server.listen();
}

function serveBuild(root: string): Promise<PreviewServer> {
  mkdirSync(join(root, 'dist'));
  writeFileSync(join(root, 'dist/index.html'), PAGE);
  return preview({
    ...{ root, configFile: false, logLevel: 'silent', plugins: [onlinePlay()] },
    preview: { port: 0, host: 'localhost' },
  });
}

test.each([
  ['as it is developed', develop],
  ['that was built', serveBuild],
])('a game %s has its servers at its own address, and its page says where', async (_, serve) => {
  const root = realpathSync(mkdtempSync(join(tmpdir(), 'online-')));
  const server = await serve(root);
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
