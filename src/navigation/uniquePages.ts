import { when } from 'mobx'
import type { Layer } from './layers'

type OpenPage = Pick<Layer, 'phase' | 'close' | 'onClosed'>

/**
 * For pages that lead to others of their kind, such as items. If the user opens a page that is already open below, the new one
 * closes the older one as soon as it covers it. Otherwise they would meet it again on the way back.
 */
export function uniquePages() {
  const openPages = new Map<string, OpenPage>()
  return (about: string, page: OpenPage) => {
    const olderPage = openPages.get(about)
    openPages.set(about, page)
    page.onClosed(() => openPages.get(about) === page && openPages.delete(about))
    if (olderPage) void when(() => page.phase === 'open').then(() => olderPage.close())
  }
}
