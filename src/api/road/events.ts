import type { GoodsListItem } from '../lists/goodsListItem'

/** What changes by operations, and is shown on several pages, in other windows, too. Each is told with the numbers of all that have changed. */
const changes = [
  'order',
  /** Bids. */
  'auction',
  'freeBuyCart',
  /** What the user keeps as a favourite now, or no longer, changed on its own page: ids of goods and sellers. */
  'favourite',
  /** The user's addresses, whichever it was. */
  'address',
  /** The user has got coupons. */
  'coupon',
  /** The user has written to the seller of a goods, whichever it was. */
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
  configUpdate: undefined
  /**
   * The user is back from a payment app. Only the back end knows whether he has paid: what brought him back can only say that it may be
   * so, or in a `message` why not.
   */
  paymentReturn: { mayBePaid: boolean; isCancelled?: boolean; message?: string }
  /** What all goods have in common that the user doesn't want to see any more. */
  blocked: Partial<Pick<GoodsListItem, 'site_id' | 'pid' | 'org_seller_id'>>
  /** The user has taken that back. */
  unblocked: AppEvents['blocked']
}
type EventBusType = keyof AppEvents

/** Nothing to hand over where an event tells nothing. */
type Payload<Type extends EventBusType> = AppEvents[Type] extends undefined ? [] : [payload: AppEvents[Type]]
type Listener = (payload: never) => unknown

interface AppEvent {
  type: EventBusType
  payload: unknown
}

/** Tells pages what changed elsewhere in the app. Listeners run after the one who publishes has gone on. */
class AppEventBus {
  private readonly listeners = new Map<Listener, EventBusType>()
  private readonly told: AppEvent[] = []
  /** Where a browser shows the app in several windows, they tell each other what has changed. */
  private readonly otherWindows = globalThis.document && globalThis.BroadcastChannel && new BroadcastChannel('changes')

  constructor() {
    this.otherWindows?.addEventListener('message', ({ data }) => this.tell(data))
  }

  publish<Type extends EventBusType>(type: Type, ...[payload]: Payload<Type>) {
    this.tell({ type, payload })
    if (isChange(type)) this.otherWindows?.postMessage({ type, payload: [...(payload as string[])] })
  }

  private tell(event: AppEvent) {
    const { type, payload } = event
    this.told.push(event)
    for (const [listener, wanted] of this.listeners)
      if (wanted === type) queueMicrotask(() => this.listeners.has(listener) && listener(payload as never))
  }

  /** Answers how to stop listening. */
  subscribe<Type extends EventBusType>(type: Type, listener: (payload: AppEvents[Type]) => unknown) {
    const listen: Listener = (payload) => listener(payload)
    this.listeners.set(listen, type)
    return () => void this.listeners.delete(listen)
  }

  /** For who can't listen all the time: answers, whenever it is called, what has changed since the last call. */
  follow<Type extends keyof Changes>(type: Type) {
    let known = this.told.length
    return () => {
      const news = this.told.slice(known).filter((event) => event.type === type)
      known = this.told.length
      return news.length ? [...new Set(news.flatMap(({ payload }) => payload as string[]))] : undefined
    }
  }
}

export const appEvents = new AppEventBus()
