import { expectTypeOf, test } from 'vitest';
import type { GuideGameTipsView } from '../src/app/guide/GuideGameTipsView';
import type { Point } from '../src/engine/tree/geometry';
import { UI } from '../src/foundation/define/UIDefine';
import type { Cell } from '../src/foundation/grid/Cell';
import type { MapMgr } from '../src/offline/map/MapMgr';
import type { SkinConfig } from '../src/progression/skins/SkinConfig';
import type { SkinMgr } from '../src/progression/skins/SkinMgr';
import { BaseView } from '../src/ui/views/BaseView';
import type { UIConfigItem } from '../src/ui/views/UIConfig';
import type { ViewMgr } from '../src/ui/views/ViewMgr';

// It is the compiler that fails these.

test('cells and points are not taken for each other', () => {
  expectTypeOf<Cell>().not.toExtend<Point>();
  expectTypeOf<Point>().not.toExtend<Cell>();
});

test("a skin's id, its index and a ghost's number are not taken for each other", () => {
  expectTypeOf((skins: SkinMgr, skin: SkinConfig, map: MapMgr) => {
    // @ts-expect-error: despite its name it takes an index
    skins.addSkinById(skin.type, skin.id);
    // @ts-expect-error: what is worn is an index
    skins.getCfgById(skins.getUseSkin(skin.type));
    // @ts-expect-error: ghosts count from 1
    map.ghosts.addUserGhost(map.getMySkin());
  }).toBeFunction();
});

test('a screen is opened with the parameters that it takes', () => {
  expectTypeOf((views: ViewMgr) => {
    views.show(UI.RESULTS_VIEW, true);
    // @ts-expect-error: the outcome is a boolean
    views.show(UI.RESULTS_VIEW, 'x');
    // @ts-expect-error: the outcome is missing
    views.show(UI.RESULTS_VIEW);
    // @ts-expect-error: the menu takes nothing
    views.show(UI.MAIN_VIEW, 1);
  }).toBeFunction();

  class Results extends BaseView<never, UI.RESULTS_VIEW> {
    // @ts-expect-error: the outcome is a boolean
    protected override onInit(_won: string): void {}
  }
  expectTypeOf(Results).toBeConstructibleWith();
  expectTypeOf<typeof GuideGameTipsView>().not.toExtend<UIConfigItem<UI.RESULTS_VIEW>[0]>();
});
