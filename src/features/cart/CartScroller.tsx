import { observer } from 'mobx-react-lite'
import { type ReactNode, useEffect, useState } from 'react'
import { foreground } from '~/device/foreground'
import { sendUserActionEvent } from '~/stores/statistics'
import { Scroller } from '~/ui/list/Scroller'
import { useReconnected } from '~/ui/state/moments/useReconnected'
import type { Cart } from './Cart'
import { FreshPrices } from './FreshPrices'

/** Holds what shows of a cart, and keeps it fresh. Pulled down, it asks for new prices. */
export const CartScroller = observer(function CartScroller({ cart, children }: { cart: Cart; children: ReactNode }) {
  const [prices] = useState(() => new FreshPrices())
  useEffect(() => {
    const visit = () => {
      void sendUserActionEvent({ ns: 'cart', mt: 'pv' })
      void cart.refresh()
    }
    visit()
    return foreground.onReturn(visit)
  }, [cart])
  useReconnected(cart.refresh)
  const refresh = async () => {
    await cart.refresh()
    if (cart.goods.length || cart.list?.invalid_list.length) await prices.fetch()
  }
  return (
    <Scroller onRefresh={refresh} refreshTexts={prices.texts}>
      {children}
    </Scroller>
  )
})
