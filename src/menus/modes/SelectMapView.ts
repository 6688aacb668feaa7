/*
 * Lists the maps of the single mode and calls its opener back once one is chosen and its price is
 * settled. The callback is kept from onInit until a tap leads through choose and payForStart to
 * the opening's answer. The map's id is stored just before the callback runs, so the opener can
 * start with it at once.
 */
import { BundleName } from '../../foundation/define/Const';
import { BOSS_MAP_ROW, GameModeType } from '../../foundation/define/GameDefine';
import type { UI } from '../../foundation/define/UIDefine';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { MapMgr } from '../../offline/map/MapMgr';
import { type MapManagerConfig, SelectMapMgr } from '../../tables/SelectMapMgr';
import { dropIn } from '../../ui/motions/DropIn';
import { setLabel } from '../../ui/nodes/labels';
import { showEach } from '../../ui/nodes/showEach';
import { addClick } from '../../ui/nodes/touches';
import { ClosableView } from '../../ui/views/ClosableView';
import { type Slot, slotsOf } from '../../ui/views/slots';
import { LimitMgr } from '../LimitMgr';
import { isStarting, payForStart } from './startRoad';

type MapSlot = Slot<'ui/home/SelectMapView'>;

/** The maps of the single mode. The first is free, each other one costs a key. */
export class SelectMapView extends ClosableView<'ui/home/SelectMapView', UI.SELECT_MAP> {
  static override readonly bundleName = BundleName.HOME;
  static readonly viewName = 'ui/home/SelectMapView';
  /** The maps' pictures share the page of the one in the prefab. */
  static readonly picturesToAwait = () => [];

  private slots: MapSlot[] = [];
  private chosen?: () => void;

  protected override onCreate(): void {
    this.slots = slotsOf(this.ui.content);
  }

  protected override onInit(chosen: () => void): void {
    this.chosen = chosen;
    LimitMgr.inst.offerBoughtGame();
    const ids = SelectMapMgr.inst.getIdsByMode(GameModeType.SINGLE);
    // The boss map is dropped before the places are given out, so the maps behind it move up, and
    // whichever then stands first is the free one.
    const offered = MapMgr.inst.isSingleModeInfinite ? ids.filter((id) => id !== BOSS_MAP_ROW) : ids;
    const maps = offered.map((id) => SelectMapMgr.inst.getCfgById(id));
    showEach(this.slots, maps, (slot, map, place) => this.fill(slot, map, place));
  }

  private fill({ ui }: MapSlot, map: MapManagerConfig, place: number): void {
    const costsKey = place > 0;
    LoadMgr.inst.setSprite(ui.icon, BundleName.REMOTE, `mapIcon/${map.pram1}`);
    setLabel(ui.labName, map.name);
    setLabel(ui.labHint, map.hint);
    const [price, free] = [ui.btnSel.child('_layout'), ui.btnSel.child('_free')];
    if (price) price.active = costsKey;
    if (free) free.active = !costsKey;
    addClick(ui.btnSel, () => this.choose(map.id, costsKey));
    dropIn(ui.all, place);
  }

  private choose(id: number, costsKey: boolean): void {
    // While an unlock, key or skin dialog is still open, another tap is ignored, or a second
    // payment could begin on top of the first.
    if (isStarting()) return;
    // Storing the id waits for the payment: a declined key leaves the earlier selection as it was.
    const start = (): void => {
      SelectMapMgr.inst.setSelectMapId(id);
      this.chosen?.();
    };
    // The first map passes key: false, so no key is asked for and the skin offer follows directly.
    // For the map at place 1, the offer comes after the key.
    payForStart(GameModeType.SINGLE, { key: costsKey }, () => this.opening.answer(start));
  }
}
