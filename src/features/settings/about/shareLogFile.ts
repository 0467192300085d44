import { isPhoneApp } from '~/device/phone'
import { saveFile, toBase64 } from '~/device/saveFile'
import { readUserLog } from '~/device/userLog'
import { userStore } from '~/stores/user/user'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'

/** Writes the file to the phone's cache folder, where other apps can read it. */
async function shareByPhone(file: File) {
  const { Directory, Filesystem, Share } = await import('~/device/plugins')
  const options = { path: file.name, data: await toBase64(file), directory: Directory.Cache }
  const { uri } = await Filesystem.writeFile(options)
  // The loading box must not wait until the user is back from the other app. If they cancel, the phone reports
  // an error, which they needn't see.
  Share.share({ files: [uri] }).catch((error) => /cancel/i.test(error.message) || showToastMessage(messageOf(error)))
}

export async function shareLogFile() {
  const log = await readUserLog()
  if (!log) return void showToastMessage('还没有日志')
  // The entries of the log don't say which user they are about. Only the user who sends the log is named, in the first line.
  const file = new File([`user_id=${userStore.userIdOrZero}\n${log}`], 'chengxiu-log.txt', { type: 'text/plain' })
  if (isPhoneApp) return shareByPhone(file)
  const parcel = { files: [file] }
  if (!navigator.canShare?.(parcel)) return saveFile(file)
  // The loading box must not wait until the user is back from the other app.
  navigator.share(parcel).catch((error) => error.name !== 'AbortError' && saveFile(file))
}
