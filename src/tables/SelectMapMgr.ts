import { DREAM_MAP, type GameModeType, SMALL_ROOM_MAPS } from '../foundation/define/GameDefine';
import { Cfg } from '../foundation/tables/Cfg';
import type { RowOf } from '../foundation/tables/ConfigMgr';
import { LogUtils } from '../foundation/utils/LogUtils';
import { RandUtil } from '../foundation/utils/RandUtil';
import { numbersOf, rowsOf } from './rows';
import { TableMgr } from './TableMgr';

export type MapManagerConfig = Readonly<RowOf<typeof Cfg.mapManager>>;

/** Which map a game is played on. A menu chooses a row, and the row's candidates are drawn from when the game loads. */
export class SelectMapMgr extends TableMgr<MapManagerConfig> {
  declare static readonly inst: SelectMapMgr;
  protected readonly table = Cfg.mapManager;
  selectMapId: number | null | undefined;
  /** What is special about the map that was drawn last. */
  getmapSnow = false;
  getsmallRoom = false;
  getDreamMap = false;

  setSelectMapId(id: number | null | undefined): void {
    this.selectMapId = id;
  }

  setMapSnow(isSnow: boolean): void {
    this.getmapSnow = isSnow;
  }

  setSmallRoom(hasSmallRoom: boolean): void {
    this.getsmallRoom = hasSmallRoom;
  }

  getCfgByMode(mode: GameModeType, variant = 1): MapManagerConfig | undefined {
    return this.rows.findLast((row) => row.GameModeID === mode && row.pram1 === variant);
  }

  /** One row for each variant of the mode. */
  getIdsByMode(mode: GameModeType): number[] {
    const rows = this.rows.filter((row) => row.GameModeID === mode);
    return [...new Map(rows.map((row) => [row.pram1, row.id])).values()];
  }

  /** Draws one of the row's maps and gives the path of its file; nothing where the tables lack the row or the map. */
  getMapPathById(id: number): string | undefined {
    const row = this.getCfgById(id);
    const candidates = numbersOf(row?.initial_lightning ?? '', ';');
    const weighed = row?.weight ? candidates[RandUtil.randArrayByWeightIndex(numbersOf(row.weight))] : undefined;
    const file = this.getmap(weighed ?? RandUtil.randArray(candidates) ?? 0);
    if (file === null) LogUtils.error('[SelectMapMgr] no map for row:', id);
    return file === null ? undefined : `map/${file}`;
  }

  /** Makes this the map that was drawn, and gives its file's name. */
  getmap(mapId: number | string): string | null {
    const id = Number(mapId);
    const maps = rowsOf(Cfg.map);
    const file = maps.find((map) => map.id === id)?.mapid ?? null;
    this.getsmallRoom = SMALL_ROOM_MAPS.includes(id);
    this.getDreamMap = id === DREAM_MAP;
    this.getmapSnow = maps.some((map) => map.mapid === file && map.xuegao === 1);
    return file;
  }
}

Object.assign(globalThis, { SelectMapMgr });
