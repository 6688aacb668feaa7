/*
 * Runs a real Vite server on a throwaway project and checks, as an open page would, what the
 * content plugin serves and says. The steps build on one another: each file change triggers a
 * build, `said` waits for the message that ends it, and only then is the manifest fetched. The spy
 * on `server.ws.send` is shared by all steps and cleared wherever an older message would pass for
 * the new one.
 */
import { mkdirSync, mkdtempSync, realpathSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createServer } from 'vite';
import { expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { content } from './plugin';

const square = (size: number): string => `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}"/>`;

/** The test waits for what happens, not for a time: this only ends one that is broken, however busy the machine is. */
const timeout = 180_000;

test('a page that is open hears of changed content and of what is wrong with it', { timeout }, async () => {
  // The temporary folder can be a symbolic link. The plugin compares a changed file with the start
  // of the root's path, so the root has to be the real one.
  const root = realpathSync(mkdtempSync(join(tmpdir(), 'served-')));
  const art = join(root, 'content/bundles/home/art');
  const shared = join(root, 'content/art');
  const recipes = join(root, 'content/tables/recipes');
  const remote = join(root, 'content/sounds/remote');
  for (const folder of [art, shared, recipes, remote]) mkdirSync(folder, { recursive: true });
  writeFileSync(join(recipes, '../schema.ts'), 'export default { t: { x: { type: "number", fault() {} } } };');
  writeFileSync(join(recipes, 't.ts'), 'export default { t: [{ x: 1 }] };');
  writeFileSync(join(art, 'a.svg'), square(10));
  writeFileSync(join(remote, 'hello.mp3'), 'hello');
  writeFileSync(join(shared, 'svg.ts'), 'export const wrapSvg = () => "<svg/>";');
  writeFileSync(join(shared, 'size.ts'), 'export const width = 10;');
  // The width comes from a module outside the bundle, so that a later change of `size.ts` can
  // reach the bundle only through this import.
  writeFileSync(
    join(art, 'b.ts'),
    'import { width } from "../../../art/size"; export default { b: { svg: "", width, height: 10 } };',
  );

  // No config file is read, so the content plugin is the only one given here. Port 0 lets the
  // system pick a free port, which is why addresses are taken from `resolvedUrls`.
  const server = await createServer({
    root,
    configFile: false,
    logLevel: 'silent',
    plugins: [content()],
    server: { port: 0, host: 'localhost' },
  });
  // The first build is over by now, since `configureServer` awaits it. The spy sees only what
  // later builds send.
  const send = vi.spyOn(server.ws, 'send');
  const said = (message: object) => vi.waitFor(() => expect(send).toHaveBeenCalledWith(message), { timeout });
  // A real watcher misses a change while it still starts, and drops one that follows another within 50 ms.
  const change = (file: string, text: string): void => {
    writeFileSync(file, text);
    server.watcher.emit('change', file);
  };
  const home = { type: 'custom', event: 'content', data: { bundles: ['home'] } };
  await server.listen();
  const open = async (): Promise<{ page: WebSocket; heard: string[] }> => {
    const page = new WebSocket(server.resolvedUrls?.local[0]?.replace('http', 'ws') ?? '', 'vite-hmr');
    const heard: string[] = [];
    page.on('message', (message) => heard.push(JSON.parse(String(message)).type));
    // A page counts as open only once Vite has greeted it; before that a message could be missed.
    await vi.waitFor(() => expect(heard).toContain('connected'), { timeout });
    return { page, heard };
  };
  const { page: first } = await open();

  const get = async (file: string): Promise<Response> => {
    const answer = await fetch(`${server.resolvedUrls?.local[0]}bundles/home/${file}`);
    expect(answer.status).toBe(200);
    return answer;
  };
  const width = async (name = 'a'): Promise<number> => {
    const [{ frames, density }] = (await (await get('manifest.json')).json()).pages;
    // The frame is measured in pixels of the page, so its size is divided by the density to get
    // back the width in the SVG.
    return Math.round(frames[name][4] / density);
  };
  expect(await width()).toBe(10);
  const spoken = await fetch(`${server.resolvedUrls?.local[0]}nelv/sounds_v1.0/hello.mp3`);
  expect(await spoken.text()).toBe('hello');

  change(join(art, 'a.svg'), square(20));
  await said(home);
  expect(await width()).toBe(20);
  // The new page wasn't there when the server started.
  const [page] = (await (await get('manifest.json')).json()).pages;
  expect((await get(page.file)).headers.get('content-type')).toBe('image/png');

  // This is no SVG, so the build fails and names the file. The manifest from before stays, and the
  // width is still 20.
  change(join(art, 'a.svg'), 'nothing');
  await said({ type: 'error', err: expect.objectContaining({ message: expect.stringContaining('a.svg') }) });
  expect(await width()).toBe(20);

  // The same message was sent for the width of 20. Without clearing, `said` would be content with
  // that one and the manifest could be read too early.
  send.mockClear();
  change(join(art, 'a.svg'), square(30));
  await said(home);
  // The build tells the overlay before it names the changed bundles, so the empty update comes
  // first.
  expect(send.mock.calls[0]).toEqual([{ type: 'update', updates: [] }]);

  send.mockClear();
  change(join(shared, 'size.ts'), 'export const width = 40;');
  await said(home);
  expect(await width('b')).toBe(40);

  send.mockClear();
  // No event is emitted by hand here, so this change has to come through the real watcher.
  writeFileSync(join(recipes, 't.ts'), 'export default { t: [{ x: 2 }] };');
  await said({ ...home, data: { bundles: ['resources'] } });

  // What was mended while no page was open is no news for the next one.
  first.terminate();
  // Closing takes a moment. The mistake must come when no client is left, or it would be told to
  // the old page.
  await vi.waitFor(() => expect(server.ws.clients.size).toBe(0), { timeout });
  const complain = vi.spyOn(server.config.logger, 'error');
  change(join(art, 'a.svg'), 'nothing');
  // With no page open, the log is the sign that the faulty build ran. Mending the file sooner
  // could let one build take both changes, and there would have been no mistake at all.
  await vi.waitFor(() => expect(complain).toHaveBeenCalled(), { timeout });
  send.mockClear();
  change(join(art, 'a.svg'), square(40));
  await said(home);
  const { heard } = await open();
  await server.close();
  expect(heard).toEqual(['connected']);
  rmSync(root, { recursive: true });
});
