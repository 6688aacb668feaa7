import { readFile, stat } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, join } from 'node:path';
import { promisify } from 'node:util';
import { gzip } from 'node:zlib';
import { contentType } from 'mime-types';
import send from 'send';
import { GAME_SERVER, OPERATOR_SERVER } from './onlineServers';

const tag = (id: string, address: string): string =>
  `<script id="${id}" type="application/json">${JSON.stringify(address)}</script>`;
/** Tells the page where its servers are: see src/foundation/channels/App.ts and plugins/kavosdk/Request.ts. */
const TAGS = tag('gameServer', GAME_SERVER) + tag('operator', OPERATOR_SERVER);

export const withServers = (html: string): string => html.replace('</body>', `${TAGS}</body>`);

const START_PAGE = /^\/(index\.html)?$/;
/** Whose name has a hash never changes. */
const HASHED = /^\/(assets\/.*-[\w-]{8}|bundles\/.*\/[0-9a-f]{16})\.\w+$/;
const FOR_EVER = 'public, max-age=31536000, immutable';

type Answer = (request: IncomingMessage, response: ServerResponse) => void;

/**
 * Serves a build to players. Of a file that the build has compressed, browsers get the compressed one. `others` are folders
 * with what isn't there: that which a build without a page has for the server, and the files of the last page, which some
 * still load.
 */
export function pages(folder: string, ...others: readonly string[]): Answer {
  const startPage = startPageOf(folder);
  return (request, response) => {
    const [path = ''] = request.url?.split('?') ?? [];
    const takesZipped = /\bgzip\b/.test(String(request.headers['accept-encoding']));
    if (request.method !== 'GET' && request.method !== 'HEAD') return refuse(response, 405);
    response.setHeader('Vary', 'Accept-Encoding');
    if (START_PAGE.test(path)) {
      const answer = ({ html, zipped }: StartPage): unknown =>
        response
          .writeHead(200, {
            'Content-Type': 'text/html; charset=utf-8',
            'Cache-Control': 'no-cache',
            ...(takesZipped && { 'Content-Encoding': 'gzip' }),
          })
          .end(takesZipped ? zipped : html);
      startPage().then(answer, () => refuse(response, 404));
    } else {
      const names = takesZipped ? [`${path}.gz`, path] : [path];
      sendFirst([folder, ...others].flatMap((root) => names.map((name) => ({ root, name }))));
    }

    function sendFirst([file, ...rest]: readonly { readonly root: string; readonly name: string }[]): void {
      if (!file) return refuse(response, 404);
      const { root, name } = file;
      send(request, name, { root, index: false, cacheControl: false })
        .on('headers', () => {
          response.setHeader('Cache-Control', HASHED.test(path) ? FOR_EVER : 'no-cache');
          if (name === path) return;
          response.setHeader('Content-Encoding', 'gzip');
          response.setHeader('Content-Type', contentType(extname(path)) || 'application/octet-stream');
        })
        .on('directory', () => refuse(response, 404))
        .on('error', ({ status }) => (status === 404 ? sendFirst(rest) : refuse(response, status)))
        .pipe(response);
    }
  };
}

interface StartPage {
  readonly html: string;
  readonly zipped: Buffer;
}

/** Reads the start page again only when another build has replaced it. */
function startPageOf(folder: string): () => Promise<StartPage> {
  const file = join(folder, 'index.html');
  let changedAt = 0;
  let page: Promise<StartPage>;
  const read = async (): Promise<StartPage> => {
    const html = withServers(await readFile(file, 'utf8'));
    return { html, zipped: await promisify(gzip)(html) };
  };
  return async () => {
    const { mtimeMs } = await stat(file);
    if (mtimeMs !== changedAt) page = read();
    changedAt = mtimeMs;
    return page;
  };
}

function refuse(response: ServerResponse, status: number): void {
  // The rest of a file can't be read: only a line that breaks tells the browser so.
  if (response.headersSent) return void response.destroy();
  for (const name of response.getHeaderNames()) response.removeHeader(name);
  response.writeHead(status).end();
}
