import { Widget } from '../../engine/layout/Widget';
import type { Node } from '../../engine/tree/Node';
import { tween } from '../../engine/tween/tween';
import { BundleName, Mp3Key } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { fmt } from '../../foundation/utils/texts';
import type { BossRewardPreview } from '../../tables/GhostMgr';
import { AudioMgr } from '../../ui/audio/AudioMgr';
import { pieceFlyAnimation } from '../../ui/nodes/flights';
import { setLabel } from '../../ui/nodes/labels';
import type { Binding } from '../../ui/views/binding';
import { countHidden } from '../roomView';
import type { Scene } from '../Scene';
import { ScenePart } from '../ScenePart';
import { boxOf } from './screenOf';

/** Where the player's room is in the upper half, its doors and the ghosts before them are in the middle. */
const BELOW_GHOSTS = -330;
/** Pixels. */
const ROW = 56;
const ROUSING = { scale: 1.2, shrinks: 1, stays: 2, fades: 1 };

/** On the boss's map: the skin pieces that the waves so far have earned, and the boss's words to its ghosts. */
export class BossReward extends ScenePart {
  private ui!: Binding<'BossReward'>;
  /** What the next rise brings. */
  private pieceId = '';
  private pieces = 0;
  private isLower = false;

  /** Whether something else lies beside the pause button, as the boss's health does in the end. */
  constructor(
    scene: Scene,
    private readonly isRowTaken = () => false,
  ) {
    super(scene);
  }

  override onLoad(): void {
    const reward = this.game.bossWave?.reward;
    if (!reward) return;
    this.ui = this.scene.mount('BossReward');
    this.scene.plates.lower.push(this.ui.singleBossPiece, this.ui.singleBossRewardLevel);
    this.show(reward);
    this.hear('waveBegan', this.onSingleNextWave);
  }

  override lateUpdate(): void {
    const isLower = this.game.foe !== undefined || this.isRowTaken();
    if (!this.ui || isLower === this.isLower) return;
    this.isLower = isLower;
    for (const plate of [this.ui.singleBossPiece, this.ui.singleBossRewardLevel]) {
      const place = plate.get(Widget);
      if (place?.top) place.top += isLower ? ROW : -ROW;
    }
  }

  private onSingleNextWave(): void {
    const { boss, bossWave } = this.game;
    if (!boss || !bossWave) return;
    const { reward, rousing } = bossWave;
    AudioMgr.inst.play(false, Mp3Key.BOSS_CALL);
    if (reward.curNum !== this.pieces) pieceFlyAnimation(this.scene.ui, this.ui.imgPiece, this.pieceId, 1);
    this.show(reward);
    if (rousing)
      LoadMgr.inst.loadPrefab(BundleName.GAME_IMAGE, 'singleBoss', (sign) => this.tellOfRousing(sign, rousing));
  }

  /** After the last rise there is nothing more to promise. */
  private show({ curNum, levelCount, pieceId }: BossRewardPreview): void {
    this.pieces = curNum;
    if (pieceId && pieceId !== this.pieceId) {
      this.pieceId = pieceId;
      LoadMgr.inst.setSprite(this.ui.imgPiece, BundleName.SKIN_PIECE, pieceId);
      LoadMgr.inst.preloadPictures(BundleName.SKIN_PIECE, pieceId, 'frame', () => {});
    }
    setLabel(this.ui.labPieceNum, `x${curNum}`);
    setLabel(this.ui.labRewardNeedLevel, fmt(Lg.GAME.SINGLE_BOSS_REWARD, levelCount));
    this.ui.singleBossRewardLevel.active = levelCount > 0;
  }

  private hidesRoom(sign: Node): boolean {
    const { house, camera } = this.scene;
    const cells = this.game.ownCells.map((cell) => house.placeOf(cell));
    return countHidden(boxOf(sign), cells, camera) > 0;
  }

  /** `numbers` are how often, and by how many per cent: "2_40". */
  private tellOfRousing(sign: Node, numbers: string): void {
    if (this.isOver) return sign.destroy();
    const { scale, shrinks, stays, fades } = ROUSING;
    setLabel(sign.child('labText'), fmt(Lg.GAME.SINGLE_BOSS_WAVE, ...numbers.split('_')));
    this.scene.ui.add(sign);
    if (this.hidesRoom(sign)) sign.y = BELOW_GHOSTS;
    tween(sign).set({ scale }).to(shrinks, { scale: 1 }).delay(stays).to(fades, { opacity: 0 }).thenDestroy().start();
  }
}
