interface Request {
  readonly body?: string;
  readonly headers?: Readonly<Record<string, string>>;
}

/** What happens to a request on its way. A promise holds it or its answer back; throwing loses it. */
export type Line = (path: string, moment: 'sent' | 'answered') => Promise<void> | void;

/**
 * The game server as far as progress goes: it knows a player by the login id alone, and gives back the last record that
 * it got, exactly as it came. It compares nothing, so that is up to the game.
 */
export class GameServer {
  /** By login id. */
  readonly records = new Map<string, string>();
  line: Line = () => {};
  private readonly players = new Map<string, string>();

  /** Takes the place of the browser's. */
  readonly fetch = async (url: string, request: Request): Promise<Response> => {
    const path = url.replace(/.*\//, '');
    await this.line(path, 'sent');
    const answer = this.answer(path, request);
    await this.line(path, 'answered');
    return answer;
  };

  /** Ends all logins, as a restart of the server does. */
  forgetLogins(): void {
    this.players.clear();
  }

  private answer(path: string, { body = '{}', headers = {} }: Request): Response {
    const { openid, str } = JSON.parse(body);
    if (path === 'enter') {
      const token = `${openid}-${this.players.size}`;
      this.players.set(`bearer ${token}`, String(openid));
      return Response.json({ token, openid, userid: 1, user: { data: this.records.get(String(openid)) } });
    }
    const player = this.players.get(headers.Authorization ?? '');
    if (player === undefined) return new Response('', { status: 401 });
    if (path === 'setData') this.records.set(player, str);
    return Response.json({});
  }
}
