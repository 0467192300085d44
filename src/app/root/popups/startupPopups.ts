import { when } from 'mobx'
import { openNewGoodsPage } from '~/features/subscriptions/openers'
import { layers } from '~/navigation/layers'
import { dialog } from '~/navigation/opener'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { ofEachUser } from '~/stores/kept/ofEachUser'
import { inTurn } from '~/ui/feedback/queue'
import type { NewGoodsPopConfig } from './NewGoodsReminder'
import { isShowable, showPopupAd } from './popupAd'
import { remindOfUpgrade } from './upgradeReminder'

const showNewGoodsReminder = inTurn(dialog<{ pop: NewGoodsPopConfig }, boolean>(() => import('./NewGoodsReminder')))

let isRunning = false
/** Reminds each user of new goods once. */
const newGoodsReminder = ofEachUser(() => ({ hasShown: false }))

/** What the service wants to say at the start and at each return: a new version first, then, over the tabs, one advert or reminder. */
export async function showStartupPopups() {
  // The user may come back to the app while a popup of the last return is still open.
  if (isRunning) return
  isRunning = true
  try {
    await when(() => !remoteConfig.isRecalled)
    await remindOfUpgrade()
    // Adverts wait until the user is on the tabs, and don't interrupt a goods page or a form.
    await when(() => layers.depth === 0)
    const { pop_ad, new_goods_pop } = remoteConfig.config ?? {}
    if (pop_ad && isShowable(pop_ad)) {
      await Promise.all([pop_ad.img, pop_ad.img2].map(loadPicture))
      await showPopupAd(pop_ad)
    } else if (new_goods_pop && !newGoodsReminder().hasShown) {
      newGoodsReminder().hasShown = true
      await loadPicture(new_goods_pop.pimg)
      if (await showNewGoodsReminder({ pop: new_goods_pop })) openNewGoodsPage()
    }
  } finally {
    isRunning = false
  }
}

/** A picture that fails doesn't keep the rest from showing. */
async function loadPicture(address: string) {
  if (!address) return
  const picture = new Image()
  picture.src = address
  await picture.decode().catch(() => {})
}
