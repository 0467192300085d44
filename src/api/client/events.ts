import { observable, reaction, runInAction } from 'mobx'
import { foreground } from '~/device/foreground'
import type { GoodsListItem } from '../lists/goodsListItem'

/** The things whose changes several pages follow, in other windows, too. Each event carries the ids of what has changed. */
const changes = [
  'order',
  /** A bid of the user has changed. The event carries the numbers of its auctions. */
  'auction',
  'freeBuyCart',
  /** The cart has changed in another window. A window reads its own cart again by itself. */
  'cart',
  /** The user has added or removed favourites. The event carries the ids of the goods and sellers. */
  'favourite',
  /** The user's addresses, whichever it was. */
  'address',
  /** The user has got coupons. */
  'coupon',
  /** The user has written to the seller of an item, whichever it was. */
  'message',
  /** The user has blocked goods or a seller, or let them back in. */
  'block',
  /** The subscription that was stopped, reopened or deleted, by its id; none for a new one. */
  'subscribeDetailList',
] as const
export type Changes = Record<(typeof changes)[number], string[]>

const isChange = (type: string) => changes.some((change) => change === type)

/** What happens in the app, and what each event tells. */
export interface AppEvents extends Changes {
  /** The user was in another app, or the network was away. Anything may have changed meanwhile. */
  absence: undefined
  configUpdate: undefined
  /**
   * The user is back from a payment app. Only the back end knows whether they have paid: the link that brought them back can only say that it
   * may be so. Why not stands in `claim`, which anybody may have written: it is for the statistics, and never shown.
   */
  paymentReturn: { mayBePaid: boolean; isCancelled?: boolean; claim?: string }
  /** The user doesn't want to see these goods any more: a single one, or all of a seller or site. */
  blocked: Partial<Pick<GoodsListItem, 'site_id' | 'pid' | 'org_seller_id'>>
  /** The user wants to see these goods again. */
  unblocked: AppEvents['blocked']
}
type EventBusType = keyof AppEvents

/** The arguments of `publish` after the event's name: none for an event that carries nothing. */
type Payload<Type extends EventBusType> = AppEvents[Type] extends undefined ? [] : [payload: AppEvents[Type]]
type Listener = (payload: never) => unknown

/** What pages follow even if they are covered when it happens. */
export type EventKind = keyof Changes | 'absence'

interface AppEvent {
  type: EventBusType
  payload: unknown
}

/** Tells pages what changed elsewhere in the app. Listeners run after the one who publishes has gone on. */
class AppEventBus {
  private readonly listeners = new Map<Listener, EventBusType>()
  private readonly counter = observable.box(0)
  /** The `count` after the latest event of each kind, under `undefined`, and after the latest one with each id. */
  private readonly latest = new Map<EventBusType, Map<string | undefined, number>>()
  /** Where a browser shows the app in several windows, they tell each other what has changed. */
  private readonly otherWindows = globalThis.document && globalThis.BroadcastChannel && new BroadcastChannel('changes')

  constructor() {
    this.otherWindows?.addEventListener('message', ({ data }) => this.tell(data))
    reaction(
      () => foreground.returns,
      () => this.publish('absence'),
    )
  }

  publish<Type extends EventBusType>(type: Type, ...[payload]: Payload<Type>) {
    this.tell({ type, payload })
    if (isChange(type)) this.tellOtherWindows(type as keyof Changes, payload as string[])
  }

  tellOtherWindows(type: keyof Changes, payload: string[] = []) {
    this.otherWindows?.postMessage({ type, payload: [...payload] })
  }

  private tell({ type, payload }: AppEvent) {
    const counts = this.latest.get(type) ?? new Map<string | undefined, number>()
    this.latest.set(type, counts)
    for (const id of [undefined, ...(isChange(type) ? (payload as string[]) : [])]) counts.set(id, this.count + 1)
    runInAction(() => this.counter.set(this.count + 1))
    for (const [listener, wanted] of this.listeners)
      if (wanted === type) queueMicrotask(() => this.listeners.has(listener) && listener(payload as never))
  }

  /** Returns a function that ends the subscription. */
  subscribe<Type extends EventBusType>(type: Type, listener: (payload: AppEvents[Type]) => unknown) {
    const listen: Listener = (payload) => listener(payload)
    this.listeners.set(listen, type)
    return () => void this.listeners.delete(listen)
  }

  /** The number of events since the app started. */
  get count() {
    return this.counter.get()
  }

  /** The ids in events of these kinds since `count` had this value, or nothing if there was no such event. */
  private since(count: number, kinds: readonly EventKind[]) {
    if (this.count === count) return undefined
    const news = kinds.flatMap((kind) => [...(this.latest.get(kind) ?? [])].filter(([, at]) => at > count))
    return news.length ? [...new Set(news.flatMap(([id]) => id ?? []))] : undefined
  }

  /** Whether there was an event of these kinds since `count` had this value. */
  hasNews(count: number, kinds: readonly EventKind[]) {
    return this.since(count, kinds) !== undefined
  }

  /** For code that can't listen all the time. Returns a function whose calls each return the ids that have changed since the last one. */
  follow(...kinds: EventKind[]) {
    let known = this.count
    return () => {
      const ids = this.since(known, kinds)
      known = this.count
      return ids
    }
  }
}

export const appEvents = new AppEventBus()
