import { observer } from 'mobx-react-lite'
import type { FunctionComponent } from 'react'
import type { GoodsModel } from '~/api/goods'
import { goodsTypes } from '~/api/goods/codes'
import { siteIds } from '~/api/sellers/siteIds'
import { hasAttrFeeGroup } from '../rules/fees'
import Adverts from './adverts'
import AuctionPrice from './auctionPrice'
import Author from './author'
import BaseInfo from './baseInfo'
import Bundle from './bundle'
import Colours from './colours'
import Comments from './comments'
import Conditions from './conditions'
import Description from './description'
import Fees from './fees'
import Keywords from './keywords'
import LiveTags from './liveTags'
import Maker from './maker'
import OnSale from './onSale'
import Options from './options'
import Price from './price'
import Process from './process'
import Questions from './questions'
import Ranking from './ranking'
import Rating from './rating'
import Recommended from './recommended'
import Related from './related'
import type { SectionProps } from './SectionProps'
import SameGoods from './sameGoods'
import Seller from './seller'
import SellerOptions from './sellerOptions'
import Sizes from './sizes'
import Sunshine from './sunshine'
import Tags from './tags'
import Timings from './timings'
import Title from './title'
import Trades from './trades'

type Condition = (goods: GoodsModel, page: SectionProps['page']) => unknown

const section = (View: FunctionComponent<SectionProps>, isDue: Condition = () => true) => ({ isDue, View: observer(View) })
export type GoodsSection = ReturnType<typeof section>

/** Whether only past sales of the product are known. The page then shows their prices, and the current offers. */
const isTraded: Condition = ({ others }) => others?.goods_type === goodsTypes.pastSales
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

const isLowestPrice: Condition = (_, { args }) => args.isLowestPrice

const isPlain = not(isTraded)
const isLive = isOnSite('live')
const isAuctionSite = isOnSite('yahooAuctions')

export const firstSections = [
  section(Colours, ({ ext_info }) => ext_info?.others?.goods_colors.length),
  section(Title),
  section(Author, ({ others }) => others?.author),
  section(Tags, not(isLive)),
  section(LiveTags, isLive),
  section(AuctionPrice, isAuctionSite),
  section(Price, not(isAuctionSite)),
  section(Conditions),
  section(Options),
  section(SellerOptions, isOnSite('rakuten')),
  section(Sizes, isOnSite('snkrdunk')),
]

export const costSections = [section(BaseInfo, isLowestPrice), section(Fees, not(isLowestPrice))]

/** Rendered after the first screen. */
export const furtherSections = [
  section(Sunshine, ({ sunshine_enable }) => sunshine_enable),
  section(Adverts, ({ bottom_ad }) => bottom_ad.length),
  section(Maker, ({ ext_info }) => ext_info?.others?.maker_info.length),
  section(Trades, isTraded),
  section(
    Ranking,
    all(isPlain, ({ top }) => top),
  ),
  section(Bundle, isPlain),
  section(SameGoods, isPlain),
  section(Seller, all(isPlain, not(isLive))),
  // If the fees come without facts about the item, these appear below the seller.
  section(
    BaseInfo,
    all(
      isPlain,
      isOnSite('mercari', 'rakuma', 'yahooAuctions', 'magi'),
      not(hasAttrFeeGroup),
      not(isLowestPrice),
      (_, { parts }) => parts.seller,
    ),
  ),
  section(Rating, isPlain),
  section(Related, isPlain),
  section(Questions, isPlain),
  section(Comments, isPlain),
  section(
    Keywords,
    all(isPlain, ({ others }) => others?.rel_keywords.length),
  ),
  section(Description, all(isPlain, not(isLive))),
  section(Process, isPlain),
  section(OnSale, isTraded),
  section(
    Recommended,
    all(isPlain, (_, { moreGoods }) => moreGoods.recommended),
  ),
]

/** A button that floats over the lower right corner, only for developers. */
export const floatingSections = [section(Timings)]
