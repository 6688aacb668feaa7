import { Api } from './Api';
import { Define } from './constants';
import { LINE_FAULT } from './Request';
import type { ConfigReply, Reply, Switches } from './replies';

/** Asks a silent server until an answer comes, ever more seldom. One that fails is told as a fault of the line. */
export function askPatiently<Answer extends Reply>(
  path: string,
  body: object,
  callback: (reply: Answer) => void,
  pause: number = Define.DELAY_RETRY,
): void {
  const again = (): void =>
    Api.schedule.once(pause, () => askPatiently(path, body, callback, pause + Define.RETRY_OFFSET));
  Api.request.post(path, body, callback, again, () => callback(LINE_FAULT as Answer));
}

/** Gives what `held` names when it is there, and otherwise asks for it. Without an answer there is none. */
export function askConfig(
  path: string,
  body: object,
  held: 'limitConfig' | 'nativeLimitConfig',
  callback: (config?: Switches) => void,
): void {
  const known = Api.cache[held];
  if (known) return callback(known);
  askPatiently(path, body, ({ err, config }: ConfigReply) => {
    if (!err) Api.cache[held] = withLowerCase(config ?? {});
    callback(Api.cache[held]);
  });
}

/** Some games ask for a switch by its name in small letters. */
function withLowerCase(config: Switches): Switches {
  for (const [name, value] of Object.entries(config)) config[name.toLowerCase()] = value;
  return config;
}
