import { observer } from 'mobx-react-lite'
import type { ReactNode, Ref } from 'react'
import { cardPages } from '~/api/content/cardPages'
import { openCardPage } from '~/features/cards/openers'
import { CheckBox } from '~/ui/input/CheckBox'
import { Section, SectionHeader } from '~/ui/layout/Section'
import type { Checkout } from '../Checkout'

const Link = ({ page_id, children }: { page_id: string; children: string }) => (
  <button
    className="text-left text-ink underline decoration-ash underline-offset-3"
    onClick={() => void openCardPage({ page_id })}
  >
    {children}
  </button>
)

const notices: ReactNode[] = [
  <>
    澄岫市集代购无法对二手贩卖的商品做任何保证，且此类商品<b>不接受任何理由退换，下单后不接受取消</b>，还请注意，介意勿拍。查看
    <Link page_id={cardPages.purchaseRisks}>《海外代购风险提示》</Link>和
    <Link page_id={cardPages.personalDataTerms}>《跨境个人信息授权书》</Link>
  </>,
  <>
    商品在到达澄岫市集东京仓库后<b>会称重并收取国际物流费用</b>
    。如用户选择的物流方式需要澄岫市集代办清关(如翔澜通专线)，需要同时支付关税。根据海关相关规定，通关方式为个人物品的入境商品严禁在国内二次销售。请遵守相关法律法规，合理使用代购商品。
  </>,
  <>
    由于海淘代拍的特殊性，商品<b>下单成功后通常无法取消或退货</b>
    。澄岫市集无法保证卖家售卖商品的真实性和质量，也不承担商品本身瑕疵或质量问题的赔偿责任。仅支持协助买家对日亚自营符合退货条件的商品进行退货退款，国际物流产生的运费税费无法退款。
  </>,
  <>
    确保您购买的商品符合当地法律法规，并<b>确认商品不属于禁运商品</b>
    。对于不合规范的商品，澄岫市集将取消订单，不支持退货退款。
    <Link page_id={cardPages.forbiddenGoods}>查看《禁止代购违禁物品通知与明细》</Link>
  </>,
]

export const Notices = observer(function Notices({ checkout, ref }: { checkout: Checkout; ref: Ref<HTMLFieldSetElement> }) {
  const { notices: state, preview, isSoldAtOnce } = checkout
  const mayBeDefault = (preview?.user_profile?.is_order_meet ?? 0) > 0 && !isSoldAtOnce
  return (
    <Section className="px-15 pt-15 pb-6">
      <fieldset ref={ref} className="min-w-0" aria-label="下单须知">
        <SectionHeader title="下单须知" />
        {notices.map((notice, index) => (
          // biome-ignore lint/a11y/noLabelWithoutControl: it holds the box
          <label
            key={index}
            data-section={state.ticks[index] ? undefined : 'notices'}
            className="flex gap-10 border-line py-12 text-pretty text-12 text-slate leading-19 not-last:border-b [&_b]:font-medium [&_b]:text-ink"
          >
            <CheckBox checked={state.ticks[index] ?? false} onChange={() => state.toggle(index)} />
            <span className="min-w-0">{notice}</span>
          </label>
        ))}
      </fieldset>
      {mayBeDefault && (
        <div className="border-line border-t pt-4 text-14">
          <CheckBox checked={state.areTickedFromStart} onChange={state.setTickedByDefault}>
            已充分了解风险，开启默认勾选
          </CheckBox>
        </div>
      )}
    </Section>
  )
})
