import type { ComponentType } from 'react'
import type { TabName } from '~/navigation/tabs'

const coming = (title: string) => async () => {
  const { ComingPage } = await import('~/ui/state/ComingPage')
  return () => ComingPage({ title, onBack: null })
}

/** Loads the page of a tab. The home tab comes with the root page itself. */
export const loadTabPage: Record<Exclude<TabName, 'home'>, () => Promise<ComponentType>> = {
  site: coming('站点'),
  cart: async () => (await import('~/features/cart/CartPage')).CartTab,
  mine: async () => (await import('~/features/account/MineTab')).MineTab,
}
