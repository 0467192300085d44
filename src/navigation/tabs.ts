import { reaction } from 'mobx'
import { makeState } from '~/device/makeState'
import { layers } from './layers'

export const tabNames = ['home', 'site', 'cart', 'mine'] as const
export type TabName = (typeof tabNames)[number]

class Tabs {
  /** A reload returns to the same tab. */
  current: TabName = globalThis.history?.state?.trail?.tab ?? 'home'

  constructor() {
    makeState(this)
  }

  async switchTo(tab: TabName) {
    if (await layers.closeAllAboveRoot()) this.current = tab
  }
}

export const tabs = new Tabs()

export const switchToTab = tabs.switchTo

reaction(
  () => (layers.page && layers.depth ? layers.page.id : tabs.current),
  (page, previous) => console.debug(`[Test] disappear ${previous}\n[Test] appear ${page}`),
)
