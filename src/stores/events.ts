/**
 * `paymentReturn` says that the user is back from a payment app. What became of the payment only the back end knows.
 * `blocked` names what all goods have in common that the user doesn't want to see any more: their site, and their `pid` or
 * `org_seller_id`.
 */
export type EventBusType =
  'configUpdate' | 'order' | 'auction' | 'freeBuyCart' | 'subscribeDetailList' | 'paymentReturn' | 'blocked'
export interface AppEvent {
  type: EventBusType
  payload?: unknown
}

/** Tells pages what changed elsewhere in the app. Listeners run after the one who publishes has gone on. */
class AppEventBus {
  private readonly listeners = new Set<(event: AppEvent) => void>()

  publish(type: EventBusType, payload?: unknown) {
    for (const listener of this.listeners) queueMicrotask(() => this.listeners.has(listener) && listener({ type, payload }))
  }

  /** Answers how to stop listening. */
  subscribe(type: EventBusType, listener: (payload: unknown) => void) {
    const listen = (event: AppEvent) => event.type === type && listener(event.payload)
    this.listeners.add(listen)
    return () => void this.listeners.delete(listen)
  }
}

export const appEvents = new AppEventBus()
