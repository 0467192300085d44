import { X } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { SharedPreferenceKey } from '~/device/preferences'
import { shownOnce } from '~/stores/storage/StoredUserValue'
import { TipBubble } from '~/ui/art/TipBubble'
import { showNotice } from '~/ui/feedback/notice'
import { Switch } from '~/ui/input/Switch'
import { HelpButton } from '~/ui/layout/facts/Fact'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import type { Checkout } from '../Checkout'

const explanation =
  '因易碎品在包裹未破损情况下，物流公司不承担赔偿责任，如购买商品为易碎品时请主动标记。仓库接收和发送包裹时将在包裹上粘贴易碎标签。'

const explain = () => showNotice(explanation, { title: '易碎品说明', confirmText: '我知道了' })

export const FragileRisk = observer(function FragileRisk({ checkout }: { checkout: Checkout }) {
  const isFragile = checkout.fragileKeys.length > 0
  return (
    <div className="border-line border-t">
      {!isFragile && <Tip />}
      <Rows>
        <Row
          label={
            <>
              订单是否含易碎品
              <HelpButton label="易碎品" help={explain} />
            </>
          }
          hint={explanation}
          value={<span className="text-ink">{isFragile ? '含' : '不含'}</span>}
          control={<Switch checked={isFragile} onChange={checkout.markFragile} />}
        />
      </Rows>
    </div>
  )
})

const tip = shownOnce(SharedPreferenceKey.checkoutFragilePopShowed)

const Tip = observer(function Tip() {
  if (tip.value) return null
  return (
    <button className="mt-12 mr-15 ml-auto block max-w-255 text-left leading-17" onClick={() => tip.set(true)}>
      <TipBubble tail="bottom" at="calc(100% - 23px)">
        <span className="flex items-center gap-8">
          您的订单中可能含有易碎品，建议标记以获得更好的包装保护
          <X size={14} className="shrink-0" aria-label="关闭" />
        </span>
      </TipBubble>
    </button>
  )
})
