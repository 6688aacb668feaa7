import { mkdirSync } from 'node:fs';
import sharp from 'sharp';
import { SHAPES } from '../../../gallery/shapes';
import { withGame } from '../../../film/withGame';

// node tools/run.mjs tools/content/maps/drafts/pictures.ts phone|tablet name...
// What the player sees from each bed, with a ghost at every door: out/films/beds-NAME-SHAPE.png
const [, , , shape = 'phone', ...names] = process.argv;
mkdirSync('out/films', { recursive: true });
await withGame({ viewport: SHAPES[shape as 'phone'] }, async (page) => {
  for (const name of names) {
    const beds = Number(await page.evaluate(`import('/tools/content/maps/drafts/visit.ts').then((v) => v.countBeds('${name}'))`));
    const shots: Buffer[] = [];
    for (let bed = 0; bed < beds; bed++) {
      await page.evaluate(`import('/tools/content/maps/drafts/visit.ts').then((v) => v.visit(game, '${name}', ${bed}))`);
      shots.push(await page.screenshot());
    }
    const { width, height } = SHAPES[shape as 'phone'];
    const w = Math.round(width * 0.6);
    const h = Math.round(height * 0.6);
    const small = await Promise.all(shots.map((shot) => sharp(shot).resize(w, h).png().toBuffer()));
    const columns = 4;
    await sharp({ create: { width: columns * w, height: Math.ceil(beds / columns) * h, channels: 3, background: '#000' } })
      .composite(small.map((input, i) => ({ input, left: (i % columns) * w, top: Math.floor(i / columns) * h })))
      .png()
      .toFile(`out/films/beds-${name}-${shape}.png`);
    console.log(name, beds);
  }
});
process.exit(0);
