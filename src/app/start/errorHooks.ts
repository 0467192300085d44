import { logErrorToUserLog } from '~/device/userLog'
import { sendStatRecord } from '~/stores/statistics'

/** Logs and reports an error that no page has handled. */
function reportError(error: unknown) {
  logErrorToUserLog(error)
  sendStatRecord({ ns: 'exception', mt: String(error), ext: error instanceof Error ? error.stack : '' })
}

/** Reports an error that happened while React was drawing. A `ErrorBoundary` shows instead of the component that failed. */
export function reportCrash(error: unknown) {
  console.error(error)
  reportError(error)
}

export function installErrorHooks() {
  addEventListener('error', (event) => reportError(event.error ?? event.message))
  addEventListener('unhandledrejection', (event) => reportError(event.reason))
}
