import { logErrorToUserLog } from '~/device/userLog'
import { sendStatRecord } from '~/stores/statistics'

/**
 * Whether a page's code couldn't be loaded, in the words of Chromium, Firefox or Safari. This happens offline and after an
 * update, and `explainMissingCode` tells the user, so it doesn't count as a crash.
 */
const isMissingCode = (error: unknown) =>
  /dynamically imported module|Importing a module script|Unable to preload CSS/.test(String(error))

function reportError(error: unknown) {
  logErrorToUserLog(error)
  if (isMissingCode(error)) return
  sendStatRecord({ ns: 'exception', mt: String(error), ext: error instanceof Error ? error.stack : '' })
}

export function installErrorHooks() {
  addEventListener('error', (event) => reportError(event.error ?? event.message))
  addEventListener('unhandledrejection', (event) => reportError(event.reason))
}
