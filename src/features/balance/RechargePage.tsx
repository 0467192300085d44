import { observer } from 'mobx-react-lite'
import { useId } from 'react'
import { cardPages } from '~/api/content/cardPages'
import { type RechargeInfo, rechargeInfo } from '~/api/payment/balance'
import { openCardPage } from '~/features/cards/openers'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { ensureLoggedIn } from '~/navigation/signInGuard'
import { Button } from '~/ui/input/Button'
import { CheckBox } from '~/ui/input/CheckBox'
import { PaymentMethods } from '~/ui/input/choices/PaymentMethods'
import { FieldNotes, inputMarks } from '~/ui/input/fields/field'
import { TextInput } from '~/ui/input/fields/TextInput'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Page } from '~/ui/layout/Page'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { QueryView } from '~/ui/state/QueryView'
import { blankPicture, sampleRules } from '~/ui/state/samples'
import { decimalText } from '~/ui/text/format'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'
import { Recharge } from './Recharge'
import { yuanFor } from './yuanFor'

export default observer(function RechargePage({ close }: LayerProps) {
  const recharge = usePageState(() => new Recharge())
  const pay = async () => {
    if (ensureLoggedIn() && (await recharge.pay())) close()
  }
  return (
    <Page background="bg-ground">
      <TitleBar title="充值" />
      <QueryView query={recharge.info} sample={sample}>
        {(info) => (
          <>
            <Methods recharge={recharge} info={info} />
            <Amount recharge={recharge} info={info} />
            <Notes recharge={recharge} info={info} />
            <BottomBar>
              <Button size="large" className="flex-1" issue={recharge.validation.hasIssue} onClick={pay}>
                立即充值
              </Button>
            </BottomBar>
          </>
        )}
      </QueryView>
    </Page>
  )
})

const sample = rechargeInfo({
  recharge_info: { min_recharge_amount: 100, max_recharge_amount: 300_000 },
  recharge_tips: sampleRules,
  exchange_rate: 0.0482,
  pay_type_list: ['微信支付', '支付宝'].map((title) => ({ pay_id: title, title, icon: blankPicture })),
})

interface PartProps {
  recharge: Recharge
  info: RechargeInfo
}

const Methods = observer(function Methods({ recharge, info }: PartProps) {
  return (
    <Section className="pt-15 pb-3">
      <SectionHeader title="支付方式" className="px-15" />
      <PaymentMethods options={info.pay_type_list} chosen={recharge.method} onChange={recharge.choose} />
    </Section>
  )
})

const Amount = observer(function Amount({ recharge, info }: PartProps) {
  const { min_recharge_amount: min, max_recharge_amount: max } = info.recharge_info
  const id = useId()
  const error = recharge.validation.errorAt('amount')
  return (
    <Section>
      <SectionHeader title="充值金额" />
      <label className="mt-6 flex items-baseline gap-6 border-line border-b pb-9 font-medium text-15">
        <TextInput
          className="h-44 min-w-0 flex-1 font-bold font-digit text-30 tabular-nums outline-none placeholder:font-normal placeholder:font-sans placeholder:text-[min(var(--text-16),5.5vw)] placeholder:text-slate"
          inputMode="numeric"
          autoComplete="off"
          aria-label="充值金额"
          {...inputMarks(id, error)}
          placeholder={`请输入金额，${min}～${max}`}
          value={recharge.amount}
          onChange={recharge.setAmount}
        />
        日元
      </label>
      <FieldNotes id={id} variant="inside" error={error} />
      <p className="mt-12 flex justify-between text-12 text-slate tabular-nums">
        <span>{`约${yuanFor(Number(recharge.amount), info.exchange_rate)}人民币`}</span>
        <span>{`今日汇率:${decimalText(info.exchange_rate)}`}</span>
      </p>
    </Section>
  )
})

const Notes = observer(function Notes({ recharge, info }: PartProps) {
  return (
    <div className="px-15 pt-18 text-12 text-slate leading-18">
      <HtmlContentView html={info.recharge_tips} />
      <div data-section="agreement" className="mt-9 flex flex-wrap items-center">
        <CheckBox checked={recharge.isAgreed} onChange={recharge.setAgreed}>
          已阅读并同意
        </CheckBox>
        <button
          className="-ml-6 min-h-40 text-blue active:opacity-60"
          onClick={() => openCardPage({ page_id: cardPages.balanceTerms })}
        >
          《澄岫市集账户余额服务协议》
        </button>
      </div>
    </div>
  )
})
