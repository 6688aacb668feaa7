/** What the engine uses of a mini-game host. Their objects differ in their names, hardly in these methods. */
export interface Runtime {
  createCanvas(): HTMLCanvasElement;
  createImage(): HTMLImageElement;
  /** Gives the font's family, or nothing when it can't be had. */
  loadFont(path: string): string | null;
  createWebAudioContext?(): AudioContext;
  getFileSystemManager(): {
    readFile(options: { filePath: string } & Answers<{ data: ArrayBuffer }>): void;
  };
  loadSubpackage(options: { name: string } & Answers<unknown>): Download | undefined;
  request(
    options: {
      url: string;
      method?: string;
      data?: string;
      header?: Readonly<Record<string, string>>;
      dataType: 'text';
      responseType?: 'text' | 'arraybuffer';
    } & Answers<{ statusCode: number; data: never }>,
  ): void;
  connectSocket(options: { url: string; fail(): void }): SocketTask;
  getSystemInfoSync(): {
    platform?: string;
    windowWidth: number;
    windowHeight: number;
    pixelRatio: number;
    safeArea?: { top: number; right: number; bottom: number; left: number };
  };
  /** Gives an empty text for what it doesn't have. */
  getStorageSync(key: string): unknown;
  setStorageSync(key: string, data: string): void;
  removeStorageSync(key: string): void;
  clearStorageSync(): void;
  setClipboardData(options: { data: string } & Answers<unknown>): void;
  showModal(options: { content: string; showCancel: false; confirmText: string; success?(): void }): void;
  restartMiniProgram?(options: object): void;
  showKeyboard(options: object): void;
  updateKeyboard?(options: { value: string }): void;
  hideKeyboard(options: object): void;
  onKeyboardInput(listener: (typed: { value: string }) => void): void;
  offKeyboardInput(listener: (typed: { value: string }) => void): void;
  onKeyboardConfirm(listener: () => void): void;
  offKeyboardConfirm(listener: () => void): void;
  onKeyboardComplete(listener: () => void): void;
  offKeyboardComplete(listener: () => void): void;
  onShow(listener: () => void): void;
  offShow?(listener: () => void): void;
  onHide(listener: () => void): void;
  offHide?(listener: () => void): void;
  /** An alarm, a call or an ad with sound. */
  onAudioInterruptionBegin?(listener: () => void): void;
  onAudioInterruptionEnd?(listener: () => void): void;
  onWindowResize?(listener: () => void): void;
  onTouchStart(listener: (e: TouchReport) => void): void;
  onTouchMove(listener: (e: TouchReport) => void): void;
  onTouchEnd(listener: (e: TouchReport) => void): void;
  onTouchCancel(listener: (e: TouchReport) => void): void;
}

export interface SocketTask {
  onOpen(listener: () => void): void;
  onMessage(listener: (message: { data: string | ArrayBuffer }) => void): void;
  onError(listener: () => void): void;
  onClose(listener: () => void): void;
  send(options: { data: ArrayBuffer }): void;
  close(options: object): void;
}

export interface Download {
  /** In percent. */
  onProgressUpdate?(listener: (now: { progress: number }) => void): void;
}

export interface TouchReport {
  readonly changedTouches: readonly { identifier: number; clientX: number; clientY: number }[];
}

export interface Answers<Result> {
  success(result: Result): void;
  fail(error?: { errMsg?: string }): void;
}

/** What the package's first file leaves for the game: see `first.ts`. */
export interface Start {
  readonly runtime: Runtime;
  /** The host shows the first canvas that it makes, and this is it. */
  readonly screen: HTMLCanvasElement;
  /** Draws the first picture once more. */
  drawSplash(): void;
}

export const { runtime, screen, drawSplash } = (globalThis as unknown as { start: Start }).start;

/** Turns the host's way to answer into a promise. */
export function ask<Result>(what: string, call: (answers: Answers<Result>) => void): Promise<Result> {
  return new Promise((success, reject) => {
    call({ success, fail: (error) => reject(new Error(`${what}: ${error?.errMsg ?? 'failed'}`)) });
  });
}
