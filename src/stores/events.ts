import type { GoodsListItem } from '~/api/lists/goodsListItem'

/** What happens in the app, and what each event tells. */
export interface AppEvents {
  configUpdate: undefined
  /** The number of the order that has changed. */
  order: string
  /** The number of the bid that has changed. */
  auction: string
  freeBuyCart: undefined
  /** The id of the subscription that was stopped, reopened or deleted; empty for a new one. */
  subscribeDetailList: string
  /** The user is back from a payment app. What became of the payment only the back end knows. */
  paymentReturn: undefined
  /** What all goods have in common that the user doesn't want to see any more. */
  blocked: Partial<Pick<GoodsListItem, 'site_id' | 'pid' | 'org_seller_id'>>
}
type EventBusType = keyof AppEvents

/** Nothing to hand over where an event tells nothing. */
type Payload<Type extends EventBusType> = AppEvents[Type] extends undefined ? [] : [payload: AppEvents[Type]]
type Listener = (payload: never) => unknown

/** Tells pages what changed elsewhere in the app. Listeners run after the one who publishes has gone on. */
class AppEventBus {
  private readonly listeners = new Map<Listener, EventBusType>()

  publish<Type extends EventBusType>(type: Type, ...[payload]: Payload<Type>) {
    for (const [listener, wanted] of this.listeners)
      if (wanted === type) queueMicrotask(() => this.listeners.has(listener) && listener(payload as never))
  }

  /** Answers how to stop listening. */
  subscribe<Type extends EventBusType>(type: Type, listener: (payload: AppEvents[Type]) => unknown) {
    const listen: Listener = (payload) => listener(payload)
    this.listeners.set(listen, type)
    return () => void this.listeners.delete(listen)
  }
}

export const appEvents = new AppEventBus()
