/*
 * Plays a scene by itself from the engine's nodes and tweens, without sound or effects managers.
 * Loading looks up the room's parts by name and starts the walk; each update aims the cannons and
 * fires when the wait is over. Landing bullets fill the purse, and a touch on a free cell spends
 * from it.
 */
import { getBundle } from '../engine/assets/bundles';
import type { Frame } from '../engine/assets/Frame';
import { Sprite } from '../engine/picture/Sprite';
import { Label } from '../engine/text/Label';
import { Component } from '../engine/tree/Component';
import { Node } from '../engine/tree/Node';
import { ease } from '../engine/tween/ease';
import { tween } from '../engine/tween/tween';

const RELOAD = 1.2;
const PRICE = 3;

/** A quiet night: a ghost strolls in front of the door, two cannons shoot at it, and free cells take what one builds there. */
export class Night extends Component {
  /**
   * Starts empty: with two cannons the first volley brings 2 coins, so a machine can be paid for
   * after the second.
   */
  private coins = 0;
  private wait = RELOAD;
  private room!: Node;
  private ghost!: Node;
  private cannons: Node[] = [];

  override onLoad(): void {
    // The casts here take it for granted that the scene has these children; without a room,
    // loading throws on the next lookups.
    const room = this.node.child('room') as Node;
    this.room = room;
    this.ghost = room.child('ghost') as Node;
    this.cannons = room.children.filter((node) => node.name === 'cannon');
    for (const cell of room.children) if (cell.name === 'free') cell.on('touchend', () => this.build(cell));
    this.stroll();
  }

  override update(dt: number): void {
    for (const cannon of this.cannons) this.aim(cannon);
    this.wait -= dt;
    if (this.wait > 0) return;
    // Time beyond zero is dropped: with 0.01 left and a frame of 0.05, the next volley is still a
    // full 1.2 seconds away.
    this.wait = RELOAD;
    for (const cannon of this.cannons) this.shoot(cannon);
  }

  private stroll(): void {
    const { ghost } = this;
    const body = ghost.child('body') as Node;
    tween(ghost)
      .to(4, { x: 250 }, ease.sineInOut)
      .to(8, { x: -250 }, ease.sineInOut)
      .to(4, { x: 0 }, ease.sineInOut)
      .forever()
      .start();
    // The body bobs on its own node, so the ghost's y, which the cannons aim at, stays steady.
    tween(body).to(0.6, { y: 8 }, ease.sineInOut).to(0.6, { y: 0 }, ease.sineInOut).forever().start();
  }

  private aim(cannon: Node): void {
    const { x, y } = this.ghost;
    const barrel = cannon.child('barrel') as Node;
    // Turns radians into degrees, with 0 pointing up: a ghost level with the cannon on its left
    // gives 180 - 90 = 90.
    barrel.angle = (Math.atan2(y - cannon.y, x - cannon.x) * 180) / Math.PI - 90;
  }

  private shoot(cannon: Node): void {
    const { ghost } = this;
    const bullet = this.show('bullet', cannon.x, cannon.y);
    bullet.angle = (cannon.child('barrel') as Node).angle;
    tween(bullet)
      .to(0.35, { x: ghost.x, y: ghost.y })
      .call(() => {
        bullet.destroy();
        this.earn(1);
        // The flight ends where the ghost was at the shot, but the burst reads the place again and
        // appears where the ghost is now.
        const burst = this.show('burst', ghost.x, ghost.y);
        tween(burst)
          .to(0.14, { scale: 1.3, opacity: 0 })
          .call(() => burst.destroy())
          .start();
      })
      .start();
  }

  private build(cell: Node): void {
    // A cell that is already taken is refused too, so it can't be paid for twice.
    if (this.coins < PRICE || !cell.active) return;
    this.earn(-PRICE);
    cell.active = false;
    const machine = this.show('building/arcade', cell.x, cell.y + 4);
    machine.scale = 0;
    tween(machine).to(0.32, { scale: 1 }, ease.backOut).start();
  }

  private earn(coins: number): void {
    this.coins += coins;
    // Looked up on each call. Without a label the coins still count, just unseen.
    const label = this.node.find('purse/coins')?.get(Label);
    if (label) label.text = String(this.coins);
  }

  private show(path: string, x: number, y: number): Node {
    const node = this.room.add(new Node(path));
    // Without the bundle or the picture the frame is null; the node is still made, so the tweens
    // of the callers run as usual.
    node.addComponent(Sprite).frame = getBundle('game')?.get<Frame>(path, 'frame') ?? null;
    node.setPosition(x, y);
    return node;
  }
}
