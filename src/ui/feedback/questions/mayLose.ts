import { showConfirmDialog } from '../confirm'

/**
 * For a form's `layer.mayGoBack`: whoever has typed something there is asked before it is lost. Where there are drafts, `saveDraft` keeps it,
 * and answers whether it could.
 */
export const mayLose = (hasUnsent: () => boolean | undefined, saveDraft?: () => Promise<boolean>) => () =>
  !hasUnsent() ||
  showConfirmDialog({
    title: '提示',
    content: '离开后，填写的内容不会保留',
    cancelText: '继续填写',
    confirmText: '离开',
    isFinal: true,
    safely: saveDraft && { text: '存草稿', act: saveDraft },
  })
