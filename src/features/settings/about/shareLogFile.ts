import { saveFile } from '~/device/saveFile'
import { readUserLog } from '~/device/userLog'
import { userStore } from '~/stores/user/user'
import { showToastMessage } from '~/ui/feedback/feedback'

/** Hands the app's log to another app, or to the downloads where the browser shares no files. */
export async function shareLogFile() {
  const log = await readUserLog()
  if (!log) return void showToastMessage('还没有日志')
  // No entry says whose it is, so that they can't be told apart by chance. Who hands them on is named once.
  const file = new File([`user_id=${userStore.sentUserId}\n`, log], 'chengxiu-log.txt', { type: 'text/plain' })
  const parcel = { files: [file] }
  if (!navigator.canShare?.(parcel)) return saveFile(file)
  // The loading box must not wait until the user is back from the other app.
  navigator.share(parcel).catch((error) => error.name !== 'AbortError' && saveFile(file))
}
