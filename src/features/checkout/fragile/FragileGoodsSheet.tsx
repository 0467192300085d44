import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { OrderGoodsLine } from '~/api/orders/orderGoods'
import type { LayerProps } from '~/navigation/opener'
import { OrderGoodsLineCard } from '~/ui/goods/OrderGoodsLineCard'
import { Button } from '~/ui/input/Button'
import { CheckBox } from '~/ui/input/CheckBox'
import { toggled } from '~/ui/input/choices/option'
import { BottomBar } from '~/ui/layout/BottomBar'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import type { FragileGoodsRequest } from '../openers'

const keyOf = ({ order_goods_id, pid }: OrderGoodsLine) => order_goods_id || pid

export default observer(function FragileGoodsSheet({ goods, onAccept, args, close }: LayerProps<FragileGoodsRequest, string[]>) {
  const [fragileKeys, setFragileKeys] = useState(args.fragileKeys)
  const [acceptsRisk, setAcceptsRisk] = useState(args.acceptsRisk)
  const acceptRisk = (accepts: boolean) => {
    setAcceptsRisk(accepts)
    onAccept(accepts)
  }
  const flip = (key: string) => setFragileKeys(toggled(fragileKeys, key))
  return (
    <>
      <SheetTitleBar title="请标记订单所含易碎品" onClose={close} />
      <div className="scroller min-h-0 flex-1 overflow-y-auto pb-12">
        <div data-section="risk" className="mx-15 rounded-12 bg-cream px-12 py-9 text-12 text-amber leading-18">
          易碎品国际运输易损，若运输箱完好，物流公司通常不担责。入库发货时请选择包材，加固包装，降低内部破损风险。
          <CheckBox checked={acceptsRisk} onChange={acceptRisk}>
            已知晓易碎品破损风险，继续购买。
          </CheckBox>
        </div>
        {goods.map((line) => (
          <OrderGoodsLineCard
            key={line.id + keyOf(line)}
            goods={line.goods}
            name={line.pname}
            price={line.price_jp}
            count={line.buy_count || 1}
            start={
              <CheckBox checked={fragileKeys.includes(keyOf(line))} onChange={() => flip(keyOf(line))} ariaLabel={line.pname} />
            }
            onClick={() => flip(keyOf(line))}
          />
        ))}
      </div>
      <BottomBar>
        <Button variant="secondary" className="flex-1" onClick={() => close()}>
          取消
        </Button>
        <Button className="flex-1" issue={!acceptsRisk && ['risk', '请先确认已知晓破损风险']} onClick={() => close(fragileKeys)}>
          确定
        </Button>
      </BottomBar>
    </>
  )
})
