import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { DeclaredGoods } from '~/api/shipping/choice'
import type { LayerProps } from '~/navigation/opener'
import { Button } from '~/ui/input/Button'
import { BottomBar } from '~/ui/layout/BottomBar'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import { Query } from '~/ui/state/Query'
import { QueryView } from '~/ui/state/QueryView'
import { RowsSkeleton } from '~/ui/state/skeletons'
import { yenText } from '~/ui/text/price/amounts'
import type { DeclaredGoodsArgs } from '../openers'

export default observer(function DeclaredGoodsSheet({ total, read, close }: LayerProps<DeclaredGoodsArgs>) {
  const [goods] = useState(() => new Query(read, 'order'))
  return (
    <>
      <SheetTitleBar title="默认商品信息" onClose={close} />
      <QueryView query={goods} skeleton={<RowsSkeleton count={2} />}>
        {(list) => <Goods list={list} />}
      </QueryView>
      <p className="mx-15 flex items-baseline justify-between border-line border-t py-15 text-14">
        合计商品价格
        <b className="font-semibold text-16 tabular-nums">{yenText(total ?? '-')}</b>
      </p>
      <BottomBar>
        <Button className="flex-1" onClick={close}>
          确定
        </Button>
      </BottomBar>
    </>
  )
})

const Goods = ({ list }: { list: DeclaredGoods }) => (
  <ul className="px-15">
    {list.map(({ goods_name_en, buy_count, price }, index) => (
      <li key={index} className="border-line py-12 not-first:border-t first:pt-0">
        <h3 className="text-12 text-slate">商品英文名称</h3>
        <p className="mt-2 line-clamp-2 font-medium text-14 leading-20">{goods_name_en}</p>
        <dl className="mt-8 grid grid-cols-2 gap-x-12 text-14 tabular-nums [&_dt]:text-12 [&_dt]:text-slate">
          <div>
            <dt>商品件数</dt>
            <dd>{buy_count}</dd>
          </div>
          <div>
            <dt>商品单价</dt>
            <dd>{yenText(price ?? '-')}</dd>
          </div>
        </dl>
      </li>
    ))}
  </ul>
)
