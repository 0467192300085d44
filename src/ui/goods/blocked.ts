import type { GoodsListItem } from '~/api/goodsListItem'
import { appEvents } from '~/stores/events'

type Goods = Partial<GoodsListItem>

/**
 * Tells a list what to take out when the user blocks a goods or a seller, wherever that happens:
 * `onBlocked((isBlocked) => list.remove(isBlocked))`. Answers how to stop listening.
 */
export const onBlocked = (hide: (isBlocked: (goods: Goods) => boolean) => void) =>
  appEvents.subscribe('blocked', (about) => {
    const common = Object.entries(about) as [keyof typeof about, string][]
    hide((goods) => common.every(([name, value]) => goods[name] === value))
  })
