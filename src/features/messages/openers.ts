import { userPage } from '~/features/signin/guard'
import { coming } from '~/ui/state/coming'

/** The kinds of messages, each with the number that the back end knows it by. */
export const messageCenterTabs = { announcement: '1', order: '2', service: '3' } as const
export type MessageCenterTab = keyof typeof messageCenterTabs

/** All kinds of messages, with the newest of each. */
export const openMessageOverviewPage = userPage(coming('我的消息'))

/** The messages of one kind. */
export const openMessageCenterPage = userPage<{ tab: MessageCenterTab }>(coming('消息'))

export const openMessageDetailPage = userPage<{ id: number; title?: string }>(coming('消息详情'))
