import { makeState } from '~/device/makeState'
import { layers } from './layers'

export const tabNames = ['home', 'site', 'cart', 'mine'] as const
export type TabName = (typeof tabNames)[number]

/** The tabs of the root page. */
class Tabs {
  /** The name of the tab that shows. */
  current: TabName = 'home'

  constructor() {
    makeState(this)
  }

  async switchTo(tab: TabName) {
    if (await layers.closeAllAboveRoot()) this.current = tab
  }
}

export const tabs = new Tabs()

/** Shows a tab, and closes whatever lies over it. What refuses to be closed keeps the user where it is. */
export const switchToTab = tabs.switchTo
