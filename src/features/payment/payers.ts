import type { PayParams } from '~/api/payment/pay'
import { type AppEvents, appEvents } from '~/api/road/events'
import { foreground } from '~/device/foreground'
import { showPayer } from '~/features/otherApps/openers'
import { type Outcome, otherApps } from '~/features/otherApps/otherApps'
import { sendUserActionEvent } from '~/stores/statistics'
import { userStore } from '~/stores/user/user'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'
import { payerPay } from '~backend/otherApps/payer'
import { awaitWithForegroundTimeout } from './awaitWithForegroundTimeout'
import { type BegunPayment, hasArrived, questionAbout } from './begunPayments'
import { openPaymentCheckPage } from './openers'
import { type PaymentResult, paymentResult } from './PaymentResult'

const visitPayer = (app: 'wechat' | 'alipay', { out_trade_id }: PayParams): Promise<Outcome> =>
  otherApps
    .visit(
      () => showPayer({ app, out_trade_id }),
      () => payerPay({ out_trade_id }),
    )
    .catch((error) => {
      showToastMessage(messageOf(error))
      return 'failed'
    })

const report = (ns: 'WX' | 'ali', ent: string, details = {}) => void sendUserActionEvent({ ns, mt: 'pay', ent, ...details })

const needed = ['appId', 'partnerId', 'package', 'nonceStr', 'timeStamp', 'sign'] as const

/** The numbers by which WeChat's answer says how a payment ended. */
const errCodes = { done: 0, cancelled: -2, failed: -1 }

/** WeChat answers the app itself. */
export async function payByWeChat(params: PayParams): Promise<PaymentResult> {
  if (!otherApps.isInstalled('wechat')) {
    return paymentResult('serverError', '请安装微信')
  }
  if (needed.some((name) => !params[name])) return paymentResult('serverError')
  const about = { ext: params.prepayId, pos: userStore.sentUserId }
  report('WX', 'do', about)
  const answer = visitPayer('wechat', params).then((outcome) => (outcome === 'silent' ? new Promise<never>(() => {}) : outcome))
  const outcome = await awaitWithForegroundTimeout(answer)
  if (!outcome) {
    report('WX', 'time_out', about)
    return paymentResult('sdkError', '支付超时异常！')
  }
  report('WX', 'end', { ...about, act: JSON.stringify({ errCode: errCodes[outcome] }, null, 2) })
  return paymentResult(outcome === 'done' ? 'succeed' : outcome === 'cancelled' ? 'cancelled' : 'sdkError')
}

const isPaymentLink = (link: string) => URL.canParse(link) && /^(https|alipays):$/.test(new URL(link).protocol)

/** Alipay opens a link, and brings the user back with another. Anybody can write that one, so it only makes the app ask. */
export async function payByAlipayLink(params: PayParams, begun: BegunPayment): Promise<PaymentResult> {
  const { approval_url: link } = params
  if (!isPaymentLink(link)) return paymentResult('serverError', '支付链接格式错误')
  if (!otherApps.isInstalled('alipay')) {
    report('ali', 'sdk', { ext: link })
    return paymentResult('serverError', '请检查是否安装了支付宝')
  }
  visitPayer('alipay', params).then(
    (outcome) => outcome !== 'silent' && appEvents.publish('paymentReturn', { mayBePaid: outcome === 'done' }),
  )
  let back: Return | undefined
  do {
    back = await awaitWithForegroundTimeout(nextReturn())
    if (!back) {
      report('ali', 'timeout', { ext: link })
      return paymentResult('sdkError', '支付超时!')
    }
    if (await hasArrived(begun).catch(() => false)) return paymentResult('succeed', '支付成功')
    // A return link that arrives while the user is still in the payment app means nothing, so the app goes on waiting.
  } while (!foreground.isActive)
  // The money may need a few seconds more than the user.
  if (back.mayBePaid && (await openPaymentCheckPage(questionAbout(begun)))) return paymentResult('succeed', '支付成功')
  report('ali', 'server', { ext: link, pos: back.message })
  return paymentResult('sdkError', back.message || (back.mayBePaid ? '支付超时!' : ''))
}

type Return = AppEvents['paymentReturn']

const nextReturn = () =>
  new Promise<Return>((resolve) => {
    const stop = appEvents.subscribe('paymentReturn', (back) => {
      stop()
      resolve(back)
    })
  })
