import { userBindMobile } from '~/api/account/session'
import { ApiError, notSignedIn } from '~/api/client/request'
import { UserFacingError } from '~/device/UserFacingError'
import { askService } from '~/features/otherApps/customerService'
import { fetchRemoteConfig } from '~/stores/config/configFetch'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { personalCenter } from '~/stores/user/personalCenter'
import { sessionEnd } from '~/stores/user/sessionEnd'
import { userStore } from '~/stores/user/user'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { showToastMessage } from '~/ui/feedback/feedback'
import { showNotice } from '~/ui/feedback/notice'
import type { BindMobileResult } from './openers'

export async function signIn(mobile: string, captcha: string): Promise<BindMobileResult> {
  await sessionEnd.waitForSignOut()
  const result = await userBindMobile({ mobile, captcha })
  const isStored = userStore.storeUserId(result)
  if (!userStore.isLoggedIn) throw new UserFacingError('登录失败，请稍后再试')
  if (!isStored) warnOfFullStorage()
  void loadAccount()
  return { uid: userStore.currentUserId, is_newbie: result.is_newbie }
}

let hasWarned = false

/** The phone can't store the sign-in if it is full or doesn't allow it. */
function warnOfFullStorage() {
  if (hasWarned) return
  hasWarned = true
  void showNotice('手机空间不足，或不允许保存数据。关闭后需要重新登录，草稿和设置也不会保留。')
}

/** Only the next requests show whether the back end accepts the user after all. */
async function loadAccount() {
  const [config, user] = await Promise.allSettled([fetchRemoteConfig(), personalCenter.refresh()])
  const reason = config.status === 'fulfilled' && remoteConfig.config?.user_info?.frozen.banned
  if (reason) return explainBan(reason)
  const isForgotten = user.status === 'rejected' && user.reason instanceof ApiError && user.reason.code === notSignedIn
  // The browser has blocked the cookie of the back end, because it comes from another site than the app.
  if (isForgotten)
    await showNotice('浏览器没有保存登录状态。请在浏览器设置中允许跨网站Cookie，然后重新登录。', { title: '登录没有成功' })
}

async function explainBan(reason: string) {
  // The reason shows in a toast, too, because a page that was waiting for the sign-in may cover the dialog.
  showToastMessage(reason)
  const asks = await showConfirmDialog({
    title: '该账号暂时不能登录',
    content: '如有疑问，请联系客服',
    cancelText: '知道了',
    confirmText: '联系客服',
  })
  if (asks) await askService('登录')
}
