import { Api } from './Api';
import { Define } from './constants';
import type { ConfigReply, Reply, Switches } from './replies';

/** Asks until an answer comes, however late. */
export function askPatiently<Answer extends Reply>(
  path: string,
  body: object,
  callback: (reply: Answer) => void,
): void {
  const again = (): void => Api.schedule.once(Define.DELAY_RETRY, () => askPatiently(path, body, callback));
  Api.request.post(path, body, callback, again);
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
