import { addUser, sendMessage } from '../community.ts'
import { SERVICE_ACCOUNT } from '../notices.ts'
import type { World } from '../types.ts'

const STAFF_MEMBER = 'ines_support'

/** A page with links, and without the element ids that most notices have. */
const fairNotice =
  '<!doctype html><html><body style="font-family:sans-serif"><h2>Record fairs this spring</h2>' +
  '<p>Twelve towns, four hundred stalls. <a href="https://fairs.vellomi.example/dates">See all dates</a>, or ' +
  '<a href="https://fairs.vellomi.example/stalls">book a stall</a> of your own.</p>' +
  '<ul><li>Leipzig, in the old station</li><li>Utrecht, by the canal</li><li>Leeds, in the corn hall</li></ul>' +
  '</body></html>'

/** A message of a staff member and a notice with links, both read, for the collector. */
export function createStaffMail(world: World, now: Date) {
  const daysAgo = (days: number) => new Date(now.getTime() - days * 86_400_000).toISOString()
  addUser(world, {
    username: STAFF_MEMBER,
    passwordHash: null,
    email: 'ines@vellomi.example',
    staff: true,
    registered: daysAgo(2600),
  })
  sendMessage(world, {
    from: STAFF_MEMBER,
    to: 'collector',
    subject: 'Thank you for your corrections',
    body: '<p>Your notes on the runout etchings were <b>right</b>, and the entry has been corrected.</p><p>Ines, Community Support</p>',
    at: daysAgo(0.3),
    read: true,
  })
  sendMessage(world, {
    from: SERVICE_ACCOUNT,
    to: 'collector',
    type: 'newsletter',
    subject: 'Record fairs this spring',
    body: fairNotice,
    at: daysAgo(0.4),
    read: true,
  })
}
