import { saveFile } from '~/device/saveFile'
import { readUserLog } from '~/device/userLog'
import { showToastMessage } from '~/ui/feedback/feedback'

/** Hands the app's log to another app, or to the downloads where the browser shares no files. */
export async function shareLogFile() {
  const log = await readUserLog()
  if (!log) return void showToastMessage('还没有日志')
  const file = new File([log], 'chengxiu-log.txt', { type: 'text/plain' })
  const parcel = { files: [file] }
  if (!navigator.canShare?.(parcel)) return saveFile(file)
  // Nobody waits for the other app.
  navigator.share(parcel).catch((error) => error.name !== 'AbortError' && saveFile(file))
}
