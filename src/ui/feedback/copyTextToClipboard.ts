import { writeUserLog } from '~/device/userLog'
import { privacy } from '~/stores/privacy'
import { showToastMessage } from './feedback'

/** Copies a text if the user lets the app do so, and says which. Answers whether it is copied. */
export async function copyTextToClipboard(text: string) {
  if (!privacy.clipboard) {
    showToastMessage('请在隐私设置中开启剪贴板读取权限')
    return false
  }
  try {
    await navigator.clipboard.writeText(text)
    showToastMessage('内容已复制')
    return true
  } catch (error) {
    writeUserLog('nothing is copied', error)
    return false
  }
}
