import { friendSections, type FriendSort } from './friendSections'

const friend = (username: string, days: number) => ({
  user: { username },
  added: new Date(Date.now() - days * 86_400_000).toISOString(),
})

const friends = [friend('bea', 7.9), friend('7inch', 32), friend('Ada', 8), friend('Bob', 31.9)]

test.each<[FriendSort, string]>([
  [{ by: 'name', order: 'asc' }, '#: 7inch A: Ada B: bea Bob'],
  [{ by: 'name', order: 'desc' }, 'B: Bob bea A: Ada #: 7inch'],
  [{ by: 'added', order: 'desc' }, 'Past Week: bea Past Month: Ada Bob Older: 7inch'],
  [{ by: 'added', order: 'asc' }, 'Older: 7inch Past Month: Bob Ada Past Week: bea'],
])('groups friends by %j', (sort, expected) => {
  const rows = friendSections(friends, sort)
  expect(
    rows.map((row) => (row.kind === 'heading' ? `${row.title}:` : row.item.user.username)).join(' '),
  ).toBe(expected)
})
