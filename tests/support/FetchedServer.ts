import type { Directory } from '../../server/Directory';
import { GameServer } from '../../server/GameServer';
import { MemoryStore } from '../../server/Store';

interface Request {
  readonly body?: string;
  readonly headers?: Readonly<Record<string, string>>;
}

/** What happens to a request on its way. A promise holds it or its answer back; throwing loses it. */
type Way = (path: string, moment: 'sent' | 'answered') => Promise<void> | void;

/** A game server that is asked without a network. */
export class FetchedServer extends GameServer {
  line: Way = () => {};
  /** By login id. */
  readonly records = {
    get: (openid: string) => this.saved.texts.get(`record ${openid}`)?.replace(/^\d+ /, ''),
    set: (openid: string, record: string) => this.saved.texts.set(`record ${openid}`, `${++this.written} ${record}`),
  };
  private written = 1000;

  constructor(
    private readonly saved = new MemoryStore(),
    directory?: Directory,
  ) {
    super({ store: saved, directory });
  }

  /** Takes the place of the browser's. */
  readonly fetch = async (url: string, { body, headers }: Request): Promise<Response> => {
    const path = url.replace(/.*\//, '');
    await this.line(path, 'sent');
    const { status, json } = await this.answer({ path, body, authorization: headers?.Authorization });
    await this.line(path, 'answered');
    return Response.json(json, { status });
  };
}
