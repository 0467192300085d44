import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { Tag } from '~/ui/text/tags/Tag'
import { GoodsPhoto, type GoodsPhotoProps } from './GoodsPhoto'
import { discountOf, ribbonOf, type ShownGoods, sellsNewAndUsed } from './goodsMarks'

export interface GoodsPictureProps extends Pick<GoodsPhotoProps, 'showsRisky'> {
  goods: ShownGoods
  /** For a picture beside all facts about the auction, which needs no ribbon for them. */
  withoutRibbon?: boolean
  showsSite?: boolean
  dealsAt?: 'price' | 'picture'
  /** Shows on the picture that the item is a super deal, for any site. By default, only for sites with new and used goods. */
  showsSuperDeals?: boolean
  /** Shown in the upper left corner, unless an auction has its ribbon there. A discount moves to the lower left corner. */
  corner?: ReactNode
  isSold?: boolean
}

export const GoodsPicture = ({ goods, showsRisky, ...marks }: GoodsPictureProps) => (
  <div className="@container relative aspect-square w-full overflow-hidden bg-mist">
    <GoodsPhoto goods={goods} showsRisky={showsRisky} />
    {goods.stock_validate_msg ? <Veil>{goods.stock_validate_msg}</Veil> : <Marks goods={goods} {...marks} />}
  </div>
)

const Veil = ({ children }: { children: ReactNode }) => (
  <b className="absolute inset-0 grid place-items-center bg-ink/50 px-4 text-center font-medium text-13 text-white">{children}</b>
)

function Marks({ goods, withoutRibbon, showsSite, dealsAt = 'price', showsSuperDeals, corner, isSold }: GoodsPictureProps) {
  const { top_left, top_right, btm_left, btm_right } = goods.corner ?? {}
  const isGone = isSold || goods.have_stock === 0
  const ribbon = isGone || withoutRibbon ? undefined : ribbonOf(goods.auction)
  const isSuperDeal = (goods.super_deal ?? 0) > 0 && (showsSuperDeals || sellsNewAndUsed(goods))
  const deal = [isSuperDeal && '超值', dealsAt === 'picture' && discountOf(goods)].filter(Boolean).join(' ')
  const mark = ribbon ?? (deal && !isGone && !top_left ? ({ text: deal, tone: 'good' } as const) : undefined)
  return (
    <>
      {isGone && <Veil>{isSold ? '已售出' : '已售罄'}</Veil>}
      {mark && (
        <span className={`absolute left-8 flex ${corner && !ribbon ? 'bottom-8' : 'top-8'}`}>
          <Tag tone={mark.tone} style={{ fontSize: 'min(var(--text-12), 14.4cqw)' }}>
            {mark.text}
          </Tag>
        </span>
      )}
      {!ribbon && top_left && <CornerPicture imageUrl={top_left} position="top-0 left-0 object-left-top" />}
      {!ribbon && !top_left && corner && <span className="absolute top-8 left-8">{corner}</span>}
      {top_right && <CornerPicture imageUrl={top_right} position="top-0 right-0 object-right-top" />}
      {btm_left && <CornerPicture imageUrl={btm_left} position="bottom-0 left-0 object-left-bottom" />}
      {btm_right ? (
        <CornerPicture imageUrl={btm_right} position="right-0 bottom-0 object-right-bottom" />
      ) : (
        showsSite && <SiteBadge goods={goods} />
      )}
    </>
  )
}

const CornerPicture = ({ imageUrl, position }: { imageUrl: string; position: string }) => (
  <RetryNetworkImage imageUrl={imageUrl} className={`absolute h-48 w-78 object-contain ${position}`} />
)

const SiteBadge = observer(function SiteBadge({ goods: { icon, site_id = '' } }: { goods: ShownGoods }) {
  const { goods_icon, cnName } = remoteConfig.siteDetail(site_id) ?? {}
  return (
    <RetryNetworkImage
      imageUrl={icon || goods_icon}
      alt={cnName}
      className="absolute right-8 bottom-8 h-17 max-w-40 rounded-3 object-contain"
    />
  )
})
