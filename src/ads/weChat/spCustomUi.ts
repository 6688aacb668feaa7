/*
 * Builds a table from screen to two ad slots, one for each side. Most screens place them by marker
 * nodes, while the settings and key screens put them in the top corners and share one pair of
 * units.
 */
import type { BaseConfig } from '../../foundation/channels/BaseConfig';
import type { CustomAdSlots } from '../../foundation/channels/CustomAdSlot';
import { UI } from '../../foundation/define/UIDefine';
import { Ad } from '../AdDefine';
import type { UnitPair } from '../adUnits';

/** WeChat: the screens with an ad on each side. */
export function spCustomUi(): BaseConfig['SP_CUSTOM_UI'] {
  // Read at each call and not when the module loads, so unit ids that are set later still count.
  const units = Ad.CUSTOM_WX_VIEW_SP;
  return {
    [UI.LIMIT]: atMarkers(units.LIMIT, { listNum: 1, atEdge: false, checkErr: true }),
    [UI.RESULTS_VIEW]: atMarkers(units.RESULT, { listNum: 2, checkErr: true }),
    [UI.PAUSE_VIEW]: atMarkers(units.PAUSE, { listNum: 3 }),
    [UI.SKIN_DEMO_VIEW]: atMarkers(units.SKIN_DEMO, { listNum: 3 }),
    [UI.UNLOCK_MODE_VIEW]: atMarkers(units.UNLOCK_MODEL, { listNum: 3 }),
    [UI.SINGLE_SKILL]: atMarkers(units.SINGLE_SKILL, { listNum: 1 }),
    [UI.SETTING]: inTopCorners(units.SETTING),
    [UI.KEY_VIEW]: inTopCorners(units.SETTING),
  };
}

/** Two nodes of the screen place the ads; `atEdge` takes only the height from them. */
function atMarkers({ LEFT, RIGHT }: UnitPair, { listNum = 0, atEdge = true, checkErr = false }): CustomAdSlots {
  // With `atEdge` false, as for `UI.LIMIT`, both sides get `left: false`.
  return [
    { adId: LEFT, consultName: 'wxCusAdConsult0', useLeftDef: { left: atEdge }, checkErr, listNum },
    { adId: RIGHT, consultName: 'wxCusAdConsult1', useRightDef: { left: atEdge }, checkErr, listNum },
  ];
}

function inTopCorners({ LEFT, RIGHT }: UnitPair): CustomAdSlots {
  // Both slots hold this same object, so changing it through one would change the other too.
  const corner = { left: true, top: true };
  return [
    { adId: LEFT, useLeftDef: corner, checkErr: false, listNum: 1 },
    { adId: RIGHT, useRightDef: corner, checkErr: false, listNum: 1 },
  ];
}
