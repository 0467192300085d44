import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { Button } from '~/ui/input/Button'
import { BottomBar } from '~/ui/layout/BottomBar'
import { FeeBreakdown, FeesButton } from '~/ui/layout/facts/FeeBreakdown'
import { feesOf } from '~/ui/layout/facts/feesOf'
import { Notice } from '~/ui/layout/Notice'
import { PaySum } from '~/ui/layout/PaySum'
import { TickBox } from '~/ui/list/ticks/TickBox'
import { YuanEstimate } from '~/ui/text/price/YuanEstimate'
import type { Wishes } from './Wishes'

export const WishBar = observer(function WishBar({ wishes }: { wishes: Wishes }) {
  const { goods, ticked, isEditing, isSummedUp, list } = wishes
  const [showsFees, setShowsFees] = useState(false)
  const [knowsRisk, setKnowsRisk] = useState(false)
  const detail = list?.pay_detail
  const pale = isSummedUp ? '' : 'opacity-30'
  return (
    <BottomBar>
      {!knowsRisk && ticked.some((wish) => wish.goods.is_new === 0) && (
        <Notice tone="warning" inBar onClose={() => setKnowsRisk(true)}>
          澄岫市集无法对二手贩卖的商品做任何保证，且此类商品不接受任何理由退换，下单后不接受取消，介意勿拍。
        </Notice>
      )}
      {showsFees && detail && (
        <div className={`-mx-15 -mt-9 basis-[calc(100%+30px)] ${pale}`}>
          <FeeBreakdown
            fees={feesOf(detail, { first: ['pre_tax_price_jp', 'service_fee_jp', 'discount_fee_jp'] })}
            rate={detail.exchange_rate}
            note="日本国内运费，国际运费将在订单到达东京仓库称重后收取"
          />
        </div>
      )}
      {isEditing ? (
        <>
          <div data-section="all" className="flex-1 font-semibold text-14">
            <TickBox ticks={wishes} items={goods}>
              全选
            </TickBox>
          </div>
          <Button
            variant="danger"
            size="large"
            issue={!ticked.length && ['all', '请选择要删除的商品']}
            onClick={wishes.removeTicked}
          >
            删除
          </Button>
        </>
      ) : (
        <>
          <span data-section="all" className="flex">
            <TickBox ticks={wishes} items={goods} ariaLabel="全选" />
          </span>
          <div className="min-w-min flex-1" aria-busy={!isSummedUp}>
            <div className={pale}>
              <PaySum yen={detail?.pay_amount_jp} size={20} />
            </div>
            <div className="flex items-center gap-8 whitespace-nowrap">
              <YuanEstimate amount={detail?.pay_amount || '-'} className={`text-12 text-slate leading-16 ${pale}`} />
              <FeesButton isOpen={showsFees} onChange={setShowsFees} />
            </div>
          </div>
          <Button
            size="large"
            className="ml-auto px-20!"
            issue={!ticked.length && ['all', '请选择要提交的商品']}
            onClick={wishes.apply}
          >
            提交审核
          </Button>
        </>
      )}
    </BottomBar>
  )
})
