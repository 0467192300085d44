import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { type GoodsBaseInfo, goodsApplyCreate, goodsGetBaseInfo, releaseStatus } from '~/api/goods/unfreeze'
import type { LayerProps } from '~/navigation/opener'
import { GoodsRow } from '~/ui/goods/GoodsRow'
import { GoodsTags } from '~/ui/goods/GoodsTags'
import { TextField } from '~/ui/input/fields/TextField'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { PendingView } from '~/ui/state/PendingView'
import { Query } from '~/ui/state/Query'
import { RowsSkeleton } from '~/ui/state/skeletons'
import { PriceText } from '~/ui/text/price/PriceText'
import { UnfreezeForm } from './UnfreezeForm'
import { UnfreezeRequest } from './UnfreezeRequest'

export default observer(function GoodsUnfreezePage({
  pid,
  restriction = '',
  close,
}: LayerProps<{ pid: string; restriction?: string }>) {
  const [goods] = useState(() => new Query(() => goodsGetBaseInfo({ pid })))
  const [words, setWords] = useState('')
  const [request] = useState(() => new UnfreezeRequest())
  if (!goods.value)
    return (
      <Page>
        <TitleBar title="申请解除限制" />
        <PendingView failure={goods.failure} onRetry={goods.refresh}>
          <RowsSkeleton />
        </PendingView>
      </Page>
    )
  const isUnderReview = goods.value.apply_status === releaseStatus.inReview
  const submit = async () => {
    const send = (note: string) => goodsApplyCreate({ pid, note, rel_words: words, disable_desc: restriction })
    if (await request.submit(send, isUnderReview ? '该商品已有用户提交解除限制，正在审核中' : '')) close()
  }
  return (
    <UnfreezeForm
      request={request}
      subject={<Goods goods={goods.value} />}
      question="请确认商品不属于下列情况，并全部勾选："
      onSubmit={submit}
    >
      <h2 className="mt-6 font-medium text-14">您可以填写同类商品搜索关键词，审核人员会根据关键词判断是否开放相关同类商品：</h2>
      <TextField ariaLabel="同类商品搜索关键词" placeholder="同类商品搜索关键词（选填）" value={words} onChange={setWords} />
    </UnfreezeForm>
  )
})

const Goods = ({ goods }: { goods: GoodsBaseInfo }) => (
  <GoodsRow goods={goods} onClick={null} className="">
    <GoodsTags goods={goods} />
    <PriceText amount={goods.final_price_jp} />
  </GoodsRow>
)
