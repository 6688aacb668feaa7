/**
 * Turns UTF-8 bytes into a string; a leading byte order mark stays as U+FEFF.
 */
export function decodeUtf8(bytes: Uint8Array): string {
  return new TextDecoder('utf-8', { ignoreBOM: true }).decode(bytes);
}
