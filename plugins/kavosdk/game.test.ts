import { expectTypeOf, test } from 'vitest';
import type { WeChatStandIn } from '../../hosts/WeChatStandIn';
import type { Kavo, LoginReply, SuggestItem } from '../../src/platform/sdk/Kavo';
import type { WeChatApp } from './HostApp';
import type * as replies from './replies';
import type { Sdk } from './Sdk';

// It is the compiler that fails this: the script and the game import nothing of each other.
test('the script offers what the game calls, and tells what the game reads', () => {
  expectTypeOf<typeof Sdk>().toExtend<Kavo['Sdk']>();
  expectTypeOf<replies.LoginReply>().toExtend<LoginReply>();
  expectTypeOf<replies.SuggestItem>().toExtend<SuggestItem>();
});

test('the stand-in of WeChat has the ads that the script uses', () => {
  expectTypeOf<WeChatStandIn>().toExtend<WeChatApp>();
});
