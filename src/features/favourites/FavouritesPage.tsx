import { observer } from 'mobx-react-lite'
import { useLink, usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { Tabs } from '~/ui/input/strips/Tabs'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { Favourites } from './Favourites'
import type { FavouritesTab } from './openers'
import { FavouriteAuctions } from './rows/FavouriteAuctions'
import { FavouriteGoodsList } from './rows/FavouriteGoodsList'
import { FavouriteShops } from './rows/FavouriteShops'

const tabs: { value: FavouritesTab; label: string }[] = [
  { value: 'goods', label: '收藏的商品' },
  { value: 'auction', label: '我的竞拍' },
  { value: 'shop', label: '收藏的店铺' },
]
const lists = { goods: FavouriteGoodsList, auction: FavouriteAuctions, shop: FavouriteShops }

export default observer(function FavouritesPage({ tab }: LayerProps<{ tab?: FavouritesTab }>) {
  const favourites = usePageState(() => new Favourites(tab))
  const List = lists[favourites.tab]
  useLink(`vo://mall/favourites?tab=${favourites.tab}`)
  return (
    <Page background="bg-ground">
      <TitleBar title="我的收藏">
        <Tabs options={tabs} value={favourites.tab} onChange={favourites.chooseTab} ariaLabel="收藏" fullWidth />
      </TitleBar>
      <List favourites={favourites} />
    </Page>
  )
})
