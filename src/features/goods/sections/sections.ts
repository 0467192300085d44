import { observer } from 'mobx-react-lite'
import type { FunctionComponent } from 'react'
import type { GoodsModel } from '~/api/goods'
import { siteIds } from '~/api/sellers/siteIds'
import { hasAttrFeeGroup } from '../rules/fees'
import type { GoodsDetailPageState } from '../state/GoodsDetailPageState'

export interface SectionProps {
  goods: GoodsModel
  page: GoodsDetailPageState
}

/** The sections of the goods page. The default export of `index.tsx` in each folder beside this file draws one. Each is an observer. */
const files = import.meta.glob<FunctionComponent<SectionProps>>('./*/index.tsx', { eager: true, import: 'default' })

type Condition = (goods: GoodsModel, page: GoodsDetailPageState) => unknown

function section(name: string, isDue: Condition = () => true) {
  const file = files[`./${name}/index.tsx`]
  return file ? [{ name, isDue, View: observer(file) }] : []
}
export type GoodsSection = ReturnType<typeof section>[number]

/** The page is about an article of which only past sales are known. It shows their prices, and the offers on sale now. */
const isTraded: Condition = ({ others }) => others?.goods_type === '2'
const isOnSite =
  (...names: (keyof typeof siteIds)[]): Condition =>
  ({ site_id }) =>
    names.some((name) => siteIds[name] === site_id)
const all =
  (...conditions: Condition[]): Condition =>
  (goods, page) =>
    conditions.every((isDue) => isDue(goods, page))
const not =
  (condition: Condition): Condition =>
  (goods, page) =>
    !condition(goods, page)

/** The page stands for several offers of an article. It shows the article's facts in place of the fees. */
const standsForSeveral: Condition = (_, { opening }) => opening.isLowestPrice

const isPlain = not(isTraded)
const isLive = isOnSite('live')
const isAuctionSite = isOnSite('yahooAuctions')

/** The first section of the page, below the pictures: what the goods is and what it costs. */
export const firstSections = [
  section('colours', ({ ext_info }) => ext_info?.others?.goods_colors.length),
  section('title'),
  section('author', ({ others }) => others?.author),
  section('tags', not(isLive)),
  section('liveTags', isLive),
  section('auctionPrice', isAuctionSite),
  section('price', not(isAuctionSite)),
  section('conditions'),
  section('options'),
  section('sellerOptions', isOnSite('rakuten')),
  section('sizes', isOnSite('snkrdunk')),
].flat()

/** What the user pays beside the price. It also begins on the first screen. */
export const costSections = [section('baseInfo', standsForSeveral), section('fees', not(standsForSeveral))].flat()

/** The sections below, which are drawn once the first screen stands. */
export const furtherSections = [
  section('sunshine', ({ sunshine_enable }) => sunshine_enable),
  section('adverts', ({ bottom_ad }) => bottom_ad.length),
  section('maker', ({ ext_info }) => ext_info?.others?.maker_info.length),
  section('trades', isTraded),
  section(
    'ranking',
    all(isPlain, ({ top }) => top),
  ),
  section('bundle', isPlain),
  section('sameGoods', isPlain),
  section('seller', all(isPlain, not(isLive))),
  section(
    'sellerInfo',
    all(
      isPlain,
      isOnSite('mercari', 'rakuma', 'yahooAuctions', 'magi'),
      not(hasAttrFeeGroup),
      not(standsForSeveral),
      (_, { parts }) => parts.seller,
    ),
  ),
  section('rating', isPlain),
  section('related', isPlain),
  section('questions', isPlain),
  section('comments', isPlain),
  section(
    'keywords',
    all(isPlain, ({ others }) => others?.rel_keywords.length),
  ),
  section('description', all(isPlain, not(isLive))),
  section('process', isPlain),
  section('onSale', isTraded),
  section(
    'recommended',
    all(isPlain, (_, { more }) => more.recommended),
  ),
].flat()

/** A button that floats over the lower right corner, only for developers. */
export const floatingSections = section('timings')
