import { observer } from 'mobx-react-lite'
import { useMemo, useState } from 'react'
import { type SellerInfo, sellerInfo, sellerOf } from '~/api/sellers/sellerInfo'
import { sellerGetShopList } from '~/api/sellers/shops'
import { siteIds } from '~/api/sellers/siteIds'
import { withSearchRefusalText } from '~/features/search/refusals'
import { usePageState } from '~/navigation/LayersView'
import { openActionLink } from '~/navigation/links'
import type { LayerProps } from '~/navigation/opener'
import { Page } from '~/ui/layout/Page'
import { rowLine } from '~/ui/layout/rows/Rows'
import { TitleBar } from '~/ui/layout/TitleBar'
import { SellerHeader } from '~/ui/seller/SellerHeader'
import { SellerMarks } from '~/ui/seller/SellerMarks'
import { ShopScore } from '~/ui/seller/ShopScore'
import { sellerMarks } from '~/ui/seller/sellerFacts'
import { Query } from '~/ui/state/Query'
import { blankPicture } from '~/ui/state/samples'
import { LetterSearch } from './LetterSearch'

const all = '全部'
const nameOf = ({ name }: SellerInfo) => name
const namesOf = ({ name, name_jp }: SellerInfo) => `${name}\n${name_jp ?? ''}`
const sample = sellerInfo({ name: 'Asagiri 朝雾食品', name_jp: 'Asagiri Foods', photo_url: blankPicture, tag_brand: 1 })

export default observer(function ShopListPage({ site_id }: LayerProps<{ site_id: string }>) {
  const shops = usePageState(
    () => new Query(() => withSearchRefusalText(sellerGetShopList({ keyword: '', site_id, type: 1, page: 1 }))),
  )
  const [kind, setKind] = useState(all)
  const { value: byKind } = shops
  const ofKind = useMemo(
    () => (byKind && kind !== all ? byKind.get(kind) : [...(byKind?.values() ?? [])].flat()) ?? [],
    [byKind, kind],
  )
  const kinds = byKind?.size === 0 ? [] : [all, ...(byKind?.keys() ?? [])]
  return (
    <Page background="bg-ground">
      <TitleBar title="全部店铺" />
      <LetterSearch
        of={shops}
        items={ofKind}
        sample={sample}
        nameOf={nameOf}
        wordsOf={namesOf}
        hint="查找乐天品牌公式店"
        kinds={kinds.map((name) => ({ value: name, label: name }))}
        kind={kind}
        onKind={setKind}
      >
        {renderShop}
      </LetterSearch>
    </Page>
  )
})

const renderShop = (shop: SellerInfo, index: number) => (
  <div key={`${shop.id} ${index}`} className={`px-15 py-12 ${rowLine}`}>
    <SellerHeader seller={sellerOf(siteIds.rakuten, shop)} onClick={() => openActionLink(shop.action)}>
      <ShopScore shop={shop} />
    </SellerHeader>
    <SellerMarks marks={sellerMarks(shop, siteIds.rakuten)} />
  </div>
)
