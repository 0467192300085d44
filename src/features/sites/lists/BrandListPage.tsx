import { observer } from 'mobx-react-lite'
import { useMemo, useState } from 'react'
import type { CodeIn } from '~/api/client/read'
import { type SiteBrand, wearers } from '~/api/search/siteBrands'
import { siteIds } from '~/api/sellers/siteIds'
import { openSearchResultsPage } from '~/features/search/openers'
import { usePageState } from '~/navigation/LayersView'
import { brandList } from '~/stores/config/brandList'
import { searchSite } from '~/stores/search/searchSite'
import { Page } from '~/ui/layout/Page'
import { Row } from '~/ui/layout/rows/Rows'
import { TitleBar } from '~/ui/layout/TitleBar'
import { Query } from '~/ui/state/Query'
import { LetterSearch } from './LetterSearch'

const wearerNames: Record<CodeIn<typeof wearers>, string> = {
  [wearers.men]: '男性',
  [wearers.women]: '女性',
  [wearers.children]: '儿童',
}
const everybody = ''
const kinds = [{ value: everybody, label: '全部' }, ...Object.entries(wearerNames).map(([value, label]) => ({ value, label }))]
const nameOf = ({ label }: SiteBrand) => label
const sample: SiteBrand = { value: '', label: 'Aoba Works', tags: [] }

export default observer(function BrandListPage() {
  const brands = usePageState(() => new Query(brandList.load))
  const [wearer, setWearer] = useState(everybody)
  const { value: all = [] } = brands
  const worn = useMemo(
    () => (wearer === everybody ? all : all.filter(({ tags }) => tags.includes(Number(wearer)))),
    [all, wearer],
  )
  return (
    <Page background="bg-ground">
      <TitleBar title="全部品牌" />
      <LetterSearch
        of={brands}
        items={worn}
        sample={sample}
        nameOf={nameOf}
        hint="查找ZOZOTOWN品牌"
        kinds={kinds}
        kind={wearer}
        onKind={setWearer}
      >
        {renderBrand}
      </LetterSearch>
    </Page>
  )
})

const renderBrand = ({ value, label }: SiteBrand) => <Row key={value} label={label} onClick={() => searchBrand(value)} />

function searchBrand(brand: string) {
  searchSite.choose(siteIds.zozotown)
  void openSearchResultsPage({ scope: siteIds.zozotown, filter: { brand }, searchNow: true })
}
