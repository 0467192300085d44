import type { ReactNode } from 'react'
import { type ConfirmOptions, showConfirmDialog } from './confirm'

/** Tells what wants more time than a toast has: a dialog with one button. Resolves once it is closed. */
export const showNotice = (content: ReactNode, options: Pick<ConfirmOptions, 'title' | 'confirmText' | 'align'> = {}) =>
  showConfirmDialog({ title: '提示', ...options, content, cancelText: null })
