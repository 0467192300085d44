import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import type { RecommendGoodsItem } from '~/api/goods/recommended'
import { RecommendedCard } from '~/features/recommended/RecommendedCard'
import { watchBlocks } from '~/ui/goods/menu/blocked'
import { ItemGrid } from '~/ui/list/rows/ItemGrid'
import { useAutoRefresh } from '~/ui/state/hooks/useAutoRefresh'
import type { Cart } from '../Cart'

export const CartRecommendations = observer(function CartRecommendations({ cart }: { cart: Cart }) {
  useEffect(() => watchBlocks(cart.hideRecommended), [cart])
  useAutoRefresh(cart.recommendation, cart.recommend)
  if (!cart.recommended.length) return null
  return (
    <section className="pb-5">
      <h2 className="px-15 py-15 font-semibold text-16">大家都在买</h2>
      <ItemGrid items={cart.recommended} renderItem={renderItem} columns={2} gap={10} inset={15} />
    </section>
  )
})

const renderItem = (goods: RecommendGoodsItem) => (
  <RecommendedCard key={goods.pid} goods={goods} scene={{ kind: 'cartRecommend' }} showsSite />
)
