import { useMemo, useState } from 'react'
import type { SellerInfo } from '~/api/sellers/sellerInfo'
import { sellerGetShopList } from '~/api/sellers/shops'
import { siteIds } from '~/api/sellers/siteIds'
import { usePageState } from '~/navigation/LayersView'
import { openActionLink } from '~/navigation/links'
import type { Opened } from '~/navigation/opener'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { SellerHead } from '~/ui/seller/SellerHead'
import { SellerMarks } from '~/ui/seller/SellerMarks'
import { ShopScore } from '~/ui/seller/ShopScore'
import { sellerMarks } from '~/ui/seller/sellerFacts'
import { Loaded } from '~/ui/state/Loaded'
import { LoadedView } from '~/ui/state/LoadedView'
import { ListSkeleton } from '~/ui/state/skeletons'
import { LetterSearch } from './LetterSearch'

/** The shops of a site from A to Z, and by what they sell. */
export default function ShopListPage({ site_id }: Opened<{ site_id: string }>) {
  const shops = usePageState(() => new Loaded(() => sellerGetShopList({ keyword: '', site_id, type: 1, page: 1 })))
  return (
    <Page>
      <TitleBar title="全部店铺" />
      <LoadedView of={shops} skeleton={<ListSkeleton />}>
        {(byKind) => <Shops byKind={byKind} />}
      </LoadedView>
    </Page>
  )
}

const all = '全部'
const nameOf = ({ name }: SellerInfo) => name
const namesOf = ({ name, name_jp }: SellerInfo) => `${name}\n${name_jp}`

function Shops({ byKind }: { byKind: Map<string, SellerInfo[]> }) {
  const [kind, setKind] = useState(all)
  const shops = useMemo(() => (kind === all ? [...byKind.values()].flat() : (byKind.get(kind) ?? [])), [byKind, kind])
  return (
    <LetterSearch
      items={shops}
      nameOf={nameOf}
      wordsOf={namesOf}
      hint="查找乐天品牌公式店"
      kinds={[all, ...byKind.keys()].map((name) => ({ value: name, label: name }))}
      kind={kind}
      onKind={setKind}
    >
      {drawShop}
    </LetterSearch>
  )
}

const drawShop = (shop: SellerInfo, place: number) => (
  <section key={`${shop.id} ${place}`} className="relative border-line border-b-[0.5px] px-15 py-12">
    <SellerHead seller={shop} onClick={() => openActionLink(shop.action)}>
      <ShopScore shop={shop} />
    </SellerHead>
    <SellerMarks marks={sellerMarks(shop, siteIds.rakuten)} />
  </section>
)
