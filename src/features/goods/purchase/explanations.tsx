import type { GoodsFeeRowLabel } from '~/api/goods/fees'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { showNotice } from '~/ui/feedback/notice'

/** What draws HTML comes with the first goods that needs it. */
async function readable(html: string) {
  const { HtmlContentView } = await import('~/ui/text/html/HtmlContentView')
  return <HtmlContentView html={html} className="max-h-400 overflow-y-auto whitespace-normal" />
}

/** Says what a goods may be taken for. Answers whether the user buys it all the same. */
export const askAboutConfusableWords = async (html: string, answers = { cancelText: '我再看看', confirmText: '继续购买' }) =>
  showConfirmDialog({ content: await readable(html), ...answers, backCloses: false })

/** Says what there is to know about a fee. `title` heads what has no title of its own. */
export const explainFee = async (
  { dialog_title, dialog_content }: Pick<GoodsFeeRowLabel, 'dialog_title' | 'dialog_content'>,
  title = '提示',
) => showNotice(await readable(dialog_content), { title: dialog_title || title, confirmText: '我知道了' })
