import { type AppEvents, appEvents } from '~/api/client/events'
import { openOutside } from '~/api/client/openOutside'
import { parseUrl } from '~/api/client/parseUrl'
import type { Payer, PayParams } from '~/api/payment/pay'
import { awaitWithForegroundTimeout } from '~/device/awaitWithForegroundTimeout'
import { foreground } from '~/device/foreground'
import { findWeChat, missingWeChat } from '~/features/otherApps/weChat'
import { sendUserActionEvent } from '~/stores/statistics'
import { userStore } from '~/stores/user/user'
import { openPaymentCheckPage } from './openers'
import { type PaymentResult, paymentResult } from './PaymentResult'
import { checkPendingPayment, type PendingPayment, paymentQuery } from './pendingPayments'

const report = (ns: 'WX' | 'ali', ent: string, details: object) => void sendUserActionEvent({ ns, mt: 'pay', ent, ...details })

const neededParams = ['appId', 'partnerId', 'package', 'nonceStr', 'timeStamp', 'sign'] as const

/** Any other code is a failure. */
const weChatCodes = { paid: 0, cancelled: -2 } as const

interface WeChatResult {
  errCode: number
  errStr: string
}

/** WeChat's plugin resolves with nothing if the user has paid, and otherwise fails with an English text. */
const resultOf = (payment: Promise<void>) =>
  payment.then(
    (): WeChatResult => ({ errCode: weChatCodes.paid, errStr: '' }),
    ({ code, message }): WeChatResult => ({
      errCode: /^User cancelled/.test(message) ? weChatCodes.cancelled : Number(code) || -1,
      errStr: message,
    }),
  )

async function payByWeChat(params: PayParams): Promise<PaymentResult> {
  const { appId, partnerId, prepayId, nonceStr, timeStamp, sign } = params
  const plugins = await findWeChat(appId)
  if (!plugins) return paymentResult('serverError', missingWeChat('请选择支付宝'))
  if (neededParams.some((name) => !params[name])) return paymentResult('serverError')
  const about = { ext: prepayId, pos: userStore.userIdOrZero }
  report('WX', 'do', about)
  const request = { partnerId, prepayId, nonceStr, timeStamp, package: params.package, sign }
  const result = await awaitWithForegroundTimeout(resultOf(plugins.WeChat.sendPaymentRequest(request)))
  if (!result) {
    report('WX', 'time_out', about)
    return paymentResult('sdkError', '支付超时异常！')
  }
  report('WX', 'end', { ...about, act: JSON.stringify(result, null, 2) })
  if (result.errCode === weChatCodes.paid) return paymentResult('succeed')
  return paymentResult(result.errCode === weChatCodes.cancelled ? 'cancelled' : 'sdkError')
}

const isPaymentLink = (link: string) => /^(https|alipays):$/.test(parseUrl(link)?.protocol ?? '')

/**
 * The user comes back from Alipay by a link. Since links can be forged, the app then asks the back end whether the payment has
 * arrived.
 */
async function payByAlipayLink(params: PayParams, pendingPayment: PendingPayment): Promise<PaymentResult> {
  const { approval_url: link } = params
  if (!isPaymentLink(link)) return paymentResult('serverError', '支付链接格式错误')
  // Starts to wait before the link opens, since the user may be back before the phone says that it has.
  let coming = untilPaymentReturn()
  const isOpen = await openOutside(link, { orHere: true })
  console.debug(`[URL] urlResult=${isOpen}`)
  if (!isOpen) {
    report('ali', 'sdk', { ext: link })
    return paymentResult('serverError', '请检查是否安装了支付宝')
  }
  let back: Return | undefined
  do {
    const latestReturn = await awaitWithForegroundTimeout(coming)
    coming = untilPaymentReturn()
    back = latestReturn ?? back
    // Alipay can't send the user back to a browser by a link, so they may have paid although none arrived.
    if (await checkPendingPayment(pendingPayment).catch(() => false)) return paymentResult('succeed', '支付成功')
    if (!back) {
      report('ali', 'timeout', { ext: link })
      return paymentResult('sdkError', '支付超时!')
    }
    // A link that arrives while the user is away may be forged. So the app goes on waiting, and uses it only if no other one
    // follows.
  } while (!foreground.isActive)
  if (back.isCancelled) return paymentResult('cancelled')
  // The payment may arrive a few seconds after the user is back.
  if (back.mayBePaid && (await openPaymentCheckPage(paymentQuery(pendingPayment)))) return paymentResult('succeed', '支付成功')
  report('ali', 'server', { ext: link, pos: back.claim })
  return paymentResult('sdkError', back.mayBePaid ? '支付超时!' : '')
}

export const payBy: Record<Exclude<Payer, 'friend'>, typeof payByAlipayLink> = { wechat: payByWeChat, alipay: payByAlipayLink }

type Return = AppEvents['paymentReturn']

const untilPaymentReturn = () =>
  new Promise<Return>((resolve) => {
    const stop = appEvents.subscribe('paymentReturn', (back) => {
      stop()
      resolve(back)
    })
  })
