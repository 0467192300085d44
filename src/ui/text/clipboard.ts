import { privacy } from '~/stores/privacy'
import { showToastMessage } from '~/ui/feedback/feedback'

/** Copies a text unless the user forbids it, and says how that went. `done` are the words for a success; `null` says nothing. */
export async function copyTextToClipboard(text: string, done: string | null = '内容已复制') {
  const copied = privacy.clipboard && (await write(text))
  const failure = privacy.clipboard ? '复制失败' : '请在隐私设置中开启剪贴板读取权限'
  if (done !== null) showToastMessage(copied ? done : failure)
  return copied
}

const write = (text: string) =>
  Promise.resolve(navigator.clipboard?.writeText(text) ?? Promise.reject()).then(
    () => true,
    () => false,
  )
