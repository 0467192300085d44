import type { MessageKind } from '~/api/account/messages'
import { userPage } from '~/navigation/signInGuard'

export const openMessageOverviewPage = userPage(() => import('./MessageOverviewPage'))

export const openMessageListPage = userPage<{ kind: MessageKind }>(() => import('./MessageListPage'))

/** `title` shows until the message is loaded. */
export const openMessageDetailPage = userPage<{ id: string; title?: string }>(() => import('./MessageDetailPage'))
