import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { WeChatStandIn } from '../../../../hosts/WeChatStandIn';

/** Adds the parts that the stand-in lacks. */
class Host extends WeChatStandIn {
  touch = (): void => {};
  type = (_typed: { value: string }): void => {};
  keyboard = '';
  onTouchStart(listener: () => void): void {
    this.touch = listener;
  }
  onKeyboardInput(listener: Host['type']): void {
    this.type = listener;
  }
  onKeyboardConfirm(): void {}
  onKeyboardComplete(): void {}
  offKeyboardInput(): void {
    this.type = () => {};
  }
  offKeyboardConfirm(): void {}
  offKeyboardComplete(): void {}
  showKeyboard({ defaultValue }: { defaultValue: string }): void {
    this.keyboard = defaultValue;
  }
  updateKeyboard({ value }: { value: string }): void {
    this.keyboard = value;
  }
  line = { opened() {}, message(_: { data: ArrayBuffer }) {}, failed() {}, closed() {}, isClosed: false };
  connectSocket(): object {
    const line = { ...this.line, isClosed: false };
    this.line = line;
    return {
      onOpen: (opened: () => void) => Object.assign(line, { opened }),
      onMessage: (message: () => void) => Object.assign(line, { message }),
      onError: (failed: () => void) => Object.assign(line, { failed }),
      onClose: (closed: () => void) => Object.assign(line, { closed }),
      close: () => Object.assign(line, { isClosed: true }),
    };
  }
  hideKeyboard(): void {
    this.keyboard = 'hidden';
  }
  call = { begins() {}, ends() {} };
  override onAudioInterruptionBegin(begins = (): void => {}): void {
    Object.assign(this.call, { begins });
  }
  override onAudioInterruptionEnd(ends = (): void => {}): void {
    Object.assign(this.call, { ends });
  }
  readonly sound = {
    state: 'running',
    resume: () => void Object.assign(this.sound, { state: 'running' }),
    suspend: () => void Object.assign(this.sound, { state: 'suspended' }),
  };
  createWebAudioContext = (): object => this.sound;
}

const host = new Host();
beforeAll(() => void vi.stubGlobal('start', { runtime: host }));
afterAll(() => void vi.unstubAllGlobals());

test('the game hears that the player leaves and returns, even after the host was told to forget all listeners', async () => {
  const { isPageHidden, watchOn, watchPresence } = await import('./presence');
  const heard: string[] = [];
  watchPresence(
    () => heard.push('back'),
    () => heard.push('away'),
  );
  host.offShow();
  host.offHide();
  watchOn();
  host.hide();
  expect(isPageHidden()).toBe(true);
  host.show();
  host.touch();
  expect(heard).toEqual(['away', 'back']);
  host.hide();
  host.touch();
  expect(heard).toEqual(['away', 'back', 'away', 'back']);
});

test('the game sounds only while it is in view and no call has the sound, whichever of the two is over first', async () => {
  const { speaker } = await import('./speaker');
  speaker.listen();
  const { call } = host;
  const steps = { hide: () => host.hide(), show: () => host.show(), call: () => call.begins(), end: () => call.ends() };
  const heardAfter = async (...names: (keyof typeof steps)[]): Promise<string[]> => {
    const heard = [];
    for (const name of names) {
      steps[name]();
      if (await speaker.wakesSoon()) heard.push(name);
    }
    return heard;
  };
  // Made behind another app, it would begin there.
  expect(await heardAfter('hide')).toEqual([]);
  expect([host.sound.state, await heardAfter('show')]).toEqual(['suspended', ['show']]);
  expect(await heardAfter('call', 'hide', 'show', 'end')).toEqual(['end']);
  expect(await heardAfter('hide', 'call', 'end', 'show')).toEqual(['show']);
  expect(await heardAfter('call', 'end')).toEqual(['end']);
});

test("the host's keyboard follows what the field makes of the text, and ends once", async () => {
  const { openTyping } = await import('./typing');
  const ended = vi.fn();
  const typed = vi.fn((text: string) => typing?.write(text.replace(/\D/g, '')));
  const field = { text: '1', placeholder: '', digits: true, size: 20, color: 0, typed, returned() {}, ended };
  const typing = openTyping(field);
  host.type({ value: '12a' });
  expect(host.keyboard).toBe('12');
  typing?.close();
  typing?.close();
  expect(host.keyboard).toBe('hidden');
  expect(ended).toHaveBeenCalledOnce();
});

test('a line ends once, whether or not it ever opened', async () => {
  const { openSocket } = await import('./socket');
  const heard: string[] = [];
  const events = {
    opened: () => heard.push('open'),
    received: () => heard.push('bytes'),
    closed: () => heard.push('end'),
  };
  const line = openSocket('wss://a', events);
  host.line.opened();
  host.line.message({ data: new ArrayBuffer(2) });
  line.close();
  expect([line.readyState, host.line.isClosed]).toEqual([2, true]);
  host.line.closed();
  host.line.message({ data: new ArrayBuffer(2) });
  expect([line.readyState, ...heard]).toEqual([3, 'open', 'bytes', 'end']);
  openSocket('wss://b', events);
  host.line.failed();
  host.line.closed();
  expect(heard).toEqual(['open', 'bytes', 'end', 'end']);
});

test('the compiler compares every file here with the one that it replaces', () => {
  const names = readdirSync(join(import.meta.dirname, '..'));
  const list = readFileSync(join(import.meta.dirname, 'twins.ts'), 'utf8');
  const twins = readdirSync(import.meta.dirname).filter((name) => names.includes(name));
  expect(twins.length).toBeGreaterThan(0);
  for (const name of twins) expect(list).toContain(`import('./${name.replace('.ts', '')}')`);
});
