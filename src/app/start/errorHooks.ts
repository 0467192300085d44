import { logErrorToUserLog } from '~/device/userLog'
import { sendStatRecord } from '~/stores/statistics'

/** Keeps and reports an error that no page dealt with. */
function reportError(error: unknown) {
  logErrorToUserLog(error)
  sendStatRecord({ ns: 'exception', mt: String(error), ext: error instanceof Error ? error.stack : '' })
}

/** For what failed while it was drawn: a `CrashGuard` shows in its place. */
export function reportCrash(error: unknown) {
  console.error(error)
  reportError(error)
}

export function installErrorHooks() {
  addEventListener('error', (event) => reportError(event.error ?? event.message))
  addEventListener('unhandledrejection', (event) => reportError(event.reason))
}
