import { observer } from 'mobx-react-lite'
import { type ReactNode, useEffect, useState } from 'react'
import { foreground } from '~/device/foreground'
import { sendUserActionEvent } from '~/stores/statistics'
import { Scroller } from '~/ui/list/Scroller'
import { useAppEvents } from '~/ui/state/hooks/useAppEvents'
import { useAutoRefresh } from '~/ui/state/hooks/useAutoRefresh'
import type { Cart } from './Cart'
import { FreshPrices } from './FreshPrices'

interface CartScrollerProps {
  cart: Cart
  /** Reloads the visible part of the cart. */
  read: () => Promise<void>
  children: ReactNode
}

/** Pulling the cart down also updates the prices from the items' sites. */
export const CartScroller = observer(function CartScroller({ cart, read, children }: CartScrollerProps) {
  const [prices] = useState(() => new FreshPrices())
  useEffect(
    () =>
      foreground.onVisit(() => {
        void sendUserActionEvent({ ns: 'cart', mt: 'pv' })
        void read()
      }),
    [read],
  )
  useAutoRefresh(cart.request, cart.load)
  useAppEvents(cart.load, 'cart')
  const hasGoods = () => Boolean(cart.goods.length || cart.list?.invalid_list.length)
  const refresh = async () => {
    await read()
    if (hasGoods()) await prices.refresh()
  }
  return (
    <Scroller onRefresh={refresh} refreshTexts={hasGoods() ? prices.texts : undefined}>
      {children}
    </Scroller>
  )
})
