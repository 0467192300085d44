import { ShoppingBag } from 'lucide-react'
import { useMemo, useState } from 'react'
import { buyModels } from '~/api/lists/codes'
import type { FavouriteGoods } from '~/api/lists/collect'
import { addToCart } from '~/features/cart/addToCart'
import { oneAtATime } from '~/navigation/oneAtATime'
import { showToastMessage } from '~/ui/feedback/feedback'
import { GoodsRow } from '~/ui/goods/GoodsRow'
import { GoodsTags } from '~/ui/goods/GoodsTags'
import type { ShownGoods } from '~/ui/goods/goodsMarks'
import { sampleGoods } from '~/ui/state/samples'
import { PriceText } from '~/ui/text/price/PriceText'
import { FavouriteListView } from '../FavouriteListView'
import type { Favourites } from '../Favourites'
import { goodsKind, goodsScene } from '../kinds'

export function FavouriteGoodsList({ favourites }: { favourites: Favourites }) {
  const [state] = useState(() => favourites.listOf(goodsKind))
  const renderItem = useMemo(
    () =>
      ({ goods }: FavouriteGoods) => <Goods goods={goods ?? {}} onRefused={() => state.list.catchUp()} />,
    [state],
  )
  return <FavouriteListView state={state} sample={sample} nameOf={nameOf} renderItem={renderItem} />
}

const sample: FavouriteGoods = { goods: { ...sampleGoods, final_price_jp: '12800', tags: ['全新'] } }
const nameOf = ({ goods }: FavouriteGoods) => goods?.pname ?? ''

const add = oneAtATime(async ({ pid = '', origin_pid, site_id = '' }: ShownGoods) => {
  if (origin_pid) return addToCart({ pid, origin_pid, site_id, count: 1 }, goodsScene)
  showToastMessage('该商品暂时无法加入购物袋')
  return false
})

interface GoodsProps {
  goods: ShownGoods
  /** Called if the item couldn't be put into the cart, since it may be sold out by now. */
  onRefused: () => unknown
}

const Goods = ({ goods, onRefused }: GoodsProps) => (
  <GoodsRow goods={goods} scene={goodsScene}>
    <GoodsTags goods={{ tags: goods.tags }} />
    <div className="-my-4 flex min-h-32 items-center justify-between gap-6">
      <PriceText amount={goods.final_price_jp} tone={goods.stock_validate_msg ? 'grey' : 'red'} />
      {goods.buy_model !== buyModels.atOnce && (
        <button
          className="tap-margin-5 in-[[inert]]:invisible grid size-32 shrink-0 place-items-center rounded-full bg-ink/6 active:opacity-60"
          aria-label={`加入购物袋：${goods.pname}`}
          onClick={async () => (await add(goods)) || onRefused()}
        >
          <ShoppingBag size={17} strokeWidth={1.75} />
        </button>
      )}
    </div>
  </GoodsRow>
)
