import type { HttpAnswer, HttpFailure, HttpRequest } from '../http';
import { runtime } from './runtime';

export function request({ method, url, headers, body }: HttpRequest): Promise<HttpAnswer | HttpFailure> {
  return new Promise((resolve) => {
    runtime.request({
      url,
      method,
      header: headers,
      data: method === 'GET' ? undefined : body,
      dataType: 'text',
      success: ({ statusCode, data }) => resolve({ status: statusCode, text: data }),
      fail: (error) => resolve(/timeout/.test(error?.errMsg ?? '') ? 'timeout' : 'error'),
    });
  });
}
