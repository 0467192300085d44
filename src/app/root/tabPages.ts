import type { ComponentType } from 'react'
import type { TabName } from '~/navigation/tabs'

/** The home tab's code comes with the root page. */
export const loadTabPage: Record<Exclude<TabName, 'home'>, () => Promise<ComponentType>> = {
  site: async () => (await import('~/features/sites/SitesTab')).SitesTab,
  cart: async () => (await import('~/features/cart/CartPage')).CartTab,
  mine: async () => (await import('~/features/account/MineTab')).MineTab,
}
