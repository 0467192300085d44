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
import { remindOfUpgrade } from './upgradeReminder'

const showNewGoodsReminder = dialog<{ pop: NewGoodsPopConfig }, boolean>(() => import('./NewGoodsReminder'))

const newGoodsReminder = perUser(() => ({ hasShown: false }))

/**
 * Shows a popup over the tabs once no page is open, after `load` has loaded it. Resolves with undefined if the user has closed
 * it, or if it couldn't show.
 */
export type OverTabs = <Result>(show: () => Promise<Result>, load?: () => Promise<unknown>) => Promise<Result | undefined>

const rounds = observable.box(0)

/**
 * The kinds of popups that are open, or whose action is still running, each with the round that opened it. They don't show again
 * when the user returns to the app.
 */
const underWay = new Map<(overTabs: OverTabs) => Promise<unknown>, number>()

/**
 * Shows the service's popups at the start, and each time the user returns to the app: first a new version, then one advert or
 * reminder. They wait until no page is open. Those still waiting when the user returns again are replaced by newer ones.
 */
export async function showStartupPopups() {
  const round = rounds.get() + 1
  runInAction(() => rounds.set(round))
  const isNewest = () => rounds.get() === round
  const isPast = () => !isNewest() || !isForUser()
  const due = [remindOfUpgrade, showAdvertOrReminder].filter((say) => !underWay.has(say))
  await when(() => !isNewest() || isForUser())
  for (const say of due) {
    const overTabs: OverTabs = (show, load) => {
      const begin = () => {
        underWay.set(say, round)
        return show()
      }
      return queuePopup(begin, { load, isPast })
    }
    await say(overTabs).finally(() => underWay.get(say) === round && underWay.delete(say))
  }
}

/** Waits until the home tab has its cards, so that a user who can't see any items sees no advert either. */
async function showAdvertOrReminder(overTabs: OverTabs) {
  await when(hasCards)
  const { pop_ad, new_goods_pop: pop } = remoteConfig.config ?? {}
  if (pop_ad && isShowable(pop_ad)) return showPopupAd(pop_ad, overTabs)
  if (!pop || newGoodsReminder().hasShown) return
  const remind = () => {
    newGoodsReminder().hasShown = true
    return showNewGoodsReminder({ pop })
  }
  const load = () => Promise.all([showNewGoodsReminder.load(), loadPictures(pop.pimg).catch(() => {})])
  if (await overTabs(remind, load)) openNewGoodsPage()
}

const isForUser = () => remoteConfig.owner === userStore.currentUserId
