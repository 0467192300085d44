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

/** Each folder beside this file draws one section: the default export of its `index.tsx`. It observes what it reads. */
const files = import.meta.glob<FunctionComponent<SectionProps>>('./*/index.tsx', { eager: true, import: 'default' })

type Condition = (goods: GoodsModel, page: GoodsDetailPageState) => unknown

function section(name: string, isDue: Condition = () => true) {
  const file = files[`./${name}/index.tsx`]
  return file ? [{ name, isDue, View: observer(file) }] : []
}
export type GoodsSection = ReturnType<typeof section>[number]

/** An article that has been traded before: it shows what it went for, and what is on sale of it. */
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

/** Its facts take the place of the fees, and are told there only. */
const standsForSeveral: Condition = (_, { opening }) => opening.isLowestPrice

const isPlain = not(isTraded)
const isLive = isOnSite('live')
const isAuctionSite = isOnSite('yahooAuctions')

/** The first sheet, from the pictures down: what it is and what it costs. */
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

/** Begins on the first screen, too: what comes on top of the price. */
export const costSections = [section('baseInfo', standsForSeveral), section('fees', not(standsForSeveral))].flat()

/** The sheets under it, which follow once the first screen stands. */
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

/** What floats over the lower right corner, for developers only. */
export const floatingSections = section('timings')
