import { pasteClipboardText } from '~/device/clipboard'
import { privacy } from '~/stores/user/privacy'
import { showToastMessage } from '../feedback'

/**
 * Returns the text that the user has copied, when they tap to paste it. Where the app may not read it, a toast says so, and nothing is
 * answered.
 */
export async function pasteTextFromClipboard() {
  if (!privacy.clipboard) return void showToastMessage('请在隐私设置中开启剪贴板读取权限')
  try {
    return (await pasteClipboardText()).trim()
  } catch {
    return void showToastMessage('读取剪切板失败')
  }
}
