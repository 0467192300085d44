import { compareStructural, makeAutoObservable, observableRef } from 'mobx'
import {
  type CartGoods,
  type CartList,
  cartAttachValueAddService,
  cartBatchOperation,
  cartGetList,
  cartModifyBuyCountById,
  cartUserDelByIds,
} from '~/api/checkout/cart'
import { pageGetIndexRecommedList, type RecommendGoodsItem } from '~/api/content/pages'
import { idle } from '~/device/idle'
import { showServicesSheet } from '~/features/services/openers'
import { ensureLoggedIn } from '~/navigation/signInGuard'
import { NewestAnswer } from '~/stores/NewestAnswer'
import { sendUserActionEvent } from '~/stores/statistics'
import { cartCount } from '~/stores/user/counts'
import { togetherPurchase } from '~/stores/user/togetherPurchase'
import { userStore } from '~/stores/user/user'
import { messageOf, showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { Changes, type Wish } from './Changes'

/** How long the taps on a count may pause before it is sent. */
const pause = 500

export const stepOf = ({ goods }: CartGoods) => goods.others.per_add_count

/**
 * What the user means to buy. The back end keeps it, and says what the ticked goods cost. Ticks and counts show at once and are sent one
 * after the other; then the cart is read anew.
 */
export class Cart {
  /** Nothing before the first answer, and for whoever is not signed in. */
  list?: CartList
  /** Why there is nothing. */
  failure = ''
  recommended: RecommendGoodsItem[] = []
  private readonly answer = new NewestAnswer()
  private readonly ticks = new Changes<boolean>()
  private readonly counts = new Changes<number>()
  /** Counts that are still being tapped. */
  private readonly unsent = new Map<string, { timer: ReturnType<typeof setTimeout>; send: () => void }>()
  private lastSent: Promise<unknown> = Promise.resolve()
  private sending = 0
  private refusals = 0
  private readonly owner = userStore.currentUserId

  constructor() {
    makeAutoObservable<this, 'answer' | 'ticks' | 'counts' | 'unsent' | 'lastSent' | 'owner'>(
      this,
      {
        list: observableRef,
        recommended: observableRef,
        answer: false,
        ticks: false,
        counts: false,
        unsent: false,
        lastSent: false,
        owner: false,
      },
      { autoBind: true },
    )
  }

  /** All that can be bought. */
  get goods() {
    return goodsOf(this.list)
  }

  async refresh() {
    const recommend = async () => {
      this.recommended = await pageGetIndexRecommedList({ page: 1, count: 20 })
    }
    await Promise.all([this.load(), recommend().catch(() => {})])
  }

  async load() {
    if (!userStore.isLoggedIn) return
    this.failure = ''
    await this.answer.ask(
      () => cartGetList({ purchase_together: togetherPurchase.isOn ? '1' : '0' }),
      (list) => {
        // What is on its way will change it.
        if (this.sending) return
        if (piecesOf(list) !== piecesOf(this.list)) cartCount.refresh().catch(() => {})
        this.list = withKnown(list, this.list)
        this.ticks.forget()
        this.counts.forget()
      },
      (error) => {
        if (this.list) showToastMessage(messageOf(error))
        else this.failure = messageOf(error)
      },
    )
  }

  isTicked({ id, selected }: CartGoods) {
    return this.ticks.of(id, selected === 1)
  }

  countOf({ id, buy_count }: CartGoods) {
    return this.counts.of(id, buy_count || 1)
  }

  /** Whether the amounts of the list belong to what is ticked and counted now. */
  get isSummedUp() {
    return this.ticks.isEmpty && this.counts.isEmpty
  }

  async tick(goods: CartGoods[], isTicked: boolean) {
    const ids = goods.flatMap(({ id }) => id || [])
    if (!ids.length) return
    await this.send(this.ticks, this.ticks.want(ids, isTicked), async () => {
      // On a slow line one request takes along what was ticked since.
      const owed = this.ticks.owed(isTicked)
      if (!owed.length) return
      await cartBatchOperation(owed, isTicked)
      this.ticks.take(owed, isTicked)
    })
  }

  /** Sends the count once the user has stopped tapping. */
  setCount(goods: CartGoods, count: number) {
    const { id } = goods
    if (!id || count < stepOf(goods)) return
    const wish = this.counts.want([id], count)
    const send = () => {
      this.unsent.delete(id)
      void this.sendCount(goods, wish)
    }
    clearTimeout(this.unsent.get(id)?.timer)
    this.unsent.set(id, { timer: setTimeout(send, pause), send })
  }

  private async sendCount(goods: CartGoods, wish: Wish<number>) {
    const { id } = goods
    await this.send(this.counts, wish, async () => {
      // Since the tap the cart may have been read anew.
      const { buy_count } = this.goods.find((listed) => listed.id === id) ?? goods
      const change = wish.value - this.counts.takenOf(id, buy_count)
      const type = change > 0 ? 'incr' : 'decr'
      if (!change) return
      void sendUserActionEvent({ ns: 'cart', mt: 'count', tai: type })
      await cartModifyBuyCountById({ id, type, buy_count: Math.floor(Math.abs(change) / stepOf(goods)) })
      this.counts.take([id], wish.value)
    })
  }

  /** A change that fails is taken back, with the reason. */
  private async send<Value>(changes: Changes<Value>, wish: Wish<Value>, write: () => Promise<void>) {
    // Answers to earlier questions don't know of it.
    this.answer.drop()
    this.sending++
    // What the finger did shows first.
    const written = this.lastSent.then(idle).then(async () => {
      // Somebody else has a cart of his own by now.
      if (userStore.currentUserId === this.owner) await write()
    })
    this.lastSent = written.catch(() => {})
    try {
      await written
    } catch (error) {
      this.refusals++
      showToastMessage(messageOf(error))
    }
    changes.settle(wish)
    this.sending--
    if (!this.sending) await this.load()
  }

  /** Waits until the back end has answered all changes, those too that are still being tapped. */
  private async sendAll() {
    for (const { timer, send } of this.unsent.values()) {
      clearTimeout(timer)
      send()
    }
    await this.lastSent
  }

  /** Waits until the sums belong to what shows. Answers whether they do, and nothing was refused meanwhile. */
  async catchUp() {
    const { refusals } = this
    await this.sendAll()
    if (!this.isSummedUp) await this.load()
    return this.isSummedUp && refusals === this.refusals
  }

  /** Answers whether they are gone. */
  remove(ids: string[]) {
    return withLoading(async () => {
      // A count that came after would be refused.
      await this.sendAll()
      try {
        await cartUserDelByIds(ids)
      } finally {
        // They may be gone although no answer came.
        await this.load()
      }
      return true
    })
  }

  async openServices(entry: CartGoods) {
    const { id, goods, pay_src } = entry
    const chosen = await showServicesSheet({
      goods,
      chosen: entry,
      scene: { paySource: pay_src },
      onTogetherPurchaseLeft: this.load,
      save: async (services) => {
        const isSaved = await withLoading(() => cartAttachValueAddService(id, services).then(() => true))
        // After a new sign-in the choice is still there.
        if (!isSaved) ensureLoggedIn()
        return isSaved ?? false
      },
    })
    if (chosen) await this.load()
  }

  hideRecommended(isHidden: (goods: RecommendGoodsItem) => boolean) {
    this.recommended = this.recommended.filter((goods) => !isHidden(goods))
  }
}

const piecesOf = (cart?: CartList) =>
  [...goodsOf(cart), ...(cart?.invalid_list ?? [])].reduce((sum, { buy_count }) => sum + buy_count, 0)

const goodsOf = (cart?: CartList) => cart?.list.flatMap((shop) => shop.list) ?? []

/** Keeps the records of goods that have not changed, so that their rows need not be drawn anew. */
function withKnown(list: CartList, known?: CartList): CartList {
  const old = new Map(goodsOf(known).map((goods) => [goods.id, goods]))
  const same = (goods: CartGoods) => {
    const before = old.get(goods.id)
    return before && compareStructural(before, goods) ? before : goods
  }
  return { ...list, list: list.list.map((shop) => ({ ...shop, list: shop.list.map(same) })) }
}
