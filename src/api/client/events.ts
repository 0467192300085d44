import { observable, reaction, runInAction } from 'mobx'
import { foreground } from '~/device/foreground'
import type { GoodsListItem } from '../lists/goodsListItem'

/** Changes that are also published to other windows. Each event carries the ids of what has changed. */
const changes = [
  'order',
  /** The user's bids. The ids are those of the auctions. */
  'auction',
  'freeBuyCart',
  /** Comes only from other windows, since a window reloads its own cart. */
  'cart',
  /** Favourites that were added or removed: the ids of items and sellers. */
  'favourite',
  'address',
  'coupon',
  /** A message to the seller of any item. */
  'message',
  'block',
  /** The id of a subscription that was stopped, reopened or deleted. None for a new one. */
  'subscribeDetailList',
] as const
export type Changes = Record<(typeof changes)[number], string[]>

const isChange = (type: string) => changes.some((change) => change === type)

export interface AppEvents extends Changes {
  /** The user is back from another app, or online again. Any data may have changed. */
  absence: undefined
  configUpdate: undefined
  /**
   * The user is back from a payment app. Anyone may have written the link that says whether they have paid, so ask the back end.
   * `claim` is the link's reason for a failure: it is for statistics, and never shown.
   */
  paymentReturn: { mayBePaid: boolean; isCancelled?: boolean; claim?: string }
  /** The user has hidden one item, or all items of a seller or site. */
  blocked: Partial<Pick<GoodsListItem, 'site_id' | 'pid' | 'org_seller_id'>>
  unblocked: AppEvents['blocked']
}
type EventBusType = keyof AppEvents

/** The arguments of `publish` after the event's name. None if the event carries nothing. */
type Payload<Type extends EventBusType> = AppEvents[Type] extends undefined ? [] : [payload: AppEvents[Type]]
type Listener = (payload: never) => unknown

/** Events that a page also reacts to if they happen while it is covered. */
export type EventKind = keyof Changes | 'absence'

interface AppEvent {
  type: EventBusType
  payload: unknown
}

/** Listeners run after `publish` has returned. */
class AppEventBus {
  private readonly listeners = new Map<Listener, EventBusType>()
  private readonly counter = observable.box(0)
  /** For each type and id, the `count` at the latest event. `undefined` stands for any id, or none. */
  private readonly latestCounts = new Map<EventBusType, Map<string | undefined, number>>()
  private readonly otherWindows = globalThis.document && globalThis.BroadcastChannel && new BroadcastChannel('changes')

  constructor() {
    this.otherWindows?.addEventListener('message', ({ data }) => this.deliver(data))
    reaction(
      () => foreground.returns,
      () => this.publish('absence'),
    )
  }

  publish<Type extends EventBusType>(type: Type, ...[payload]: Payload<Type>) {
    this.deliver({ type, payload })
    if (isChange(type)) this.publishToOtherWindows(type as keyof Changes, payload as string[])
  }

  publishToOtherWindows(type: keyof Changes, payload: string[] = []) {
    this.otherWindows?.postMessage({ type, payload: [...payload] })
  }

  private deliver({ type, payload }: AppEvent) {
    const counts = this.latestCounts.get(type) ?? new Map<string | undefined, number>()
    this.latestCounts.set(type, counts)
    for (const id of [undefined, ...(isChange(type) ? (payload as string[]) : [])]) counts.set(id, this.count + 1)
    runInAction(() => this.counter.set(this.count + 1))
    for (const [listener, listenedType] of this.listeners)
      if (listenedType === type) queueMicrotask(() => this.listeners.has(listener) && listener(payload as never))
  }

  subscribe<Type extends EventBusType>(type: Type, listener: (payload: AppEvents[Type]) => unknown) {
    const listen: Listener = (payload) => listener(payload)
    this.listeners.set(listen, type)
    return () => void this.listeners.delete(listen)
  }

  get count() {
    return this.counter.get()
  }

  /** The ids in events of these kinds since `count` had this value. Undefined if there was no such event. */
  private idsSince(count: number, kinds: readonly EventKind[]) {
    if (this.count === count) return undefined
    const events = kinds.flatMap((kind) => [...(this.latestCounts.get(kind) ?? [])].filter(([, at]) => at > count))
    return events.length ? [...new Set(events.flatMap(([id]) => id ?? []))] : undefined
  }

  hasEvent(count: number, kinds: readonly EventKind[]) {
    return this.idsSince(count, kinds) !== undefined
  }

  /** For code that can't listen all the time. Returns a function that returns the ids changed since its last call. */
  trackChanges(...kinds: EventKind[]) {
    let lastCount = this.count
    return () => {
      const ids = this.idsSince(lastCount, kinds)
      lastCount = this.count
      return ids
    }
  }
}

export const appEvents = new AppEventBus()
