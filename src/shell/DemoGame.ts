/*
 * Runs a small playable scene on its own node. Loading binds the scene, collects the cannons and
 * starts the ghost's endless walk; after that each update turns the barrels and counts down to the
 * next volley. Bullets that land pay coins, a watched video pays more, and building spends them.
 * Every change of the purse goes through one method, which keeps the label in step.
 */
import { requestVideo } from '../ads/reward/RewardVideoRequest';
import { Sprite } from '../engine/picture/Sprite';
import { Component } from '../engine/tree/Component';
import { Node } from '../engine/tree/Node';
import { ease } from '../engine/tween/ease';
import { tween } from '../engine/tween/tween';
import { BundleName, Mp3Key } from '../foundation/define/Const';
import { LoadMgr } from '../foundation/loading/LoadMgr';
import { AudioMgr } from './audio/AudioMgr';
import { ParticleMgr } from './effects/ParticleMgr';
import { SpineMgr } from './effects/SpineMgr';
import { GuideMgr } from './guide/GuideMgr';
import { CompUtils } from './nodes/CompUtils';
import { GameUtils } from './nodes/GameUtils';
import { FlashTextMgr } from './toasts/FlashTextMgr';
import { type Binding, bind } from './views/binding';

const RELOAD = 1.2;
/**
 * The purse starts with exactly this much, so one machine can be built before the first shot.
 */
const PRICE = 3;
const REWARD = 10;
/** From the ghost's feet to where it is hit. */
const CHEST = 70;

/**
 * Stands in for the offline game: a ghost strolls in front of the door, two cannons shoot at it, and free cells take what
 * one builds there. Its coins aren't saved.
 */
export class DemoGame extends Component {
  private coins = PRICE;
  private wait = RELOAD;
  private ui!: Binding<'game'>;
  private cannons: Node[] = [];

  override onLoad(): void {
    this.ui = bind(this.node);
    const { room, btnVideo, free } = this.ui;
    // Collected once by name, so nodes added to the room later don't become cannons.
    this.cannons = room.children.filter((node) => node.name === 'cannon');
    for (const cell of room.children) if (cell.name === 'free') GameUtils.addClick(cell, () => this.build(cell));
    // A video that wasn't watched to the reward pays nothing.
    GameUtils.addClick(btnVideo, () => requestVideo(btnVideo, (watched) => watched && this.earn(REWARD)));
    free.opacity = 255;
    GuideMgr.inst.addFinger(free, true);
    AudioMgr.inst.play(true, Mp3Key.BACK_GROUND, true);
    // Adds nothing, but writes the starting 3 coins to the label.
    this.earn(0);
    this.stroll();
  }

  override update(dt: number): void {
    // Barrels turn before the volley, since a bullet copies the angle of its barrel.
    for (const cannon of this.cannons) this.aim(cannon);
    this.wait -= dt;
    if (this.wait > 0) return;
    // Starts afresh without carrying over the overshoot, so one long frame fires one volley and
    // not several.
    this.wait = RELOAD;
    AudioMgr.inst.play(false, Mp3Key.CANNON_ATTACK);
    for (const cannon of this.cannons) this.shoot(cannon);
  }

  private stroll(): void {
    const { ghost } = this.ui;
    // Gives back a function, so that the animation changes when the tween reaches that step and
    // not while the chain is being built.
    const play = (animation: string, x: 1 | -1) => (): void =>
      void SpineMgr.inst.playAnimation(ghost, 'boss1', animation, { x: 0, y: 0 }, 0, { x, y: 1 }, true);
    // A round takes 4 + 8 + 4 seconds of walking and 1.8 of standing, 17.8 in all. It ends at x 0,
    // where the next one sets out without a jump.
    tween(ghost)
      .call(play('move', -1))
      .to(4, { x: 250 }, ease.sineInOut)
      .call(play('move', 1))
      .to(8, { x: -250 }, ease.sineInOut)
      .call(play('move', -1))
      .to(4, { x: 0 }, ease.sineInOut)
      .call(play('skill1', 1))
      .delay(1.8)
      .forever()
      .start();
  }

  private aim(cannon: Node): void {
    const { x, y } = this.ui.ghost;
    const barrel = cannon.child('barrel') as Node;
    // An angle of 0 points straight up, hence the 90 taken off: a target right above gives 90 - 90
    // = 0, one level to the right gives 0 - 90 = -90.
    barrel.angle = (Math.atan2(y + CHEST - cannon.y, x - cannon.x) * 180) / Math.PI - 90;
  }

  private shoot(cannon: Node): void {
    // The target is fixed when the shot is fired. The ghost walks on during the 0.35 seconds of
    // flight, but the bullet and its burst keep to this point, and the coin is paid without a test
    // for a hit.
    const [x, y] = [this.ui.ghost.x, this.ui.ghost.y + CHEST];
    const bullet = this.show('bullet', cannon.x, cannon.y);
    bullet.angle = (cannon.child('barrel') as Node).angle;
    ParticleMgr.inst.playEffect('tuowei', bullet, true);
    tween(bullet)
      .to(0.35, { x, y })
      .call(() => {
        // The trail is taken off while the bullet still exists.
        ParticleMgr.inst.removeParNode('tuowei', bullet);
        bullet.destroy();
        this.earn(1);
        const burst = this.show('burst', x, y);
        tween(burst)
          .to(0.14, { scale: 1.3, opacity: 0 })
          .call(() => burst.destroy())
          .start();
      })
      .start();
  }

  private build(cell: Node): void {
    // Checked before anything changes, so a refusal leaves both cell and purse as they were and
    // the coins never fall below 0.
    if (this.coins < PRICE) return FlashTextMgr.toast('金币不足');
    this.earn(-PRICE);
    cell.active = false;
    AudioMgr.inst.play(false, Mp3Key.LEVELUP);
    const machine = this.show('building/arcade', cell.x, cell.y + 4);
    machine.scale = 0;
    tween(machine).to(0.32, { scale: 1 }, ease.backOut).start();
  }

  private earn(coins: number): void {
    this.coins += coins;
    CompUtils.setLabel(this.ui.labCoin, this.coins);
  }

  /**
   * Adds a picture to the room and hands the node over; bullets and bursts are destroyed by the
   * caller, machines stay.
   */
  private show(path: string, x: number, y: number): Node {
    const node = this.ui.room.add(new Node(path));
    node.addComponent(Sprite);
    LoadMgr.inst.setSprite(node, BundleName.GAME, path);
    node.setPosition(x, y);
    return node;
  }
}
