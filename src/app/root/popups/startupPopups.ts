import { when } from 'mobx'
import { loadOnce } from '~/device/loadOnce'
import { openNewGoodsPage } from '~/features/subscriptions/openers'
import { layers } from '~/navigation/layers'
import { dialog } from '~/navigation/opener'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { ofEachUser } from '~/stores/kept/ofEachUser'
import { userStore } from '~/stores/user/user'
import { inTurn } from '~/ui/feedback/queue'
import type { NewGoodsPopConfig } from './NewGoodsReminder'
import { isShowable, loadPopupAd, showPopupAd } from './popupAd'
import { remindOfUpgrade } from './upgradeReminder'

const loadNewGoodsReminder = loadOnce(() => import('./NewGoodsReminder'))
const showNewGoodsReminder = inTurn(dialog<{ pop: NewGoodsPopConfig }, boolean>(loadNewGoodsReminder))

/** Reminds each user of new goods once. */
const newGoodsReminder = ofEachUser(() => ({ hasShown: false }))

/** What the service wants to say at the start and at each return: a new version first, then, over the tabs, one advert or reminder. */
export async function showStartupPopups() {
  await when(isForUser)
  await remindOfUpgrade()
  await showOverTabs()
}

let isShowing = false

/** Shows an advert or a reminder once the user is on the tabs, and doesn't interrupt a goods page or a form. */
async function showOverTabs() {
  // The user may come back to the app while that of the last return still waits, or is open.
  if (isShowing) return
  isShowing = true
  try {
    await fetchPopup()
    // Nothing is fetched from here on, since the user may open a page at any moment.
    await when(() => isOnTabs() && isForUser())
    const { pop_ad, new_goods_pop } = remoteConfig.config ?? {}
    if (pop_ad && isShowable(pop_ad)) await showPopupAd(pop_ad)
    else if (new_goods_pop && !newGoodsReminder().hasShown) {
      newGoodsReminder().hasShown = true
      if (await showNewGoodsReminder({ pop: new_goods_pop })) openNewGoodsPage()
    }
  } finally {
    isShowing = false
  }
}

/** Whether the configuration is one of today, and not made for somebody who has signed out since. */
const isForUser = () => remoteConfig.owner === userStore.currentUserId

/** Whether nothing lies over the tabs. A dialog that is just leaving may lead on to a page. */
const isOnTabs = () => layers.depth === 0 && layers.stack.length < 2

/** Gets the code and the pictures of what will show. */
async function fetchPopup() {
  const { pop_ad, new_goods_pop } = remoteConfig.config ?? {}
  if (pop_ad && isShowable(pop_ad)) await fetchAll(loadPopupAd, [pop_ad.img, pop_ad.img2])
  else if (new_goods_pop && !newGoodsReminder().hasShown) await fetchAll(loadNewGoodsReminder, [new_goods_pop.pimg])
}

const fetchAll = (load: () => Promise<unknown>, pictures: string[]) =>
  Promise.all([load().catch(() => {}), ...pictures.map(loadPicture)])

/** A picture that fails doesn't keep the rest from showing. */
async function loadPicture(address: string) {
  if (!address) return
  const picture = new Image()
  picture.src = address
  await picture.decode().catch(() => {})
}
