import { Api } from './Api';
import { EStorage } from './constants';

/** Counts the game's events. */
export class Report {
  /** By their ids, the events that were counted, of those that count once on a device. */
  private _reports: Record<string, unknown> | undefined;
  private isUnsaved = false;

  report(eventId: number, param1?: unknown, param2?: unknown): void {
    Api.cache.reportEvent(eventId, param1, param2);
  }

  /** Whether this was the first time. */
  reportOnceEvent(eventId: number, param1?: unknown, param2?: unknown): boolean {
    this._reports ??= Api.storage.getLocalJson(EStorage.REPORT);
    if (this._reports[eventId]) return false;
    this._reports[eventId] = 1;
    this.isUnsaved = true;
    this.report(eventId, param1, param2);
    return true;
  }

  /** Together with the events themselves. */
  save(): void {
    if (this.isUnsaved && this._reports) Api.storage.setLocalJson(EStorage.REPORT, this._reports);
    this.isUnsaved = false;
  }
}
