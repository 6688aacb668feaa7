import { mkdirSync } from 'node:fs';
import { SHAPES, type Shape } from '../../../gallery/shapes';
import { withGame } from '../../../film/withGame';

// node tools/run.mjs tools/content/maps/drafts/beds.ts phone 60,90 single:1 single:2 boss
// A picture from each bed of a map, at these seconds.
const [shape = 'phone', times = '45', ...modes] = process.argv.slice(3);
mkdirSync('out/beds', { recursive: true });
await withGame({ viewport: SHAPES[shape as Shape] }, async (page) => {
  for (const each of modes) {
    const [mode, variant, only] = each.split(':');
    let beds = 1;
    for (let bed = 0; bed < beds; bed++) {
      if (only !== undefined && Number(only) !== bed) { beds = 9; if (bed > Number(only)) break; continue; }
      beds = (await page.evaluate(`(async () => {
        const { quickStart } = await import('/src/offline_scene/quickStart.ts');
        const { RandUtil } = await import('/src/foundation/utils/RandUtil.ts');
        const { EventMgr } = await import('/src/foundation/events/EventMgr.ts');
        const { Evt } = await import('/src/foundation/events/Evt.ts');
        const { ViewMgr } = await import('/src/shell/views/ViewMgr.ts');
        RandUtil.seed = '${bed + 1}';
        const map = window.map = await quickStart('${mode}', ${variant || undefined});
        const all = map.getBuildingAll().filter((b) => b.group_id === 2).sort((a, b) => a.y - b.y || a.x - b.x);
        const bed = all[${bed}];
        const { stage } = await import('/src/engine/Stage.ts'); window.stage = stage; stage.step(0.5);
        map.mine.setPosition ? map.mine.setPosition(bed.position.x, bed.position.y) : Object.assign(map.mine, { x: bed.position.x, y: bed.position.y });
        EventMgr.inst.fire(Evt.SET_ROLE_IN_BED, bed);
        window.closeAll = () => { for (const key of [...ViewMgr.inst.getShowRecords()]) ViewMgr.inst.close(key); };
        return all.length;
      })()`)) as number;
      for (const time of times.split(',')) {
        await page.evaluate(`(async () => {
          for (let i = 0; i < 6000 && map.getGameTime() < ${time}; i++) { stage.step(1 / 30); closeAll(); if (i % 60 === 0) await new Promise((r) => setTimeout(r)); }
          for (let i = 0; i < 25; i++) { await new Promise((r) => setTimeout(r, 20)); game.step(0); }
        })()`);
        const path = `out/beds/${mode}${variant ?? ''}-${bed}-${time}-${shape}.png`;
        await page.screenshot({ path, timeout: 40000 });
        console.log(path, await page.evaluate('map.getGameTime() + " " + map.mine?.isSleep'));
      }
    }
  }
});
process.exit(0);
