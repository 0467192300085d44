import { when } from 'mobx'
import type { Layer } from './layers'

type OpenPage = Pick<Layer, 'phase' | 'close' | 'onGone'>

/**
 * For pages that lead on to themselves: whoever comes to the same thing again doesn't find the old page on the way back. Each page says
 * what it is about: the older one about that closes as soon as the new one covers it.
 */
export function newestPages() {
  const open = new Map<string, OpenPage>()
  return (about: string, page: OpenPage) => {
    const older = open.get(about)
    open.set(about, page)
    page.onGone(() => open.get(about) === page && open.delete(about))
    if (older) void when(() => page.phase === 'open').then(() => older.close())
  }
}
