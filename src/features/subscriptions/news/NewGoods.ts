import {
  newGoodsSubscribeGetSubscribeDetail,
  newGoodsSubscribeGetSubscribeList,
  newGoodsSubscribeMarkAsRead,
  type SubscribedGoods,
  subscriptionQuota,
} from '~/api/lists/subscriptions'
import { userVipGetUserPrivilege } from '~/api/rewards/membership'
import { appEvents } from '~/api/road/events'
import { makeState } from '~/device/makeState'
import { openGoodsDetailPage } from '~/features/goods/openers'
import { messageOf, showToastMessage, speak, withLoading } from '~/ui/feedback/feedback'
import { Loaded } from '~/ui/state/Loaded'
import { reloadAsked } from '~/ui/state/reloads'

export type SortKey = 'distribute_at' | 'create_at' | 'price_jp'

/** What was found on one day, or everything, without a `day`, where the days are mixed. */
interface DayOfGoods {
  day: string
  goods: SubscribedGoods[]
}

const dayOf = ({ distribute_at }: SubscribedGoods) => distribute_at.split(/[ T]/)[0] ?? ''

export function groupByDay(all: SubscribedGoods[], sort?: SortKey): DayOfGoods[] {
  const isByDay = sort === 'distribute_at' || sort === 'create_at'
  const days = new Set(all.map((goods) => (isByDay ? dayOf(goods) : '')))
  return [...days].map((day) => ({ day, goods: isByDay ? all.filter((goods) => dayOf(goods) === day) : all }))
}

/** Goods that were found for the user's subscriptions: those that they have looked at, or those that they haven't. */
export class FoundGoods {
  /** Nothing leaves the order to the back end. */
  sort?: SortKey
  isDown = false
  readonly days: Loaded<DayOfGoods[]>
  /** The order of the goods that show. */
  private order: Pick<FoundGoods, 'sort' | 'isDown'> = { isDown: false }
  /** The ids of goods that were opened here. A list that was asked for before may still bring them. */
  private readonly opened = new Set<string>()

  constructor(readonly areSeen: boolean) {
    makeState(this)
    this.days = new Loaded(this.read)
  }

  /** The second time turns the order round. What can't be had in a new order keeps the old one. */
  async sortBy(key: SortKey) {
    const isDown = key === this.sort && !this.isDown
    Object.assign(this, { sort: key, isDown })
    await reloadAsked(this.days.refresh).catch((error) => showToastMessage(messageOf(error)))
    if (this.sort === key && this.isDown === isDown) Object.assign(this, this.order)
  }

  open(goods: SubscribedGoods) {
    if (!this.areSeen && goods.id) void this.markSeen(goods)
    void openGoodsDetailPage({ pid: goods.pid, site_id: goods.site_id })
  }

  async markAllSeen() {
    await withLoading(async () => {
      await newGoodsSubscribeMarkAsRead()
      this.days.take([])
      speak('已全部标为已查看')
    })
  }

  private async markSeen({ id }: SubscribedGoods) {
    await newGoodsSubscribeMarkAsRead([id])
    this.opened.add(id)
    const days = this.days.value?.map(({ day, goods }) => ({ day, goods: goods.filter((one) => one.id !== id) }))
    this.days.value = days?.filter(({ goods }) => goods.length)
  }

  private async read() {
    const { sort, isDown } = this
    const direction = isDown ? 'desc' : 'asc'
    const is_read = this.areSeen ? 1 : 0
    const found = await newGoodsSubscribeGetSubscribeDetail({ sort: sort ?? '', direction, is_read })
    this.order = { sort, isDown }
    const unopened = found.filter(({ id }) => !this.opened.has(id))
    return groupByDay(unopened, sort)
  }
}

export type NewGoodsTab = 'unseen' | 'seen' | 'subscriptions'

/** All that the user's subscriptions have found, and the subscriptions. */
export class NewGoods {
  tab: NewGoodsTab = 'unseen'
  readonly unseen = new FoundGoods(false)
  readonly seen = new FoundGoods(true)
  readonly subscriptions = new Loaded(() => newGoodsSubscribeGetSubscribeList({}))
  /** How many the user may have. */
  readonly quota = new Loaded(async () => subscriptionQuota(await userVipGetUserPrivilege({ privilege_type: 7 })))
  readonly dispose: () => void

  constructor() {
    makeState(this)
    const stopFollowing = appEvents.subscribe('subscribeDetailList', this.readSubscriptions)
    // Subscribed goods don't name their seller, so the lists are read anew when one was blocked or let back in.
    const stopListening = appEvents.subscribe('block', () => {
      for (const { days } of [this.unseen, this.seen]) void days.refresh()
    })
    this.dispose = () => {
      stopFollowing()
      stopListening()
    }
  }

  /** Something may have come since the tab was left. */
  show(tab: NewGoodsTab) {
    this.tab = tab
    void (tab === 'subscriptions' ? this.readSubscriptions() : this[tab].days.refresh())
  }

  /** Reads the subscriptions again, and how many there may be: the user's level may have changed. */
  readSubscriptions() {
    void this.quota.refresh()
    return this.subscriptions.refresh()
  }
}
