import { appEvents } from '~/api/client/events'
import {
  type FoundOrdering,
  newGoodsSubscribeGetSubscribeDetail,
  newGoodsSubscribeGetSubscribeList,
  newGoodsSubscribeMarkAsRead,
  type SubscribedGoods,
  subscriptionQuota,
} from '~/api/lists/subscriptions'
import { privileges, userVipGetUserPrivilege } from '~/api/rewards/membership'
import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import { openGoodsDetailPage } from '~/features/goods/openers'
import { reloadOrFail } from '~/stores/reloads'
import { announce, messageOf, showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { Query } from '~/ui/state/Query'

/** If the list isn't sorted by day, all goods are in one group with an empty `day`. */
interface DayOfGoods {
  day: string
  goods: SubscribedGoods[]
}

const arrivalDayOf = ({ distribute_at }: SubscribedGoods) => distribute_at.split(/[ T]/)[0] ?? ''

export function groupByDay(all: SubscribedGoods[], sort?: FoundOrdering): DayOfGoods[] {
  const isByDay = sort === 'distribute_at' || sort === 'create_at'
  const days = new Set(all.map((goods) => (isByDay ? arrivalDayOf(goods) : '')))
  return [...days].map((day) => ({ day, goods: isByDay ? all.filter((goods) => arrivalDayOf(goods) === day) : all }))
}

export class GoodsByDay {
  /** The back end chooses the order if this is undefined. */
  sort?: FoundOrdering
  isDown = false
  readonly days: Query<DayOfGoods[]>
  /** The order of the goods that show now, while those in the new order are loading. */
  private order: Pick<GoodsByDay, 'sort' | 'isDown'> = { isDown: false }
  /** The ids of the goods that the user has opened from this list. A late response may still contain them. */
  private readonly opened = new Set<string>()

  constructor(readonly areSeen: boolean) {
    makeState(this)
    this.days = new Query(this.fetchDays)
  }

  /** If that fails, the goods keep their order. */
  async sortBy(key: FoundOrdering) {
    const isDown = key === this.sort && !this.isDown
    this.sort = key
    this.isDown = isDown
    await reloadOrFail(this.days.refresh).catch((error) => showToastMessage(messageOf(error)))
    if (this.sort !== key || this.isDown !== isDown) return
    this.sort = this.order.sort
    this.isDown = this.order.isDown
  }

  open(goods: SubscribedGoods) {
    if (!this.areSeen && goods.id)
      this.markSeen(goods).catch((error) => writeUserLog('a new goods still counts as unseen', error))
    void openGoodsDetailPage({ pid: goods.pid, site_id: goods.site_id })
  }

  async markAllSeen() {
    await withLoading(async () => {
      await newGoodsSubscribeMarkAsRead()
      this.days.set([])
      announce('已全部标为已查看')
    })
  }

  private async markSeen({ id }: SubscribedGoods) {
    await newGoodsSubscribeMarkAsRead([id])
    this.opened.add(id)
    const days = this.days.value?.map(({ day, goods }) => ({ day, goods: goods.filter((one) => one.id !== id) }))
    this.days.value = days?.filter(({ goods }) => goods.length)
  }

  private async fetchDays() {
    const { sort, isDown } = this
    const direction = isDown ? 'desc' : 'asc'
    const is_read = this.areSeen ? 1 : 0
    const goods = await newGoodsSubscribeGetSubscribeDetail({ sort: sort ?? '', direction, is_read })
    this.order = { sort, isDown }
    const unopened = goods.filter(({ id }) => !this.opened.has(id))
    return groupByDay(unopened, sort)
  }
}

export type NewGoodsTab = 'unseen' | 'seen' | 'subscriptions'

export class NewGoods {
  tab: NewGoodsTab = 'unseen'
  readonly unseen = new GoodsByDay(false)
  readonly seen = new GoodsByDay(true)
  readonly subscriptions = new Query(() => newGoodsSubscribeGetSubscribeList({}))
  readonly quota = new Query(async () =>
    subscriptionQuota(await userVipGetUserPrivilege({ privilege_type: privileges.subscriptions })),
  )
  readonly dispose: () => void

  constructor() {
    makeState(this)
    const stopFollowing = appEvents.subscribe('subscribeDetailList', this.loadSubscriptions)
    // Goods don't name their seller here, so the lists are loaded again when the user blocks or unblocks one.
    const stopListening = appEvents.subscribe('block', () => {
      for (const { days } of [this.unseen, this.seen]) void days.refresh()
    })
    this.dispose = () => {
      stopFollowing()
      stopListening()
    }
  }

  chooseTab(tab: NewGoodsTab) {
    this.tab = tab
    void (tab === 'subscriptions' ? this.loadSubscriptions() : this[tab].days.refresh())
  }

  /** The user's level may have changed, and with it the number of subscriptions they may have. */
  loadSubscriptions() {
    void this.quota.refresh()
    return this.subscriptions.refresh()
  }
}
