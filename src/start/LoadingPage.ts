import { ProgressBar } from '../engine/picture/ProgressBar';
import { stage } from '../engine/Stage';
import type { Node } from '../engine/tree/Node';
import { tween } from '../engine/tween/tween';
import { App } from '../foundation/channels/App';
import { Lg } from '../foundation/define/Language';
import { LoadMgr } from '../foundation/loading/LoadMgr';
import { Utils } from '../foundation/utils/Utils';
import { FitMgr } from '../ui/display/FitMgr';
import { setLabel } from '../ui/nodes/labels';
import { START_BUNDLE } from '../ui/scenes';
import { type Binding, bind } from '../ui/views/binding';
import { LayerMgr, ViewLayerType } from '../ui/views/LayerMgr';

/** The letters of the loading text hop one after the other: pixels and seconds. */
const HOP = { height: 20, seconds: 0.2, rest: 0.7, stagger: 0.1 };

const FULLEST = 0.97;

/** What the player sees while the game loads: a bar, or what went wrong and a button to try again. */
export class LoadingPage {
  private readonly ui: Binding<'scenes/load'>;

  constructor(scene: Node, retry: () => void) {
    this.ui = bind(scene);
    this.showFailure(false);
    this.ui.btnRetry.on('touchend', () => {
      this.showFailure(false);
      retry();
    });
    setLabel(this.ui.labFailure, Lg.LOADING.FAILED);
    setLabel(this.ui.labProgress, '');
    this.fill(0);
    this.initFitIpad();
    scene.on('sizechange', this.initFitIpad, this);
    this.ui.layoutLabAnim.children.forEach(hop);
  }

  /** `share` is that of all files, from 0 to 1. What follows them takes its time too, and a full bar would stand still. */
  showProgress(share: number): void {
    this.fill(share * FULLEST);
    setLabel(this.ui.labProgress, Utils.fmt(Lg.LOADING.PROGRESS, Math.floor(100 * share * FULLEST)));
  }

  showFailure(failed: boolean): void {
    const { nodeFailure, progressBar, labProgress, layoutLabAnim } = this.ui;
    nodeFailure.active = failed;
    for (const node of [progressBar, labProgress, layoutLabAnim]) node.active = !failed;
  }

  /** Needs the layers. */
  showNotice(): void {
    LoadMgr.inst.loadPrefab(START_BUNDLE, 'scenes/tips', (tips) => {
      bind<'scenes/tips'>(tips).btnAgree.active = false;
      LayerMgr.inst.getLayer(ViewLayerType.BOTTOM_LAYER)?.add(tips);
    });
  }

  private fill(share: number): void {
    const bar = this.ui.progressBar.get(ProgressBar);
    if (bar) bar.progress = share;
  }

  private initFitIpad(): void {
    const wider = stage.width / stage.height / (App.INIT_WIDTH / App.INIT_HEIGHT);
    this.ui.SprBg.scale = FitMgr.inst.isIpad() ? wider : 1;
  }
}

function hop(letter: Node, index: number): void {
  const { height, seconds, rest, stagger } = HOP;
  const hopping = tween(letter).delay(rest).by(seconds, { y: height }).by(seconds, { y: -height }).forever();
  tween(letter)
    .delay(stagger * index)
    .call(() => hopping.start())
    .start();
}
