import { decodePicture, readBytes } from '../host/files';
import { report } from '../host/report';
import type { Page } from './Frame';
import { freePicture, keepPicture } from './pictureMemory';

/** How long a page that has failed rests while something waits to show it. */
const RETRY_MS = 3000;
const BYTES_PER_PIXEL = 4;

/** Pictures that are on their way to be shown, now or soon. */
const awaited = new Set<Promise<unknown>>();

/** Until this work is over, music keeps off the line. */
export function keepLineFor<T>(work: Promise<T>): Promise<T> {
  awaited.add(work);
  const over = (): boolean => awaited.delete(work);
  work.then(over, over);
  return work;
}

/** A file that the start doesn't wait for. It comes in the background, or at its first use if that is sooner. */
export class LaterFile {
  private reading: Promise<ArrayBuffer> | null = null;
  private isTaken = false;

  constructor(
    public url: string,
    private readonly failed: () => void,
  ) {}

  /** A failure is nobody's trouble yet: the first use tries again. */
  async prefetch(): Promise<void> {
    if (!this.isTaken) await this.read().catch(() => {});
  }

  /** Hands the bytes over and forgets them. If they turn out to be of no use, the next call fetches them anew. */
  async take(): Promise<ArrayBuffer> {
    const bytes = await this.read();
    this.reading = null;
    this.isTaken = true;
    return bytes;
  }

  /** For what is heard. */
  async takeBehindPictures(): Promise<ArrayBuffer> {
    while (!this.reading && awaited.size) await Promise.allSettled(awaited);
    return this.take();
  }

  private read(): Promise<ArrayBuffer> {
    this.reading ??= readBytes(this.url).catch((error) => {
      this.reading = null;
      this.failed();
      throw error;
    });
    return this.reading;
  }
}

/** A page that is decoded when one of its pictures is shown: decoded, it takes some twenty times the memory. */
export class LaterPage implements Page {
  /** Those that are decoded. `IdlePages` lets them go. */
  static readonly decoded = new Set<LaterPage>();

  image: unknown = null;
  /** Of the decoded picture. */
  bytes = 0;
  /** When it was last seen in use, in milliseconds. */
  usedAt = 0;
  /** The file, once it has proved to be a picture. */
  private kept: ArrayBuffer | null = null;
  private freed: unknown;
  private loading: Promise<void> | null = null;
  private failedAt = -Infinity;

  constructor(
    private readonly file: LaterFile,
    readonly density: number,
    /** Once decoded it stays so. */
    private readonly stays = false,
  ) {}

  need(): void {
    if (!this.loading && performance.now() - this.failedAt >= RETRY_MS) this.load().catch(report);
  }

  load(): Promise<void> {
    this.loading ??= keepLineFor(this.decode()).catch((error) => {
      this.loading = null;
      this.failedAt = performance.now();
      throw error;
    });
    return this.loading;
  }

  /** Frees the decoded picture. The next need brings it back. */
  letGo(): void {
    void freePicture(this.image).catch(report);
    this.freed = this.image;
    this.image = this.loading = null;
    LaterPage.decoded.delete(this);
  }

  private async decode(): Promise<void> {
    const { file } = this;
    const bytes = this.kept ?? (await file.take());
    const decode = async (): Promise<ImageBitmap> => {
      const picture = await decodePicture(file.url, bytes);
      this.bytes = picture.width * picture.height * BYTES_PER_PIXEL;
      return picture;
    };
    this.image = await keepPicture(decode, this.density, this.freed);
    this.freed = undefined;
    this.kept = bytes;
    this.usedAt = performance.now();
    if (!this.stays) LaterPage.decoded.add(this);
  }
}
