import { showConfirmDialog } from '../confirm'

/**
 * For the `layer.beforeClose` of a form: asks before the user loses what they have written. If the form has drafts, `saveDraft`
 * saves one and returns whether that worked.
 */
export const unsavedChangesGuard = (hasUnsent: () => boolean | undefined, saveDraft?: () => Promise<boolean>) => () =>
  !hasUnsent() ||
  showConfirmDialog({
    title: '提示',
    content: '离开后，填写的内容不会保留',
    cancelText: '继续填写',
    confirmText: '离开',
    isFinal: true,
    safely: saveDraft && { text: '存草稿', act: saveDraft },
  })
