import { Singleton } from '../foundation/Singleton';
import { Value } from '../foundation/save/DataDefine';
import { DataMgr } from '../foundation/save/DataMgr';

/** The vehicle that the player's sleeper rides. It is only for show. */
export class CarMgr extends Singleton {
  declare static readonly inst: CarMgr;

  /** 0 for none. */
  getUseSkin(): number {
    return DataMgr.inst.getValue(Value.CAR)?.useSkin ?? 0;
  }

  useSkin(id: number): void {
    DataMgr.inst.setValue(Value.CAR, { ...DataMgr.inst.getValue(Value.CAR), useSkin: id });
  }
}

Object.assign(globalThis, { CarMgr });
