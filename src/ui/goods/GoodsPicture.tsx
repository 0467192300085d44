import { observer } from 'mobx-react-lite'
import type { ComponentProps, ReactNode } from 'react'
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
  const { top_right, btm_left, btm_right } = goods.corner ?? {}
  const isGone = isSold || goods.have_stock === 0
  const ribbon = isGone || withoutRibbon ? undefined : ribbonOf(goods.auction)
  const isSuperDeal = (goods.super_deal ?? 0) > 0 && (showsSuperDeals || sellsNewAndUsed(goods))
  const deal = [isSuperDeal && '超值', dealsAt === 'picture' && discountOf(goods)].filter(Boolean).join(' ')
  return (
    <>
      {isGone && <Veil>{isSold ? '已售出' : '已售罄'}</Veil>}
      <LeftMarks ribbon={ribbon} imageUrl={goods.corner?.top_left} corner={corner} deal={isGone ? '' : deal} />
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

interface LeftMarksProps {
  ribbon: ReturnType<typeof ribbonOf>
  imageUrl?: string
  corner: ReactNode
  deal: string
}

/** The first of these that the item has stands in the upper left corner. */
function LeftMarks({ ribbon, imageUrl, corner, deal }: LeftMarksProps) {
  if (ribbon) return <CornerTag position="top-8" {...ribbon} />
  if (imageUrl) return <CornerPicture imageUrl={imageUrl} position="top-0 left-0 object-left-top" />
  if (!corner) return deal && <CornerTag position="top-8" text={deal} tone="good" />
  return (
    <>
      <span className="absolute top-8 left-8">{corner}</span>
      {deal && <CornerTag position="bottom-8" text={deal} tone="good" />}
    </>
  )
}

interface CornerTagProps {
  text: string
  tone: ComponentProps<typeof Tag>['tone']
  position: 'top-8' | 'bottom-8'
}

const CornerTag = ({ text, tone, position }: CornerTagProps) => (
  <span className={`absolute left-8 flex ${position}`}>
    <Tag tone={tone} style={{ fontSize: 'min(var(--text-12), 14.4cqw)' }}>
      {text}
    </Tag>
  </span>
)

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
