import { Channel } from './Channel';
import type { KnownLimits, LimitConfig } from './LimitConfig';

const { WEB, WX, BYTE, OVX, OPPO, HW, XM, KS_M, GF, IOS } = Channel;

/** The column WEB is for all channels that have none. */
const COLUMNS = [WEB, WX, BYTE, OVX, OPPO, HW, XM, KS_M, GF, IOS] as const;

type Row<Columns = typeof COLUMNS> = { readonly [column in keyof Columns]: number | undefined };

/** An absent switch, which isn't the same as 0 to all who read it. */
const __ = undefined;

// biome-ignore format: the columns line up.
const LIMITS: { readonly [key in keyof KnownLimits]: Row } = {
  //                   WEB   WX BYTE  OVX OPPO   HW   XM KS_M   GF  IOS
  intonoff:           [  0,  30,   0,  30,  30,  30,  30,  __,  60,  60],
  intcount:           [ __,  __,  __,  __,  __,  __,  __,  __,  30,  30],
  intrvonoff:         [ __,  __,  __,  __,  __,  __,  __,  30, 120, 120],
  intrvcount:         [ __,  __,  __,  __,  __,  __,  __,  60, 120, 120],
  turnoffcount:       [ 10,  10,   0,  10,  10,  10,  10,  10,  10,  10],
  turnoncount:        [ 10,  __,  __,  __,  __,  10,  __,  __,  __,  __],
  jnturnoncount:      [ 10,  __,  __,  10,  10,  10,  10,  __,  __,  __],
  wzyc:               [  0,   0,   0,   0,   0,   0,   0,  __,   1,   1],
  checkopen:          [  0,   0,  __,  __,  __,  __,  __,  __,  __,  __],
  rvclicktime:        [ __,   0,  __,  __,  __,  __,  __,  __,  __,  __],
  bxjlbashow:         [ __,   0,  __,  __,  __,  __,  __,  __,  __,  __],
  dcgm:               [  0,   0,  __,  __,  __,  __,  __,  __,  __,  __],
  bannerrefreshcount: [  0,   0,  __,  __,  __,  __,  __,  __,  __,  __],
  qtysqm:             [ __,   0,  __,  __,  __,  __,  __,  __,  __,  __],
  rvshowcount:        [ __,   0,  __,  __,  __,  __,  __,  __,  __,  __],
  shareRewardCount:   [ __,   0,  __,  __,  __,  __,  __,  __,  __,  __],
  netgameopen:        [  1,  __,   0,   1,   1,  __,   1,   1,  __,  __],
  checkunlockopen:    [  1,  __,  __,  __,  __,  __,  __,  __,  __,  __],
  upgradejumplimit:   [  5,   5,   5,   5,   5,  __,  __,   5,  __,  __],
  adastrict:          [999, 999, 999, 999, 999,  __,  __, 999,  __,  __],
  iscommit:           [ __,  __,   0,   0,   0,   0,   0,  __,  __,  __],
  iscommitui:         [ __,  __,  __,   0,   0,   0,   0,  __,  __,  __],
  iscommitlist:       [ __,  __,  __,   0,   0,   0,   0,  __,  __,  __],
  fakevote:           [ __,  __,   0,  __,  __,  __,  __,  __,  __,  __],
};

/** The remote switches of a channel until the operator's own values come. */
export function defaultLimits(channel: (typeof COLUMNS)[number]): LimitConfig {
  const column = COLUMNS.indexOf(channel);
  const values = Object.entries(LIMITS).map(([key, row]) => [key, row[column]]);
  return Object.fromEntries(values.filter(([, value]) => value !== undefined));
}
