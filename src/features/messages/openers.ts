import type { MessageKind } from '~/api/account/messages'
import { userPage } from '~/navigation/signInGuard'

/** All kinds of messages, with the newest of each. */
export const openMessageOverviewPage = userPage(() => import('./MessageOverviewPage'))

/** The messages of one kind. */
export const openMessageListPage = userPage<{ kind: MessageKind }>(() => import('./MessageListPage'))

/** `title` shows until the message is there. */
export const openMessageDetailPage = userPage<{ id: string; title?: string }>(() => import('./MessageDetailPage'))
