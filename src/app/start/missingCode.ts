import { pageUnload, unloadTimeout } from '~/device/pageUnload'
import { hasTapped, layers } from '~/navigation/layers'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { showLoadingOverlay, showToastMessage } from '~/ui/feedback/feedback'

/** Whether the host has a newer version of the app than this one. Then the code that this one hasn't loaded yet is gone. */
async function checkReplaced() {
  const mainScript = document.querySelector('script[type=module][src]')?.getAttribute('src')
  const page = await fetch('/', { cache: 'no-store' })
    .then((response) => (response.ok ? response.text() : ''))
    .catch(() => '')
  return Boolean(mainScript && page.includes('<script') && !page.includes(mainScript))
}

/** In `index.html`. */
declare const renewCode: () => Promise<boolean>

/**
 * Whether the file is available, and still can't be imported: Firefox and Chromium of 2024 never load a file again once an import
 * of it has failed. Safari does, and doesn't name the file. A damaged file needs a reload, too.
 */
async function isStuck(error: Error) {
  if (error instanceof SyntaxError) return renewCode()
  const [url] = error.message.match(/https?:\S+/) ?? []
  if (!url) return false
  const file = await fetch(url).catch(() => undefined)
  // A Wi-Fi's sign-in page may come instead of the file.
  if (!file?.ok || file.headers.get('content-type')?.includes('html')) return false
  return import(/* @vite-ignore */ url).then(
    () => false,
    () => true,
  )
}

const content = '重新打开后即可继续使用'

/** If the dialog's own code is gone, too, the browser asks. */
const confirmReload = (title: string) =>
  showConfirmDialog({ title, content, confirmText: '重新打开' }).catch(() => confirm(`${title}，${content}`))

const nextTap = () => new Promise((resolve) => addEventListener('click', resolve, { capture: true, once: true }))

let isExplaining = false

/**
 * Tells the user why a page can't open: its code couldn't be loaded, because of the network or a new version of the app. Until
 * the user's first tap, the app has only loaded code in advance, so nothing is shown, unless the page of a link is opening. A
 * user who doesn't reload is asked again only after another tap.
 */
export async function explainMissingCode({ payload: error }: VitePreloadErrorEvent) {
  if (isExplaining) return
  isExplaining = true
  try {
    if (!hasTapped() && layers.stack.length && !layers.loadingLayers.length) return
    const reason = (await checkReplaced()) ? '澄岫市集已更新' : (await isStuck(error)) ? '网络已恢复' : undefined
    if (!reason) showToastMessage('网络不给力，请稍后再试')
    else if (await confirmReload(reason)) reloadApp()
    else await nextTap()
  } finally {
    isExplaining = false
  }
}

function reloadApp() {
  // The old version stays on the screen until the host responds. The overlay keeps the user from tapping there, which would
  // request more code that is gone. They can go on with it if the browser has given up.
  setTimeout(showLoadingOverlay(), unloadTimeout)
  pageUnload.begin(() => location.reload())
}
