import { orderListTabs } from '../../src/api/orders/tabs.ts'

export const orderListLink = (tab: keyof typeof orderListTabs) => `vo://mall/order_list?stat=${orderListTabs[tab]}`
