import type { MessageKind } from '~/api/account/messages'
import { userPage } from '~/navigation/signInGuard'

/** Opens the kinds of messages, each with its newest one. */
export const openMessageOverviewPage = userPage(() => import('./MessageOverviewPage'))

export const openMessageListPage = userPage<{ kind: MessageKind }>(() => import('./MessageListPage'))

/** Opens a message. `title` shows until the message is loaded. */
export const openMessageDetailPage = userPage<{ id: string; title?: string }>(() => import('./MessageDetailPage'))
