import { expect, test, vi } from 'vitest';
import { DateUtils } from './DateUtils';
import { Utils } from './Utils';

test('templates are filled at every place', () => {
  expect(Utils.fmt('{0}/{1}', 3, 10)).toBe('3/10');
  expect(Utils.fmt('map/{0}/{0}_{1}', 8, 25)).toBe('map/8/8_25');
  // What has been filled in is not read again: the value "{1}" stays as it is, and "$&" isn't
  // taken for the replacement pattern that `String.replace` knows.
  expect(Utils.fmt('{1}{0}', '{1}', '$&')).toBe('$&{1}');
  expect(Utils.fmt('睡觉 {0}')).toBe('睡觉 {0}');
  // The two characters backslash and n, as they stand in data, become a real line break.
  expect([Utils.fmtText('一\\n二\\n'), Utils.fmtText(null)]).toEqual(['一\n二\n', '']);
});

// Three significant digits are kept, so 15,460 becomes 15.5K. The unit is chosen before rounding,
// which is why 999,999 is 1000K and not 1M. From 1e18 on, pairs of letters count the thousands:
// "am" is 12 steps after "aa", so 1e54, and 3e55 is 30am.
test.each([
  [0, '0'],
  [9.876, '9.88'],
  [999, '999'],
  [1000, '1K'],
  [1050, '1.05K'],
  [1500, '1.5K'],
  [15_000, '15K'],
  [15_460, '15.5K'],
  [154_600, '155K'],
  [999_999, '1000K'],
  [1e6, '1M'],
  [2.5e15, '2.5T'],
  [1e18, '1aa'],
  [3e55, '30am'],
])('%d is written %s', (value, text) => {
  expect(Utils.numfmt(value)).toBe(text);
});

test('short numbers can be read', () => {
  expect(['1.5K', '12M', '3aa', '700'].map(Utils.numfmt2)).toEqual([1500, 12e6, 3e18, 0]);
});

// Fractions are cut off and negative times count as 0. Without the days, whole days vanish from
// the text, as 86,400 shows; without the hours, 3725 seconds leave only 02:05.
test.each([
  [59, '00:00:59', '0天:00:00:59', '00:59'],
  [3725.9, '01:02:05', '0天:01:02:05', '02:05'],
  [86_400, '00:00:00', '1天:00:00:00', '00:00'],
  [90_061, '01:01:01', '1天:01:01:01', '01:01'],
  [-3, '00:00:00', '0天:00:00:00', '00:00'],
])('%d seconds', (seconds, hours, days, minutes) => {
  expect(Utils.formatSeconds(seconds).str).toBe(hours);
  expect(Utils.formatSeconds(seconds, true, true).str).toBe(days);
  expect(Utils.formatSeconds(seconds, false).str).toBe(minutes);
});

test('times come in the forms that screens want', () => {
  expect(Utils.formatSeconds(90_065, true, true).numArr).toEqual([1, 1, 1, 5]);
  expect(Utils.formatSeconds(3725, false).numArr).toEqual([2, 5]);
  expect([9.9, 599, 600].map(Utils.secondToDate2)).toEqual(['00:09', '09:59', '10:00']);
  // 7800 seconds are 130 minutes, which don't turn into hours here.
  expect(Utils.formatWithMS(7800)).toBe('130:00');
  expect([Utils.secondToDate1(3725), Utils.secondToDate3(3725)]).toEqual(['1时2分', '2分5秒']);
});

test('days end at midnight in China, calendars turn where the player is', () => {
  // 16:00 UTC is midnight in China, eight hours ahead. The time goes in as milliseconds and the
  // rest comes out in seconds, rounded up: half a second into the day, 86,399.5 still gives
  // 86,400.
  const midnight = Date.UTC(2030, 0, 1, 16);
  expect([-1000, 0, 1, 500].map((ms) => Utils.getDayRemainTime(midnight + ms))).toEqual([1, 86_400, 86_400, 86_400]);
  const evening = new Date(2030, 0, 31, 23, 59);
  expect(Utils.isSameDay(evening, new Date(2030, 0, 31))).toBe(true);
  // The last date has the same day and month in another year, so comparing those two alone isn't
  // enough.
  for (const other of [new Date(2030, 1, 1), new Date(2030, 1, 28), new Date(2029, 0, 31)]) {
    expect(Utils.isSameDay(evening, other)).toBe(false);
  }
  const at = (hour: number, day = 1): Date => new Date(2030, 0, day, hour);
  // The day turns at 4:00 here, by the player's clock. From 3:00 to 5:00 crosses that; 4:00 sharp
  // is neither a start before it nor, in the next line, an end after it.
  expect([Utils.isDivideTime(at(3), at(5)), Utils.isDivideTime(at(4), at(5))]).toEqual([true, false]);
  expect([Utils.isDivideTime(at(9), at(5, 2)), Utils.isDivideTime(at(9), at(4, 2))]).toEqual([true, false]);
});

test('months of a leap year', () => {
  vi.useFakeTimers({ now: new Date(2032, 5, 1) });
  // The year comes from the clock, and 2032 is a leap year, hence 29 days in February. A month 13
  // gives 30.
  expect([1, 2, 4, 12, 13].map(Utils.getDayCount)).toEqual([31, 29, 30, 31, 30]);
  expect(DateUtils.day()).toBe('20320601');
  vi.useRealTimers();
});

// Each field is filled only at its first place, so the second "dd" stays. "yy" keeps the last two
// digits of the year.
test.each([
  ['yyyy-MM-dd hh:mm:ss', '2030-02-03 04:05:06'],
  ['yy/M/d h:m:s.S q', '30/2/3 4:5:6.7 1'],
  ['dd dd', '03 dd'],
])('the date as %s', (pattern, text) => {
  expect(DateUtils.dateFmt(new Date(2030, 1, 3, 4, 5, 6, 7), pattern)).toBe(text);
});

test('texts are cut by their width on the screen, never inside a letter', () => {
  // A Chinese character or an emoji is two wide, so two of them fill a width of 4, and the dots
  // come on top. An emoji is two code units in a string, which a cut must not separate.
  expect([Utils.cutString('睡觉觉', 4), Utils.cutString('abc', 4), Utils.cutString('👻👻👻', 4)]).toEqual([
    '睡觉..',
    'abc',
    '👻👻..',
  ]);
});

test('loosely written data is read', () => {
  const alert = vi.fn();
  vi.stubGlobal('alert', alert);
  // 4f and 4b are the codes of O and K. An odd number of digits can't be split into pairs: it
  // gives an empty text and the one alert expected below.
  expect([Utils.hexCharCodeToStr(' 0X4f4b '), Utils.hexCharCodeToStr('4f4')]).toEqual(['OK', '']);
  expect(alert.mock.calls).toEqual([['Illegal Format ASCII Code!']]);
  vi.unstubAllGlobals();
  expect(Utils.parseData('{"coin": "1 200", "a": 1}')).toEqual({ coin: 1200, a: 1 });
  // This is no valid JSON until the blanks are taken out, so that has to happen before parsing.
  expect(Utils.parseData('{"coin": 1 2}')).toEqual({ coin: 12 });
  expect(Utils.parseData('{"coin": "none"}')).toEqual({ coin: 0 });
});

test('lists', () => {
  const list = [1, 2, 1];
  // Only the first match goes, and from the list itself: the second call, which finds nothing,
  // already sees [2, 1], and so does `arrInsert` below.
  expect([Utils.arrRemove(list, 1), Utils.arrRemove(list, 9)]).toEqual([
    [2, 1],
    [2, 1],
  ]);
  expect(Utils.arrInsert(list, 1, 5)).toEqual([2, 5, 1]);
  expect([Utils.flat([[1], [], [2, 3]]), Utils.flat([])]).toEqual([[1, 2, 3], []]);
  const days = ['2030-01-02', '2030-03-01', '2030-01-02'].map((day, id) => ({ day, id }));
  // The latest day comes first, and equal days keep their order: 0 before 2.
  expect(Utils.sort(days, 'day').map(({ id }) => id)).toEqual([1, 0, 2]);
});

test('cells have keys, and shapes meet or miss', () => {
  expect(Utils.xy2Index(3, 7)).toBe(3 * 65_536 + 7);
  // A negative x must survive as well: -2 * 65,536 + 65,535 is -65,537, which has to be rounded
  // down to find -2 again. 65,535 is the largest y that fits below the next x.
  expect([Utils.xy2Index(3, 7), Utils.xy2Index(-2, 65_535)].map(Utils.index2xy)).toEqual([
    { x: 3, y: 7 },
    { x: -2, y: 65_535 },
  ]);
  const square = (x: number, y: number) => ({ x, y, width: 2, height: 2 });
  // Rectangles that only touch do meet, even at a corner, whereas circles that touch, at a
  // distance of 2 with radii of 1, don't.
  expect([square(2, 2), square(-2, 1), square(2.1, 0)].map((other) => Utils.rect2rect(square(0, 0), other))).toEqual([
    true,
    true,
    false,
  ]);
  const circle = (x: number) => ({ x, y: 0, r: 1 });
  expect([1.9, 2].map((x) => Utils.circle2circle(circle(0), circle(x)))).toEqual([true, false]);
  expect(Utils.getAngle({ x: 1, y: 0 }, { x: 0, y: 0 })).toBeCloseTo(90);
});
