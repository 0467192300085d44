import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { discardPhotoPrice } from '~/api/aftersales/discard'
import { Switch } from '~/ui/input/Switch'
import { Fact, HelpButton } from '~/ui/layout/facts/Fact'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { RetryLine } from '~/ui/state/RetryLine'
import { Notes } from '~/ui/text/Notes'
import { yenText } from '~/ui/text/price/amounts'
import { PriceText } from '~/ui/text/price/PriceText'
import type { Discarding } from './Discarding'

export const DiscardCosts = observer(function DiscardCosts({ discarding }: { discarding: Discarding }) {
  const { price, total, photoFee, draft, failure, askPrice } = discarding
  const [showsFees, setShowsFees] = useState(false)
  const [showsPhotoFees, setShowsPhotoFees] = useState(false)
  return (
    <Section className="overflow-clip">
      <div className={`px-15 pt-15 pb-9 ${discarding.chosen.length ? 'bg-butter' : ''}`}>
        <SectionHeader title="弃件明细" className="mb-4" />
        {failure ? (
          <RetryLine message={failure} onRetry={askPrice} />
        ) : (
          <>
            <Fact label="弃件商品" value={price && (price.description || '未选择')} />
            <Fact
              label="合计弃件费用"
              help={() => setShowsFees(!showsFees)}
              value={total && <PriceText isSum amount={total} size={20} />}
            />
          </>
        )}
        {showsFees && <FeeRules title="弃件收费标准" notes={fees} />}
      </div>
      <div className="px-15 py-6">
        {/* The switch comes first in its label, since a label belongs to the first control in it, which would be the question mark. */}
        {/* biome-ignore lint/a11y/noLabelWithoutControl: it holds the switch */}
        <label className="flex min-h-40 items-center justify-between gap-12 text-14">
          <Switch checked={draft.wantsPhoto} onChange={draft.askForPhoto} ariaLabel="是否对丢弃商品拍照" />
          <span className="order-first">
            是否对丢弃商品拍照
            <HelpButton label="拍照" help={() => setShowsPhotoFees(!showsPhotoFees)} />
          </span>
        </label>
        {showsPhotoFees && <FeeRules title="弃件后拍照收费标准" notes={photoFees} />}
        {draft.wantsPhoto && (
          <Fact label="拍照费用" value={yenText(photoFee || discardPhotoPrice)}>
            {photoFee > 0 && <small className="block text-right text-12 text-slate">已计入合计</small>}
          </Fact>
        )}
      </div>
    </Section>
  )
})

const FeeRules = ({ title, notes }: { title: string; notes: string[] }) => (
  <section className="mt-6 mb-9">
    <h3 className="mb-4 font-medium text-13">{title}</h3>
    <Notes notes={notes} />
  </section>
)

const fees = ['10件以内500日元，异形件包裹10件以内2000日元', '10件开始每增加10件增加300日元', '每个订单包裹单独计算费用']
const photoFees = [`每个订单包裹${yenText(discardPhotoPrice)}`, '每个订单包裹丢弃商品整体拍1张，商品超过10个不平铺展示']
