import { compareStructural, computed, makeObservable, observable, observableRef } from 'mobx'
import { idle } from '~/device/idle'
import { LatestRequest } from '~/stores/LatestRequest'
import { userStore } from '~/stores/user/user'
import { type ConfirmOptions, showConfirmDialog } from '~/ui/feedback/confirm'
import { announce, messageOf, showToastMessage, withLoading } from '~/ui/feedback/feedback'
import type { TickState } from '../ticks/Ticks'
import { type OptimisticChange, OptimisticChanges } from './OptimisticChanges'

const sendingDelay = 500

interface CartItem {
  id: string
  selected: boolean
  buy_count: number
}

interface Shops<Item> {
  list: { list: Item[] }[]
}

interface CartOperations<List, Item> {
  read: () => Promise<List>
  tick: (ids: string[], isTicked: boolean) => Promise<unknown>
  /** A negative number removes some. */
  changeCount: (item: Item, change: number) => Promise<unknown>
  remove: (ids: string[]) => Promise<unknown>
}

/**
 * Ticks and quantities change on the screen at once, and are sent one after another. Then the list is reloaded, with the sums
 * that the back end calculates.
 */
export class BaseCart<List extends Shops<Item>, Item extends CartItem> implements TickState<Item> {
  /** Undefined before the first response, and for a user who isn't signed in. */
  list?: List
  failure = ''
  /** More than ticks and quantities has changed since the list was loaded, such as services. */
  private isOutdated = false
  readonly request = new LatestRequest('purchases')
  private readonly ticks = new OptimisticChanges<boolean>()
  private readonly counts = new OptimisticChanges<number>()
  /** Quantities that the user may still be changing, and that aren't sent yet. */
  private readonly unsent = new Map<string, { timer: ReturnType<typeof setTimeout>; send: () => void }>()
  private lastSent: Promise<unknown> = Promise.resolve()
  private sending = 0
  private refusals = 0
  private readonly owner = userStore.currentUserId

  constructor(private readonly operations: CartOperations<List, Item>) {
    // `makeState` fails for a class that others extend.
    makeObservable<this, 'isOutdated'>(this, {
      list: observableRef,
      failure: observable,
      isOutdated: observable,
      goods: computed,
      isSummedUp: computed,
    })
  }

  /** All items that can be bought. */
  get goods(): Item[] {
    return goodsOf(this.list)
  }

  readonly load = async () => {
    if (!userStore.isLoggedIn) return
    this.failure = ''
    await this.request.send(
      this.operations.read,
      (list) => {
        // Ignores a response while changes are being sent, since the list is reloaded after them.
        if (this.sending) return
        this.list = keepUnchanged(list, this.list)
        this.isOutdated = false
        this.ticks.clearAccepted()
        this.counts.clearAccepted()
      },
      (error) => {
        if (!this.list) {
          this.failure = messageOf(error)
          return
        }
        // The user is waiting for the new sum after their changes, so they must see the failure.
        if (!this.isSummedUp) showToastMessage(messageOf(error))
        this.request.handleReloadError(error)
      },
    )
  }

  /** Reloads the list after changes to more than ticks and quantities. */
  readonly loadChanged = () => {
    this.isOutdated = true
    return this.load()
  }

  readonly isTicked = ({ id, selected }: Item) => this.ticks.currentValue(id, selected)
  /** At least 1, since the back end may leave it out. */
  readonly countOf = ({ id, buy_count }: Item) => this.counts.currentValue(id, buy_count) || 1

  /** Whether the sums in the list include all of the user's changes. */
  get isSummedUp() {
    return !this.isOutdated && this.ticks.isEmpty && this.counts.isEmpty
  }

  readonly tick = async (items: Item[], isTicked: boolean) => {
    const ids = items.flatMap(({ id }) => id || [])
    if (!ids.length) return
    await this.send(this.ticks, this.ticks.add(ids, isTicked), async () => {
      // Combines all ticks since the last request.
      const unsaved = this.ticks.pendingIds(isTicked)
      if (!unsaved.length) return
      await this.operations.tick(unsaved, isTicked)
      this.ticks.accept(unsaved, isTicked)
    })
  }

  readonly setCount = (item: Item, count: number) => {
    const { id } = item
    if (!id || count < 1) return
    const change = this.counts.add([id], count)
    const { buy_count: start } = item
    console.debug(`count changed: ${count}, increase: ${count > start}, start=${start} step: ${Math.abs(count - start)}`)
    const send = () => {
      this.unsent.delete(id)
      console.debug(`editor onValueChanged: ${count}`)
      void this.sendCount(item, change)
    }
    clearTimeout(this.unsent.get(id)?.timer)
    this.unsent.set(id, { timer: setTimeout(send, sendingDelay), send })
  }

  private async sendCount(item: Item, change: OptimisticChange<number>) {
    const { id } = item
    await this.send(this.counts, change, async () => {
      // The list may have been reloaded since the tap.
      const { buy_count } = this.goods.find((entry) => entry.id === id) ?? item
      const difference = change.value - this.counts.acceptedValue(id, buy_count)
      if (!difference) return
      await this.operations.changeCount(item, difference)
      console.debug(`request done\neditor end onValueChanged: ${change.value}`)
      this.counts.accept([id], change.value)
    })
  }

  private async send<Value>(changes: OptimisticChanges<Value>, change: OptimisticChange<Value>, write: () => Promise<void>) {
    // Ignores responses to earlier requests, since they don't include this change.
    this.request.cancel()
    this.sending++
    // Sends it when the browser is idle, so that the tap shows at once.
    const result = this.lastSent.then(idle).then(async () => {
      // Another user may have signed in meanwhile.
      if (userStore.currentUserId === this.owner) await write()
    })
    this.lastSent = result.catch(() => {})
    try {
      await result
    } catch (error) {
      this.refusals++
      showToastMessage(messageOf(error))
    }
    changes.remove(change)
    this.sending--
    if (!this.sending) await this.load()
  }

  /** Sends quantities that the user is still changing, and waits until all changes have been answered. */
  private async sendAll() {
    for (const { timer, send } of this.unsent.values()) {
      clearTimeout(timer)
      send()
    }
    await this.lastSent
  }

  /** Waits until the sums include all changes. Returns whether they do, and no change was refused meanwhile. */
  readonly catchUp = async () => {
    const { refusals } = this
    await this.sendAll()
    if (!this.isSummedUp) await this.load()
    return this.isSummedUp && refusals === this.refusals
  }

  readonly remove = (ids: string[]) =>
    withLoading(async () => {
      // Sends quantities first, since the back end would refuse them after the removal.
      await this.sendAll()
      try {
        await this.operations.remove(ids)
      } finally {
        // Reloads the list even after a failure, since the items may be gone without a response.
        await this.loadChanged()
      }
      return true
    })

  async confirmAndRemove(items: Item[], question: Pick<ConfirmOptions, 'content' | 'confirmText'>) {
    const ids = items.flatMap(({ id }) => id || [])
    const isSure = ids.length > 0 && (await showConfirmDialog({ title: '提示', isFinal: true, ...question }))
    const isGone = isSure && (await this.remove(ids))
    if (isGone) announce('已删除')
    return isGone
  }
}

const goodsOf = <Item>(list?: Shops<Item>) => list?.list.flatMap((shop) => shop.list) ?? []

/** Keeps the old records of unchanged items, so that their rows aren't rendered again. */
function keepUnchanged<List extends Shops<Item>, Item extends CartItem>(list: List, oldList?: List): List {
  const oldItems = new Map(goodsOf(oldList).map((item) => [item.id, item]))
  const same = (item: Item) => {
    const oldItem = oldItems.get(item.id)
    return oldItem && compareStructural(oldItem, item) ? oldItem : item
  }
  return { ...list, list: list.list.map((shop) => ({ ...shop, list: shop.list.map(same) })) }
}
