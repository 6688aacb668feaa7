import { group, pin, row, stretched } from '../../../kit';

/** In the place of the heads, where the row of these doesn't show. */
export default stretched(
  group('Friends', [pin({ right: 16, top: 92 }, { ...row([], { name: 'friends', gap: 0 }), height: 84 })]),
);
