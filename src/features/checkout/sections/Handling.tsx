import { observer } from 'mobx-react-lite'
import { type Ref, useState } from 'react'
import { SharedPreferenceKey } from '~/device/preferences'
import { shownOnce } from '~/stores/storage/StoredUserValue'
import { CheckBox } from '~/ui/input/CheckBox'
import { Radio, Radios } from '~/ui/input/choices/Radio'
import { Switch } from '~/ui/input/Switch'
import { HelpButton } from '~/ui/layout/facts/Fact'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { parseAmount } from '~/ui/text/price/amounts'
import type { Checkout } from '../Checkout'
import { customsFiling } from '../options/customsFiling'

interface HandlingProps {
  checkout: Checkout
  robot: Ref<HTMLDivElement>
}

export const Handling = observer(function Handling({ checkout, robot }: HandlingProps) {
  const { creditSecond, outOfStock, isFirstOrder, isSoldAtOnce } = checkout
  const hasRobot = creditSecond.isShown
  const hasChoice = outOfStock.choices.length > 0
  const hasFiling = !isFirstOrder && !isSoldAtOnce
  if (!hasRobot && !hasChoice && !hasFiling) return null
  return (
    <Section className="divide-y divide-line">
      {hasRobot && (
        <div ref={robot}>
          <CreditSecond checkout={checkout} />
        </div>
      )}
      {hasChoice && <OutOfStock checkout={checkout} />}
      {hasFiling && (
        <div>
          <Filing payAmount={parseAmount(checkout.preview?.detail.pay_amount_jp)} />
        </div>
      )}
    </Section>
  )
})

const CreditSecond = observer(function CreditSecond({ checkout: { creditSecond } }: { checkout: Checkout }) {
  const { info, isOn, isPossible, isRobotAlone } = creditSecond
  const state = !isPossible ? '不可使用' : info?.can_use ? (isOn ? '已开启信用秒切' : '可使用秒切券') : isOn ? '已开启' : '未开启'
  const coupons = info?.coupon?.count ?? 0
  return (
    <Row
      label={
        <>
          澄岫机器人自动代购
          {isPossible && <HelpButton label="机器人自动代购" help={() => creditSecond.change(true)} />}
        </>
      }
      hint={
        <>
          {info?.reasons.map(({ reason_msg }) => (
            <span key={reason_msg} className="block text-red">
              {reason_msg}
            </span>
          ))}
          {!isRobotAlone && (!info?.coupon || coupons > 0) && (
            <>
              <span className="block">剩余秒切券 {coupons}张</span>
              {info?.credit_second_tips && <span className="block text-amber">{info.credit_second_tips}</span>}
            </>
          )}
        </>
      }
      value={<span className={isPossible ? 'text-ink' : ''}>{state}</span>}
      control={<Switch checked={isOn} disabled={!isPossible} onChange={creditSecond.change} />}
    />
  )
})

const OutOfStock = observer(function OutOfStock({ checkout: { outOfStock } }: { checkout: Checkout }) {
  const { choices, key: chosen, choose, isPossible, hasNoProposal } = outOfStock
  return (
    <div data-section="outOfStock" className="pt-12">
      <SectionHeader title="同店铺商品缺货处理方式" className="px-15" />
      {hasNoProposal ? (
        <Rows>
          {choices.map(([key, name]) => (
            <Row key={key} label={name} control={<CheckBox checked={key === chosen} onChange={() => choose(key)} />} />
          ))}
        </Rows>
      ) : (
        <Radios className="rows" ariaLabel="同店铺商品缺货处理方式" value={chosen} onChange={choose}>
          {choices.map(([key, name]) => (
            <Row key={key} label={name} control={<Radio value={key} isClosed={!isPossible(key)} />} />
          ))}
        </Radios>
      )}
      {outOfStock.hasSeveralBuyers && (
        <p className="px-15 pb-9 text-12 text-slate leading-17">
          由于煤炉每件商品需要不同买手代购，仅支持自动取消缺货等原因不可购买商品，可代购商品买手成功下单后无法退款，请谨慎下单。
        </p>
      )}
    </div>
  )
})

const expensive = '5000日元以上订单，代缴关税可能超过50元人民币免征额，建议关闭默认备案选项，使用EMS等抽检关税的物流发货。'
const crowded =
  '前方订单量较多，备案拥挤中，如本单商品您使用EMS等物流发货，请关闭默认申请备案选项帮小柚娘节省备案人力成本，避免浪费～'
const closedTip = shownOnce(SharedPreferenceKey.checkoutCcFilingTipClose)

const Filing = observer(function Filing({ payAmount }: { payAmount: number }) {
  const [hasTip, setHasTip] = useState(!closedTip.value)
  const closeTip = () => {
    closedTip.set(true)
    setHasTip(false)
  }
  return (
    <Row
      label={
        <>
          默认申请翔澜通备案
          {!hasTip && <HelpButton label="备案" help={() => setHasTip(true)} />}
        </>
      }
      hint={
        hasTip && (
          <>
            {payAmount > 5000 ? expensive : crowded}
            <button className="tap-margin-10 text-ink underline decoration-ash underline-offset-3" onClick={closeTip}>
              关闭提示
            </button>
          </>
        )
      }
      control={<Switch checked={customsFiling.value} onChange={customsFiling.set} />}
    />
  )
})
