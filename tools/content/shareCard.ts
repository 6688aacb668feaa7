import { join } from 'node:path';
import sharp from 'sharp';
import { fingerprint, keep, writeWhole } from './files';

/** Hosts fetch the picture by themselves, so it is a plain file, and a small one. */
export async function writeShareCard(cache: string, svg: string, file: string): Promise<void> {
  const drawn = await keep(join(cache, 'pictures', `${fingerprint(svg, JSON.stringify(sharp.versions))}.png`), () =>
    sharp(Buffer.from(svg)).flatten().png({ palette: true, effort: 10 }).toBuffer(),
  );
  await writeWhole(file, drawn);
}
