import { compareStructural, computed, makeObservable, observable, observableRef } from 'mobx'
import { idle } from '~/device/idle'
import { LatestRequest } from '~/stores/LatestRequest'
import { userStore } from '~/stores/user/user'
import { type ConfirmOptions, showConfirmDialog } from '~/ui/feedback/confirm'
import { announce, messageOf, showToastMessage, withLoading } from '~/ui/feedback/feedback'
import type { Ticking } from '../ticks/Ticks'
import { type OptimisticChange, OptimisticChanges } from './OptimisticChanges'

/** How long after the last tap on a count it is sent, in milliseconds. */
const pause = 500

interface BasketItem {
  id: string
  selected: boolean
  buy_count: number
}

interface Shops<Item> {
  list: { list: Item[] }[]
}

/** The requests by which the back end reads and changes the basket. */
interface BasketOperations<List, Item> {
  read: () => Promise<List>
  tick: (ids: string[], isTicked: boolean) => Promise<unknown>
  /** Adds so many pieces of an item. A number below 0 removes some. */
  changeCount: (item: Item, change: number) => Promise<unknown>
  remove: (ids: string[]) => Promise<unknown>
}

/**
 * Goods that the user wants to buy, grouped by shop, such as the cart. The back end keeps them, and works out what the ticked ones cost.
 * Ticks and counts show at once, and are sent one after the other; then the list is read again.
 */
export class BaseCart<List extends Shops<Item>, Item extends BasketItem> implements Ticking<Item> {
  /** The goods by shop. There are none before the first answer, or for a user who isn't signed in. */
  list?: List
  /** Why the list could not be loaded. */
  failure = ''
  /** Something else than ticks and counts has changed since the list was read, such as services. */
  private isOutdated = false
  readonly answer = new LatestRequest('purchases')
  private readonly ticks = new OptimisticChanges<boolean>()
  private readonly counts = new OptimisticChanges<number>()
  /** Counts that the user may still be tapping, and that have not been sent. */
  private readonly unsent = new Map<string, { timer: ReturnType<typeof setTimeout>; send: () => void }>()
  private lastSent: Promise<unknown> = Promise.resolve()
  private sending = 0
  private refusals = 0
  private readonly owner = userStore.currentUserId

  constructor(private readonly operations: BasketOperations<List, Item>) {
    makeObservable<this, 'isOutdated'>(this, {
      list: observableRef,
      failure: observable,
      isOutdated: observable,
      goods: computed,
      isSummedUp: computed,
    })
  }

  /** All goods of the list that can be bought. */
  get goods(): Item[] {
    return goodsOf(this.list)
  }

  readonly load = async () => {
    if (!userStore.isLoggedIn) return
    this.failure = ''
    await this.answer.send(
      this.operations.read,
      (list) => {
        // Ignores an answer while changes are being sent: the list is read again after them.
        if (this.sending) return
        this.list = withKnown(list, this.list)
        this.isOutdated = false
        this.ticks.forget()
        this.counts.forget()
      },
      (error) => {
        if (!this.list) {
          this.failure = messageOf(error)
          return
        }
        // The user waits for the new sum of what they have changed, so they hear of the failure.
        if (!this.isSummedUp) showToastMessage(messageOf(error))
        this.answer.miss(error)
      },
    )
  }

  /** Reads the list again after the user has changed more of it than ticks and counts. */
  readonly loadChanged = () => {
    this.isOutdated = true
    return this.load()
  }

  readonly isTicked = ({ id, selected }: Item) => this.ticks.of(id, selected)
  /** How many pieces the user wants of an item: at least one, since the back end may leave the count out. */
  readonly countOf = ({ id, buy_count }: Item) => this.counts.of(id, buy_count) || 1

  /** Whether the sums in the list are those of what the user has chosen by now. */
  get isSummedUp() {
    return !this.isOutdated && this.ticks.isEmpty && this.counts.isEmpty
  }

  readonly tick = async (items: Item[], isTicked: boolean) => {
    const ids = items.flatMap(({ id }) => id || [])
    if (!ids.length) return
    await this.send(this.ticks, this.ticks.want(ids, isTicked), async () => {
      // Sends all ticks in one request that the user has made since the last one.
      const owed = this.ticks.owed(isTicked)
      if (!owed.length) return
      await this.operations.tick(owed, isTicked)
      this.ticks.take(owed, isTicked)
    })
  }

  /** Sends the count once the user has stopped tapping. */
  readonly setCount = (item: Item, count: number) => {
    const { id } = item
    if (!id || count < 1) return
    const change = this.counts.want([id], count)
    const send = () => {
      this.unsent.delete(id)
      void this.sendCount(item, change)
    }
    clearTimeout(this.unsent.get(id)?.timer)
    this.unsent.set(id, { timer: setTimeout(send, pause), send })
  }

  private async sendCount(item: Item, change: OptimisticChange<number>) {
    const { id } = item
    await this.send(this.counts, change, async () => {
      // The list may have been read again since the tap.
      const { buy_count } = this.goods.find((listed) => listed.id === id) ?? item
      const difference = change.value - this.counts.takenOf(id, buy_count)
      if (!difference) return
      await this.operations.changeCount(item, difference)
      this.counts.take([id], change.value)
    })
  }

  /** Sends a change. If that fails, the change is taken back, and the user hears why. */
  private async send<Value>(changes: OptimisticChanges<Value>, change: OptimisticChange<Value>, write: () => Promise<void>) {
    // Drops answers that are on their way, since they don't know of this change.
    this.answer.drop()
    this.sending++
    // Sends once the browser is idle, so that the tap shows at once.
    const written = this.lastSent.then(idle).then(async () => {
      // Sends nothing if another user has signed in meanwhile.
      if (userStore.currentUserId === this.owner) await write()
    })
    this.lastSent = written.catch(() => {})
    try {
      await written
    } catch (error) {
      this.refusals++
      showToastMessage(messageOf(error))
    }
    changes.settle(change)
    this.sending--
    if (!this.sending) await this.load()
  }

  /** Waits until the back end has answered all changes, and sends the counts that the user is still tapping. */
  private async sendAll() {
    for (const { timer, send } of this.unsent.values()) {
      clearTimeout(timer)
      send()
    }
    await this.lastSent
  }

  /**
   * Waits until the sums belong to what the user has chosen. Returns whether they do, and whether the back end took every change meanwhile.
   */
  readonly catchUp = async () => {
    const { refusals } = this
    await this.sendAll()
    if (!this.isSummedUp) await this.load()
    return this.isSummedUp && refusals === this.refusals
  }

  /** Removes goods from the list, and returns whether that worked. */
  readonly remove = (ids: string[]) =>
    withLoading(async () => {
      // Sends counts first: the back end would refuse them for goods that are gone.
      await this.sendAll()
      try {
        await this.operations.remove(ids)
      } finally {
        // Reads the list again also after a failure, since the deletion may have arrived without its answer.
        await this.loadChanged()
      }
      return true
    })

  /** Asks the user first, and then removes the items. */
  async removeOnceSure(items: Item[], question: Pick<ConfirmOptions, 'content' | 'confirmText'>) {
    const ids = items.flatMap(({ id }) => id || [])
    const isSure = ids.length > 0 && (await showConfirmDialog({ title: '提示', isFinal: true, ...question }))
    const isGone = isSure && (await this.remove(ids))
    if (isGone) announce('已删除')
    return isGone
  }
}

const goodsOf = <Item>(list?: Shops<Item>) => list?.list.flatMap((shop) => shop.list) ?? []

/** Keeps the old records of goods that have not changed, so that their rows aren't drawn again. */
function withKnown<List extends Shops<Item>, Item extends BasketItem>(list: List, known?: List): List {
  const old = new Map(goodsOf(known).map((item) => [item.id, item]))
  const same = (item: Item) => {
    const before = old.get(item.id)
    return before && compareStructural(before, item) ? before : item
  }
  return { ...list, list: list.list.map((shop) => ({ ...shop, list: shop.list.map(same) })) }
}
