import type { WebSocketServer } from 'vite';

/** What is wrong with the project, over the page of the running game, until it is mended. */
export class Overlay {
  private static readonly all = new WeakMap<WebSocketServer, Overlay>();
  private readonly problems = new Map<string, string>();

  private constructor(private readonly page: WebSocketServer) {
    // A page that is opened later hears of the problems too.
    page.on('connection', () => this.show());
  }

  /** Those who look for problems share one, so that nobody takes back what another has found. */
  static of(page: WebSocketServer): Overlay {
    const overlay = Overlay.all.get(page) ?? new Overlay(page);
    Overlay.all.set(page, overlay);
    return overlay;
  }

  /** All that this one has found now: nothing, when all is well. */
  tell(finder: string, problem = ''): void {
    if (problem === (this.problems.get(finder) ?? '')) return;
    this.problems.set(finder, problem);
    // A page whose first update comes while an error shows would load anew, and the game would be lost.
    this.page.send({ type: 'update', updates: [] });
    this.show();
  }

  private show(): void {
    // Vite would keep it for the next page, even if it is mended by then.
    if (!this.page.clients.size) return;
    const message = [...this.problems.values()].filter(Boolean).join('\n\n');
    if (message) this.page.send({ type: 'error', err: { message, stack: '' } });
  }
}
