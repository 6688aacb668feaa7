/** What a page has that only keeps the player's record. `World` bundles it. */
export { hand } from '../../src/engine/host/presence';
export { EventMgr } from '../../src/foundation/events/EventMgr';
export { HttpMgr } from '../../src/foundation/http/HttpMgr';
export { DataMgr, RECORD_REPLACED } from '../../src/foundation/save/DataMgr';
