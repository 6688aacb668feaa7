/** The game server at `path` of a host. A build without the host's name has no game server. */
export function serverUrl(host: string | undefined, path: string): string {
  return host ? host + path : '';
}
