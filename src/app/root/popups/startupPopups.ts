import { observable, runInAction, when } from 'mobx'
import { openNewGoodsPage } from '~/features/subscriptions/openers'
import { dialog } from '~/navigation/opener'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { ofEachUser } from '~/stores/kept/ofEachUser'
import { userStore } from '~/stores/user/user'
import { showUnasked } from '~/ui/feedback/queue'
import { loadPictures } from '~/ui/picture/loadPictures'
import type { NewGoodsPopConfig } from './NewGoodsReminder'
import { isShowable, showPopupAd } from './popupAd'
import { remindOfUpgrade } from './upgradeReminder'

const showNewGoodsReminder = dialog<{ pop: NewGoodsPopConfig }, boolean>(() => import('./NewGoodsReminder'))

/** Reminds each user of new goods once. */
const newGoodsReminder = ofEachUser(() => ({ hasShown: false }))

/** Shows over the bare tabs what `load` has made ready. Answers nothing where it was closed, or didn't come to show. */
export type OverTabs = <Answer>(show: () => Promise<Answer>, load?: () => Promise<unknown>) => Promise<Answer | undefined>

/** Counts how often the app has asked what there is to say. */
const rounds = observable.box(0)

/** The kinds of news that show or are being acted on, each with the round that brought it. No return to the app brings them again. */
const underWay = new Map<(overTabs: OverTabs) => Promise<unknown>, number>()

/**
 * What the service wants to say at the start and at each return: a new version first, then one advert or reminder. What still waits for the
 * tabs gives way to what the next return brings. Whoever has something open is left alone.
 */
export async function showStartupPopups() {
  const round = rounds.get() + 1
  runInAction(() => rounds.set(round))
  const isNewest = () => rounds.get() === round
  const isPast = () => !isNewest() || !isForUser()
  const due = [remindOfUpgrade, showNews].filter((say) => !underWay.has(say))
  await when(() => !isNewest() || isForUser())
  for (const say of due) {
    const overTabs: OverTabs = (show, load) => {
      const begin = () => {
        underWay.set(say, round)
        return show()
      }
      return showUnasked(begin, { load, isPast })
    }
    await say(overTabs).finally(() => underWay.get(say) === round && underWay.delete(say))
  }
}

async function showNews(overTabs: OverTabs) {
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

/** Whether the configuration is one of today, and not made for somebody who has signed out since. */
const isForUser = () => remoteConfig.owner === userStore.currentUserId
