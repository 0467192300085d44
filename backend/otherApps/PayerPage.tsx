import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { withLoading } from '~/ui/feedback/feedback'
import { Button } from '~/ui/input/Button'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import { Query } from '~/ui/state/Query'
import { QueryView } from '~/ui/state/QueryView'
import { RowsSkeleton } from '~/ui/state/skeletons'
import { FooterButton, OtherAppFrame } from './OtherAppFrame'
import type { Outcome } from './openers'
import { type Bill, payerGetBill, payerPay } from './payer'

const looks = {
  wechat: { purse: '零钱', ground: 'bg-[#07c160]!' },
  alipay: { purse: '账户余额', ground: 'bg-[#1677ff]!' },
}

type PayerProps = LayerProps<{ app: keyof typeof looks; out_trade_id: string }, Outcome>

export default observer(function PayerPage(payer: PayerProps) {
  const { app, out_trade_id, close } = payer
  const bill = usePageState(() => new Query(() => payerGetBill({ out_trade_id })))
  return (
    <OtherAppFrame
      app={app}
      onReturn={() => close('silent')}
      footer={
        <>
          <FooterButton onClick={() => close('failed')}>试试支付失败</FooterButton>
          <FooterButton onClick={() => payInSilence(payer)}>试试付款后没有回音</FooterButton>
        </>
      }
    >
      <QueryView query={bill} skeleton={<RowsSkeleton count={3} className="px-15 pt-60" />}>
        {(bill) => (
          <>
            <BillView bill={bill} purse={looks[app].purse} />
            <PayerButtons {...payer} />
          </>
        )}
      </QueryView>
    </OtherAppFrame>
  )
})

async function payInSilence({ out_trade_id, close }: PayerProps) {
  await withLoading(() => payerPay({ out_trade_id }))
  close('silent')
}

const BillView = ({ bill, purse }: { bill: Bill; purse: string }) => (
  <>
    <div className="px-30 pt-60 pb-40 text-center">
      <p className="text-15">{bill.title}</p>
      <p className="mt-12 font-digit font-semibold text-[40px] leading-48">
        <small className="mr-2 text-24">¥</small>
        {bill.amount}
      </p>
    </div>
    <div className="px-15">
      <Rows>
        <Row label="收款方" value="澄岫市集" />
        <Row label="付款方式" value={purse} />
      </Rows>
    </div>
  </>
)

function PayerButtons({ app, out_trade_id, close }: PayerProps) {
  const [isPaying, setIsPaying] = useState(false)
  const pay = async () => {
    setIsPaying(true)
    // Money on its way cannot be called back, so the back button waits.
    await withLoading(async () => {
      await payerPay({ out_trade_id })
      close('done')
    })
    setIsPaying(false)
  }
  return (
    <div className="mt-40 flex flex-col gap-6 px-30">
      <Button size="large" className={`rounded-9! ${looks[app].ground}`} busy={isPaying} onClick={pay}>
        立即支付
      </Button>
      <Button size="large" variant="text" disabled={isPaying} onClick={() => close('cancelled')}>
        取消支付
      </Button>
    </div>
  )
}
