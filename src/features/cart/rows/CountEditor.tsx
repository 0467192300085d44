import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { CartGoods } from '~/api/checkout/cart'
import { Stepper } from '~/ui/input/Stepper'
import { type Cart, stepOf } from '../Cart'

/** Says how many. A tap lets one change it. */
export const CountEditor = observer(function CountEditor({ entry, cart }: { entry: CartGoods; cart: Cart }) {
  const [isOpen, setIsOpen] = useState(false)
  const count = cart.countOf(entry)
  const step = stepOf(entry)
  if (isOpen)
    return (
      <div className="ml-auto">
        <Stepper value={count} step={step} min={step} onChange={(asked) => cart.setCount(entry, asked)} />
      </div>
    )
  return (
    <button
      className="relative ml-auto h-30 min-w-36 rounded-9 px-9 font-digit text-14 tabular-nums ring-1 ring-line ring-inset before:absolute before:-inset-6 active:opacity-60"
      aria-label={`${count}件，修改数量`}
      onClick={() => setIsOpen(true)}
    >
      x{count}
    </button>
  )
})
