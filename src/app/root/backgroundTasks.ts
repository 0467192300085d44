import { when } from 'mobx'
import { foreground } from '~/device/foreground'
import { dragWithMouse } from '~/device/mouse'
import { openGoodsDetailPage } from '~/features/goods/openers'
import { layers } from '~/navigation/layers'
import { fetchRemoteConfig } from '~/stores/config/configFetch'
import { retryOnReconnect } from '~/stores/config/connection'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { siteList } from '~/stores/config/siteList'
import { cartCount } from '~/stores/user/counts'
import { loadArt } from '~/ui/art/library'
import { loadConfirmDialog } from '~/ui/feedback/confirm'
import { loadLinks } from '../start/connectNavigation'
import { checkClipboardForGoodsLink } from './copiedLink/copiedLink'
import { showLastPayment } from './lastPayment'
import { showStartupPopups } from './popups/startupPopups'
import { reloadMissingArt } from './reloadMissingArt'
import { saveSnapshot } from './snapshot'
import { loadTabPage } from './tabPages'

/** Pauses while a page is open above the tabs, since that needs the connection itself. */
async function loadLikelyPages() {
  for (const load of [loadArt, openGoodsDetailPage.load, loadLinks, loadConfirmDialog, ...Object.values(loadTabPage)]) {
    await when(() => !layers.loadingLayers.length && layers.stack.length === 1)
    await load().catch(() => {})
  }
}

export function startBackgroundTasks() {
  void saveSnapshot()
  showLastPayment()
  void loadLikelyPages()
  dragWithMouse()
  reloadMissingArt()
  // Popups and adverts are part of the configuration, which may arrive late.
  when(() => remoteConfig.isReady, showStartupPopups)
  checkClipboardForGoodsLink()
  void retryOnReconnect(siteList.load)
  foreground.onReturn(() => {
    checkClipboardForGoodsLink()
    cartCount.refresh().catch(() => {})
    fetchRemoteConfig()
      .catch(() => {})
      .then(showStartupPopups)
  })
}
