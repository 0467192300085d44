import type { Bill } from '~/api/payer'
import type { Opened } from '~/navigation/opener'
import { Row, Rows } from '~/ui/layout/Rows'
import { OtherAppFrame, OtherEnding } from '../OtherAppFrame'
import type { Outcome } from '../otherApps'

const looks = {
  wechat: { purse: '零钱', button: 'bg-[#07c160]' },
  alipay: { purse: '账户余额', button: 'bg-[#1677ff]' },
}

/** Stands for the payment app, which says how much goes to whom and waits for a yes. */
export default function PayerPage({ app, bill, close }: Opened<{ app: keyof typeof looks; bill: Bill }, Outcome>) {
  const { purse, button } = looks[app]
  return (
    <OtherAppFrame
      app={app}
      onReturn={() => close('silent')}
      footer={<OtherEnding onClick={() => close('failed')}>试试支付失败</OtherEnding>}
    >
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
      <div className="mt-40 flex flex-col gap-6 px-30">
        <button
          className={`h-48 rounded-9 font-medium text-16 text-white active:opacity-80 ${button}`}
          onClick={() => close('done')}
        >
          立即支付
        </button>
        <button className="h-48 text-15 text-slate active:opacity-60" onClick={() => close('cancelled')}>
          取消支付
        </button>
      </div>
    </OtherAppFrame>
  )
}
