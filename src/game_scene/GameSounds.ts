import { Mp3Key } from '../foundation/define/Const';
import { cellAt, type Point } from '../foundation/grid/Cell';
import { Block, BlockMgr, type Throttle } from '../foundation/time/BlockMgr';
import { AudioMgr } from '../ui/audio/AudioMgr';
import type { PlayedBuilding, PlayedGhost, PlayedRoom } from './playedThings';
import { ScenePart } from './ScenePart';

/** 10 dB softer. */
const THROUGH_THE_WALL = 0.316;
/** Dozens of equal shots a minute would sound like a machine. */
const SHOT_SPEED = { least: 0.94, most: 1.06 };

/** What the player hears of the house: his own room as it is, and all others as if through the wall. */
export class GameSounds extends ScenePart {
  override onLoad(): void {
    this.hear('ghostStruck', (ghost, room) => {
      this.play(Mp3Key.ATTACK, this.isNear(room, ghost), Block.BOSS_ATTACK_SOUND);
    });
    this.hear('buildingGone', (building) => this.playAt(building, Mp3Key.BOSS_EAT, Block.DESTROY_BUILDING));
    this.hear('doorMoved', (door) => this.playAt(door, door.closed ? Mp3Key.DOOR_SHUT : Mp3Key.OPEN_DOOR));
    this.hear('shot', this.shoot);
    this.hear('buildingAdded', (building) => this.isMine(building) && AudioMgr.inst.playEffect(Mp3Key.BUILD));
    this.hear('buildingRaised', (building) => {
      if (this.isMine(building)) this.play(Mp3Key.LEVELUP, true, Block.LEVEL_UP);
    });
    this.hear('ghostGone', this.tellOfDeath);
    this.hear('warned', () => AudioMgr.inst.playEffect(Mp3Key.WAVE_WARNING));
    this.hear('orderRefused', () => AudioMgr.inst.playEffect(Mp3Key.REFUSE));
  }

  private shoot(from: PlayedBuilding): void {
    // One for all rooms: there are never more shots to be heard.
    if (BlockMgr.inst.isBlock(Block.CANNON_ATTACK)) return;
    const { least, most } = SHOT_SPEED;
    const speed = least + (most - least) * Math.random();
    AudioMgr.inst.playEffect(Mp3Key.CANNON_ATTACK, { share: shareOf(this.isNearBuilding(from)), speed });
  }

  /** Some go without having been shot down. */
  private tellOfDeath(ghost: PlayedGhost): void {
    if (ghost.hp <= 0 && !BlockMgr.inst.isBlock(Block.GHOST_DEAD)) AudioMgr.inst.playEffect(Mp3Key.GHOST_DEAD);
  }

  private playAt(building: PlayedBuilding, key: string, throttle?: Throttle): void {
    this.play(key, this.isNearBuilding(building), throttle);
  }

  /** What happens elsewhere has a throttle of its own: it must not silence the first blow on the player's door. */
  private play(key: string, isNear: boolean, throttle?: Throttle): void {
    const own = throttle && !isNear ? { ...throttle, key: `${throttle.key} elsewhere` } : throttle;
    if (!own || !BlockMgr.inst.isBlock(own)) AudioMgr.inst.playEffect(key, { share: shareOf(isNear) });
  }

  private isNearBuilding({ room, x, y }: PlayedBuilding): boolean {
    return this.isNear(room, this.scene.house.placeOf(cellAt(x, y)));
  }

  /** In the player's room; for one who has none, in his sight. */
  private isNear(room: PlayedRoom | undefined, at: Readonly<Point>): boolean {
    const { ownRoom } = this.game;
    return ownRoom ? room === ownRoom : this.scene.camera.isNodeInScreen(at);
  }
}

function shareOf(isNear: boolean): number {
  return isNear ? 1 : THROUGH_THE_WALL;
}
