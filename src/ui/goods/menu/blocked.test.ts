import { expect, test } from 'vitest'
import { appEvents } from '~/api/client/events'
import { watchBlocks } from './blocked'

test('a covered list later removes the items that are still blocked', async () => {
  const sellers = (...ids: string[]) => ids.map((org_seller_id) => ({ org_seller_id, site_id: '3' }))
  let list = sellers('1', '2')
  const hide = (isBlocked: (goods: (typeof list)[0]) => boolean) => {
    list = list.filter((goods) => !isBlocked(goods))
  }
  watchBlocks(hide)()
  for (const about of sellers('1', '2')) appEvents.publish('blocked', about)
  appEvents.publish('unblocked', { org_seller_id: '1', site_id: '3' })
  await Promise.resolve()
  watchBlocks(hide)()
  expect(list).toEqual(sellers('1'))
})
