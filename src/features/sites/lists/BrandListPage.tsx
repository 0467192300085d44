import { useMemo, useState } from 'react'
import type { SiteBrand } from '~/api/search/siteBrands'
import { siteIds } from '~/api/sellers/siteIds'
import { openSearchResultsPage } from '~/features/search/openers'
import { usePageState } from '~/navigation/LayersView'
import { brandList } from '~/stores/config/brandList'
import { searchSite } from '~/stores/search/searchSite'
import { Page } from '~/ui/layout/Page'
import { Row } from '~/ui/layout/rows/Rows'
import { TitleBar } from '~/ui/layout/TitleBar'
import { Loaded } from '~/ui/state/Loaded'
import { LoadedView } from '~/ui/state/LoadedView'
import { RowsSkeleton } from '~/ui/state/skeletons'
import { LetterSearch } from './LetterSearch'

/** The brands of the fashion site from A to Z. */
export default function BrandListPage() {
  const brands = usePageState(() => new Loaded(brandList.load))
  return (
    <Page>
      <TitleBar title="全部品牌" />
      <LoadedView of={brands} skeleton={<RowsSkeleton />}>
        {(all) => <Brands all={all} />}
      </LoadedView>
    </Page>
  )
}

/** Whom a brand is made for, as its tags say. */
const wearers = ['全部', '男性', '女性', '儿童'].map((label, tag) => ({ value: String(tag), label }))
const nameOf = ({ label }: SiteBrand) => label

function Brands({ all }: { all: SiteBrand[] }) {
  const [wearer, setWearer] = useState('0')
  const brands = useMemo(() => (wearer === '0' ? all : all.filter(({ tags }) => tags.includes(Number(wearer)))), [all, wearer])
  return (
    <LetterSearch items={brands} nameOf={nameOf} hint="查找ZOZOTOWN品牌" kinds={wearers} kind={wearer} onKind={setWearer}>
      {drawBrand}
    </LetterSearch>
  )
}

const drawBrand = ({ value, label }: SiteBrand) => <Row key={value} label={label} onClick={() => searchFor(value)} />

function searchFor(brand: string) {
  searchSite.choose(siteIds.zozotown)
  void openSearchResultsPage({ place: siteIds.zozotown, filter: { brand }, searchNow: true })
}
