import list from '@lobehub/fluent-emoji-3d/assets/1f4cb.webp'
import hourglass from '@lobehub/fluent-emoji-3d/assets/23f3.webp'
import hand from '@lobehub/fluent-emoji-3d/assets/270b.webp'
import { Check } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { openMyAuctionsPage } from '~/features/orders/openers'
import type { LayerProps } from '~/navigation/opener'
import { Button } from '~/ui/input/Button'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'

export default observer(function BidSubmittedPage({ close }: LayerProps) {
  const lookAtBids = () => {
    close()
    void openMyAuctionsPage({ tab: 'bidding' })
  }
  return (
    <Page>
      <TitleBar title="申请出价" />
      <div className="my-auto px-15 pb-120 text-center">
        <RouteDrawing />
        <h2 className="mt-30 font-semibold text-24">提交成功</h2>
        <p className="mt-8 text-14 text-slate leading-22">
          需要数分钟出价 <span className="whitespace-nowrap">请稍后查看竞拍列表</span>
        </p>
        <Button size="large" className="mt-30 w-full" onClick={lookAtBids}>
          查看代拍列表
        </Button>
      </div>
    </Page>
  )
})

const RouteDrawing = () => (
  <div className="relative mx-auto flex max-w-270 items-center justify-between" aria-hidden>
    <i className="absolute inset-x-30 top-1/2 border-line border-t-2 border-dotted" />
    <span className="relative">
      <img src={hand} alt="" className="size-72 rounded-full bg-mint p-14" />
      <i className="absolute -right-3 -bottom-3 grid size-26 place-items-center rounded-full bg-green text-white ring-3 ring-white">
        <Check size={15} strokeWidth={3} />
      </i>
    </span>
    <img src={hourglass} alt="" className="relative size-72 rounded-full bg-mist p-16" />
    <img src={list} alt="" className="relative size-72 rounded-full bg-mist p-16" />
  </div>
)
