import type { Page } from 'playwright-core';
import type { Opened } from './open';

const FIXTURE = `import('/tests/browser/friends.fixture.ts')`;
const PAST_THE_TUTORIAL = `localStorage.tekrpulo ??= '{"guide":{"state":3}}'`;
const MOST_TRIES = 300;

/** Somebody with a page of his own, who meets others in online rooms. */
export class Friend {
  private constructor(
    readonly page: Page,
    readonly errors: string[],
    private readonly wait: () => Promise<unknown>,
  ) {}

  /** `wait` lets a moment pass for him. A button drops a tap that follows another one too quickly. */
  static async come(
    open: (prepare: (page: Page) => Promise<unknown>) => Promise<Opened>,
    wait: () => Promise<unknown>,
  ): Promise<Friend> {
    const { page, errors } = await open((blank) => blank.addInitScript(PAST_THE_TUTORIAL));
    const friend = new Friend(page, errors, wait);
    await friend.arrive();
    return friend;
  }

  /** His phone has needed the memory, or he has. */
  async loadAnew(): Promise<void> {
    await this.page.reload({ waitUntil: 'commit' });
    await this.arrive();
  }

  /** As soon as nothing covers it. */
  async tap(screen: string, button: string): Promise<void> {
    await this.until(`game.tap(pathIn('${screen}', '${button}')) ?? true`);
    await this.wait();
  }

  sees(path: string): Promise<void> {
    return this.until(`game.node('${path}')`);
  }

  /** What fails doesn't hold yet. */
  async until(holds: string): Promise<void> {
    let error: unknown;
    for (let tries = 0; tries < MOST_TRIES; tries++) {
      const answer = await this.page.evaluate(
        `(() => { try { return Boolean(${holds}); } catch (e) { return String(e); } })()`,
      );
      if (answer === true) return;
      error = answer;
      await this.wait();
    }
    throw new Error(`in vain: ${holds}: ${error}`);
  }

  async openModes(): Promise<void> {
    await this.tap('MainView', 'btnNet');
    await this.tap('FreeADView', 'btnClose');
  }

  /** Gives the number of his new room, which is for a co-op match unless he wants another one. */
  async openRoom(button = 'btnSingle', screen = 'RoomView'): Promise<number> {
    await this.openModes();
    await this.tap('SelectNetModeView', button);
    await this.sees(screen);
    return this.page.evaluate('NetMgr.inst.roomid');
  }

  async join(room: number, screen = 'RoomView'): Promise<void> {
    await this.openModes();
    await this.tap('SelectNetModeView', 'btnJoin');
    for (const digit of String(room)) await this.tap('JoinRoomView', `btn${digit}`);
    await this.tap('JoinRoomView', 'btnJoin');
    await this.sees(screen);
  }

  private async arrive(): Promise<void> {
    const { page } = this;
    // A busy machine takes its time. The test ends before this does.
    await page.waitForFunction('Boolean(window.game?.node("MainView"))', null, { timeout: 0 });
    await page.evaluate(`${FIXTURE}.then((made) => Object.assign(window, made))`);
  }
}
