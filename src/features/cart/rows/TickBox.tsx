import { computed } from 'mobx'
import { observer } from 'mobx-react-lite'
import type { CartGoods } from '~/api/checkout/cart'
import { CheckBox } from '~/ui/input/CheckBox'
import type { ShownCart } from '../ShownCart'

interface TickBoxProps {
  /** One goods, a shop's, or all. */
  goods: CartGoods[]
  shown: ShownCart
  name: string
}

/** Ticks goods to be ordered. It is drawn anew only when it looks different then, however many others are ticked. */
export const TickBox = observer(function TickBox({ goods, shown, name }: TickBoxProps) {
  const ticked = computed(() => shown.tickedOf(goods)).get()
  return (
    <CheckBox
      checked={ticked === 'all'}
      mixed={ticked === 'some'}
      onChange={(isTicked) => shown.cart.tick(goods, isTicked)}
      name={name}
    />
  )
})
