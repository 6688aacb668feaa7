import { mkdir } from 'node:fs/promises';
import { withGame } from './film/withGame';

const [shape = 'phone', ...jobs] = process.argv.slice(3);
const viewport = { phone: { width: 720, height: 1280 }, tablet: { width: 960, height: 1280 } }[shape] ?? {
  width: 720,
  height: 1280,
};
const folder = '/tmp/room/m';
await mkdir(folder, { recursive: true });
const DO: Record<string, string> = {
  none: '',
  beat: 'const g = map.ghostList[0]; if (g) { scene.camera.lookAt({ x: g.x, y: g.y + 100 }); map.rules.ghostDead(g, false); }',
  lose: 'map.rules.playerDead(map.mine, map.ghostList[0]);',
  mate: 'const r = map.players.find((p) => !p.isUser && !p.isKilled && p.isSleep); scene.camera.lookAt(r); map.rules.playerDead(r, map.ghostList[0]);',
};
await withGame({ viewport }, async (page) => {
  for (const job of jobs) {
    const [mode, at, deed = 'none', ...moments] = job.split(':');
    await page.evaluate(`import('/tools/film/Filming.ts').then(async ({ Filming, shownScene }) => {
      const f = new Filming(game, ${JSON.stringify({ mode, seed: '7', player: 'steady', until: 999, every: 999 })});
      window.moments = (async function* () {
        const play = await f.begin();
        const run = async (until) => {
          while (f.seconds < until) {
            const screen = f.newScreen();
            if (screen !== undefined) { await f.letOpen(screen); f.answer(f.newScreen() ?? screen); }
            f.frame(); play();
          }
        };
        await run(1); yield await f.draw('start');
        await run(${at}); yield await f.draw('${at}');
        const scene = shownScene(); const map = f.map; let at = f.seconds;
        ${DO[deed]}
        for (const d of ${JSON.stringify(moments.map(Number))}) {
          while (f.seconds < at + d) f.frame();
          yield await f.draw('${deed}+' + d);
        }
      })();
    })`);
    for (;;) {
      const caption = (await page.evaluate('moments.next().then(({ value }) => value)')) as string | undefined;
      if (!caption) break;
      const file = `${folder}/${mode}-${shape}-${caption}.png`;
      await page.screenshot({ path: file });
      console.log(file);
    }
  }
});
