import { GameServer } from '../../server/GameServer';

interface Request {
  readonly body?: string;
  readonly headers?: Readonly<Record<string, string>>;
}

/** What happens to a request on its way. A promise holds it or its answer back; throwing loses it. */
type Way = (path: string, moment: 'sent' | 'answered') => Promise<void> | void;

/** A game server that is asked without a network. */
export class FetchedServer extends GameServer {
  line: Way = () => {};

  /** Takes the place of the browser's. */
  readonly fetch = async (url: string, { body, headers }: Request): Promise<Response> => {
    const path = url.replace(/.*\//, '');
    await this.line(path, 'sent');
    const { status, json } = this.answer({ path, body, authorization: headers?.Authorization });
    await this.line(path, 'answered');
    return Response.json(json, { status });
  };
}
