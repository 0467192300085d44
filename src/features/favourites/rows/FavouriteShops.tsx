import { useMemo, useState } from 'react'
import type { FavouriteShop } from '~/api/lists/collect'
import { sellerTypes } from '~/api/sellers/codes'
import { type SellerInfo, sellerInfo } from '~/api/sellers/sellerInfo'
import { blankPicture } from '~/ui/state/samples'
import { FavouriteListView } from '../FavouriteListView'
import type { Favourites } from '../Favourites'
import { shopKind } from '../kinds'
import { ShopRow } from './ShopRow'

export function FavouriteShops({ favourites }: { favourites: Favourites }) {
  const [state] = useState(() => favourites.listOf(shopKind))
  const renderItem = useMemo(
    () =>
      ({ seller_info: seller = sellerInfo({}) }: FavouriteShop) => <ShopRow seller={seller} site={state.part} />,
    [state],
  )
  return <FavouriteListView state={state} sample={sample} nameOf={nameOf} renderItem={renderItem} />
}

const seller: SellerInfo = sellerInfo({
  name: '店铺的名称',
  photo_url: blankPicture,
  num_sell_items: '128',
  seller_type: sellerTypes.shop,
})
const sample: FavouriteShop = { name: '', seller_info: seller }
const nameOf = ({ name, seller_info }: FavouriteShop) => seller_info?.name || name
