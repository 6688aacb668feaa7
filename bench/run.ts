import { download } from './download';
import { drawing } from './drawing';
import { paths } from './paths';
import { tables } from './tables';

/** `npm run bench` prints a table, with `-- --json` an object a line. */

const results = [...(await drawing()), ...(await paths()), ...(await tables()), ...(await download())];

if (process.argv.includes('--json')) {
  for (const { limit: _, ...row } of results) console.log(JSON.stringify(row));
} else {
  const figure = (n: number): string => n.toPrecision(3);
  console.table(
    results.map(({ name, value, unit, against, ratio, limit }) => ({
      name,
      value: `${figure(value)} ${unit}`,
      against: figure(against),
      ratio: figure(ratio),
      limit,
    })),
  );
}
process.exit();
