import { writeClipboardText } from '~/device/clipboard'
import { privacy } from '~/stores/user/privacy'
import { showToastMessage } from '../feedback'

export async function copyTextToClipboard(text: string, done: string | null = '内容已复制') {
  const copied = privacy.clipboard && (await writeClipboardText(text))
  const failure = privacy.clipboard ? '复制失败，请长按文字复制' : '请在隐私设置中开启剪贴板读取权限'
  if (done !== null) showToastMessage(copied ? done : failure)
  return copied
}
