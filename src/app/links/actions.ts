import { timeText } from '~/api/client/chinaTime'
import { jsonToObject, jsonToString, listOf, orEmpty, record } from '~/api/client/read'
import { activityClick } from '~/api/rewards/activity'
import { now } from '~/device/clock'
import { openPomelMarketPage } from '~/features/activities/openers'
import { openCustomerServiceChat } from '~/features/otherApps/customerService'
import { openWeChatMiniProgram, openWeChatMiniProgramWithUser } from '~/features/otherApps/weChat'
import { showPaymentMethodSheet } from '~/features/payment/openers'
import { oneAtATime } from '~/navigation/oneAtATime'
import { ensureLoggedInAsync } from '~/navigation/signInGuard'
import { sendUserActionEvent } from '~/stores/statistics'
import { userStore } from '~/stores/user/user'
import { copyTextToClipboard } from '~/ui/feedback/clipboard/copyTextToClipboard'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'
import type { Link, Values } from './route'
import { tryDecodeJson } from './tryDecodeJson'

/** Has the back end run the action of a link, such as joining an activity, and shows its message. */
export const click = oneAtATime(async ({ method, params = '' }: Values<'method' | 'params?'>) => {
  if (!(await ensureLoggedInAsync())) return false
  showToastMessage(await withLoading(() => activityClick({ method, data: params })))
  return true
})

export async function pay(_: object, { query: { scene = '', params } }: Link) {
  if (!(await ensureLoggedInAsync())) return false
  void showPaymentMethodSheet({ mode: 'payAction', scene, params: jsonToObject(tryDecodeJson(params)) ?? {} })
  return true
}

export const copy = ({ text = '' }: Values<'text?'>) => copyTextToClipboard(text)

const profileEntries = orEmpty(listOf(record({ label: jsonToString, key: jsonToString, value: jsonToString })))

export async function customerService({ info }: Values<'info?'>, { query }: Link) {
  const ext = Object.keys(query).length ? JSON.stringify(query) : ''
  const report = (mt: string, error: unknown = null) => {
    const ent = timeText(now())
    sendUserActionEvent({ ns: 'customer', mt, tai: userStore.userIdOrZero, ent, ext, tan: String(error) })
  }
  report('click')
  const entries = profileEntries(jsonToObject(tryDecodeJson(info))?.infoList)
  report('show')
  try {
    report((await openCustomerServiceChat(entries)) ? 'success' : 'fail')
  } catch (error) {
    report('fail', error)
  }
}

const market = 'pomel-market'

/** For links from outside, since the service's mini-program and its chat learn who the user is. */
export const confirmOtherApp = () =>
  showConfirmDialog({ title: '打开这个链接？', content: '将前往客服或微信小程序', confirmText: '打开' })

async function openMarketOr(key: string, link: Link, openActivity: () => void) {
  console.debug(`[Activity] query = ${key}`)
  if (key === market) return void openPomelMarketPage({}, link)
  if (!link.fromOutside || (await confirmOtherApp())) openActivity()
}

export const openActivity = ({ path, name = '', params }: Values<'path?' | 'name?' | 'params?'>, link: Link) => {
  const key = path || name
  return openMarketOr(key, link, () => openMiniProgram(['/pages/activity', key, name].filter(Boolean).join('/'), params))
}

export const openCustomActivity = ({ path = '', params }: Values<'path?' | 'params?'>, link: Link) =>
  openMarketOr(path, link, () => openMiniProgram(path, params))

export function openMiniProgram(path: string, query?: string) {
  void openWeChatMiniProgramWithUser(query ? `${path}?${query}` : path)
}

export const openLive = ({ live_id }: Values<'live_id'>) =>
  openMiniProgram('/pages/live/live', String(new URLSearchParams({ live_id })))

/** Returns `false`, as if nothing had opened. */
export function invite(path: string) {
  openMiniProgram(path)
  return false
}

export function openOtherMiniProgram({ path = '', app_key }: Values<'path?' | 'app_key?'>) {
  void openWeChatMiniProgram(path, app_key)
}
