import { pageUnload } from '~/device/pageUnload'
import { hasTapped, layers } from '~/navigation/layers'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { showLoadingOverlay, showToastMessage } from '~/ui/feedback/feedback'

/** Whether the host has a newer version of the app than this one. Then the code that this one hasn't loaded yet is gone. */
async function checkReplaced() {
  const own = document.querySelector('script[type=module][src]')?.getAttribute('src')
  const page = await fetch('/', { cache: 'no-store' })
    .then((response) => (response.ok ? response.text() : ''))
    .catch(() => '')
  return Boolean(own && page.includes('<script') && !page.includes(own))
}

/**
 * How long the app stays covered while it reloads, in milliseconds. After that, the user can go on with it, in case the browser
 * has given up.
 */
const reloadTimeout = 15_000

const title = '澄岫市集已更新'
const content = '重新打开后即可继续使用'

/** If the dialog's own code is gone, too, the browser asks. */
const confirmReload = () =>
  showConfirmDialog({ title, content, confirmText: '重新打开' }).catch(() => confirm(`${title}，${content}`))

const nextTap = () => new Promise((resolve) => addEventListener('click', resolve, { capture: true, once: true }))

let isExplaining = false

/**
 * Tells the user why a page can't open: its code couldn't be loaded, because of the network or a new version of the app. Until
 * the user's first tap, the app has only loaded code in advance, so nothing is shown, unless the page of a link is opening. A
 * user who goes on with the old version is asked again only after another tap.
 */
export async function explainMissingCode() {
  if (isExplaining) return
  isExplaining = true
  try {
    if (!hasTapped() && layers.stack.length && !layers.awaited.length) return
    if (!(await checkReplaced())) showToastMessage('网络不给力，请稍后再试')
    else if (await confirmReload()) reloadApp()
    else await nextTap()
  } finally {
    isExplaining = false
  }
}

function reloadApp() {
  // The old version stays on the screen until the host responds. The overlay keeps the user from tapping there, which would
  // request more code that is gone.
  setTimeout(showLoadingOverlay(), reloadTimeout)
  pageUnload.begin(() => location.reload())
}
