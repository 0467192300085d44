import { type SellerInfo, sellerOf } from '~/api/sellers/sellerInfo'
import { siteIds } from '~/api/sellers/siteIds'
import { openSubscribeSellerPage } from '~/features/subscriptions/openers'
import { openActionLink } from '~/navigation/links'
import { Button } from '~/ui/input/Button'
import { Tappable, TappableLabel } from '~/ui/input/Tappable'
import { SellerPicture } from '~/ui/seller/SellerHeader'
import { SellerMarks } from '~/ui/seller/SellerMarks'
import { SellerScore } from '~/ui/seller/SellerScore'
import { ShopScore } from '~/ui/seller/ShopScore'
import { profileMarks, type SellerFigure, secondNameOf, sellerFigures } from '~/ui/seller/sellerFacts'
import { groupDigits } from '~/ui/text/price/amounts'

interface ShopRowProps {
  seller: SellerInfo
  site: string
}

const sitesWithoutSubscription = [siteIds.rakuten, siteIds.rakuma, siteIds.yahooAuctions, siteIds.booth]

export const ShopRow = ({ seller: favourite, site }: ShopRowProps) => {
  const seller = sellerOf(site, favourite)
  const { id, action, name } = seller
  const isBrand = site === siteIds.rakuten
  const secondName = isBrand && secondNameOf(seller)
  const hasStars = site === siteIds.rakuma
  const canSubscribe = !sitesWithoutSubscription.includes(site)
  const enter = () => openActionLink(action)
  const enterButton = !isBrand && (
    <Button variant="secondary" size="small" onClick={enter} ariaLabel={`进入店铺：${name}`}>
      进入店铺
    </Button>
  )
  return (
    <Tappable className="px-15 py-12 tapped:opacity-80" onClick={isBrand ? enter : undefined}>
      <header className="flex items-center gap-12">
        <SellerPicture seller={seller} />
        <div className="min-w-0 flex-1">
          <h2 className="wrap-anywhere line-clamp-2 font-semibold text-16 leading-22">
            <TappableLabel isTappable={isBrand}>{name || '匿名卖家'}</TappableLabel>
          </h2>
          {secondName && <p className="truncate text-13 text-slate leading-18">{secondName}</p>}
          {isBrand && <ShopScore shop={seller} />}
          {hasStars && <SellerScore score={Number(seller.star_rating_score) || 0} />}
        </div>
        {!canSubscribe && enterButton}
      </header>
      {!hasStars && (
        <div className="*:h-[calc(22px*var(--text-scale,1))] *:overflow-clip">
          <SellerMarks marks={profileMarks(seller, site)} />
        </div>
      )}
      <Figures figures={hasStars ? figuresOfStarSite(seller) : sellerFigures(seller, site, seller.comment_cnt)} />
      {canSubscribe && (
        <footer className="mt-12 flex justify-end gap-8">
          <Button
            variant="outline"
            size="small"
            onClick={() => openSubscribeSellerPage({ seller_id: id, site_id: seller.site_id })}
          >
            新品订阅
          </Button>
          {enterButton}
        </footer>
      )}
    </Tappable>
  )
}

const figuresOfStarSite = ({ num_sell_items, ratings }: SellerInfo): SellerFigure[] => [
  { label: '出品数量', value: num_sell_items },
  { label: '好评', value: ratings?.good ?? '' },
  { label: '差评', value: ratings?.bad ?? '' },
]

const Figures = ({ figures }: { figures: SellerFigure[] }) =>
  figures.length > 0 && (
    <dl className="mt-10 flex flex-wrap gap-x-12 gap-y-2 text-12 leading-18 max-[350px]:has-[>:nth-child(4)]:*:w-[calc(50%-6px)]">
      {figures.map(({ label, value }) => (
        <div key={label} className="flex gap-4">
          <dt className="text-slate">{label}</dt>
          <dd className="font-medium tabular-nums">{groupDigits(value)}</dd>
        </div>
      ))}
    </dl>
  )
