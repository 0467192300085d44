import { observable, runInAction, when } from 'mobx'
import { hasCards } from '~/features/home/HomeTab'
import { openNewGoodsPage } from '~/features/subscriptions/openers'
import { dialog } from '~/navigation/opener'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { perUser } from '~/stores/storage/perUser'
import { userStore } from '~/stores/user/user'
import { queuePopup } from '~/ui/feedback/popupQueue'
import { loadPictures } from '~/ui/picture/loadPictures'
import type { NewGoodsPopConfig } from './NewGoodsReminder'
import { isShowable, showPopupAd } from './popupAd'
import type { ShowOverTabs } from './ShowOverTabs'
import { remindOfUpgrade } from './upgradeReminder'

const showNewGoodsReminder = dialog<{ pop: NewGoodsPopConfig }, boolean>(() => import('./NewGoodsReminder'))

const newGoodsReminder = perUser(() => ({ hasShown: false }))

type Popup = (showOverTabs: ShowOverTabs) => Promise<unknown>

/** The popups that are open, or whose action is still running. They don't show again when the user returns to the app. */
const underWay = new Set<Popup>()

const returns = observable.box(0)

/**
 * Shows the service's popups at the start, and each time the user returns to the app: first a new version, then one advert or
 * reminder. They wait until no page is open. Those still waiting when the user returns again are replaced by newer ones.
 */
export async function showStartupPopups() {
  const returnNumber = returns.get() + 1
  runInAction(() => returns.set(returnNumber))
  const isReplaced = () => returns.get() !== returnNumber
  const due = [remindOfUpgrade, showAdvertOrReminder].filter((popup) => !underWay.has(popup))
  await when(() => isReplaced() || isForUser())
  for (const popup of due) await run(popup, () => isReplaced() || !isForUser())
}

async function run(popup: Popup, isPast: () => boolean) {
  let hasOpened = false
  const showOverTabs: ShowOverTabs = (show, load) => {
    const open = () => {
      hasOpened = true
      underWay.add(popup)
      return show()
    }
    // In the cart, an advert would hide the way to pay. A new version may be needed on all tabs.
    const tab = popup === showAdvertOrReminder ? 'home' : undefined
    return queuePopup(open, { tab, load, isPast })
  }
  await popup(showOverTabs).finally(() => hasOpened && underWay.delete(popup))
}

/** Waits until the home tab has its cards, so that a user who can't see any items sees no advert either. */
async function showAdvertOrReminder(showOverTabs: ShowOverTabs) {
  await when(hasCards)
  const { pop_ad, new_goods_pop: pop } = remoteConfig.config ?? {}
  if (pop_ad && isShowable(pop_ad)) return showPopupAd(pop_ad, showOverTabs)
  if (!pop || newGoodsReminder().hasShown) return
  const remind = () => {
    newGoodsReminder().hasShown = true
    return showNewGoodsReminder({ pop })
  }
  const load = () => Promise.all([showNewGoodsReminder.load(), loadPictures(pop.pimg).catch(() => {})])
  if (await showOverTabs(remind, load)) openNewGoodsPage()
}

const isForUser = () => remoteConfig.owner === userStore.currentUserId
