import { showConfirmDialog } from '../confirm'

/** For a form's `layer.mayGoBack`: whoever has typed something there is asked before it is lost. */
export const mayLose = (hasUnsent: () => boolean | undefined) => () =>
  !hasUnsent() ||
  showConfirmDialog({ title: '提示', content: '离开后，填写的内容不会保留', cancelText: '继续填写', confirmText: '离开' })
