import type { CodeIn } from '~/api/client/read'
import { adTypes, type PopupAdConfig } from '~/api/content/config'
import { userSendCoupon } from '~/api/rewards/coupons'
import { openActionLink } from '~/navigation/links'
import { popup } from '~/navigation/opener'
import { ensureLoggedInAsync, openLoginPage } from '~/navigation/signInGuard'
import { sendUserActionEvent } from '~/stores/statistics'
import { personalCenter } from '~/stores/user/personalCenter'
import { userStore } from '~/stores/user/user'
import { tryWithLoading } from '~/ui/feedback/feedback'
import { loadPictures } from '~/ui/picture/loadPictures'
import type { ShowOverTabs } from './ShowOverTabs'

const events = {
  show: 1,
  close: 2,
  clickForLevel: 3,
  successForType1: 4,
  clickCouponForLogin: 5,
  clickCouponNoLogin: 6,
  loginFailForCoupon: 7,
  receiveCouponLoginSuccess: 8,
  loginSuccessForType3: 9,
  errorLoginForType3: 10,
  storeExpiredForType4: 11,
}

export interface AdShowing {
  ad: PopupAdConfig
  /**
   * Adverts for a coupon or for signing in have two pictures. The second one shows once the user has the coupon or is signed in.
   */
  stage?: 1 | 2
}

const report = (event: keyof typeof events, { ad, stage }: AdShowing) =>
  sendUserActionEvent({
    ns: 'popup',
    mt: String(events[event]),
    ent: ad.id,
    tai: String(ad.type ?? ''),
    pos: stage && String(stage),
  })

export const isLevelUp = ({ type }: PopupAdConfig) => type === adTypes.levelUp || type === adTypes.newLevel
export const isShowable = (ad: PopupAdConfig) => ad.img !== '' || (isLevelUp(ad) && Boolean(ad.detail))

const showPopup = popup<AdShowing, { action: string }>(() => import('./PopupAd'))

async function showAd(showing: AdShowing) {
  report('show', showing)
  const tap = await showPopup(showing)
  if (!tap) report('close', showing)
  return tap
}

export async function showPopupAd(ad: PopupAdConfig, showOverTabs: ShowOverTabs) {
  const hasStages = ad.type === adTypes.coupon || ad.type === adTypes.signIn
  const showing: AdShowing = { ad, stage: hasStages ? 1 : undefined }
  const load = () => Promise.all([showPopup.load(), loadPictures(ad.img), loadPictures(ad.img2).catch(() => {})])
  const tap = await showOverTabs(() => showAd(showing), load)
  if (tap) await handleTap(showing, tap)
}

/** The user has tapped for it, so it shows at once, even if the picture hasn't loaded. */
async function showSecond(ad: PopupAdConfig) {
  const showing: AdShowing = { ad, stage: 2 }
  const tap = await showAd(showing)
  if (tap) await handleTap(showing, tap)
}

type TapAction = (showing: AdShowing, option: string) => unknown

/** The button of this advert has already opened the membership page. */
const noteLevelUp: TapAction = (showing) => report('clickForLevel', showing)

const tapActions: Record<number, TapAction> = {
  [adTypes.nothing]: () => {},
  [adTypes.link]: async (showing) => {
    if (await openActionLink(showing.ad.action)) report('successForType1', showing)
  },
  [adTypes.coupon]: (showing) => (showing.stage === 1 ? giveCoupon(showing) : openActionLink(showing.ad.action)),
  [adTypes.signIn]: async (showing) => {
    if (await signInFor(showing)) await openActionLink(showing.ad.action)
  },
  [adTypes.options]: (showing, option) => {
    report('storeExpiredForType4', showing)
    return openActionLink(option)
  },
  [adTypes.levelUp]: noteLevelUp,
  [adTypes.newLevel]: noteLevelUp,
} satisfies Record<CodeIn<typeof adTypes>, TapAction>

const handleTap = (showing: AdShowing, { action }: { action: string }) =>
  tapActions[showing.ad.type ?? adTypes.nothing]?.(showing, action)

async function giveCoupon(showing: AdShowing) {
  const wasSignedIn = userStore.isLoggedIn
  report(wasSignedIn ? 'clickCouponForLogin' : 'clickCouponNoLogin', showing)
  if (!(await ensureLoggedInAsync())) return report('loginFailForCoupon', showing)
  if (!wasSignedIn) report('receiveCouponLoginSuccess', showing)
  const { ad } = showing
  if (!(await tryWithLoading(() => userSendCoupon({ coupon_id: ad.coupon_id })))) return
  // The 我的 tab may show the number of coupons.
  personalCenter.refresh().catch(() => {})
  await showSecond(ad)
}

/** Lets the user sign in, and returns whether to open the advert's link then. A new user sees the second picture instead. */
async function signInFor(showing: AdShowing) {
  if (userStore.isLoggedIn) return true
  const result = await openLoginPage()
  if (!userStore.isLoggedIn) {
    report('errorLoginForType3', showing)
    return false
  }
  report('loginSuccessForType3', showing)
  if (!result?.is_newbie) return true
  void showSecond(showing.ad)
  return false
}
