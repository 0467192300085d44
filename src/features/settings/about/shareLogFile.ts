import { isPhoneApp } from '~/device/phone'
import { saveFile, toBase64 } from '~/device/saveFile'
import { readUserLog } from '~/device/userLog'
import { userStore } from '~/stores/user/user'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'

/** Other apps read the file in the folder that the phone may empty. */
async function shareByPhone(file: File) {
  const { Directory, Filesystem, Share } = await import('~/device/plugins')
  const written = { path: file.name, data: await toBase64(file), directory: Directory.Cache }
  const { uri } = await Filesystem.writeFile(written)
  // The loading box must not wait until the user is back from the other app. Who shares it with nobody is told so by an error, too.
  Share.share({ files: [uri] }).catch((error) => /cancel/i.test(error.message) || showToastMessage(messageOf(error)))
}

/** Hands the app's log to another app, or to the downloads where the browser shares no files. */
export async function shareLogFile() {
  const log = await readUserLog()
  if (!log) return void showToastMessage('还没有日志')
  // No entry says whose it is, so that they can't be told apart by chance. Who hands them on is named once.
  const file = new File([`user_id=${userStore.sentUserId}\n`, log], 'chengxiu-log.txt', { type: 'text/plain' })
  if (isPhoneApp) return shareByPhone(file)
  const parcel = { files: [file] }
  if (!navigator.canShare?.(parcel)) return saveFile(file)
  // The loading box must not wait until the user is back from the other app.
  navigator.share(parcel).catch((error) => error.name !== 'AbortError' && saveFile(file))
}
