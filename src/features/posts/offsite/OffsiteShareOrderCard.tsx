import { Award, CircleCheck, CircleX, Hourglass, type LucideIcon } from 'lucide-react'
import type { CodeIn } from '~/api/client/read'
import { offsiteStatus, type ShareOrderApplication, shareOrderApplication } from '~/api/posts/offsitePosts'
import { openOrderListPage } from '~/features/orders/openers'
import { GoodsPhoto } from '~/ui/goods/GoodsPhoto'
import { Panel, Section } from '~/ui/layout/Section'
import { openImageViewer } from '~/ui/photo/openers'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { fullTime } from '~/ui/text/time/dates'
import { addOssWatermark } from '~/ui/text/url'

const statusIcons: Record<CodeIn<typeof offsiteStatus>, [Icon: LucideIcon, colour: string]> = {
  [offsiteStatus.inReview]: [Hourglass, 'text-ink'],
  [offsiteStatus.approved]: [CircleCheck, 'text-green'],
  [offsiteStatus.refused]: [CircleX, 'text-amber'],
}

interface OffsiteShareOrderCardProps {
  post: ShareOrderApplication
  /** Whether the picture gets the service's watermark. */
  marks?: boolean
}

export const OffsiteShareOrderCard = ({ post, marks }: OffsiteShareOrderCardProps) => {
  const { status, status_desc, order_sn, created_at, refuse_reason_desc, remark, order_goods } = post
  const [Icon, colour] = statusIcons[status ?? offsiteStatus.inReview]
  const picture = marks ? addOssWatermark(post.img) : post.img
  return (
    <Section>
      <div className="flex gap-12">
        <button
          className="relative size-84 shrink-0 overflow-hidden rounded-12 bg-mist active:opacity-80"
          aria-label="查看截图"
          onClick={() => openImageViewer({ images: [picture] })}
        >
          <RetryNetworkImage imageUrl={picture} className="size-full" />
          {post.is_featured && (
            <span className="absolute top-0 left-0 rounded-br-12 bg-yellow p-4" role="img" aria-label="精选">
              <Award size={16} />
            </span>
          )}
        </button>
        <div className="min-w-0 flex-1 text-13 text-slate leading-20">
          <h2 className={`mb-4 flex items-center gap-4 font-semibold text-16 leading-22 ${colour}`}>
            <Icon size={16} aria-hidden />
            {status_desc}
          </h2>
          <p className="wrap-anywhere">订单编号：{order_sn}</p>
          <p>
            提交时间：<time className="inline-block tabular-nums">{fullTime(created_at)}</time>
          </p>
          {status === offsiteStatus.refused && (
            <p className="text-amber">拒绝理由：{[refuse_reason_desc, remark].filter(Boolean).join('，')}</p>
          )}
        </div>
      </div>
      {order_goods && (
        <div className="mt-12">
          <Panel className="flex items-center gap-9 p-6 pr-12">
            <span className="size-46 shrink-0 overflow-hidden rounded-9">
              <GoodsPhoto goods={order_goods} />
            </span>
            <span className="line-clamp-2 text-13 leading-18">{order_goods.pname}</span>
          </Panel>
        </div>
      )}
    </Section>
  )
}

export const sampleShareOrder = shareOrderApplication({
  status_desc: '审核中',
  order_sn: 'CX2611300264',
  created_at: '2026-01-01 12:00:00',
  order_goods: { pname: '两行文字那么长的商品名称' },
})

export const noShareOrders = (
  <EmptyStateView
    text={'（。・＿・。）\n您还没有发布过晒单哦~'}
    action={{ text: '去晒单', act: () => openOrderListPage({ tab: 'pendingExhibition' }) }}
  />
)
