import type { ReactNode } from 'react'
import { type ConfirmOptions, showConfirmDialog } from './confirm'

type NoticeOptions = Pick<ConfirmOptions, 'title' | 'confirmText' | 'align' | 'backCloses'>

/** For a text that is too long for a toast. */
export const showNotice = (content: ReactNode, options: NoticeOptions = {}) =>
  showConfirmDialog({ title: '提示', ...options, content, cancelText: null, tapBesideCloses: true })
