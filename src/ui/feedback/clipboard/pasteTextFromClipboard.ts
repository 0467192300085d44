import { pasteClipboardText } from '~/device/clipboard'
import { privacy } from '~/stores/user/privacy'
import { showToastMessage } from '../feedback'

export async function pasteTextFromClipboard() {
  if (!privacy.clipboard) return void showToastMessage('请在隐私设置中开启剪贴板读取权限')
  try {
    return (await pasteClipboardText()).trim()
  } catch {
    return void showToastMessage('读取剪切板失败')
  }
}
