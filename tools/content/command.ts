/*
 * Builds the content and prints its problems; without any, it goes on to pack the pictures.
 */
import { packPictures } from '../miniGame/placeContent';
import { buildContent, WORKING } from './build';

const { problems } = await buildContent(process.cwd(), WORKING);
for (const problem of problems) console.error(problem);
if (problems.length) process.exitCode = 1;
else await packPictures(process.cwd());
