import { compareStructural } from 'mobx'
import { type AppEvents, appEvents } from '~/api/client/events'
import type { GoodsListItem } from '~/api/lists/goodsListItem'

type Goods = Partial<GoodsListItem>
type Hide = (isBlocked: (goods: Goods) => boolean) => void

/** All goods and sellers that the user has blocked since the start, and how many of them each list has taken out. */
const blocked: (AppEvents['blocked'] | undefined)[] = []
const heard = new WeakMap<Hide, number>()
appEvents.subscribe('blocked', (about) => void blocked.push(about))
// If the user unblocks something, lists that were covered all the while needn't take it out.
appEvents.subscribe('unblocked', (about) => {
  const place = blocked.findLastIndex((one) => one && compareStructural(one, about))
  if (place >= 0) blocked[place] = undefined
})

/**
 * Tells a list what to take out when the user blocks an item or a seller, wherever that happens: `onBlocked(list.remove)`. Returns how to
 * stop listening. A list that is covered meanwhile and listens again with the same function hears what it has missed.
 */
export function onBlocked(hide: Hide) {
  const tell = () => {
    const news = blocked.slice(heard.get(hide) ?? blocked.length)
    heard.set(hide, blocked.length)
    for (const about of news) {
      if (!about) continue
      const common = Object.entries(about) as [keyof typeof about, string][]
      hide((goods) => common.every(([name, value]) => goods[name] === value))
    }
  }
  tell()
  return appEvents.subscribe('blocked', tell)
}
