/*
 * Keeps the random draws of a match by frame and hands text out, either as a downloaded file or in
 * pieces to the server. Every caller shares one instance, made on first use.
 */
import { canDownload, download } from '../../engine/host/download';
import { App } from '../../foundation/channels/App';
import { HttpMgr } from '../../foundation/http/HttpMgr';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { LogicMgr } from '../../lockstep/LogicMgr';
import type { Draw } from '../../lockstep/tools/RandEx';

const CHUNK_CHARACTERS = 8_000_000;

/** Writes down the draws of an online match in debug builds: two clients' records show where they parted. */
export class FileMgr {
  private static instance: FileMgr | undefined;
  isRecord = true;
  /** By frame; frames without a draw are holes. */
  record: Draw[][] = [];

  static get inst(): FileMgr {
    FileMgr.instance ??= new FileMgr();
    return FileMgr.instance;
  }

  pushRand(entry: Draw): void {
    if (!App.DEBUG || !this.isRecord) return;
    const frame = LogicMgr.inst.realityCore?.frame ?? 0;
    // Several draws can fall in one frame, so each frame holds a list in the order of the calls.
    // Without a running core, draws go to frame 0.
    this.record[frame] ??= [];
    this.record[frame].push(entry);
  }

  saveForBrowser(text: string, fileName: string): void {
    if (!canDownload()) return;
    LogUtils.log('浏览器');
    download(text, fileName, 'application/json');
  }

  saveForServer(text: string): void {
    // A text of 20,000,000 characters goes out as pieces 0, 1 and 2, the last with 4,000,000. An
    // empty text sends nothing.
    for (let chunk = 0; chunk * CHUNK_CHARACTERS < text.length; chunk++) {
      const piece = text.slice(chunk * CHUNK_CHARACTERS, (chunk + 1) * CHUNK_CHARACTERS);
      HttpMgr.inst.setFrameData(piece, chunk, () => LogUtils.log('saveForServer finish'));
    }
  }
}
