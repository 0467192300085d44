import { expect, test } from 'vitest'
import { appEvents } from '~/api/road/events'
import { onBlocked } from './blocked'

test('a list hears once of what is blocked while it shows or is covered, and a new one of nothing earlier', async () => {
  const block = async (org_seller_id: string) => {
    appEvents.publish('blocked', { org_seller_id, site_id: '3' })
    await Promise.resolve()
  }
  const listOf = (...sellers: string[]) => {
    const list = { items: sellers.map((org_seller_id) => ({ org_seller_id, site_id: '3' })), hidden: 0 }
    const hide: Parameters<typeof onBlocked>[0] = (isBlocked) => {
      list.items = list.items.filter((item) => !isBlocked(item))
      list.hidden++
    }
    return { list, hide }
  }
  const { list, hide } = listOf('a', 'b', 'c')
  const cover = onBlocked(hide)
  await block('a')
  expect(list.items.map(({ org_seller_id }) => org_seller_id)).toEqual(['b', 'c'])
  cover()
  await block('b')
  expect(list.items).toHaveLength(2)
  onBlocked(hide)
  expect(list.items.map(({ org_seller_id }) => org_seller_id)).toEqual(['c'])
  expect(list.hidden).toBe(2)

  const later = listOf('a')
  onBlocked(later.hide)
  expect(later.list.items).toHaveLength(1)
})
