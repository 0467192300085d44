import type { ReactNode } from 'react'
import { type ConfirmOptions, showConfirmDialog } from './confirm'

type NoticeOptions = Pick<ConfirmOptions, 'title' | 'confirmText' | 'align' | 'backCloses'>

/**
 * Tells the user something that takes longer to read than a toast shows, in a dialog with one button. Resolves once the dialog is closed.
 */
export const showNotice = (content: ReactNode, options: NoticeOptions = {}) =>
  showConfirmDialog({ title: '提示', ...options, content, cancelText: null, tapBesideCloses: true })
