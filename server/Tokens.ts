import { createHmac, randomUUID, timingSafeEqual } from 'node:crypto';

const LIFETIME_MS = 7 * 24 * 3600 * 1000;

/**
 * A token tells by itself whose it is, and a signature shows that it is genuine. So nobody has to keep tokens, and every
 * server that knows the secret can check them.
 */
export class Tokens {
  constructor(private readonly secret: string = randomUUID()) {}

  /** Each is another one. */
  issue(openid: string): string {
    const claim = Buffer.from(JSON.stringify([openid, Date.now() + LIFETIME_MS, randomUUID()])).toString('base64url');
    return `${claim}.${this.sign(claim)}`;
  }

  /** Undefined when the token is forged or too old. */
  openidOf(token: string): string | undefined {
    const [claim = '', signature = ''] = token.split('.');
    const [given, right] = [Buffer.from(signature), Buffer.from(this.sign(claim))];
    if (given.length !== right.length || !timingSafeEqual(given, right)) return undefined;
    const [openid, end] = JSON.parse(Buffer.from(claim, 'base64url').toString());
    return Date.now() < end ? openid : undefined;
  }

  private sign(claim: string): string {
    return createHmac('sha256', this.secret).update(claim).digest('base64url');
  }
}
