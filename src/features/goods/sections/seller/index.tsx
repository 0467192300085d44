import { observer } from 'mobx-react-lite'
import { type SellerInfo, sellerInfo } from '~/api/sellers/sellerInfo'
import { siteIds } from '~/api/sellers/siteIds'
import { openSubscribeSellerPage } from '~/features/subscriptions/openers'
import { Button } from '~/ui/input/Button'
import { Section } from '~/ui/layout/Section'
import { SellerFigures } from '~/ui/seller/SellerFigures'
import { SellerHeader } from '~/ui/seller/SellerHeader'
import { SellerMarks } from '~/ui/seller/SellerMarks'
import { SellerScore } from '~/ui/seller/SellerScore'
import { ShopScore } from '~/ui/seller/ShopScore'
import { canSubscribeToSeller, type SellerFigure, sellerFigures, sellerMarks } from '~/ui/seller/sellerFacts'
import { blankPicture } from '~/ui/state/samples'
import { Skeleton } from '~/ui/state/skeletons'
import { openShop } from '../../bars/GoodsBottomBar'
import { openGoodsReviewPage } from '../../openers'
import type { SectionProps } from '../SectionProps'

export default function Seller({ goods, page }: SectionProps) {
  const { seller, loadingParts } = page.parts
  if (seller) return <SellerSheet goods={goods} page={page} seller={seller} />
  if (!loadingParts.has('seller')) return null
  return (
    <Skeleton>
      <SellerSheet goods={goods} page={page} seller={sample} />
    </Skeleton>
  )
}

const sample = sellerInfo({
  photo_url: blankPicture,
  vo_sale_cnt: 100,
  name: '卖家的名字',
  name_jp: '出品者の名前',
  num_sell_items: '100',
  num_ratings: '1000',
})

const SellerSheet = observer(function SellerSheet({ goods, page, seller }: SectionProps & { seller: SellerInfo }) {
  const { pid, site_id, comment } = goods
  const score = site_id === siteIds.rakuma ? Number(seller.star_rating_score) || 0 : 0
  const marks = score > 0 ? [] : sellerMarks(seller, site_id)
  const readReviews = (reviews?: SellerFigure['reviews']) =>
    openGoodsReviewPage({ pid, site_id: seller.site_id || site_id, ...reviews })
  return (
    <Section>
      <SellerHeader seller={seller} onlyName={site_id === siteIds.yahooAuctions} onClick={() => openShop(page)}>
        {site_id === siteIds.rakuten && <ShopScore shop={seller} />}
        {score > 0 && <SellerScore score={score} />}
      </SellerHeader>
      <SellerMarks marks={marks} />
      <SellerFigures figures={sellerFigures(seller, site_id, comment?.comment_self?.total ?? 0)} onTap={readReviews} />
      <div className="mt-15 flex flex-wrap gap-8 *:flex-1 *:px-4!">
        <Button variant="secondary" size="small" onClick={page.favourite.toggleShop}>
          {page.favourite.isShopFollowed ? '已收藏' : '收藏店家'}
        </Button>
        {canSubscribeToSeller(seller) && (
          <Button
            variant="secondary"
            size="small"
            onClick={() => openSubscribeSellerPage({ seller_id: seller.id, site_id: seller.site_id })}
          >
            新品订阅
          </Button>
        )}
        <Button variant="secondary" size="small" onClick={() => openShop(page)}>
          进入店铺
        </Button>
        {site_id !== siteIds.yahooAuctions && (
          <Button variant="secondary" size="small" onClick={() => readReviews()}>
            查看评论
          </Button>
        )}
      </div>
    </Section>
  )
})
