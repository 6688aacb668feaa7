import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { REMOTE_SOUNDS } from '../../src/ui/audio/remoteSounds';
import { listFiles, readIfThere, removeOld, writeWhole } from './files';

/** Where the sounds lie that the game fetches one by one, from the project's root. */
export const FOLDER = 'content/sounds/remote';

/** Puts them where the game looks for them when there is no resource server. Their names stay: tables have them. */
export async function copyRemoteSounds(root: string, folder: string, linger: number): Promise<void> {
  const [from, to] = [join(root, FOLDER), join(folder, REMOTE_SOUNDS)];
  const files = await listFiles(from);
  const copying = files.map(async (file) => {
    const sound = await readFile(join(from, file));
    if (!(await readIfThere(join(to, file)))?.equals(sound)) await writeWhole(join(to, file), sound);
  });
  const gone = (await listFiles(to)).filter((file) => !files.includes(file));
  await Promise.all([...copying, ...gone.map((file) => removeOld(join(to, file), linger))]);
}
