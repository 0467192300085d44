import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import type { RecommendGoodsItem } from '~/api/content/pages'
import { RecommendedCard } from '~/features/recommended/RecommendedCard'
import { onBlocked } from '~/ui/goods/blocked'
import { Rows } from '~/ui/list/rows/Rows'
import type { Cart } from '../Cart'

/** What others buy. */
export const RecommendedGoods = observer(function RecommendedGoods({ cart }: { cart: Cart }) {
  useEffect(() => onBlocked(cart.hideRecommended), [cart])
  if (!cart.recommended.length) return null
  return (
    <section className="pb-5">
      <h2 className="px-15 py-15 font-semibold text-16">大家都在买</h2>
      <Rows items={cart.recommended} draw={draw} columns={2} gap={10} inset={15} />
    </section>
  )
})

const draw = (goods: RecommendGoodsItem) => <RecommendedCard key={goods.pid} goods={goods} scene={{ kind: 'cartRecommend' }} />
