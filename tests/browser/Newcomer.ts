import type { CDPSession, Page } from 'playwright-core';
import type { Point } from '../../src/engine/tree/geometry';

export const PHONE = { width: 360, height: 780 };
/** The camera keeps a walking player here. */
const MIDDLE = { x: PHONE.width / 2, y: PHONE.height / 2 };
const THUMB = { x: 180, y: 600, reach: 40 };
const WALKING_PIXELS_A_SECOND = 150;
/** Of the wall's clock, for files to come. */
const PATIENCE_MS = 120_000;
const OPEN_EYES = `(async () => {
  const { Eyes } = globalThis.Eyes ? globalThis : await import('/tests/browser/firstGame.fixture.ts');
  globalThis.eyes = new Eyes(game);
})()`;

/** Runs a script where the game does, and gives what comes of it. */
type Ask = <Answer>(script: string) => Promise<Answer>;

/** Somebody who has never seen the game: he looks at the screen and touches it, and can do nothing else. */
export class Newcomer {
  private constructor(
    private readonly ask: Ask,
    private readonly screen: CDPSession,
  ) {}

  /** The game runs in the page, unless `ask` reaches it elsewhere. */
  static async at(page: Page, ask: Ask = (script) => page.evaluate(script)): Promise<Newcomer> {
    await until(ask, 'Boolean(globalThis.game)');
    await ask(OPEN_EYES);
    return new Newcomer(ask, await page.context().newCDPSession(page));
  }

  wait(seconds: number): Promise<void> {
    return this.ask(`eyes.pass(${seconds})`);
  }

  sees(path: string): Promise<Point | undefined> {
    return this.ask(`eyes.placeOf("${path}")`);
  }

  reads(path: string): Promise<string> {
    return this.ask(`game.node("${path}").components.find((part) => 'text' in part).text`);
  }

  /** Until it is there and has come to rest. */
  async waitFor(path: string): Promise<Point> {
    const end = Date.now() + PATIENCE_MS;
    while (!(await this.sees(path)) && Date.now() < end) await this.wait(0.25);
    await this.wait(0.6);
    const place = await this.sees(path);
    if (!place) throw new Error(`no "${path}" on the screen; open: ${await this.ask('game.screens()')}`);
    return place;
  }

  async tap(path: string): Promise<void> {
    await this.waitFor(path);
    await this.tapIfThere(path);
  }

  async tapIfThere(path: string): Promise<void> {
    const place = await this.sees(path);
    if (place) await this.tapAt(place);
  }

  async tapAt(place: Point): Promise<void> {
    await this.touch('touchStart', place);
    await this.touch('touchEnd');
    await this.wait(0.1);
  }

  /** Taps the open dialog's button again and again, until he can afford what it sells. */
  async buy(button: string): Promise<void> {
    for (let tries = 0; tries < 30; tries++) {
      await this.tap(button);
      if (!(await this.sees(button))) return;
    }
    throw new Error(`"${button}" sells nothing`);
  }

  /** One drag, which turns at every arrow. */
  async followArrowsTo(path: string): Promise<void> {
    await this.touch('touchStart', THUMB);
    for (let next = 0; !(await this.sees(path)); next++) {
      const arrow = await this.ask<Point | undefined>(`eyes.arrows()[${next}]`);
      if (!arrow) throw new Error(`the arrows end, and there is no "${path}"`);
      const [dx, dy] = [arrow.x - MIDDLE.x, arrow.y - MIDDLE.y];
      const far = Math.max(1, Math.hypot(dx, dy));
      await this.touch('touchMove', { x: THUMB.x + (dx / far) * THUMB.reach, y: THUMB.y + (dy / far) * THUMB.reach });
      await this.wait(far / WALKING_PIXELS_A_SECOND);
    }
    await this.touch('touchEnd');
  }

  private async touch(type: 'touchStart' | 'touchMove' | 'touchEnd', at?: Point): Promise<void> {
    await this.screen.send('Input.dispatchTouchEvent', { type, touchPoints: at ? [{ x: at.x, y: at.y }] : [] });
    // The browser keeps a move until its next frame. On a busy machine the game would walk on the old way meanwhile.
    if (type === 'touchMove') await until(this.ask, `eyes.hasFingerAt(${JSON.stringify(at)})`);
  }
}

/** Waits until a script finds it so. */
export async function until(ask: Ask, isSo: string): Promise<void> {
  const end = Date.now() + PATIENCE_MS;
  while (!(await ask(isSo))) {
    if (Date.now() > end) throw new Error(`never came: ${isSo}`);
    await new Promise((passed) => setTimeout(passed, 20));
  }
}
