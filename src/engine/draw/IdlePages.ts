import { LaterPage } from '../assets/later';
import { Visual } from '../picture/Visual';
import type { Node } from '../tree/Node';

const SECONDS_BETWEEN_LOOKS = 10;
/** A screen that was closed just now may open again, and what was preloaded is yet to be shown. */
const SECONDS_OF_GRACE = 60;
/** What isn't shown may keep as much as this, the latest first. */
const IDLE_BYTES = 24_000_000;

/** Decides which pictures are let go: of those marked `later`, the ones that nothing has shown for long. */
export class IdlePages {
  private lastLook = performance.now();

  constructor(private readonly root: Node) {}

  letGo(): void {
    const now = performance.now();
    if (now - this.lastLook < SECONDS_BETWEEN_LOOKS * 1000) return;
    this.lastLook = now;
    markUsed(this.root, now);
    const idle = [...LaterPage.decoded].filter(({ usedAt }) => usedAt < now).sort((a, b) => b.usedAt - a.usedAt);
    let bytes = 0;
    for (const page of idle) {
      bytes += page.bytes;
      if (bytes > IDLE_BYTES && now - page.usedAt > SECONDS_OF_GRACE * 1000) page.letGo();
    }
  }
}

function markUsed(node: Node, now: number): void {
  if (!node.live) return;
  for (const part of node.components) {
    if (!(part instanceof Visual)) continue;
    for (const frame of part.frames) if (frame?.page instanceof LaterPage) frame.page.usedAt = now;
  }
  for (const child of node.children) markUsed(child, now);
}
