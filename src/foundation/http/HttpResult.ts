import { parseJson } from './parseJson';

/** Codes that an answer can carry. The game itself gives only the first and `kUnknown`. */
export enum HttpCode {
  kSuccess = 0,
  /** The player has asked too much, and nothing is settled. */
  kTryLater = 429,
  kTimeout = 10000,
  /** The answer is no JSON. */
  kUnknown = 10001,
  kSessionTimeout = -8,
  kIAmInBlocklist = -3013,
  kUserIsInMyBlocklist = -3014,
}

/** What a caller gets: the fields of the answer, or an `err` other than 0 and mostly a `msg` to show. */
export type HttpResult<Fields = object> = Partial<Fields> & { err: number; msg?: string };

/** What a caller gets when the server has not done what it was asked for. */
export const FAILED = {
  timeout: { err: 1, msg: '服务器连接超时' },
  error: { err: 2, msg: '服务器连接失败' },
  abort: { err: 3, msg: '服务器连接中断' },
  status: { err: 4, msg: '服务器响应异常' },
} as const;

/** The server has said no. After anything else that went wrong, it is worth asking again. */
export function isRefusal({ err, msg }: HttpResult): boolean {
  return (
    err !== 0 &&
    err !== HttpCode.kTryLater &&
    msg !== undefined &&
    !Object.values(FAILED).some((failed) => failed.msg === msg)
  );
}

/** Reads the text of an answer. The server wraps what went wrong: `{ code: 5, content: { msg: '…' } }`. */
export function readResult(text: string): HttpResult {
  const json = parseJson(text);
  if (json === undefined) return { err: HttpCode.kUnknown };
  const { code, content } = fieldsOf(json);
  const result = fieldsOf(code ? content : json);
  result.err ||= code || HttpCode.kSuccess;
  return result as HttpResult;
}

/** A text, a number or null says that it went well, and nothing else. */
function fieldsOf(json: unknown): Record<string, unknown> {
  return typeof json === 'object' && json ? (json as Record<string, unknown>) : {};
}
