/*
 * Draws the tileset and writes it to `content/maps/tiles.png`, replacing the old picture; the path
 * counts from the working directory.
 */
import { writeFile } from 'node:fs/promises';
import { drawTileset } from './tileset';

await writeFile('content/maps/tiles.png', await drawTileset());
