import { readLoginRoom } from '../generated/msg';
import { type CmdPacket, decode, joinCmd } from '../src/net/protocol/CmdPacket';
import { ERR, MSG } from '../src/net/protocol/MsgDefine';
import type { GameServer } from './GameServer';
import { response } from './packets';
import type { PlayerLine } from './Room';
import type { Rooms } from './Rooms';

/** Whoever has opened a line, whatever carries it. The rooms hear what he says once he has logged in. */
export class Visitor {
  line: PlayerLine | undefined;

  constructor(
    private readonly carrier: Omit<PlayerLine, 'login'>,
    private readonly rooms: Rooms,
    private readonly games: Pick<GameServer, 'loginOf'>,
  ) {}

  /** Gives a promise for a login alone: that has to be looked up. */
  receive(message: CmdPacket): Promise<void> | undefined {
    const { type, body } = message;
    if (type === MSG.LOGIN) return this.logIn(body);
    // A client counts on its echo from the first moment on.
    if (type === MSG.HEART) this.carrier.send(joinCmd(message));
    if (this.line) this.rooms.receive(this.line, message);
    return undefined;
  }

  private async logIn(body: Uint8Array): Promise<void> {
    const { carrier } = this;
    const { userid, token = '' } = decode(readLoginRoom, body) ?? {};
    const login = this.line?.login ?? (await this.games.loginOf(token));
    if (!login || login.player.userid !== userid) return carrier.send(response(MSG.LOGIN, { err: ERR.NO_USER }));
    carrier.send(response(MSG.LOGIN, { err: 0 }));
    if (this.line || carrier.isClosed) return;
    this.line = {
      login,
      network: carrier.network,
      rules: carrier.rules,
      get isClosed() {
        return carrier.isClosed;
      },
      send: (packet) => carrier.send(packet),
      close: () => carrier.close(),
    };
    this.rooms.welcome(this.line);
  }
}
