import { createHmac, randomUUID, timingSafeEqual } from 'node:crypto';
import type { Store } from './Store';

const LIFETIME_MS = 7 * 24 * 3600 * 1000;
/** With nine digits, two players seldom draw the same number. */
const LEAST_NUMBER = 100_000_000;
const NUMBERS = 900_000_000;

/**
 * A token tells by itself whose it is, and a signature shows that it is genuine. So nobody has to keep tokens, and every
 * server that knows the secret can check them.
 */
export class Tokens {
  constructor(private secret: string = randomUUID()) {}

  /** All servers of a store go by the secret that lies there. One that has lost everything gets it back. */
  async shareSecret(store: Store): Promise<void> {
    await store.add('secret', this.secret);
    this.secret = (await store.get('secret')) ?? this.secret;
  }

  /** Each is another one. `now` is in milliseconds. */
  issue(openid: string, now: number): string {
    const claim = Buffer.from(JSON.stringify([openid, now + LIFETIME_MS, randomUUID()])).toString('base64url');
    return `${claim}.${this.sign(claim).toString('base64url')}`;
  }

  /** Whose it is, and when it ends, in milliseconds. Undefined when the token is forged. */
  claimIn(token: string): { readonly openid: string; readonly end: number } | undefined {
    const [claim = '', signature = ''] = token.split('.');
    const [given, right] = [Buffer.from(signature, 'base64url'), this.sign(claim)];
    if (given.length !== right.length || !timingSafeEqual(given, right)) return undefined;
    const [openid, end] = JSON.parse(Buffer.from(claim, 'base64url').toString());
    return { openid, end };
  }

  /** A number that is always the same for a text, and tells nothing of it. */
  numberFrom(text: string): number {
    return LEAST_NUMBER + (this.sign(text).readUInt32BE() % NUMBERS);
  }

  private sign(claim: string): Buffer {
    return createHmac('sha256', this.secret).update(claim).digest();
  }
}
