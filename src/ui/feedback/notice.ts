import type { ReactNode } from 'react'
import { type ConfirmOptions, showConfirmDialog } from './confirm'

type NoticeOptions = Pick<ConfirmOptions, 'title' | 'confirmText' | 'align' | 'backCloses'>

/** Tells what wants more time than a toast has: a dialog with one button, or a tap beside it. Resolves once it is closed. */
export const showNotice = (content: ReactNode, options: NoticeOptions = {}) =>
  showConfirmDialog({ title: '提示', ...options, content, cancelText: null, tapBesideCloses: true })
