import { Headset, Heart, ShoppingBag } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { goodsDebugTime } from '~/features/developer/settings'
import { PageHeading } from '~/navigation/PageHeading'
import { imageRisk } from '~/stores/search/imageRisk'
import { Button } from '~/ui/input/Button'
import { BarTool, BottomBar } from '~/ui/layout/BottomBar'
import { Bill, BillStage } from '~/ui/layout/facts/Bill'
import { Fact } from '~/ui/layout/facts/Fact'
import { Section } from '~/ui/layout/Section'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { GoodsFetchingLoader } from '~/ui/state/GoodsFetchingLoader'
import { useFirstPaint } from '~/ui/state/hooks/useFirstPaint'
import { blankPicture, sampleGoods } from '~/ui/state/samples'
import { Skeleton } from '~/ui/state/skeletons'
import { isPrice, PriceText } from '~/ui/text/price/PriceText'
import { YuanEstimate } from '~/ui/text/price/YuanEstimate'
import { Tag } from '~/ui/text/tags/Tag'
import { pictureLook } from './GoodsPicturesView'
import type { GoodsDetailArgs } from './state/GoodsLoading'

export const GoodsPageSkeleton = (args: GoodsDetailArgs) => (
  <>
    <GoodsHeaderSkeleton {...args} />
    <Section className="overflow-clip">
      <LaterSkeleton height="min-h-128">
        <Bill>
          <BillStage picture={blankPicture} title={<span>下单时付</span>}>
            <Fact label="手续费" value="6,400日元" />
            <Fact label="日本国内运费" value="免日本运费" />
          </BillStage>
        </Bill>
      </LaterSkeleton>
    </Section>
    <BottomBar className="pl-9">
      <LaterSkeleton height="min-h-42 flex-1" className="flex items-center gap-6">
        <BarTool icon={<Heart />} onClick={() => {}}>
          <span>收藏</span>
        </BarTool>
        <BarTool icon={<ShoppingBag />} onClick={() => {}}>
          <span>购物袋</span>
        </BarTool>
        <BarTool icon={<Headset />} onClick={() => {}}>
          <span>客服</span>
        </BarTool>
        <Button className="ml-3 flex-1 px-0!">购买</Button>
        <Button className="flex-1 px-0!">购买</Button>
      </LaterSkeleton>
    </BottomBar>
  </>
)

/** If the picture is unknown or hidden in lists, a loader takes its place. */
export const GoodsHeaderSkeleton = observer(function GoodsHeaderSkeleton({
  preview,
  site_id,
}: Pick<GoodsDetailArgs, 'preview' | 'site_id'>) {
  return (
    <>
      {preview?.pimg && !imageRisk.isRisky(preview) ? (
        <RetryNetworkImage imageUrl={preview.pimg} siteKey={preview.site_id} className={pictureLook} />
      ) : (
        <div className={`grid place-items-center bg-white pt-15 ${pictureLook}`}>
          <GoodsFetchingLoader siteId={site_id} showElapsed={goodsDebugTime.value} />
        </div>
      )}
      <Section className="mt-0! p-15">
        {preview?.pname ? (
          <Name>{preview.pname}</Name>
        ) : (
          <LaterSkeleton height="min-h-46">
            <Name>{sampleGoods.pname}</Name>
          </LaterSkeleton>
        )}
        <LaterSkeleton height="mt-9 min-h-22" className="flex gap-6">
          <Tag>商品状态</Tag>
          <Tag>免日本运费</Tag>
        </LaterSkeleton>
        <div className="mt-12 flex min-h-42 items-center">
          {isPrice(preview?.price_jp) ? (
            <Price amount={preview.final_price_jp || preview.price_jp} />
          ) : (
            <LaterSkeleton height="">
              <Price amount="12,800" />
            </LaterSkeleton>
          )}
        </div>
        <LaterSkeleton height="min-h-21">
          <YuanEstimate amount="6,170" />
        </LaterSkeleton>
      </Section>
    </>
  )
})

const Name = ({ children }: { children: string }) => (
  <PageHeading className="line-clamp-3 font-semibold text-16 leading-23">{children}</PageHeading>
)
const Price = ({ amount }: { amount?: string }) => <PriceText amount={amount} size={30} unitSize={14} />

interface LaterSkeletonProps {
  /** Classes for the height that is reserved until the skeleton appears. */
  height: string
  className?: string
  children: ReactNode
}

/** Rendered a moment later, so that the picture and the name appear sooner. */
function LaterSkeleton({ height, ...skeleton }: LaterSkeletonProps) {
  const isFirstDrawn = useFirstPaint()
  return <div className={height}>{isFirstDrawn && <Skeleton {...skeleton} />}</div>
}
