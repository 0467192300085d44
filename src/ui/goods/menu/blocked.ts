import { compareStructural } from 'mobx'
import { type AppEvents, appEvents } from '~/api/client/events'
import type { GoodsListItem } from '~/api/lists/goodsListItem'

type Goods = Partial<GoodsListItem>
type Hide = (isBlocked: (goods: Goods) => boolean) => void

const blocked: (AppEvents['blocked'] | undefined)[] = []
const removedCounts = new WeakMap<Hide, number>()
appEvents.subscribe('blocked', (about) => void blocked.push(about))
// If the user unblocks something, lists that haven't removed it yet keep it.
appEvents.subscribe('unblocked', (about) => {
  const index = blocked.findLastIndex((one) => one && compareStructural(one, about))
  if (index >= 0) blocked[index] = undefined
})

/**
 * Removes items from a list when the user blocks them or their seller on any page: `watchBlocks(list.remove)`. Returns a function
 * that stops this. If a list subscribes again with the same function, it first catches up on what it has missed.
 */
export function watchBlocks(hide: Hide) {
  const catchUp = () => {
    const missedBlocks = blocked.slice(removedCounts.get(hide) ?? blocked.length)
    removedCounts.set(hide, blocked.length)
    for (const about of missedBlocks) {
      if (!about) continue
      const common = Object.entries(about) as [keyof typeof about, string][]
      hide((goods) => common.every(([name, value]) => goods[name] === value))
    }
  }
  catchUp()
  return appEvents.subscribe('blocked', catchUp)
}
