import type { GoodsFeeRowLabel } from '~/api/goods/fees'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { showNotice } from '~/ui/feedback/notice'

async function readable(html: string) {
  const { HtmlContentView } = await import('~/ui/text/html/HtmlContentView')
  return <HtmlContentView html={html} className="max-h-400 overflow-y-auto whitespace-normal" />
}

export const confirmConfusableWords = async (html: string, answers = { cancelText: '我再看看', confirmText: '继续购买' }) =>
  showConfirmDialog({ content: await readable(html), ...answers, backCloses: false })

/** `title` is for explanations without one. */
export const explainFee = async (
  { dialog_title, dialog_content }: Pick<GoodsFeeRowLabel, 'dialog_title' | 'dialog_content'>,
  title = '提示',
) => showNotice(await readable(dialog_content), { title: dialog_title || title, confirmText: '我知道了' })
